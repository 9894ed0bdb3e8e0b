/**
 * A time zone in which it is noon now, so that no test runs over midnight. The sign of these zones is inverted: "Etc/GMT+4" is
 * four hours behind.
 */
export function zoneAtNoon() {
  const hoursBehind = new Date().getUTCHours() - 12
  return `Etc/GMT${hoursBehind < 0 ? '' : '+'}${hoursBehind}`
}
