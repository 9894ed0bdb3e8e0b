/** A browser shows every image as it is. */
export const resizeMethodFor = async (_uri: string) => 'auto' as const
