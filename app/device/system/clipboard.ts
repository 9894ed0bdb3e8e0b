import Clipboard from '@react-native-clipboard/clipboard'

export const copyText = async (text: string): Promise<void> => Clipboard.setString(text)
