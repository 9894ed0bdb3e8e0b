/*
 * Edits the title of the conversation passed in as `itemDic` and saves it under the same id. The
 * typed text lives in the state, while the stored title stays in the parameters, and comparing the
 * two tells whether there is unsaved input. After a successful save the caller's callback runs,
 * which reloads the list, and the page leaves.
 */
import { ScrollView, StyleSheet, Text, TextInput } from 'react-native'
import { Actions } from '../../components/page/Actions'
import { BasePage } from '../../components/page/BasePage'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

/** Renames a conversation. */
export default class TopicEditPage extends BasePage<'TopicEditPage', { topTitle: string }> {
  override state = { topTitle: this.storedTitle() }

  /**
   * A conversation without a title, or no conversation at all, gives an empty string, so the text
   * field stays controlled.
   */
  private storedTitle() {
    return this.params.itemDic?.title ?? ''
  }

  /**
   * New parameters replace whatever has been typed so far.
   */
  override paramsChanged() {
    this.setState({ topTitle: this.storedTitle() })
  }

  /**
   * Typing something and then restoring the old title counts as no input.
   */
  override holdsInput() {
    return this.state.topTitle !== this.storedTitle()
  }

  /**
   * An arrow function, because it is handed to `Actions` as a bare reference and still needs
   * `this`.
   */
  private submit = () => {
    // The fallback object leaves the id undefined, which the check below then catches.
    const { id, chatAiPlatform } = this.params.itemDic ?? {}
    const title = this.state.topTitle
    save(this, {
      url: 'ConversationSave',
      // Without an id the service would create a conversation.
      check: [
        [!title, '请输入话题标题'],
        [!id, '数据异常'],
      ],
      body: () => ({ chatAiPlatform, id, title }),
      after: ['toast', 'callback', 'leave'],
    })
  }

  override renderHeader() {
    return this.bar('话题编辑', { white: true })
  }

  override renderContent() {
    return (
      <>
        <ScrollView style={styles.page} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <Text style={styles.label}>类型</Text>
          <Text style={styles.chip}>智能机器人</Text>
          <Text style={styles.label}>
            <Text style={styles.star}>*</Text>话题标题
          </Text>
          <TextInput
            multiline
            aria-label="话题标题"
            value={this.state.topTitle}
            style={styles.input}
            onChangeText={topTitle => this.setState({ topTitle })}
          />
        </ScrollView>
        <Actions as="bar" items={[{ text: '提交', run: this.submit, look: 'blue' }]} />
      </>
    )
  }
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.white },
  content: { gap: getW(12), paddingHorizontal: getW(15) },
  label: { marginTop: getW(15), fontSize: getF(15), color: colors.title },
  star: { color: colors.red },
  chip: {
    alignSelf: 'flex-start',
    paddingHorizontal: getW(14),
    paddingVertical: getW(7),
    borderWidth: 1,
    borderColor: colors.main,
    borderRadius: getW(4),
    fontSize: getF(13),
    color: colors.main,
  },
  input: {
    height: getW(140),
    padding: getW(10),
    borderRadius: getW(4),
    textAlignVertical: 'top',
    fontSize: getF(14),
    color: colors.text,
    backgroundColor: colors.field,
  },
})
