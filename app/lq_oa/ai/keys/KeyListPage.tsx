import { StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { BottomButton } from '../BottomButton'
import { IconButton } from '../IconButton'
import { KeyRow, keyStyles } from './keyViews'
import { type AiPersonalKey, keyQuery } from './personalKeys'

const { getW, getF } = screenMetrics

/** The user's own keys, to be added, edited, and switched on or off. */
export default class KeyListPage extends ListPage<'KeyListPage', AiPersonalKey, { hasRows: boolean }> {
  override state = { hasRows: false }
  private callback = () => this.reload()

  list(): List<AiPersonalKey> {
    const showColumns = (rows: AiPersonalKey[]) => this.setState({ hasRows: rows.length > 0 })
    return {
      url: 'SecretKeyPageByPersonal',
      query: () => keyQuery,
      endFrom: 5,
      onResponse: (_response, rows) => showColumns(rows),
      onFail: showColumns,
      renderRow: row => this.renderRow(row),
    }
  }

  /** The codes of a change are not those of the list: 1 switches on, 2 off. */
  private changeStatus({ id, status }: AiPersonalKey) {
    save(this, {
      url: 'SecretKeyChangeStatus',
      body: () => ({ id, status: status === 0 ? 2 : 1 }),
      overlay: false,
      after: ['toast', this.callback],
    })
  }

  private edit(itemDic?: AiPersonalKey) {
    push('SettingRobotKeyPage', { isAdd: !itemDic, itemDic, callback: this.callback })
  }

  override renderHeader() {
    return this.bar('设置个人Key', { white: true })
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        {this.state.hasRows && (
          <View style={styles.columns}>
            <Text style={[styles.column, keyStyles.platformColumn]}>使用平台</Text>
            <Text style={styles.column}>KEY</Text>
          </View>
        )}
        {super.renderContent()}
        <BottomButton text="新增个人Key" onPress={() => this.edit()} />
      </View>
    )
  }

  private renderRow(row: AiPersonalKey) {
    const isUsed = row.status === 0
    const mark = (
      <IconButton
        label="使用这条key"
        role="checkbox"
        aria-checked={isUsed}
        icon={isUsed ? images.ic_check() : images.selectcheck()}
        onPress={() => this.changeStatus(row)}
      />
    )
    const editButton = <IconButton label="编辑" icon={images.htbj()} onPress={() => this.edit(row)} />
    return <KeyRow itemDic={row} left={mark} right={editButton} />
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  columns: {
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(38),
    paddingLeft: getW(42),
    backgroundColor: colors.field,
  },
  column: { fontSize: getF(13), color: colors.faint },
})
