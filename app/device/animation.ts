/** Phones run animations off the script's thread. */
export const useNativeDriver: boolean = true
