import type { ReactNode } from 'react'
import { Image, ScrollView, StyleSheet } from 'react-native'
import { SafeView } from '../../components/page/SafeView'
import { Tap } from '../../components/Tap'
import { Markdown, type MarkdownStyles } from '../../components/text/Markdown'
import type { ApprovalApplication, ApprovalFormControl } from '../../core/approvalForm'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { getStrUrl } from '../../core/text/formats'
import { listIn, recordIn } from '../../core/text/json'
import { ControlType } from '../shared/controls'
import { FileLine } from './fileLines'
import { AttachmentDetailView, asText, DetailRow, FieldDetailView, TypedDetailView } from './formRows'
import { typedForms } from './typedForms'

const { getF } = screenMetrics

/** The filled form of an application, read-only. Where it came from decides how it is laid out. */
export function insertView(application?: ApprovalApplication): ReactNode {
  if (!application) return null
  const { systemType = 0, appName, appEnterpriseName, formsContent } = application
  if (Number(systemType) === 90)
    return (
      <>
        <DetailRow title="审批来源" text={`${asText(appName)}-${asText(appEnterpriseName)}`} />
        {commontApproComponet(formsContent)}
      </>
    )
  return systemType > 0 && systemType < 8
    ? otherCommontApproComponet(formsContent)
    : insetApprovalComponent(application)
}

const openPicture = (url?: string) => push('ImageShow', { images: [{ url: url ?? '' }] })

/** Rows of an outside application. Web addresses in a value stand for images, any other value is Markdown. */
export const commontApproComponet = (formsContent?: string) =>
  listIn<{ Key?: unknown; Value?: unknown }>(formsContent).map(({ Key, Value }, i) => {
    const text = asText(Value)
    const links = getStrUrl(text)
    return (
      <SafeView key={i}>
        <DetailRow title={asText(Key)}>
          {links ? (
            <ScrollView horizontal contentContainerStyle={styles.strip}>
              {links.map((url, at) => (
                <Tap key={at} label={`图片${at + 1}`} onPress={() => openPicture(url)}>
                  <Image source={{ uri: url }} style={styles.picture} resizeMethod="resize" />
                </Tap>
              ))}
            </ScrollView>
          ) : text ? (
            <Markdown text={text} styles={style_appro} />
          ) : undefined}
        </DetailRow>
      </SafeView>
    )
  })

interface ContentList {
  contentList?: { key?: unknown; value?: unknown }[]
  fileList?: { key?: unknown; value?: { fileName?: string; filePath?: string }[] }
}

/** An application from another of the company's systems: its rows, then its files, which all open as images. */
export function otherCommontApproComponet(formsContent?: string) {
  const { contentList, fileList } = recordIn<ContentList>(formsContent) ?? {}
  const files = listIn<{ fileName?: string; filePath?: string }>(fileList?.value)
  return (
    <>
      {listIn<{ key?: unknown; value?: unknown }>(contentList).map(({ key, value }, i) => (
        <DetailRow key={i} title={asText(key)} text={asText(value)} />
      ))}
      {fileList && (
        <DetailRow title={asText(fileList.key)}>
          {files.length
            ? files.map(({ fileName, filePath }, i) => (
                <FileLine
                  key={i}
                  cutsEnd
                  text={`${asText(fileName)} ${asText(filePath)}`}
                  onPress={() => openPicture(filePath)}
                />
              ))
            : undefined}
        </DetailRow>
      )}
    </>
  )
}

/** One read view for each entry of a form of the app's own, in the order in which they are stored. */
export function insetApprovalComponent(application?: ApprovalApplication) {
  if (!application?.formsContent) return undefined
  return listIn<ApprovalFormControl>(application.formsContent).map((entry, i) => (
    <SafeView key={`${entry.controlType}-${entry.sort}-${i}`}>{viewOf(entry, application)}</SafeView>
  ))
}

function viewOf(entry: ApprovalFormControl, application: ApprovalApplication) {
  const kind = Number(entry.controlType)
  if (kind >= ControlType.text && kind <= ControlType.dateRange) return <FieldDetailView dataDic={entry} />
  if (kind === ControlType.attachments) return <AttachmentDetailView dataDic={entry} dataTotal={application} />
  const view = typedForms[kind]
  return view && <TypedDetailView view={view} filled={{ entry, application, value: recordIn(entry.value) ?? {} }} />
}

/** Outside applications get small headings, and boxes around their code. */
const style_appro: MarkdownStyles = StyleSheet.create({
  heading: { fontSize: getF(15) },
  code_inline: { borderWidth: 1, borderColor: '#CCCCCC', borderRadius: 4, paddingHorizontal: 10 },
})

const styles = StyleSheet.create({
  strip: { gap: 8 },
  picture: { width: 100, height: 100, borderRadius: 4, backgroundColor: '#f0f2f5' },
})
