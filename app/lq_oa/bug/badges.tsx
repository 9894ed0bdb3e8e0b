import { PriorityBadge } from '../demand/shared/badges'
import { bugPriorityColor, severityColor } from './shared/codes'

export const SeverityBadge = ({ level }: { level?: number }) => (
  <PriorityBadge priority={level} color={severityColor(level)} isFilled />
)

export const BugPriorityBadge = ({ priority }: { priority?: number }) => (
  <PriorityBadge priority={priority} color={bugPriorityColor(priority)} />
)
