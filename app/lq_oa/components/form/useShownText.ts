import { useState } from 'react'

/** The text of a row: what the user picked last, until the owner passes another text. */
export function useShownText(given?: string) {
  const [shown, setShown] = useState({ given, text: given })
  if (shown.given !== given) setShown({ given, text: given })
  return [shown.text, (text: string) => setShown({ given, text })] as const
}
