import { InfoRows } from '../../components/list/InfoRows'
import { push } from '../../core/navigation/navigation'
import { asText } from '../../core/text/formats'
import { CrmDetail } from '../blocks/CrmDetail'
import { refresh } from '../blocks/refresh'
import type { CrmTeamwork } from '../records'

export default class CollaborativeDetailPage extends CrmDetail<'CollaborativeDetailPage', CrmTeamwork> {
  override title = '协同资源详情'
  override url = 'TeamworkInfo' as const

  override edit(itemDic: CrmTeamwork) {
    push('EditCollaborativePage', { itemDic, callback: () => this.reload() })
  }

  override renderCards({ title, content, teamwork }: CrmTeamwork) {
    const share = asText(teamwork?.percentage)
    return (
      <>
        <InfoRows
          card
          rows={[
            ['项目名称', title],
            ['项目内容', content],
          ]}
        />
        <InfoRows
          card
          rows={[
            ['协同人', teamwork?.realName],
            ['协同事项', teamwork?.content],
            ['业绩让利', share && `${share}%`],
            ['编辑时间', teamwork?.createTime],
          ]}
        />
      </>
    )
  }

  override renderFoot() {
    return this.renderDelete('删除此协同', 'TeamworkDelete', refresh.projectDetail)
  }
}
