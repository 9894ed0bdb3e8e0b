import { untilForeground } from '../../../device/system/foreground'
import { keyStore } from '../../../device/system/keyStore'
import { deviceStore, type TextStore } from '../../../device/system/store'
import { GlobalCache } from '../globalCache'
import type { RequestHeader } from '../types'

/** JSON values on the device. They are also cached in memory, so that a load returns what was just saved. */
class RecordStore {
  private known = new Map<string, unknown>()
  private writes = Promise.resolve()

  constructor(private device: TextStore) {}

  save(key: string, data: unknown) {
    this.known.set(key, data)
    this.write(() => this.device.set(key, JSON.stringify(data)))
  }

  /** Always calls back: with the value, or null when there is none or the device can't read it. */
  // biome-ignore lint/suspicious/noExplicitAny: each key has a type of its own
  load(key: string, callback: (value: any) => void = () => {}) {
    this.read(key).then(callback)
  }

  /** The cached value, without waiting; undefined until the key has been read or written. */
  // biome-ignore lint/suspicious/noExplicitAny: each key has a type of its own
  peek = (key: string): any => this.known.get(key)

  remove(key: string) {
    this.known.set(key, null)
    this.write(() => this.device.remove(key))
  }

  private async read(key: string): Promise<unknown> {
    if (this.known.has(key)) return this.known.get(key)
    const value = await this.device
      .get(key)
      // A locked iPhone can start the app in the background, and refuses to read. When its user comes back, it reads.
      .catch(() => untilForeground().then(() => this.device.get(key)))
      .then(text => (text === null ? null : JSON.parse(text)))
      .catch(() => null)
    // The key may have been saved while the device was reading.
    if (!this.known.has(key)) this.known.set(key, value)
    return this.known.get(key)
  }

  /** Writes run one after another, so that the last one wins. */
  private write(run: () => Promise<void>) {
    this.writes = this.writes.then(run).catch(() => console.warn('storage: a record could not be written'))
  }
}

export const storage = new RecordStore(deviceStore)
const vault = new RecordStore(keyStore)

/** The fields of the demand filter that are stored for the next start: neither ids nor free dates. */
export const storedDemandFields = [
  'dateType',
  'title',
  'sourceDic',
  'fzrDic',
  'statusName',
  'versionName',
  'moduleName',
] as const

const companyKeys = [
  'productSelectDic',
  'statusName',
  'productSelectItem',
  'statusItem',
  'productDemandSelectDic',
  'productStatusName',
  ...storedDemandFields.map(field => `demand-${field}` as const),
]

export type CompanyKey = (typeof companyKeys)[number]

const ownerKey = 'companyOwner'

/**
 * Stored choices among a company's records, such as the product of a list. They are deleted when the company or the account
 * changes; `storage` is for everything else.
 */
export const companyRecords = {
  save: (key: CompanyKey, data: unknown) => storage.save(key, data),
  // biome-ignore lint/suspicious/noExplicitAny: each key has a type of its own
  load: (key: CompanyKey, callback: (value: any) => void) => storage.load(key, callback),
  remove: (key: CompanyKey) => storage.remove(key),
  /** Deletes them at a sign-in, unless the same user signs in to the same company again. */
  keepFor(owner: string) {
    storage.load(ownerKey, last => last !== owner && companyRecords.forget(owner))
  },
  forget(nextOwner: string | null = null) {
    for (const key of companyKeys) storage.remove(key)
    storage.save(ownerKey, nextOwner)
  },
}

/** Names that the AI features share. */
export const Common = {
  conversationId_chat: 'conversationIdtext',
  conversationId_draw: 'conversationIddraw',
  currentAiType: 'conversationIdaitype',
  conversationId: 'conversationId',
  chatAiPlatform: 'chatAiPlatform',
  aiType: 'aiType',
  aiChat: 'aiChat',
  aiDraw: 'aiDraw',
  aiTask: 'aiTask',
} as const

export interface AiConversationRecord {
  conversationId: string
  chatAiPlatform: number
  aiType: string
}

/** Values of one user. While the user isn't loaded nothing is saved, because the next user would find it. */
const ofUser = {
  at: (key?: string) => key && GlobalCache.userInfo?.userId && `${GlobalCache.userInfo.userId}${key}`,
  save(key: string | undefined, data: unknown) {
    const at = ofUser.at(key)
    if (at) storage.save(at, data)
  },
  // biome-ignore lint/suspicious/noExplicitAny: each key has a type of its own
  load(key: string, callback: (value: any) => void) {
    const at = ofUser.at(key)
    if (at) storage.load(at, value => callback(value || 0))
    else callback(0)
  },
  remove(key?: string) {
    const at = ofUser.at(key)
    if (at) storage.remove(at)
  },
}

const conversationKey = (aiType: string) =>
  ({ [Common.aiChat]: Common.conversationId_chat, [Common.aiDraw]: Common.conversationId_draw })[aiType]

/** The stored records of the sign-in and the AI assistant. Getters give 0 where nothing is stored. */
export const localRecords = {
  /** The login token lies in the phone's key store, the rest beside the other records. */
  saveHeader({ Authorization, ...rest }: RequestHeader) {
    vault.save('login', Authorization)
    storage.save('header', rest)
  },
  getHeader(callback: (header: RequestHeader | 0) => void) {
    storage.load('header', header => {
      // Older versions kept the token in the record itself.
      if (!header || header.Authorization) callback(header || 0)
      else vault.load('login', token => callback(token ? { ...header, Authorization: token } : 0))
    })
  },
  /** Starts reading it, so that `knownHeader` has it for the first screen. */
  findHeader() {
    storage.load('header')
    vault.load('login')
  },
  /** The header, without waiting; undefined until it has been read, 0 if none is stored. */
  knownHeader(): RequestHeader | 0 | undefined {
    const header = storage.peek('header')
    if (!header || header.Authorization) return header === null ? 0 : header
    const token = vault.peek('login')
    return token ? { ...header, Authorization: token } : token === null ? 0 : undefined
  },
  removeHeader() {
    vault.remove('login')
    storage.remove('header')
  },

  savePrivacy: () => storage.save('privacy', true),
  getPrivacy: (callback: (agreed: true | 0) => void) => storage.load('privacy', agreed => callback(agreed || 0)),

  saveAcount: (phone: string) => storage.save('acount', phone),
  getAcount: (callback: (phone: string | 0) => void) => storage.load('acount', phone => callback(phone || 0)),

  /** A conversation belongs to the company in which it is held, so it isn't found in another one of the same user. */
  saveConversationId: (conversationId: string, chatAiPlatform: number, aiType: string) =>
    ofUser.save(conversationKey(aiType), {
      conversationId,
      chatAiPlatform,
      aiType,
      tenantId: GlobalCache.userInfo?.tenantId,
    }),
  getConversationId(aiType: string, callback: (record: AiConversationRecord | 0) => void) {
    const { tenantId } = GlobalCache.userInfo ?? {}
    ofUser.load(conversationKey(aiType) ?? Common.conversationId_chat, record =>
      callback(record && (record.tenantId ?? tenantId) === tenantId ? record : 0),
    )
  },
  removeConversationId: (aiType: string) => ofUser.remove(conversationKey(aiType)),
  saveCurrentAitype: (aiType: string) => ofUser.save(Common.currentAiType, aiType),
  getCurrentAiType: (callback: (aiType: string | 0) => void) => ofUser.load(Common.currentAiType, callback),
}
