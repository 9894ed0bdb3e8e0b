/*
 * Chooses a conversation page by the `aiType` parameter and gives it the white background and
 * bottom padding that all three share.
 */
import { StyleSheet, View } from 'react-native'
import { BasePage } from '../components/page/BasePage'
import { colors } from '../core/colors'
import { screenMetrics } from '../core/screenMetrics'
import { AiChatConversationPage } from './chat/AiChatConversationPage'
import { AiDrawConversationPage } from './draw/AiDrawConversationPage'
import { AiTaskConversationPage } from './task/AiTaskConversationPage'

/** Hosts the conversation of one AI kind; the writing chat for any kind that it doesn't know. */
export default class MessageListContainPage extends BasePage<'MessageListContainPage'> {
  /**
   * An absent `aiType`, as after a push with `{}`, also ends at the last line, so a new kind needs
   * its own condition above it.
   */
  private renderPage() {
    if (this.params.aiType === 'aiDraw') return <AiDrawConversationPage />
    if (this.params.aiType === 'aiTask') return <AiTaskConversationPage />
    return <AiChatConversationPage />
  }

  override render() {
    return <View style={[styles.page, { paddingBottom: screenMetrics.addIpxBottomHeight() }]}>{this.renderPage()}</View>
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } })
