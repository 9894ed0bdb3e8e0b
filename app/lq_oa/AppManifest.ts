/** The host starts the app by `name`; people know it by `displayName`. */
export const AppManifest = { name: 'ri-re', displayName: '岚雀OA' }
