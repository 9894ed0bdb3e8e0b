import { RefreshControl } from 'react-native'

export interface PullDownProps {
  refreshing: boolean
  onRefresh(): void
}

/** What a list takes as its `refreshControl`: pulling it down asks for a refresh. */
export const PullDown = RefreshControl
