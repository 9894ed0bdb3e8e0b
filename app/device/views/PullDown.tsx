import { RefreshControl } from 'react-native'

export interface PullDownProps {
  refreshing: boolean
  onRefresh(): void
}

/** Pull to refresh, for the `refreshControl` of a list. */
export const PullDown = RefreshControl
