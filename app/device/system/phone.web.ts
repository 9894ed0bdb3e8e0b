export const buildNumber = () => '1'
export const versionName = () => '1.0.0'

/** Browsers have no device id: a random one is stored. */
export function deviceId(): string {
  const known = localStorage.getItem('deviceId')
  if (known) return known
  const made = Math.random().toString(16).slice(2)
  localStorage.setItem('deviceId', made)
  return made
}
