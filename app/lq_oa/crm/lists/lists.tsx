import { Image, StyleSheet, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import { Actions } from '../../components/page/Actions'
import { Tap } from '../../components/Tap'
import { given } from '../../core/api/ask'
import { pager } from '../../core/api/post'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { clueStatus } from '../../core/text/statuses'
import { actionBar, clueHandlers, poolHandlers, projectHandlers } from '../blocks/ActionBar'
import type { CrmCustomer, CrmProject } from '../records'
import { CompanyRow } from './CompanyRow'

const { getW, addIpxBottomHeight } = screenMetrics

/** These lists have their paging fields at the top of the body, and their own sort order. */
const conditions = (keyword: object, fixed?: object) => ({ ...given(keyword), ...pager(0), sortOrder: 0, ...fixed })

abstract class CrmList<Row, P = object> extends ListPage<never, Row, object, P> {
  edited: 'opportunityEdited' | 'customerEdited' = 'opportunityEdited'

  /** "立项", "签约" and "新建项目" start their forms with what a row says, so an edit changes the row. */
  override componentDidMount() {
    super.componentDidMount()
    this.on(this.edited, edited => {
      const record = edited as Row
      this.inner.current?.patch(record[this.list().id as keyof Row], record)
    })
  }

  override renderContent() {
    return <View style={styles.list}>{super.renderContent()}</View>
  }
}

const ClueType = { pool: 1, own: 2 }

function clueList(page: CrmList<CrmProject>, clueType: number): List<CrmProject> {
  const isMyClue = clueType === ClueType.own
  const handlers = isMyClue ? clueHandlers : poolHandlers
  return {
    url: 'CluePage',
    id: 'projectId',
    query: title => conditions({ title }, { clueType }),
    reloadOn: ['refresh_clue_list', 'refresh_approval_list'],
    wait: 300,
    renderRow: clue => (
      <CompanyRow
        company={clue}
        status={isMyClue ? clueStatus(clue.projectApprovalStatus, true) : undefined}
        badge="意向"
        text={clue.content}
        footer={actionBar(clue, handlers(page, clue, [() => page.onHeaderRefresh()]))}
        onPress={() => push('ClueDetailPage', { id: clue.projectId, ...(isMyClue && { isMyClue }) })}
      />
    ),
  }
}

/** The clues that wait for somebody to follow them. */
export class CluePollPage extends CrmList<CrmProject> {
  override list() {
    return clueList(this, ClueType.pool)
  }

  override renderContent() {
    return (
      <>
        {super.renderContent()}
        <Tap label="添加线索" hitSlop={8} style={styles.add} onPress={() => push('AddCluePage', {})}>
          <Image source={images.khmokxj()} style={styles.addImage} />
        </Tap>
      </>
    )
  }
}

export class MyCluePage extends CrmList<CrmProject> {
  override list() {
    return clueList(this, ClueType.own)
  }
}

/** The projects of the stage `index`, from 1 to 4. */
export class ProjectListPage extends CrmList<CrmProject, { index: number }> {
  override list(): List<CrmProject> {
    return {
      url: 'ProjectPage',
      id: 'projectId',
      query: title => conditions({ title }, { projectStage: this.props.index }),
      reloadOn: ['refresh_project_list', 'refresh_approval_list'],
      wait: 300,
      renderRow: project => (
        <CompanyRow
          company={project}
          status={project.projectStatusJson?.name}
          badge="项目"
          text={project.title}
          footer={actionBar(project, projectHandlers(project))}
          onPress={() => push('ProjectDetailPage', { id: project.projectId })}
        />
      ),
    }
  }
}

export class CustomerListPage extends CrmList<CrmCustomer> {
  override edited = 'customerEdited' as const

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_customer_search', keyword => this.searchData(keyword))
  }

  override list(): List<CrmCustomer> {
    return {
      url: 'CustomerPage',
      id: 'customId',
      query: customName => conditions({ customName }),
      renderRow: customer => (
        <CompanyRow
          company={customer}
          badge="主营"
          text={customer.business}
          footer={
            <View style={styles.footer}>
              <Actions
                as="row"
                items={[{ text: '新建项目', run: () => push('AddProjectPage', { itemDic: customer }) }]}
              />
            </View>
          }
          onPress={() => push('CustomerDetailPage', { id: customer.customId })}
        />
      ),
    }
  }
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.background },
  footer: { flex: 1 },
  add: { position: 'absolute', right: getW(20), bottom: getW(30) + addIpxBottomHeight() },
  addImage: { width: getW(35), height: getW(35) },
})
