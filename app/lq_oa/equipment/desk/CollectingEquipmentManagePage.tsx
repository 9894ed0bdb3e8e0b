import { StyleSheet, Text, View } from 'react-native'
import { DateRow, NearDateSheet } from '../../components/form/dateRows'
import { FieldRow } from '../../components/form/FieldRow'
import { TextRow } from '../../components/form/TextRow'
import { Actions } from '../../components/page/Actions'
import { ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { pickPeople } from '../../core/host/pick'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText, format } from '../../core/text/formats'
import type { Named, UserInfo } from '../../core/types'
import { isAdministrator } from '../records'
import { DeskPage, type DeskState } from './DeskPage'

const { getW, getF } = screenMetrics

interface State extends DeskState {
  /** Who is to get the device. */
  holder?: Partial<Named>
  date: string
  remark: string
}

/** An administrator issues a free device to somebody, or hands over one that is held. A tab, or a screen of its own. */
export default class CollectingEquipmentManagePage extends DeskPage<'CollectingEquipmentManagePage', State> {
  override state: State = { date: dateText('YYYY-MM-DD HH:mm', new Date()), remark: '' }

  override holdsInput() {
    return !!this.state.holder || !!this.state.remark
  }

  private pickHolder = () => pickPeople(this, { one: true }, ([holder]) => holder && this.setState({ holder }))

  private scanBadge = () =>
    this.scan(userid => {
      // For an empty id the service would name the administrator.
      if (!userid.trim()) return this.showToast('用户id为空')
      ask<UserInfo | null>(this, {
        url: 'userInfo',
        get: true,
        body: { userid },
        onNetworkError: '网络异常',
        onSuccess: person =>
          person
            ? this.setState({ holder: { id: person.userId, name: person.realName } })
            : this.showToast('未找到该用户'),
      })
    })

  private submit = () => {
    const { device, holder, date, remark } = this.state
    const isHeld = !!device?.deviceStatus
    const userId = holder?.id ?? ''
    const both = { id: device?.id, userId }
    save(this, {
      url: isHeld ? 'changeuser' : 'receive',
      check: [
        [!device, '请扫描设备码'],
        [!holder, '领用人信息为空,请检查'],
        [!date, '日期为空,请检查'],
        [userId === '', '用户id为空'],
        [device?.id == null, '设备数据异常'],
      ],
      body: () =>
        isHeld
          ? { ...both, returnTime: format(new Date()), operatingTime: format(date), remark }
          : { ...both, operatingTime: format(date), receiveRemark: remark },
      after: [
        'toast',
        () => this.showHeld(device, userId, holder?.name),
        () => this.setState({ holder: undefined, remark: '' }),
      ],
    })
  }

  override renderHeader() {
    return this.props.route && this.bar('管理员-领用设备', { white: true })
  }

  override renderFor() {
    if (!isAdministrator()) return <Text style={styles.refusal}>仅公司管理员可以分配设备</Text>
    const action = { text: this.state.device?.deviceStatus ? '设备换此人领用' : '提交', run: this.submit }
    return <View style={styles.page}>{this.renderDesk({ below: this.renderFields(), action })}</View>
  }

  private renderFields() {
    const { holder, date, remark } = this.state
    const ways = [
      { text: '选人', run: this.pickHolder },
      { text: '扫工牌', run: this.scanBadge },
    ]
    return (
      <View style={styles.fields}>
        <FieldRow label="领用人" labelStyle={styles.label}>
          <Text style={[styles.holder, styles.bold]}>{holder?.name}</Text>
          <Actions as="row" items={ways} />
        </FieldRow>
        <DateRow
          label="日期"
          value={date}
          valueStyle={styles.bold}
          withTime
          Dialog={NearDateSheet}
          onPick={picked => this.setState({ date: picked })}
        />
        <TextRow label="备注" lines="box" value={remark} onChange={text => this.setState({ remark: text })} />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: getW(8), backgroundColor: colors.background },
  refusal: { marginTop: getW(120), textAlign: 'center', fontSize: getF(14), color: colors.faint },
  fields: { marginVertical: getW(8) },
  label: { minWidth: 0 },
  holder: { flex: 1, marginRight: getW(10), textAlign: 'right', fontSize: getF(13), color: colors.text },
  bold: { fontWeight: 'bold' },
})
