import { Image, StyleSheet, Text } from 'react-native'
import { FieldRow } from '../../components/form/FieldRow'
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Row, Rows } from '../../components/form/FormRows'
import { Tap } from '../../components/Tap'
import type { Ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { pickMedia, upload } from '../../core/host/files'
import { pickPeople } from '../../core/host/pick'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { imageWithLogin } from '../../core/session/ownHosts'
import { AuthType, type DocumentRecord, rangeEntries } from './records'

const { getW, getF } = screenMetrics

const ranges = [
  { label: '可见范围：', authType: AuthType.visible, channel: 'documentEdit' },
  { label: '下载范围：', authType: AuthType.download, channel: 'documentDownload' },
] as const

/** A document's name, description, folder, cover, and who may see and download it. Its files go back unchanged. */
export default class DocumentEditPage extends FormPage<'DocumentEditPage', DocumentRecord> {
  override white = true

  override initialValues(): DocumentRecord {
    return {}
  }

  override source(): Ask {
    return { url: 'GetDocumentInfo', body: { id: this.params.documentDic?.id }, onNetworkError: '网络异常' }
  }

  override fill(record: DocumentRecord) {
    return record
  }

  private chooseFolder = () =>
    push('DocumentMovePage', {
      documentId: this.values.documentFolderId,
      callback: folder => this.put({ documentFolderId: folder?.id, documentFolderName: folder?.name }),
    })

  /**
   * Replaces only the entries of this range. The other one must stay, because an empty range gives access to everybody.
   */
  private pickRange({ authType, channel }: (typeof ranges)[number]) {
    pickPeople(this, { channel, access: 1 }, (people, isList) => {
      if (!isList) return this.showToast('数据错误')
      const others = this.values.userList?.filter(entry => entry.authType !== authType) ?? []
      this.put({ userList: [...others, ...rangeEntries(people, { authType })] })
    })
  }

  private pickCover = () =>
    pickMedia(this, { max: 1, always: true, wait: 400 }, ([photo]) =>
      upload(this, [photo], {
        onBusy: isBusy => this.showAndHideLoading(isBusy),
        onStored: ([{ path }]) => this.put({ cover: path }),
      }),
    )

  private getEditDocument = () => {
    const { documentFolderId, name, description, cover, files } = this.values
    const entries = (this.values.userList ?? []).map(({ type, authType, relationId, id }) => ({
      type,
      authType,
      relationId: relationId ?? id,
    }))
    const userList = [
      ...entries.filter(({ authType }) => authType !== AuthType.download),
      ...entries.filter(({ authType }) => authType === AuthType.download),
    ]
    save(this, {
      url: 'EditDocument',
      check: this.blank('name'),
      body: () => ({ id: this.params.documentDic?.id, documentFolderId, name, description, cover, userList, files }),
      after: ['toast', 'leave', 'callback'],
    })
  }

  override title() {
    return '编辑'
  }

  override rows(): Rows<DocumentRecord> {
    const { documentFolderName, userList } = this.values
    const rangeRow = (range: (typeof ranges)[number]): Row<DocumentRecord> => {
      const names = userList?.filter(({ authType }) => authType === range.authType).map(entry => entry.relationName)
      const value = names?.length ? names.join(',') : '全部人员'
      return { as: 'info', label: range.label, value, onPress: () => this.pickRange(range) }
    }
    return [
      { as: 'text', field: 'name', label: '文档名称：', placeholder: '请填写文档名称', lines: true },
      { as: 'text', field: 'description', label: '文档描述：', placeholder: '请填写文档描述', lines: 'box' },
      { as: 'info', label: '所在目录：', value: documentFolderName, onPress: this.chooseFolder },
      ...ranges.map(rangeRow),
      { as: 'own', render: () => this.renderCover() },
    ]
  }

  override buttons(): Button[] {
    return [['确定', this.getEditDocument]]
  }

  private renderCover() {
    const { cover } = this.values
    return (
      <FieldRow label="封面：">
        <Tap label={cover ? '更换封面' : undefined} style={styles.cover} onPress={this.pickCover}>
          {cover ? (
            <Image source={imageWithLogin(cover)} style={styles.image} resizeMethod="resize" />
          ) : (
            <>
              <Image source={images.document_upload_icon()} style={styles.icon} />
              <Text style={styles.hint}>上传封面</Text>
            </>
          )}
        </Tap>
      </FieldRow>
    )
  }
}

const image = { width: getW(166), height: getW(113), borderRadius: getW(6) }
const styles = StyleSheet.create({
  image,
  cover: {
    ...image,
    marginLeft: 'auto',
    marginVertical: getW(12),
    alignItems: 'center',
    justifyContent: 'center',
    gap: getW(6),
    backgroundColor: colors.field,
  },
  icon: { width: getW(26), height: getW(26) },
  hint: { fontSize: getF(13), color: colors.faint },
})
