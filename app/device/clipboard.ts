import Clipboard from '@react-native-clipboard/clipboard'

/** Puts a text where any app can paste it from. */
export const copyText = async (text: string): Promise<void> => Clipboard.setString(text)
