import type { ReactNode } from 'react'
import { BasePage } from '../../components/page/BasePage'
import { type Searchable, Tabs } from '../../components/page/Tabs'
import { given } from '../../core/api/ask'
import { closeWorkPage } from '../../core/host/hostActions'

export type Tab = [title: string, render: (subRef: (list: Searchable) => void) => ReactNode]

/** A box of applications: lists side by side and a search box for the one that is shown. */
export abstract class BoxPage extends BasePage {
  abstract title: string
  abstract tabs: Tab[]
  /** The tab that shows first. */
  start = 0
  /** The colour of the titles of unselected tabs. */
  tabColor?: string
  /** Whether the host's workbench can have opened it, which must be closed then. */
  isFromHost = true

  override componentDidMount() {
    super.componentDidMount()
    if (this.isFromHost) closeWorkPage()
  }

  override renderHeader() {
    return this.bar(this.title, { white: true })
  }

  override renderContent() {
    return (
      <Tabs
        titles={this.tabs.map(([title]) => title)}
        start={this.start}
        titleColor={this.tabColor}
        word="clear"
        renderPage={(i, subRef) => this.tabs[i][1](subRef)}
      />
    )
  }
}

/** What the requests of all approval lists share; `status` 11 asks for every status. */
export const listRequest = (status = 11) => ({
  nested: true,
  query: (keyWord: string) => ({ ...given({ keyWord }), status, userIds: [], typeId: '' }),
})
