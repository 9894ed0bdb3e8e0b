import type { Row } from '../../components/form/FormRows'
import type { Step } from '../../core/api/save'
import { asText } from '../../core/text/formats'
import type { PickedUser } from '../../core/types'
import { CrmForm, type FormRequest } from '../blocks/CrmForm'
import { textRow } from '../blocks/fields'
import { percentageAction } from './percentage'

interface Values {
  people: PickedUser[]
  content: string
  percentage: string
}

/** Who helps with what, for which share. A project as `itemDic` reads like a `CrmTeamwork` without its `teamwork`. */
export abstract class CollaborationForm extends CrmForm<'EditCollaborativePage', Values> {
  abstract refresh: Step[]

  override initialValues(): Values {
    const { userId, realName, content, percentage } = this.params.itemDic?.teamwork ?? {}
    return {
      people: userId ? [{ id: userId, name: asText(realName) }] : [],
      content: asText(content),
      percentage: asText(percentage),
    }
  }

  override rows(): Row<Values>[][] {
    const project = this.params.itemDic
    return [
      [
        { as: 'info', label: '项目名称', value: project?.title },
        { as: 'info', label: '项目内容', value: project?.content },
      ],
      [
        { as: 'people', field: 'people', label: '协同人' },
        textRow('content', '协同事项'),
        { as: 'text', field: 'percentage', label: '业绩让利', unit: '%', take: percentageAction },
      ],
    ]
  }

  override request({ people, content, percentage }: Values): FormRequest {
    const { projectId, teamwork } = this.params.itemDic ?? {}
    const body = { projectId, teamworkId: teamwork?.teamworkId, userId: people[0]?.id, content, percentage }
    return { url: 'TeamworkSave', body, refresh: this.refresh }
  }
}
