import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, Text, TextInput, View } from 'react-native'
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { type Step, save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { keyStyles, PlatformBox } from './keyViews'
import { maskedKey, withoutMask } from './personalKeys'

const { getW, getF } = screenMetrics

interface Values {
  chatAiPlatform: number
  /** Only what the user has typed. The service takes an empty one for "unchanged". */
  secretKey: string
}

const after: Step[] = ['toast', 'leave', 'callback']

/** Adds or edits one personal key. */
export default class SettingRobotKeyPage extends FormPage<'SettingRobotKeyPage', Values, { isTyping: boolean }> {
  override white = true
  override state = { isTyping: false }

  initialValues() {
    return { chatAiPlatform: this.params.itemDic?.chatAiPlatform ?? 1, secretKey: '' }
  }

  override title() {
    return this.params.isAdd ? '新增key' : '编辑key'
  }

  private submit = () => {
    const { isAdd, itemDic } = this.params
    save(this, {
      url: 'SecretKeySaveByPersonal',
      // Without an id the service would add a key.
      check: [[!isAdd && !itemDic?.id, '数据异常']],
      body: () => (isAdd ? this.values : { chatAiKeyId: itemDic?.id, ...this.values }),
      after,
    })
  }

  private remove = () =>
    save(this, {
      url: 'SecretKeyDelete',
      confirm: { text: '确定删除这条key？', split: true },
      body: () => ({ id: this.params.itemDic?.id }),
      after,
    })

  override buttons(): Button[] {
    return [
      this.params.isAdd ? ['返回', () => this.leave(), 'grey'] : ['删除key', this.remove, 'grey'],
      ['提交', this.submit],
    ]
  }

  rows(): Rows<Values> {
    return [
      { as: 'own', render: () => this.renderPlatform() },
      { as: 'own', render: () => this.renderKey() },
    ]
  }

  private renderPlatform() {
    return (
      <Field label="使用平台" icon={images.keysypt()}>
        <PlatformBox
          page={this}
          index={this.values.chatAiPlatform - 1}
          onPick={index => this.put({ chatAiPlatform: index + 1 })}
        />
      </Field>
    )
  }

  /** The mask disappears when the field gets the focus, so that no piece of it ends up in the new key. */
  private renderKey() {
    return (
      <Field label="KEY" icon={images.keyinput()}>
        <TextInput
          placeholder="请输入key"
          placeholderTextColor={colors.faint}
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          value={this.values.secretKey || (this.state.isTyping ? '' : maskedKey(this.params.itemDic))}
          style={[keyStyles.box, keyStyles.text]}
          onFocus={() => this.setState({ isTyping: true })}
          onBlur={() => this.setState({ isTyping: false })}
          onChangeText={text => {
            this.setState({ isTyping: true })
            this.put({ secretKey: withoutMask(text) })
          }}
        />
      </Field>
    )
  }
}

const Field = ({ label, icon, children }: { label: string; icon: ImageSourcePropType; children: ReactNode }) => (
  <View style={styles.field}>
    <View style={styles.head}>
      <Image source={icon} style={styles.icon} />
      <Text style={styles.label}>{label}</Text>
    </View>
    {children}
  </View>
)

const styles = StyleSheet.create({
  field: { gap: getW(10), padding: getW(15), backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: getW(6) },
  icon: { width: getW(16), height: getW(16) },
  label: { fontSize: getF(15), color: colors.title },
})
