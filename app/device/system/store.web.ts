import type { TextStore } from './store'

export const deviceStore: TextStore = {
  get: async key => localStorage.getItem(key),
  set: async (key, text) => localStorage.setItem(key, text),
  remove: async key => localStorage.removeItem(key),
}
