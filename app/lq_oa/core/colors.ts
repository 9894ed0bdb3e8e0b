/** Colours that several screens share. */
export const colors = {
  main: '#4692F6',
  red: '#F3231E',
  white: '#fff',
  black: '#000',
  // Text, from dark to light.
  title: '#111',
  heading: '#222',
  text: '#333',
  soft: '#666',
  faint: '#999',
  // Lines and surfaces.
  line: '#eee',
  divider: '#f2f2f2',
  background: '#F5F5F5',
  field: '#F6F7F8',
}
