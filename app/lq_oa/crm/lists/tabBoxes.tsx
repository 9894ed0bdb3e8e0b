import type { ReactNode } from 'react'
import { BasePage } from '../../components/page/BasePage'
import { type Searchable, Tabs } from '../../components/page/Tabs'
import { CluePollPage, MyCluePage, ProjectListPage } from './lists'

type SubRef = (list: Searchable) => void

/** Lists side by side. A search reaches the one that is shown, and a tab change shows the new one without a keyword. */
abstract class TabBox extends BasePage {
  abstract titles: string[]
  private lists: Searchable[] = []
  private shown = 0

  abstract renderList(i: number, subRef: SubRef): ReactNode

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_customer_search', keyword => this.lists[this.shown]?.searchData(keyword))
  }

  private turn = (i: number) => {
    this.shown = i
    this.lists[i]?.searchData('')
  }

  private renderPage = (i: number) =>
    this.renderList(i, list => {
      this.lists[i] = list
    })

  override render() {
    return <Tabs titles={this.titles} renderPage={this.renderPage} onTurn={this.turn} />
  }
}

export class ClueTabBox extends TabBox {
  override titles = ['线索池', '我跟进的']

  override renderList(i: number, subRef: SubRef) {
    return i ? <MyCluePage subRef={subRef} /> : <CluePollPage subRef={subRef} />
  }
}

export class ProjectTabBox extends TabBox {
  override titles = ['待签约', '已签约', '履约中', '已完成']

  override renderList(i: number, subRef: SubRef) {
    return <ProjectListPage index={i + 1} subRef={subRef} />
  }
}
