import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { HeadCutText } from '../../../device/views/HeadCutText'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { type FileRecord, openFile, uploaded } from '../../core/host/files'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, bytesToSize, hoursText } from '../../core/text/formats'
import { listIn, recordIn } from '../../core/text/json'
import { AnswerRow } from '../conversation/bubbles'
import type { AiTaskForm, AiTaskMessage } from '../core/records'

const { getW, getF } = screenMetrics

const submitted = 2
const cancelled = 3
const closedTexts: Record<number, string | undefined> = {
  [submitted]: '当前任务单已进行提交操作，不可编辑',
  [cancelled]: '当前任务单已进行取消操作，不可编辑',
}

interface TaskFormCardProps {
  itemDic: AiTaskMessage
  aiUploadImg(): void
  /** The card changes only once the service has replied. */
  onDecide(text: string, status: number): void
}

/** The leave application that the assistant has filled in, to be submitted or cancelled. */
export function TaskFormCard({ itemDic, aiUploadImg, onDecide }: TaskFormCardProps) {
  const { startDate, endDate, times, reason, attachments } = recordIn<AiTaskForm>(itemDic.content) ?? {}
  const files = listIn<FileRecord>(attachments)
  const closedText = closedTexts[itemDic.componentStatus ?? 1]
  return (
    <AnswerRow time={itemDic.createTime} width={280} style={styles.card}>
      <Text style={styles.intro}>已为您生成请假申请单，请确认</Text>
      <View style={styles.form}>
        <View style={styles.head}>
          <Image source={images.zsdsp()} tintColor={colors.red} style={styles.icon} />
          <Text style={styles.value}>请假申请单</Text>
        </View>
        <Field label="类型：" values={[itemDic.componentSubTypeJson?.name]} />
        <Field label="起止：" values={[startDate, endDate]} />
        <Field label="时长：" values={[`${hoursText(times)}小时`]} />
        <Field label="缘由：" values={[reason]} />
        {files.length > 0 && <Field label="附件：">{files.map(renderFile)}</Field>}
      </View>
      {closedText ? (
        <View style={styles.step}>
          <Text style={styles.text}>{closedText}</Text>
        </View>
      ) : (
        <>
          <Step text="其他补充资料" button="上传附件" onPress={aiUploadImg} />
          <Step text="如有问题，可点击" button="取消" onPress={() => onDecide('取消', cancelled)} />
          <Step text="如没有问题，可点击" button="提交" isFilled onPress={() => onDecide('提交', submitted)} />
        </>
      )}
      <Text style={[styles.label, styles.closing]}>如有其他需求,请输入或口诉告诉我,等候您的下一步反馈。</Text>
    </AnswerRow>
  )
}

const Field = ({
  label,
  values,
  children,
}: {
  label: string
  values?: (string | undefined)[]
  children?: ReactNode
}) => (
  <View style={styles.field}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.fill}>
      {values?.map((value, i) => (
        <Text key={i} style={styles.value}>
          {asText(value)}
        </Text>
      ))}
      {children}
    </View>
  </View>
)

const fileText = ({ fileName, size }: FileRecord) =>
  `${asText(fileName)}(${Number(size) ? bytesToSize(Number(size)) : '0KB'})`

const renderFile = (file: FileRecord, i: number) => (
  <Tap key={i} style={styles.file} onPress={() => openFile(uploaded(file))}>
    <HeadCutText style={[styles.text, styles.fill]}>{fileText(file)}</HeadCutText>
    <Text style={[styles.text, styles.blue]}>预览</Text>
  </Tap>
)

const Step = (props: { text: string; button: string; isFilled?: boolean; onPress(): void }) => (
  <View style={styles.step}>
    <Text style={styles.text}>{props.text}</Text>
    <Tap style={[styles.button, props.isFilled && styles.filled]} onPress={props.onPress}>
      <Text style={[styles.text, props.isFilled ? styles.white : styles.blue]}>{props.button}</Text>
    </Tap>
  </View>
)

const line = { fontSize: getF(13), lineHeight: getF(getW(20)) }

const styles = StyleSheet.create({
  card: { paddingHorizontal: getW(15), paddingVertical: getW(12) },
  intro: { fontSize: getF(15), color: colors.text },
  form: {
    marginTop: getW(10),
    paddingBottom: getW(10),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: getW(4),
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: getW(6), padding: getW(10), backgroundColor: '#FEF1F0' },
  icon: { width: getW(16), height: getW(16) },
  field: { flexDirection: 'row', marginTop: getW(8), paddingHorizontal: getW(10) },
  fill: { flex: 1 },
  label: { ...line, color: colors.faint },
  value: { ...line, fontWeight: 'bold', color: colors.text },
  text: { ...line, color: colors.text },
  blue: { color: colors.main },
  white: { color: colors.white },
  file: { flexDirection: 'row', gap: getW(6), height: getW(30) },
  step: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: getW(48),
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  button: {
    width: getW(76),
    height: getW(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.main,
    borderRadius: getW(4),
  },
  filled: { backgroundColor: colors.main },
  closing: { marginTop: getW(10) },
})
