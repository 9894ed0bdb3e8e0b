import { ConfirmDialog, NoticeDialog, SimpleConfirmDialog, TipDialog } from '../../app/lq_oa/components/dialogs/dialogs'
import { CancelConfirmBar } from '../../app/lq_oa/components/pickers/CancelConfirmBar'
import { selectDataAction } from '../../app/lq_oa/core/host/hostActions'
import { Toast } from '../../app/lq_oa/core/toast'
import type { BlockSample } from '../Blocks'

const text = '确定删除这条记录吗？\n删除后无法恢复。'

export default [
  {
    name: '确认框',
    open: page => page.open(close => <ConfirmDialog text={text} callback={close} />),
  },
  {
    name: '简单确认框',
    open: page => page.open(close => <SimpleConfirmDialog text={text} callback={close} />),
  },
  {
    name: '提示框',
    open: page => page.open(close => <NoticeDialog title="提示" text="当前选项数据不存在" callback={close} />),
  },
  {
    name: '更新提示',
    open: page =>
      page.open(close => <TipDialog tip="发现新版本" text={'修复了一些问题。\n'.repeat(12)} callback={close} />),
  },
  {
    name: '滚轮',
    open: () =>
      selectDataAction(
        Array.from({ length: 60 }, (_, i) => `第${i + 1}个很长很长很长很长很长很长很长的选项`),
        ['第9个很长很长很长很长很长很长很长的选项'],
        ([pick]) => Toast.showJs(pick),
        undefined,
        '请选择',
      ),
  },
  {
    name: '面板按钮',
    render: () => <CancelConfirmBar cancle={() => Toast.showJs('取消')} sure={() => Toast.showJs('确定')} />,
  },
] satisfies BlockSample[]
