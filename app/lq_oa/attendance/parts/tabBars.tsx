import type { ComponentPropsWithRef } from 'react'
import { ScrollTabBar } from '../../components/page/ScrollTabBar'

type Props = ComponentPropsWithRef<typeof ScrollTabBar>

// Their screens steer them through a ref: an event would reach the strips of other open screens, too.

export const StatisticsTypeTabBar = (props: Props) => <ScrollTabBar {...props} followsPosition />

export const HolidayTypeTabBar = (props: Props) => <StatisticsTypeTabBar {...props} labelField="name" compact />
