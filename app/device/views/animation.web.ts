/** A browser has no native driver, and warns when one is asked for. */
export const useNativeDriver: boolean = false
