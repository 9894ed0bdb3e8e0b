import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { type PickedFile, pickMedia, type UploadedFile, upload } from '../../core/host/files'
import { BasePage } from '../page/BasePage'
import { FileRows, type Thumb } from './FileRows'

interface AttachmentsProps {
  /** The files to start with. Later changes of the owner's list aren't read. */
  files?: UploadedFile[]
  /** In place of `files`: the owner holds the list, and every change of it shows. */
  value?: UploadedFile[]
  /** True by default. */
  canDelete?: boolean
  /** The row above the files; a press on it should run `add`. */
  head(count: number, add: () => void): ReactNode
  /** The whole list after every upload and every removal. */
  onChange?(files: UploadedFile[]): void
  /** True during an upload. */
  onBusy?(isBusy: boolean): void
  /** Offers the phone's files beside camera and library. */
  browse?: boolean
  /** The photo library needs the permission, too, as the camera always does. Otherwise the system's picker decides. */
  ifAllowed?: boolean
  /** Files of any kind; without it they are uploaded as JPEG photos. */
  bare?: boolean
  /** Milliseconds that the source sheet needs to close. */
  wait?: number
  thumb?: Thumb
  stretch?: boolean
  oneLine?: boolean
  gap?: number
  rowStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
}

/**
 * A list of attachments to which the user adds images from camera and library. All attachment fields are built on it,
 * each with its own `head` row:
 *
 *     <Attachments head={(count, add) => <Tap onPress={add}>...</Tap>} onChange={files => ...} onBusy={...} />
 */
export class Attachments extends BasePage<never, object, AttachmentsProps> {
  private dataList = this.props.value ?? this.props.files ?? []

  override componentDidUpdate() {
    this.dataList = this.props.value ?? this.dataList
  }

  private change(dataList: UploadedFile[]) {
    this.dataList = dataList
    this.forceUpdate()
    this.props.onChange?.(dataList)
  }

  add = () => {
    const { browse, wait, ifAllowed } = this.props
    pickMedia(this, { browse, wait, ifAllowed }, files => void this.uploadFile(files))
  }

  uploadFile = (files: PickedFile[]) =>
    upload(this, files, {
      bare: this.props.bare,
      onBusy: this.props.onBusy,
      onStored: stored => this.change([...this.dataList, ...stored]),
    })

  deleteFile = (i: number) => this.change(this.dataList.filter((_file, index) => index !== i))

  override render() {
    const {
      value: files = this.dataList,
      canDelete = true,
      head,
      thumb,
      stretch,
      oneLine,
      gap,
      rowStyle,
      style,
    } = this.props
    return (
      <View style={style}>
        {head(files.length, this.add)}
        <FileRows
          files={files}
          thumb={thumb}
          stretch={stretch}
          oneLine={oneLine}
          gap={gap}
          rowStyle={rowStyle}
          onDelete={canDelete ? this.deleteFile : undefined}
        />
        {this.layers()}
      </View>
    )
  }
}
