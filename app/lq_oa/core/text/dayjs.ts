import dayjs from 'dayjs'
import 'dayjs/locale/zh-cn'

/** The date library as the whole app uses it: weeks begin on Monday. */
dayjs.locale('zh-cn')

export default dayjs
