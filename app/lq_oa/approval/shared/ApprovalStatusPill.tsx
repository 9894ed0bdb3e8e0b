import { StatusPill } from '../../components/Tag'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { stringUtils } from '../../core/text/stringUtils'

/** By status: under way, agreed, refused, withdrawn. */
const looks = [
  { icon: images.ap_approvaling, color: '#FF7D00', background: '#FFF4EA' },
  { icon: images.ap_agreed, color: '#08C55D', background: '#E8FFF2' },
  { icon: images.ap_disagree, color: '#F4463D', background: '#FFF5F4' },
  { icon: images.ap_withdrawn, color: colors.faint, background: '#F6F6F6' },
]

/** An application's status: `<ApprovalStatusPill status={item.approvalStatus} />`. `text` replaces the app's word for it. */
export function ApprovalStatusPill({ status, text }: { status?: number; text?: string | null }) {
  const { icon, ...look } = looks[status ?? 0] ?? looks[0]
  return <StatusPill {...look} icon={icon()} text={text ?? stringUtils.getApprovalStatusDes(status).des} />
}
