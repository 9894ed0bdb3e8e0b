import { PopupMenu } from '../../components/dialogs/PopupMenu'
import { images } from '../../core/images'
import { type BugAction, statusLook } from '../shared/codes'
import type { DemandBug } from '../shared/records'

interface BugActionMenuProps {
  dataDic: DemandBug
  onAction(action: BugAction): void
  onClose(): void
}

/** What the bug's status allows. */
export const BugActionMenu = ({ dataDic, onAction, onClose }: BugActionMenuProps) => (
  <PopupMenu
    items={statusLook(dataDic.bugStatus).menu.map(text => ({ text, run: () => onAction(text) }))}
    pointer={images.bug_up_triangle()}
    onClose={onClose}
  />
)
