import { AttachmentPicker } from '../../app/lq_oa/components/files/AttachmentPicker'
import { AttachmentUploader } from '../../app/lq_oa/components/files/AttachmentUploader'
import { AttachmentPreviewList, FileList } from '../../app/lq_oa/components/files/FileList'
import { MediaPickerDialog } from '../../app/lq_oa/components/files/MediaPickerDialog'
import { FormAttachmentField } from '../../app/lq_oa/components/form/FormAttachmentField'
import { uploaded } from '../../app/lq_oa/core/host/files'
import { Toast } from '../../app/lq_oa/core/toast'
import type { BlockSample } from '../Blocks'

const records = ['需求说明书（第三版，含评审意见与附图）.docx', '现场照片.jpg'].map((fileName, i) => ({
  fileId: `${i}`,
  fileName,
  filePath: `http://localhost/none/${fileName}`,
  fileSizeStr: i ? '' : '1.2MB',
}))
const stored = records.map(uploaded)
const record = { controlValue: { title: '证明材料', isMust: true }, imageList: stored }

export default [
  {
    name: '上传附件',
    render: page => <AttachmentUploader showLoading={isOn => page.showAndHideLoading(isOn)} />,
  },
  { name: '表单附件', render: () => <FormAttachmentField dataDic={record} /> },
  {
    name: '附件与文件',
    render: page => (
      <AttachmentPicker dataList={stored} showFileBrower showLoading={isOn => page.showAndHideLoading(isOn)} />
    ),
  },
  {
    name: '附件列表',
    render: () => (
      <>
        <FileList files={records} />
        <AttachmentPreviewList dataList={records} />
      </>
    ),
  },
  {
    name: '来源',
    open: page =>
      page.open(close => (
        <MediaPickerDialog
          showDialog
          showQrCode
          showFileBrower
          FileBrowerText="选取文件（仅限音频）"
          callback={source => {
            close()
            Toast.showJs(`${source}`)
          }}
        />
      )),
  },
] satisfies BlockSample[]
