import { isAtLanque, type Person } from '../office/company'
import type { ChoosePeople } from './nativeHost'

function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: object,
  ...children: (Node | string)[]
) {
  const made = document.createElement(tag)
  Object.assign(made, properties)
  made.append(...children)
  return made
}

/** The host's people picker, as a dialog with the people of 岚雀科技. When it is cancelled the app hears nothing. */
export const peoplePicker =
  (everybody: Person[]): ChoosePeople =>
  done => {
    const people = everybody.filter(isAtLanque)
    const boxes = people.map(() => element('input', { type: 'checkbox' }))
    const rows = people.map(({ realName, deptName }, index) =>
      element('label', {}, boxes[index], element('span', {}, realName), element('small', {}, deptName)),
    )
    const close = () => dialog.remove()
    const onsubmit = (event: Event) => {
      event.preventDefault()
      close()
      const picked = people.filter((_, index) => boxes[index].checked)
      done(picked.map(({ userId, realName, mobile }) => ({ id: userId, name: realName, mobile })))
    }
    const dialog = element(
      'dialog',
      // Escape closes only this dialog, and doesn't reach the app as its back button.
      {
        className: 'people',
        ariaLabel: '选择人员',
        onclose: close,
        onkeydown(event: KeyboardEvent) {
          event.stopPropagation()
          if (event.key === 'Escape') close()
        },
      },
      element(
        'form',
        { onsubmit },
        element('h2', {}, '选择人员'),
        element('section', {}, ...rows),
        element(
          'footer',
          {},
          element('button', { type: 'button', onclick: close }, '取消'),
          element('button', { type: 'submit' }, '选好了'),
        ),
      ),
    )
    document.body.append(dialog)
    dialog.showModal()
  }
