/*
 * Saves, shows and deletes the summaries and collaborations of a project. In a save, an id means
 * an edit and no id means a new record; the checks come first, so a refused save stores nothing.
 * Summaries hold just the ids of their files and recordings, which are turned into file records
 * when one is opened.
 */
import { now } from '../applications.ts'
import { ok, refuse, replaced } from '../protocol.ts'
import { type CrmPaths, isAnyBlank } from './store.ts'

const noSummary = refuse('纪要不存在')
const noTeamwork = refuse('协同不存在')
const noProject = refuse('线索或项目不存在')

/** A stored recording has an id of its own, made of its file's. A save names it by either. */
const audioPrefix = 'audio'

/**
 * Returns false when nothing matches, so that the caller can put its own refusal after `||`.
 */
function remove<T>(list: T[], isMeant: (record: T) => boolean) {
  const place = list.findIndex(isMeant)
  return place >= 0 && ok(void list.splice(place, 1), '删除成功')
}

/** The summaries and collaborations of clues and projects. */
export const followUpPaths: CrmPaths = {
  'v1/Crm/SummarySave'(store, { body }) {
    const { summaryId, audioList } = body
    const fields = replaced(body, 'projectId', 'followType', 'followTime', 'content', 'fileList')
    const stored = store.summaries.find(summary => summary.summaryId === summaryId)
    // 'audio12' and '12' both become '12', the id of the file.
    const recordings = (audioList as { audioId: string }[]).map(({ audioId }) => audioId.replace(audioPrefix, ''))
    if (!store.project(fields.projectId)) return noProject
    if (summaryId && !stored) return noSummary
    // Recordings are files too, so they are checked together with the attachments.
    if (isAnyBlank(fields.followTime, fields.content) || !store.hasFiles([...fields.fileList, ...recordings]))
      return refuse('纪要内容不完整')
    if (stored) Object.assign(stored, fields, { recordings })
    else store.summaries.unshift({ summaryId: store.newId('summary'), ...fields, recordings })
    return ok(null, '保存成功')
  },
  'v1/Crm/SummaryInfo'(store, call) {
    const summary = store.summaries.find(({ summaryId }) => summaryId === call.body.id)
    if (!summary) return noSummary
    const { fileList, recordings, ...fields } = summary
    return ok({
      ...fields,
      followTypeJson: { name: fields.followType === 1 ? '在线沟通' : '线下面聊' },
      attachFiles: fileList.map(id => store.fileRecord(id, call)),
      audioFiles: recordings.map(id => {
        const file = store.fileRecord(id, call)
        // 'talk.one.mp3' splits at the last dot into 'talk.one' and 'mp3'. A name without an
        // ending doesn't match and is kept whole, with an empty extension.
        const [, fileName = file.fileName, extName = ''] = /^(.+)\.(\w+)$/.exec(file.fileName) ?? []
        return { audioId: audioPrefix + id, audioFile: { ...file, fileName, extName } }
      }),
    })
  },
  'v1/Crm/SummaryDelete': ({ summaries }, { body }) =>
    remove(summaries, ({ summaryId }) => summaryId === body.id) || noSummary,

  'v1/Crm/TeamworkSave'(store, { body: { projectId, teamworkId, userId, content, percentage } }) {
    const stored = store.teamworks.find(teamwork => teamwork.teamworkId === teamworkId)
    const person = store.company.people.find(one => one.userId === userId)
    if (!store.project(projectId)) return noProject
    if (teamworkId && !stored) return noTeamwork
    if (!person) return refuse('人员不存在')
    // Leaves out the record being edited, whose old share would otherwise be counted along with
    // the new one.
    const others = store.teamworks.filter(other => other !== stored && other.projectId === projectId)
    const total = others.reduce((sum, other) => sum + other.percentage, Number(percentage))
    // With 60 held by others, 40 passes and 41 is refused. The condition is written as a negation
    // so that a percentage that isn't a number is refused too: NaN fails every comparison, and
    // `total > 100` would let it through.
    if (!(total <= 100)) return refuse('业绩让利合计不能超过100%')
    const fields = { projectId, person, content, percentage: Number(percentage) }
    if (stored) Object.assign(stored, fields)
    else store.teamworks.unshift({ teamworkId: store.newId('teamwork'), createTime: now(), ...fields })
    return ok(null, '保存成功')
  },
  'v1/Crm/TeamworkInfo'(store, { body }) {
    const stored = store.teamworks.find(({ teamworkId }) => teamworkId === body.id)
    if (!stored) return noTeamwork
    const { projectId, person, ...fields } = stored
    // If the project is no longer found, title and content are undefined and the collaboration
    // still opens.
    const { title, content } = store.project(projectId) ?? {}
    // Sends just the id and name of the person, because the full record also holds the password
    // digest and the phone number.
    return ok({ projectId, title, content, teamwork: { ...fields, userId: person.userId, realName: person.realName } })
  },
  'v1/Crm/TeamworkDelete': ({ teamworks }, { body }) =>
    remove(teamworks, ({ teamworkId }) => teamworkId === body.id) || noTeamwork,
}
