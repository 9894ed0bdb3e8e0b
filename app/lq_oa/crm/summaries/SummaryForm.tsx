import type { Row } from '../../components/form/FormRows'
import type { Step } from '../../core/api/save'
import { asText, audioIdList, fileIdList, format } from '../../core/text/formats'
import type { Id } from '../../core/types'
import { CrmForm, type FormRequest } from '../blocks/CrmForm'
import { demandRows, type FileValues, fileRows, fileValues, textRow } from '../blocks/fields'
import { recordingRows } from '../recordings/RecordingList'
import { RecordingUploader } from '../recordings/RecordingUploader'
import type { CrmProject, CrmSummary } from '../records'

interface Values extends FileValues {
  followType: number
  followTime: string
  content: string
  /** The stored references until the user changes the recordings; from then on the ids of their files. */
  audioList: { audioId?: Id; content: string }[]
}

const ways = [
  [1, '在线沟通'],
  [2, '线下面聊'],
] as const

/** How, when and about what the customer was contacted, with attachments and recordings. */
export abstract class SummaryForm<R extends 'AddSummaryPage' | 'EditSummaryPage'> extends CrmForm<R, Values> {
  abstract refresh: Step[]

  /** The clue or project, and the summary as it stands; a new one has only its `projectId`. */
  abstract subject(): { project?: CrmProject; summary?: CrmSummary }

  override initialValues(): Values {
    const { summary } = this.subject()
    return {
      followType: summary?.followType ?? 1,
      followTime: asText(summary?.followTime),
      content: asText(summary?.content),
      ...fileValues(summary),
      audioList: (summary?.audioFiles ?? []).map(({ audioId }) => ({ audioId, content: '' })),
    }
  }

  override rows(): Row<Values>[][] {
    return [
      demandRows(this.subject().project),
      [
        { as: 'radio', field: 'followType', label: '跟进方式', options: ways },
        {
          as: 'date',
          field: 'followTime',
          label: '洽谈时间',
          mode: 'datetime',
          sheet: true,
          onChange: this.addSeconds,
        },
        textRow('content', '洽谈内容'),
      ],
      fileRows(),
      [{ as: 'own', render: () => this.renderRecordings() }],
    ]
  }

  override request({ followType, followTime, content, files, audioList }: Values): FormRequest {
    const { projectId, summaryId } = this.subject().summary ?? {}
    const body = { projectId, summaryId, followType, followTime, content, fileList: fileIdList(files), audioList }
    return { url: 'SummarySave', body, refresh: this.refresh }
  }

  /** The wheels end at the minute, and the service wants seconds. A stored time goes back as it came. */
  private addSeconds = ({ followTime }: Values) => this.put({ followTime: format(followTime) })

  private renderRecordings() {
    return (
      <RecordingUploader
        dataList={recordingRows(this.subject().summary?.audioFiles)}
        showLoading={isShown => this.countOverlay(isShown ? 1 : -1)}
        callback={rows => this.put({ audioList: audioIdList(rows) })}
      />
    )
  }
}
