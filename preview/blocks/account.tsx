import { SlideToEndBar } from '../../app/lq_oa/account/blocks/SlideToEndBar'
import { Toast } from '../../app/lq_oa/core/toast'
import type { BlockSample } from '../Blocks'

export default [
  { name: '滑到底', render: () => <SlideToEndBar onEndReached={() => Toast.showJs('到底了')} /> },
] satisfies BlockSample[]
