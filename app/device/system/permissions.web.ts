import type { PermissionKind } from './permissions'

/** A browser asks by itself when a page uses its camera or position. The stand-in host can refuse in its place. */
const granted = (kind: PermissionKind) => window.nativeHost?.answers[`permission:${kind}`] !== false

export const isGranted = async (kind: PermissionKind): Promise<boolean | undefined> => granted(kind)
export const askFor = async (kind: PermissionKind): Promise<boolean> => granted(kind)
