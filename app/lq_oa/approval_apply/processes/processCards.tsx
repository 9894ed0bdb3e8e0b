import { useState } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import type { Ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { imageWithLogin } from '../../core/session/ownHosts'
import { type ApprovalProcess, type ApprovalProcessGroup, groupsIn } from '../shared/processes'

const { getW, getF } = screenMetrics

/** The request for the user's common processes; `onGroup` is called only when there are some. */
export const commonProcesses = (onGroup: (group: ApprovalProcessGroup) => void): Ask => ({
  url: 'GetApprovalProcessOftenList',
  body: { keyWord: '', typeId: '', tenantId: '', isTemplate: false },
  onSuccess(data) {
    const [group] = groupsIn([data])
    if (group?.list.length) onGroup(group)
  },
})

function ProcessIcon({ logo }: { logo?: string }) {
  const [broken, setBroken] = useState<string>()
  const source = logo && logo !== broken ? imageWithLogin(logo) : images.sptypeicon()
  return <Image source={source} style={styles.icon} onError={() => setBroken(logo)} />
}

/** Processes two by two; each opens its form. */
export const ProcessGrid = ({ list, hasIcons }: { list: ApprovalProcess[]; hasIcons?: boolean }) => (
  <View style={styles.grid}>
    {list.map(({ id, processName, logo }, i) => (
      <View key={i} style={styles.cell}>
        <Tap style={styles.card} onPress={() => push('NewApprovalDetailPage', { processId: id })}>
          {hasIcons && <ProcessIcon logo={logo} />}
          <Text style={styles.name} numberOfLines={2}>
            {processName}
          </Text>
        </Tap>
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: getW(7), paddingBottom: getW(4) },
  cell: { width: '50%', paddingHorizontal: getW(5), paddingBottom: getW(10) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getW(8),
    minHeight: getW(50),
    paddingHorizontal: getW(12),
    borderRadius: getW(6),
    backgroundColor: colors.field,
  },
  icon: { width: getW(22), height: getW(22) },
  name: { flex: 1, fontSize: getF(13), color: colors.text },
})
