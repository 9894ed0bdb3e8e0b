/** Colours that several screens share. */
export const colors = {
  main: '#4692F6',
  text: '#333',
  soft: '#666',
  faint: '#999',
  line: '#eee',
  red: '#F3231E',
  ground: '#F5F5F5',
}
