import type { ComponentPropsWithRef } from 'react'
import { ScrollTabBar } from '../../components/page/ScrollTabBar'

type Props = ComponentPropsWithRef<typeof ScrollTabBar>

// Their screens select a tab through a ref: an event would also reach the tab bars of other open screens.

export const StatisticsTypeTabBar = (props: Props) => <ScrollTabBar {...props} followsPosition />

export const HolidayTypeTabBar = (props: Props) => <StatisticsTypeTabBar {...props} labelField="name" compact />
