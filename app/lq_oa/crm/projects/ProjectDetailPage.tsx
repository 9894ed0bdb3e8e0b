import { InfoRows } from '../../components/list/InfoRows'
import type { AppEvent } from '../../core/events'
import { push } from '../../core/navigation/navigation'
import { clueStatus } from '../../core/text/statuses'
import { projectHandlers } from '../blocks/ActionBar'
import { AttachmentCard, ContactCard, CountedCard, LinkRow } from '../blocks/cards'
import { OpportunityDetail } from '../blocks/OpportunityDetail'
import { ProgressCard } from '../blocks/ProgressCard'
import { projectSteps } from '../blocks/steps'
import type { CrmProject } from '../records'

export default class ProjectDetailPage extends OpportunityDetail<'ProjectDetailPage'> {
  override title = '项目详情'
  override reloadOn: AppEvent[] = ['refresh_project_detail', 'refresh_approval_list']
  override handlers = projectHandlers

  override renderCards(project: CrmProject) {
    const status = project.projectStatusJson?.value
    return (
      <>
        <ProgressCard status={clueStatus(status)} steps={projectSteps(status)} />
        <InfoRows
          card
          rows={[
            ['客户名称', project.customName],
            ['项目名称', project.title],
            ['项目描述', project.content],
          ]}
        />
        <ContactCard company={project} />
        <AttachmentCard files={project.attachFiles} />
        <CountedCard label="协同资源" list={project.teamworks} unit="条">
          {project.teamworks?.map(({ teamworkId: id, realName, createTime }, i) => (
            <LinkRow
              key={`${id}.${i}`}
              text={realName}
              time={createTime}
              onPress={() => push('CollaborativeDetailPage', { id })}
            />
          ))}
        </CountedCard>
        {this.renderSummaries(project)}
      </>
    )
  }
}
