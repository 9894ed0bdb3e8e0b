import type { ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Gradient } from '../../../device/views/Gradient'
import { BasePage } from '../../components/page/BasePage'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import type { AiCommonTopic } from '../core/records'
import { aiColors } from './aiColors'

const { getW, getF } = screenMetrics

interface WelcomeViewProps {
  contentType: 1 | 2
  greeting: string
  renderTopics(topics: AiCommonTopic[]): ReactNode
}

/** A greeting and the service's common prompts, loaded anew each time it shows. */
export class WelcomeView extends BasePage<never, { topics: AiCommonTopic[] }, WelcomeViewProps> {
  override state = { topics: [] as AiCommonTopic[] }

  override componentDidMount() {
    super.componentDidMount()
    ask<{ list?: unknown } | null>(this, {
      url: 'CommontopicsPage',
      body: { contentType: this.props.contentType, status: 0 },
      onSuccess: data => this.setState({ topics: listIn<AiCommonTopic>(data?.list).filter(row => row.promptName) }),
    })
  }

  override renderHeader() {
    return (
      <View style={styles.greeting}>
        <Image source={images.robotimg()} style={styles.robot} resizeMode="contain" />
        <Text style={styles.greetingText}>{this.props.greeting}</Text>
      </View>
    )
  }

  override renderContent() {
    return (
      <ScrollView contentContainerStyle={styles.topics} keyboardShouldPersistTaps="handled">
        {this.props.renderTopics(this.state.topics)}
      </ScrollView>
    )
  }
}

/** Lies behind the title bar too, and fades into the page. */
export const WelcomeBackground = () => (
  <>
    <Image source={images.ltlbbg()} style={styles.background} />
    <Gradient colors={[`${aiColors.page}00`, aiColors.page]} towards="to bottom" style={styles.fade} />
  </>
)

const styles = StyleSheet.create({
  background: { position: 'absolute', width: getW(375), height: getW(189) },
  fade: { position: 'absolute', top: getW(110), width: getW(375), height: getW(80) },
  greeting: { flexDirection: 'row', alignItems: 'center', gap: getW(10), padding: getW(15) },
  robot: { width: getW(40), height: getW(50) },
  greetingText: { flex: 1, fontSize: getF(getW(15)), lineHeight: getF(getW(22)), color: colors.text },
  topics: { paddingLeft: getW(12), paddingBottom: getW(20) },
})
