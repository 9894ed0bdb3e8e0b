import { StyleSheet, Text, TextInput, View } from 'react-native'
import { DialogCard } from '../../../components/dialogs/DialogCard'
import { Layer } from '../../../components/dialogs/Layer'
import { BasePage } from '../../../components/page/BasePage'
import { withErrorBoundary } from '../../../components/page/withErrorBoundary'
import { Tap } from '../../../components/Tap'
import { ask } from '../../../core/api/ask'
import { colors } from '../../../core/colors'
import { GlobalCache } from '../../../core/globalCache'
import { push } from '../../../core/navigation/navigation'
import { screenMetrics } from '../../../core/screenMetrics'
import { md5_32 } from '../../../core/session/user'
import { asText } from '../../../core/text/formats'
import type { DocumentListItem } from '../records'

const { getW, getF } = screenMetrics

interface Props {
  itemDic: DocumentListItem
  /** The service has accepted the password. Like `cancle`, the owner closes the dialog then. */
  callback(itemDic: DocumentListItem, digest: string): void
  cancle(): void
}

class PasswordPrompt extends BasePage<never, { password: string }, Props> {
  override state = { password: '' }

  private check = () => {
    const { itemDic, callback } = this.props
    const password = this.state.password && md5_32(this.state.password)
    if (!password) return this.showToast('请输入密码')
    ask<{ isValid?: boolean } | null>(this, {
      url: 'CheckDocumentPassword',
      body: { id: itemDic.id, password },
      overlay: false,
      onNetworkError: '网络异常',
      onSuccess: result => result && (result.isValid ? callback(itemDic, password) : this.showToast('密码错误')),
    })
  }

  override render() {
    const { itemDic, cancle } = this.props
    const userId = asText(GlobalCache.userInfo?.userId)
    const fields = (
      <View style={styles.fields}>
        <View style={styles.row}>
          <Text style={styles.label}>请输入密码:</Text>
          <TextInput
            secureTextEntry
            // Android would begin it with a capital letter, which nobody sees.
            autoCapitalize="none"
            style={styles.input}
            placeholder="请输入密码"
            placeholderTextColor={colors.faint}
            value={this.state.password}
            onChangeText={password => this.setState({ password })}
            onSubmitEditing={this.check}
          />
        </View>
        {!!userId && asText(itemDic.creator) === userId && (
          <Tap style={styles.reset} onPress={() => push('UpdateDocumentPassword', { id: itemDic.id })}>
            <Text style={styles.forgotten}>
              忘记密码？<Text style={styles.link}>重新设置</Text>
            </Text>
          </Tap>
        )}
      </View>
    )
    return (
      <Layer edge="centre" dim={0.5} modal onBack={cancle} contentStyle={styles.aboveKeyboard}>
        <DialogCard
          title="此文件需要密码浏览"
          text={fields}
          buttons={['取消', '确定']}
          onDone={button => (button === 1 ? this.check() : cancle())}
        />
      </Layer>
    )
  }
}

/** Asks for a protected document's password and has the service check it. Only its digest leaves the dialog. */
export const DocumentPasswordDialog = withErrorBoundary(PasswordPrompt)

const styles = StyleSheet.create({
  aboveKeyboard: { marginBottom: getW(140) },
  fields: {
    alignSelf: 'stretch',
    marginTop: getW(6),
    marginBottom: getW(-10),
    paddingTop: getW(18),
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: getW(8) },
  label: { fontSize: getF(14), color: colors.text },
  input: {
    flex: 1,
    minWidth: 0,
    height: getW(38),
    paddingHorizontal: getW(10),
    paddingVertical: 0,
    borderRadius: getW(4),
    fontSize: getF(14),
    color: colors.text,
    backgroundColor: colors.field,
  },
  reset: { alignSelf: 'flex-end', height: getW(34), justifyContent: 'flex-end' },
  forgotten: { fontSize: getF(13), color: colors.faint },
  link: { color: colors.main },
})
