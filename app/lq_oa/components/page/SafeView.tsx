import { Component, type ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { colors } from '../../core/colors'
import { crashReport } from '../../core/errors/crashReport'
import { screenMetrics } from '../../core/screenMetrics'

interface SafeViewProps {
  children?: ReactNode
}

/**
 * An error boundary for one part of a screen: `<SafeView><Chart data={record.data} /></SafeView>`. A part that throws
 * shows "数据异常" instead, and is tried again when the screen re-renders it.
 */
export class SafeView extends Component<SafeViewProps, { tried?: ReactNode; hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true })
  static getDerivedStateFromProps = ({ children }: SafeViewProps, state: { tried?: ReactNode }) =>
    children === state.tried ? null : { tried: children, hasFailed: false }
  override state = { hasFailed: false }

  override componentDidCatch(error: unknown) {
    crashReport.report(error)
  }

  override render() {
    return this.state.hasFailed ? <Text style={styles.text}>数据异常</Text> : this.props.children
  }
}

const styles = StyleSheet.create({
  text: { marginTop: screenMetrics.getW(20), fontSize: screenMetrics.getF(13), color: colors.faint },
})
