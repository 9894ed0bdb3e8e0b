import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { AttachmentPreviewList } from '../../components/files/FileList'
import { type Info, InfoRows } from '../../components/list/InfoRows'
import { colors } from '../../core/colors'
import type { FileRecord } from '../../core/host/files'
import { screenMetrics } from '../../core/screenMetrics'

const { getW } = screenMetrics

/** The parts of the read-only pages of a plan's records. */

export const FactsView = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    {children}
  </ScrollView>
)

export const Facts = ({ rows }: { rows: (Info | false)[] }) => <InfoRows beside rows={rows} />

/** Rows that end in "附件:" with the number of files, and below them the files. `none` replaces a count of 0. */
export const FactsWithFiles = (props: { rows: (Info | false)[]; files?: FileRecord[]; none?: string }) => (
  <>
    <Facts rows={[...props.rows, ['附件:', props.files?.length || props.none]]} />
    <AttachmentPreviewList dataList={props.files} thumb="header" />
  </>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { paddingBottom: getW(30) },
})
