import type { ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { FileList } from '../../../components/files/FileList'
import { Tap } from '../../../components/Tap'
import { HtmlTextView } from '../../../components/text/HtmlTextView'
import { colors } from '../../../core/colors'
import type { FileRecord } from '../../../core/host/files'
import { images } from '../../../core/images'
import { navigate } from '../../../core/navigation/navigation'
import { screenMetrics } from '../../../core/screenMetrics'

const { getW, getF } = screenMetrics

/** The parts of the detail pages of a plan and of a work order. */

interface DetailViewProps {
  title?: string
  /** Between the title and the attachments. */
  texts: ReactNode
  files?: FileRecord[]
  /** The sections. */
  children: ReactNode
}

export const DetailView = ({ title, texts, files, children }: DetailViewProps) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    <View style={styles.block}>
      <Text style={styles.title}>{title}</Text>
      {texts}
      <FileList files={files} style={styles.files} />
    </View>
    {children}
  </ScrollView>
)

/** The first lines of an HTML text, which opens on a page of its own; nothing without a text. */
export const HtmlRow = ({ html, title, label }: { html?: string; title: string; label?: string }) =>
  html ? (
    <Tap style={styles.htmlRow} onPress={() => navigate('Ev_htmlPage', { html, title })}>
      {!!label && <Text style={styles.label}>{label}</Text>}
      <HtmlTextView html={html} />
      <Image source={images.rightjt()} style={styles.arrow} />
    </Tap>
  ) : null

export interface SectionLink {
  text: string
  onPress(): void
}

interface DetailSectionProps {
  title: string
  /** At the right end of the heading. */
  link?: SectionLink | false
  /** The content reaches to the edges of the screen. */
  isFlush?: boolean
  children?: ReactNode
}

/** A heading with a short bar, under a grey band. */
export const DetailSection = ({ title, link, isFlush, children }: DetailSectionProps) => (
  <View role="group" style={styles.section}>
    <View style={styles.head}>
      <View style={styles.bar} />
      <Text role="heading" style={styles.heading}>
        {title}
      </Text>
      {link && (
        <Tap style={styles.link} onPress={link.onPress}>
          <Text style={styles.linkText}>{link.text}</Text>
          <Image source={images.rightlsjt()} style={styles.arrow} />
        </Tap>
      )}
    </View>
    {!!children && <View style={!isFlush && styles.facts}>{children}</View>}
  </View>
)

/** A label with its own colon, and a value. */
export const Fact = ({ label, value, color }: { label: string; value?: string | number; color?: string }) => (
  <Text style={styles.fact}>
    {label}
    <Text style={{ color: color ?? colors.text }}>{value}</Text>
  </Text>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.field },
  content: { paddingBottom: getW(30) },
  block: { padding: getW(15), backgroundColor: colors.white },
  title: { fontSize: getF(17), lineHeight: getF(24), fontWeight: 'bold', color: colors.text },
  files: { marginTop: getW(12), marginBottom: 0 },
  htmlRow: { flexDirection: 'row', alignItems: 'center', gap: getW(8), minHeight: getW(32), marginTop: getW(8) },
  label: { fontSize: getF(14), color: colors.faint },
  arrow: { width: getW(6), height: getW(11) },
  section: { marginTop: getW(10), backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'center', height: getW(44), paddingLeft: getW(15) },
  bar: { width: getW(3), height: getW(14), marginRight: getW(8), borderRadius: getW(2), backgroundColor: colors.main },
  heading: { flex: 1, fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  link: { flexDirection: 'row', alignItems: 'center', gap: getW(5), height: getW(44), paddingHorizontal: getW(15) },
  linkText: { fontSize: getF(14), color: colors.main },
  facts: { paddingHorizontal: getW(15), paddingBottom: getW(15) },
  fact: { marginTop: getW(6), fontSize: getF(14), lineHeight: getF(20), color: colors.faint },
})
