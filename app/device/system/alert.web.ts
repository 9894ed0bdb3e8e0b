import type { AlertButton } from './alert'

/** `Alert` of `react-native-web` does nothing, so this shows a plain dialog. */
export function systemAlert(title: string, message: string, buttons: AlertButton[]) {
  const box = document.createElement('dialog')
  box.style.cssText =
    'border:0;border-radius:14px;padding:20px;max-width:270px;text-align:center;font:15px/1.5 system-ui,"Noto Sans SC Variable"'
  const heading = document.createElement('strong')
  heading.textContent = title
  const text = document.createElement('p')
  text.textContent = message
  box.append(heading, text)
  for (const { text: label, onPress } of buttons) {
    const button = document.createElement('button')
    button.textContent = label
    button.style.cssText = 'border:0;background:none;color:#4692f6;font:inherit;padding:8px 20px'
    button.onclick = () => {
      box.remove()
      onPress?.()
    }
    box.append(button)
  }
  document.body.append(box)
  box.showModal?.()
}
