import { useState } from 'react'
import { View } from 'react-native'
import { MoreMenu, PopupMenu } from '../../app/lq_oa/components/dialogs/PopupMenu'
import { ListCard } from '../../app/lq_oa/components/list/ListCard'
import { Timeline, TimelineNote } from '../../app/lq_oa/components/list/Timeline'
import { FolderTree } from '../../app/lq_oa/components/list/Tree'
import { PercentSlider } from '../../app/lq_oa/components/PercentSlider'
import { ProgressBar } from '../../app/lq_oa/components/ProgressBar'
import { StatusPill, Tag } from '../../app/lq_oa/components/Tag'
import { Toast } from '../../app/lq_oa/core/toast'
import type { BlockSample } from '../Blocks'

const items = ['指派', '子任务'].map(text => ({ text, run: () => Toast.showJs(text) }))
const records = [
  { time: '2026-03-06 14:20', text: '陈思远 更新进度为 50%' },
  { time: '2026-03-05 09:08', text: '林晓岚 创建了需求' },
]
type Folder = { id: number; name: string; children?: Folder[] }
const folders: Folder[] = [{ id: 1, name: '公司制度', children: [{ id: 2, name: '考勤' }] }]

function Progress() {
  const [value, setValue] = useState(40)
  return (
    <ListCard
      left={<Tag text="优化" />}
      title="扫码入库"
      right={<StatusPill text="开发中" color="#FF7D00" background="#FFF4EA" />}
      lines={[
        ['负责人：', '陈思远'],
        ['进度：', <ProgressBar key="bar" value={value} style={{ flex: 1 }} />],
      ]}
      footer={<MoreMenu items={items} />}
    >
      <PercentSlider label="当前进展" value={value} style={{ paddingHorizontal: 0 }} onChange={setValue} />
    </ListCard>
  )
}

export default [
  { name: '卡片', render: () => <Progress /> },
  { name: '时间线', render: () => <Timeline entries={records} renderEntry={record => <TimelineNote {...record} />} /> },
  {
    name: '目录树',
    render: () => (
      <View style={{ height: 110 }}>
        <FolderTree nodes={folders} onSelect={({ name }) => Toast.showJs(name)} />
      </View>
    ),
  },
  { name: '弹出菜单', open: page => page.open(close => <PopupMenu items={items} dim={0.3} modal onClose={close} />) },
] satisfies BlockSample[]
