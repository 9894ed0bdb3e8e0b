import { Component, type ComponentType } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { crashReport } from '../../core/errors/crashReport'
import { closeRn, goIosBack } from '../../core/host/hostActions'
import { isIos } from '../../core/host/platform'
import { images } from '../../core/images'
import { navigationRef } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { Toast } from '../../core/toast'
import { Tap } from '../Tap'
import { PageHeader } from './PageHeader'

const { getW, getF } = screenMetrics

/**
 * An error boundary around one screen or panel: `const SafeList = withErrorBoundary(List)`; the route table wraps every
 * screen. After an error it shows a page from which the user can report it and go back.
 */
export function withErrorBoundary<P extends object>(Screen: ComponentType<P>): ComponentType<P> {
  class ErrorBoundary extends Component<{ screenProps: P }, { error: unknown; hasError: boolean }> {
    static displayName = `HOC${Screen.displayName || Screen.name || 'Component'}`
    static getDerivedStateFromError = (error: unknown) => ({ error, hasError: true })
    override state = { error: {}, hasError: false }

    goback(upload = false) {
      crashReport.report(this.state.error)
      if (upload) Toast.showJs('提交成功')
      if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack()
      else if (isIos()) goIosBack('')
      else closeRn()
    }

    override render() {
      if (!this.state.hasError) return <Screen {...this.props.screenProps} />
      return (
        <View style={styles.page}>
          <PageHeader title="发生错误" onBack={() => this.goback()} />
          <View style={styles.middle}>
            <Image source={images.apperror()} style={styles.image} />
            <Text style={[styles.line, styles.first]}>抱歉，程序发生未知错误，</Text>
            <Text style={[styles.line, styles.second]}>点击上传bug，我们会尽快解决</Text>
            <Tap style={styles.button} onPress={() => this.goback(true)}>
              <Text style={styles.buttonText}>上传bug</Text>
            </Tap>
          </View>
        </View>
      )
    }
  }
  // A function gets `ref` among its props, so that it reaches the screen and not the boundary.
  return props => <ErrorBoundary screenProps={props} />
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  image: { width: getW(150), height: getW(150) },
  line: { fontSize: getF(14), color: colors.soft, textAlign: 'center' },
  first: { marginTop: 25 },
  second: { marginTop: 15 },
  button: {
    marginTop: 20,
    width: 80,
    height: 30,
    borderWidth: 0.5,
    borderColor: colors.main,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: getF(12), color: colors.main },
})
