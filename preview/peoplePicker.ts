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

/** The host's people picker, as a dialog with the company's people. When it is cancelled the app hears nothing. */
export const peoplePicker =
  (people: { id: string; name: string; dept: string; mobile: string }[]): ChoosePeople =>
  done => {
    const boxes = people.map(() => element('input', { type: 'checkbox' }))
    const rows = people.map(({ name, dept }, index) =>
      element('label', {}, boxes[index], element('span', {}, name), element('small', {}, dept)),
    )
    const close = () => dialog.remove()
    const onsubmit = (event: Event) => {
      event.preventDefault()
      close()
      done(people.filter((_, index) => boxes[index].checked).map(({ dept: _dept, ...person }) => person))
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
