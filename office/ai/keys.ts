/*
 * Keeps personal keys in a list in memory, where users can see and change just their own. The list
 * belongs to one call of `keyPaths`, not to the records that other areas share.
 */
import type { Company, Person } from '../company.ts'
import { ok, type Paths, pageOf, refuse } from '../protocol.ts'

const inUse = 0
const switchedOff = 2

/** Personal keys are only kept: the canned replies need none. */
export function keyPaths(company: Company): Paths {
  const lin = company.people.find(({ realName }) => realName === '林晓岚') as Person
  let keys = [
    { id: 'key1', me: lin, chatAiPlatform: 1, secretKey: 'sample-key-for-work-7f3a', status: inUse },
    { id: 'key2', me: lin, chatAiPlatform: 1, secretKey: 'sample-key-in-reserve-c21d', status: switchedOff },
  ]
  // Counts up only, even after deletions, so an id isn't reused: the first added key is `key3`.
  let count = keys.length
  const find = (id: string, me: Person) => keys.find(key => key.id === id && key.me === me)

  return {
    'v1/ChatAi/PublicKeyPlatformSave': ({ body }) =>
      body.chatAiPlatform === 1 ? ok(null, '保存成功') : refuse('该平台没有公共key'),

    'v1/ChatAi/SecretKeyPageByPersonal': ({ body }, me) =>
      pageOf(
        keys.filter(key => key.me === me).map(({ me: _owner, ...key }) => key),
        body,
      ),

    'v1/ChatAi/SecretKeySaveByPersonal'({ body: { chatAiKeyId, secretKey, chatAiPlatform } }, me) {
      if (chatAiKeyId) {
        const key = find(chatAiKeyId, me)
        if (!key) return refuse('key不存在')
        // An empty `secretKey` keeps the stored one, so the platform can be changed without
        // sending the key again.
        Object.assign(key, { chatAiPlatform, secretKey: secretKey || key.secretKey })
      } else {
        if (!secretKey?.trim()) return refuse('key不能为空')
        keys.unshift({ id: `key${++count}`, me, chatAiPlatform, secretKey, status: inUse })
      }
      return ok(null, '保存成功')
    },

    'v1/ChatAi/SecretKeyChangeStatus'({ body }, me) {
      const key = find(body.id, me)
      if (!key) return refuse('key不存在')
      // Anything other than 2 switches the key on, so no third status is stored.
      key.status = body.status === switchedOff ? switchedOff : inUse
      return ok(null, key.status === inUse ? '已启用' : '已停用')
    },

    'v1/ChatAi/SecretKeyDelete'({ body }, me) {
      const key = find(body.id, me)
      if (!key) return refuse('key不存在')
      // Assigns a new array, which is why `keys` is a `let`; the handlers read the variable afresh
      // on each call.
      keys = keys.filter(other => other !== key)
      return ok(null, '删除成功')
    },
  }
}
