export const buildNumber = () => '1'
export const versionName = () => '1.0.0'

/** A browser has no id of its own: one is made up and kept. */
export function deviceId(): string {
  const known = localStorage.getItem('deviceId')
  if (known) return known
  const made = Math.random().toString(16).slice(2)
  localStorage.setItem('deviceId', made)
  return made
}
