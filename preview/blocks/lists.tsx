import { createRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Badge } from '../../app/lq_oa/components/Badge'
import { InfoRows } from '../../app/lq_oa/components/list/InfoRows'
import { type List, ListPage, PagedList } from '../../app/lq_oa/components/list/PagedList'
import { RefreshSectionListView } from '../../app/lq_oa/components/list/RefreshSectionListView'
import { SearchBox } from '../../app/lq_oa/components/list/SearchBox'
import { Actions } from '../../app/lq_oa/components/page/Actions'
import { Tabs } from '../../app/lq_oa/components/page/Tabs'
import { given } from '../../app/lq_oa/core/api/ask'
import { RefreshState } from '../../app/lq_oa/core/api/paging'
import { Toast } from '../../app/lq_oa/core/toast'
import type { BlockSample } from '../Blocks'

interface Message {
  messageId: string
  messageTitle: string
  createTime: string
}

const list: List<Message> = {
  url: 'GetMessageList',
  id: 'messageId',
  size: 20,
  overlay: 'pull',
  query: keyWord => given({ keyWord }),
  renderRow: ({ messageId, messageTitle, createTime }) => (
    <View style={styles.row}>
      <Text>{`${messageId} ${messageTitle}`}</Text>
      <Text>{createTime}</Text>
    </View>
  ),
}

class Messages extends ListPage<never, Message, object, { isRead: boolean }> {
  override list() {
    return { ...list, query: (keyWord: string) => given({ keyWord, isRead: this.props.isRead }) }
  }
}

/** One more day with every page, three in all. */
function Days() {
  const [[count, state], set] = useState<[number, RefreshState]>([1, RefreshState.Idle])
  const load = (days: number) => (loading: RefreshState) => {
    set([count, loading])
    setTimeout(() => set([days, days < 3 ? RefreshState.Idle : RefreshState.NoMoreData]), 600)
  }
  const sections = Array.from({ length: count }, (_, day) => ({
    key: `5月${day + 6}日`,
    data: [...'甲乙丙丁戊己庚辛壬癸'],
  }))
  return (
    <RefreshSectionListView
      refreshState={state}
      onHeaderRefresh={load(1)}
      onFooterRefresh={load(count + 1)}
      data={sections}
      sections={sections}
      renderSectionHeader={({ section }) => <Text>{section.key}</Text>}
      renderItem={({ item }) => <Text style={styles.row}>{item}</Text>}
    />
  )
}

const say = (text: string) => () => Toast.showJs(text)
const found = createRef<PagedList<Message>>()

export default [
  {
    name: '长列表',
    render: page => (
      <View style={styles.box}>
        <SearchBox onFind={word => found.current?.search(word)} />
        <PagedList ref={found} page={page} {...list} />
      </View>
    ),
  },
  {
    name: '分组列表',
    render: () => (
      <View style={styles.box}>
        <Days />
      </View>
    ),
  },
  {
    name: '页签',
    render: () => (
      <View style={styles.box}>
        <Tabs
          titles={['未读', '已读']}
          word="clear"
          renderPage={(i, subRef) => <Messages isRead={i === 1} subRef={subRef} />}
        />
      </View>
    ),
  },
  ...(['blocks', 'segments'] as const).map(strip => ({
    name: `页签 ${strip}`,
    render: () => (
      <View style={styles.small}>
        <Tabs
          titles={['需求', '设计', '开发']}
          strip={strip}
          build="only"
          renderPage={i => <Text>{`第${i + 1}页`}</Text>}
        />
      </View>
    ),
  })),
  {
    name: '信息行',
    render: () => (
      <InfoRows
        card
        rows={[
          ['姓名', '林晓岚'],
          ['备注', ''],
          ['未读', <Badge key="badge" count={120} />],
          ['内容', '', { html: '<p>移动端<b>审批</b>改版</p>' }],
          ['电话', '13800000001', { onPress: say('拨打') }],
        ]}
      />
    ),
  },
  {
    name: '操作',
    render: () => {
      const items = [
        { text: '撤回', run: say('撤回'), look: 'grey' as const },
        { text: '催办', run: say('催办') },
        { text: '同意', run: say('同意'), look: 'blue' as const },
      ]
      return (
        <View style={styles.gap}>
          <Actions as="row" items={items} />
          <Actions as="bar" items={items} />
        </View>
      )
    },
  },
] satisfies BlockSample[]

const styles = StyleSheet.create({
  row: { padding: 14, borderBottomWidth: 1, borderBottomColor: '#eee', backgroundColor: '#fff' },
  box: { height: 420 },
  small: { height: 100 },
  gap: { gap: 10 },
})
