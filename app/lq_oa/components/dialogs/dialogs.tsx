import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'
import { DialogCard } from './DialogCard'
import { Layer } from './Layer'

/**
 * Dialogs that wait for a button. A screen renders one while it should show, and removes it in its callback:
 * `{isAsking && <ConfirmDialog text="确定删除吗？" callback={sure => ...} />}`.
 * All but `NoticeDialog` keep the text that they were created with.
 */

const { getW, getF } = screenMetrics

export interface ConfirmDialogProps {
  text?: string
  /** Labels of the buttons. */
  cancle?: string
  sure?: string
  /** Lies above the whole app. */
  modal?: boolean
  /** Called for the back button, in place of `callback`; without it the press does nothing. */
  onBack?(): void
  callback?(isSure: boolean): void
}

class Confirm extends Component<ConfirmDialogProps & { look?: 'split'; dim: number }> {
  private text = this.props.text ?? ''

  override render() {
    const { cancle, sure, modal, onBack, callback, look, dim } = this.props
    return (
      <Layer edge="centre" dim={dim} modal={modal} onBack={onBack}>
        <DialogCard
          text={this.text}
          look={look}
          buttons={[cancle || '取消', sure || '确定']}
          onDone={i => callback?.(i === 1)}
        />
      </Layer>
    )
  }
}

export const ConfirmDialog = (props: ConfirmDialogProps) => <Confirm {...props} dim={0.3} />
export const SimpleConfirmDialog = (props: ConfirmDialogProps) => <Confirm {...props} dim={0.5} look="split" />

interface NoticeDialogProps {
  title?: string
  text: string
  sureText?: string
  /** Lies above the whole app, for owners smaller than a page. */
  modal?: boolean
  callback?(): void
}

/** A message with one button. */
export class NoticeDialog extends Component<NoticeDialogProps> {
  private title = this.props.title

  override render() {
    const { text, sureText, modal, callback } = this.props
    return (
      <Layer edge="centre" dim={0.3} modal={modal}>
        <View style={styles.notice}>
          {!!this.title && <Text style={styles.noticeTitle}>{this.title}</Text>}
          <Text style={styles.noticeText}>{text}</Text>
          <Tap style={styles.noticeButton} onPress={callback}>
            <Text style={styles.white}>{sureText || '确定'}</Text>
          </Tap>
        </View>
      </Layer>
    )
  }
}

interface TipDialogProps {
  tip: string
  text: string
  cancle?: string
  sure?: string
  callback?(isSure: boolean): void
}

/** A heading with up to ten lines of text and two buttons. */
export class TipDialog extends Component<TipDialogProps> {
  private tip = this.props.tip
  private text = this.props.text

  override render() {
    const { cancle, sure, callback } = this.props
    return (
      <Layer edge="centre" dim={0.3}>
        <View style={styles.tip}>
          <Text style={styles.tipHeading}>{this.tip}</Text>
          <Text style={styles.tipText} numberOfLines={10}>
            {this.text}
          </Text>
          <View style={styles.tipButtons}>
            <Tap style={[styles.tipButton, styles.tipCancel]} onPress={() => callback?.(false)}>
              <Text style={styles.dark}>{cancle || '取消'}</Text>
            </Tap>
            <Tap style={[styles.tipButton, styles.tipSure]} onPress={() => callback?.(true)}>
              <Text style={styles.white}>{sure || '确定'}</Text>
            </Tap>
          </View>
        </View>
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  notice: {
    width: getW(300),
    minHeight: getW(150),
    padding: getW(20),
    borderRadius: getW(4),
    backgroundColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  noticeTitle: { fontSize: getF(16), lineHeight: getF(30), marginBottom: getW(10), color: colors.text },
  noticeText: { fontSize: getF(15), lineHeight: getF(30), textAlign: 'center', color: colors.text },
  noticeButton: {
    width: getW(250),
    height: getW(44),
    marginTop: getW(30),
    borderRadius: getW(4),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  tip: {
    width: getW(315),
    minWidth: getW(280),
    padding: getW(20),
    borderRadius: getW(20),
    backgroundColor: colors.white,
    alignItems: 'center',
  },
  tipHeading: { fontSize: getF(18), marginBottom: getW(20), color: colors.text },
  tipText: { fontSize: getF(14), lineHeight: getF(25), color: colors.text },
  tipButtons: { flexDirection: 'row', gap: getW(15), marginTop: getW(30), alignSelf: 'stretch' },
  tipButton: { flex: 1, height: getW(44), borderRadius: getW(22), alignItems: 'center', justifyContent: 'center' },
  tipCancel: { borderWidth: 1, borderColor: colors.line },
  tipSure: { backgroundColor: colors.main },
  white: { color: colors.white, fontSize: getF(16) },
  dark: { color: colors.text, fontSize: getF(16) },
})
