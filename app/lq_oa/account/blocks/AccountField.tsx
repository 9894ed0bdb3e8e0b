/*
 * Draws one labelled input whose behaviour comes from a table of kinds. Typed text passes through
 * the kind's `allowed` function, if it has one, and then goes to the parent through `onChange`;
 * the parent stores it and hands it back as `value`. The field itself remembers only whether a
 * hidden password is shown.
 */
import { Component, type ReactNode } from 'react'
import {
  Image,
  type ImageSourcePropType,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native'
import { oneLine } from '../../../device/views/oneLine'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { decimal } from '../../core/text/formats'
import { digits, password, type Typing } from '../../core/text/typing'

const { getW, getF } = screenMetrics

/**
 * `allowed` is the only entry that is not a prop of TextInput, so it has to be taken out before
 * the rest is passed on.
 */
interface Kind extends TextInputProps {
  allowed?: Typing
}

/**
 * Turns off the keyboard's corrections. Android would capitalise the first letter even of a hidden password, and both
 * systems would correct a visible one.
 */
const asTyped = { autoCapitalize: 'none', autoCorrect: false } as const

/** The props of the `TextInput` for each kind of field. */
const kinds = {
  phone: { allowed: digits(11), maxLength: 11, keyboardType: 'numeric' },
  smsCode: { allowed: digits(6), maxLength: 6, keyboardType: 'numeric' },
  password: { allowed: password, maxLength: 16, secureTextEntry: true, ...asTyped },
  /** An existing password, which today's rules may not allow. */
  anyPassword: { secureTextEntry: true, ...asTyped },
  account: { allowed: decimal, keyboardType: 'numeric' },
  email: { keyboardType: 'email-address', ...asTyped },
} satisfies Record<string, Kind>

interface AccountFieldProps extends Pick<TextInputProps, 'placeholder' | 'onSubmitEditing'> {
  kind: keyof typeof kinds
  /**
   * The parent must store what `onChange` reports, or the input falls back to the old value.
   */
  value: string
  onChange(text: string): void
  /** Above the input. */
  label?: string
  icon?: ImageSourcePropType
  /** A button that shows the hidden password. */
  eye?: boolean
  /** White with centred text, for a grey page. */
  pill?: boolean
  /** At the right of the input. */
  children?: ReactNode
}

/**
 * A field of the account's forms, which takes only what fits its kind:
 * `<AccountField kind="phone" placeholder="请输入" value={phoneNumber} onChange={phoneNumber => ...} />`.
 */
export class AccountField extends Component<AccountFieldProps, { showPassword: boolean }> {
  override state = { showPassword: false }

  /**
   * `allowed` may return a changed text, or undefined to reject the input and leave the value
   * alone. The comparison is with undefined because an empty string is a valid result: a plain
   * truth test would make it impossible to clear the field.
   */
  private take = (next: string) => {
    // The annotation is needed because `satisfies` keeps each entry's exact type, and some kinds
    // have no `allowed` to take out.
    const { allowed }: Kind = kinds[this.props.kind]
    const text = allowed ? allowed(next) : next
    if (text !== undefined) this.props.onChange(text)
  }

  private eye() {
    const { showPassword } = this.state
    return (
      <Tap
        label={showPassword ? '隐藏密码' : '显示密码'}
        style={styles.eye}
        onPress={() => this.setState({ showPassword: !showPassword })}
      >
        <Image source={showPassword ? images.zkmm() : images.ycmm()} style={styles.icon} resizeMode="contain" />
      </Tap>
    )
  }

  override render() {
    const { kind, value, placeholder, onSubmitEditing, label, icon, eye, pill, children } = this.props
    // What is left can be spread onto the TextInput. `secureTextEntry` is set again after the
    // spread, so the eye can override the kind's value; for a kind that is not hidden it stays off
    // in any case.
    const { allowed: _allowed, ...typing }: Kind = kinds[kind]
    return (
      <View style={styles.field}>
        {!!label && (
          <View style={styles.label}>
            {icon && <Image source={icon} style={styles.icon} resizeMode="contain" />}
            <Text style={styles.labelText}>{label}</Text>
          </View>
        )}
        <View style={pill ? styles.pill : styles.line}>
          <TextInput
            {...typing}
            {...(pill && !typing.secureTextEntry && oneLine)}
            secureTextEntry={typing.secureTextEntry && !this.state.showPassword}
            style={[styles.input, pill && styles.pillInput]}
            aria-label={label}
            placeholder={placeholder}
            placeholderTextColor={colors.faint}
            value={value}
            onChangeText={this.take}
            onSubmitEditing={onSubmitEditing}
          />
          {eye && this.eye()}
          {children}
        </View>
      </View>
    )
  }
}

const row = { flexDirection: 'row', alignItems: 'center' } as const
/**
 * `minWidth: 0` lets the input shrink in a browser, where its natural width could push the eye or
 * the children out of the row.
 */
const input: TextStyle = { flex: 1, minWidth: 0, height: getW(44), padding: 0, fontSize: getF(15), color: colors.text }
const styles = StyleSheet.create({
  field: { marginHorizontal: getW(30) },
  label: { ...row, gap: getW(6), marginTop: getW(20) },
  labelText: { fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  icon: { width: getW(18), height: getW(18) },
  line: { ...row, height: getW(54), borderBottomWidth: 1, borderBottomColor: colors.line },
  pill: {
    ...row,
    height: getW(40),
    marginTop: getW(15),
    paddingHorizontal: getW(20),
    borderRadius: getW(20),
    backgroundColor: colors.white,
  },
  input,
  pillInput: { height: getW(40), textAlign: 'center', color: colors.soft },
  eye: { width: getW(44), height: getW(44), alignItems: 'flex-end', justifyContent: 'center' },
})
