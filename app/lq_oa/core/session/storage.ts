import { keyStore } from '../../../device/keyStore'
import { deviceStore, type TextStore } from '../../../device/store'
import { GlobalCache } from '../globalCache'
import type { RequestHeader } from '../types'

/** Records that outlive the run. What was read or written is also kept in memory, so a load sees the save before it. */
class RecordStore {
  private known = new Map<string, unknown>()
  private writes = Promise.resolve()

  constructor(private device: TextStore) {}

  save(key: string, data: unknown) {
    this.known.set(key, data)
    this.write(() => this.device.set(key, JSON.stringify(data)))
  }

  /** Always calls back: with the value, or null when there is none or the device can't read it. */
  // biome-ignore lint/suspicious/noExplicitAny: whoever names a key knows what lies there
  load(key: string, callback: (value: any) => void = () => {}) {
    this.read(key).then(callback)
  }

  /** The value at once; undefined as long as it has neither been read nor written in this run. */
  // biome-ignore lint/suspicious/noExplicitAny: whoever names a key knows what lies there
  peek = (key: string): any => this.known.get(key)

  remove(key: string) {
    this.known.set(key, null)
    this.write(() => this.device.remove(key))
  }

  private async read(key: string): Promise<unknown> {
    if (this.known.has(key)) return this.known.get(key)
    const value = await this.device
      .get(key)
      .then(
        text => (text === null ? null : JSON.parse(text)),
        () => null,
      )
      .catch(() => null)
    // A save that came in the meantime is newer than what the device gave.
    if (!this.known.has(key)) this.known.set(key, value)
    return this.known.get(key)
  }

  /** One after the other, so that the last word on a key is also the last one written. */
  private write(run: () => Promise<void>) {
    this.writes = this.writes.then(run).catch(() => console.warn('storage: a record could not be written'))
  }
}

export const storage = new RecordStore(deviceStore)
const vault = new RecordStore(keyStore)

/** What a new start remembers of the demand filter: neither ids nor free dates. */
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

/** What lists remember of a company's records. It goes with the company and with the account; `storage` keeps the rest. */
export const companyRecords = {
  save: (key: CompanyKey, data: unknown) => storage.save(key, data),
  // biome-ignore lint/suspicious/noExplicitAny: whoever names a key knows what lies there
  load: (key: CompanyKey, callback: (value: any) => void) => storage.load(key, callback),
  remove: (key: CompanyKey) => storage.remove(key),
  /** Whoever signs in finds their own choices again, but nobody else's, nor those of another company. */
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

/** What one user keeps on this phone. For a user who isn't known yet there is nothing: the next one would find it. */
const ofUser = {
  at: (key?: string) => key && GlobalCache.userInfo?.userId && `${GlobalCache.userInfo.userId}${key}`,
  save(key: string | undefined, data: unknown) {
    const at = ofUser.at(key)
    if (at) storage.save(at, data)
  },
  // biome-ignore lint/suspicious/noExplicitAny: whoever names a key knows what lies there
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
  /** Looks for it ahead of the first screen. */
  findHeader() {
    storage.load('header')
    vault.load('login')
  },
  /** The header at once; undefined as long as the phone hasn't found it. */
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
