import type { ChoosePeople } from './nativeHost'

/** The host's people picker, as a plain list of the company's people over the page. */
export const peoplePicker =
  (people: { id: string; name: string; dept: string; mobile: string }[]): ChoosePeople =>
  done => {
    const box = document.createElement('dialog')
    box.setAttribute('aria-label', '选择人员')
    box.style.cssText =
      'border:0;border-radius:12px;padding:16px;width:280px;font:15px/2 "Noto Sans SC Variable",system-ui'
    const form = document.createElement('form')
    form.method = 'dialog'
    for (const { id, name, dept } of people) {
      const row = document.createElement('label')
      row.style.display = 'block'
      const tick = document.createElement('input')
      Object.assign(tick, { type: 'checkbox', value: id, name })
      row.append(tick, ` ${name} `, dept)
      form.append(row)
    }
    const sure = document.createElement('button')
    sure.textContent = '选好了'
    sure.style.cssText = 'border:0;border-radius:8px;background:#4692f6;color:#fff;font:inherit;width:100%'
    form.append(sure)
    form.onsubmit = () => {
      const ticked = [...form.querySelectorAll<HTMLInputElement>('input:checked')].map(({ value }) => value)
      box.remove()
      done(people.filter(({ id }) => ticked.includes(id)).map(({ dept: _dept, ...person }) => person))
    }
    box.append(form)
    document.body.append(box)
    box.showModal()
  }
