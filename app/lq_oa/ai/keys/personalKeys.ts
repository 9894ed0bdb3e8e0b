import { asText } from '../../core/text/formats'

export interface AiPersonalKey {
  id: string
  /** The position among the platforms, counted from 1. */
  chatAiPlatform?: number
  /** Logs and reports leave out fields of this name: never copy it into another. */
  secretKey?: string
  /** 0: in use. */
  status?: number
}

export const keyQuery = { sortField: '', sortOrder: 1, chatAiPlatform: 0, status: 0 }

const maskCharacter = '•'

/** The last four characters tell keys apart; of a short key they would give away too much. */
export function maskedKey(key?: AiPersonalKey) {
  const text = asText(key?.secretKey)
  return text && maskCharacter.repeat(6) + (text.length > 8 ? text.slice(-4) : '')
}

/** A text that still contains a piece of the mask is no key: saved, it would replace the real one. */
export const withoutMask = (text: string) => (text.includes(maskCharacter) ? '' : text)
