/*
 * Fills the shared welcome view with the writing chat's greeting and its suggested topics, grouped
 * under headings. Pressing a topic emits its prompt as an event, which puts the text into the
 * input bar without sending it.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { screenMetrics } from '../../core/screenMetrics'
import { chatAiCommontopicsType, chatAiCommontopicsTypeIcon } from '../../core/text/statuses'
import { WelcomeView } from '../conversation/WelcomeView'
import type { AiCommonTopic } from '../core/records'

const { getW, getF } = screenMetrics

/**
 * The content type 1 is the same as in the settings of `AiChatConversationPage`; the two belong
 * together.
 */
export const ChatWelcomeView = () => (
  <WelcomeView
    contentType={1}
    greeting={'Hi~你有什么想问的，点击下方猜你想问\n或输入你的问题。我来解答~'}
    renderTopics={renderGroups}
  />
)

/** The groups stand in the order in which they first appear. */
function renderGroups(topics: AiCommonTopic[]) {
  // A `Set` keeps the order of insertion: topics with the codes 3, 1, 3 give the groups 3 and 1,
  // and the filter below then puts two cards into the first. An empty list gives no groups.
  return [...new Set(topics.map(topic => topic.chatAiCommontopicsType))].map(code => {
    // A code without an icon still gets its heading, just without the image.
    const icon = chatAiCommontopicsTypeIcon(code)
    return (
      <View key={String(code)} style={styles.group}>
        <View style={styles.heading}>
          {icon && <Image source={icon} style={styles.icon} />}
          <Text style={styles.name}>{chatAiCommontopicsType(code)}</Text>
        </View>
        <View style={styles.cards}>
          {topics
            .filter(topic => topic.chatAiCommontopicsType === code)
            .map(({ promptName }, i) => (
              <Tap key={i} style={styles.card} onPress={() => emit('select_promt', promptName)}>
                <Text numberOfLines={2} style={styles.prompt}>
                  {promptName}
                </Text>
              </Tap>
            ))}
        </View>
      </View>
    )
  })
}

const styles = StyleSheet.create({
  group: { marginVertical: getW(15) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: getW(6), marginBottom: getW(10) },
  icon: { width: getW(14), height: getW(14) },
  name: { fontSize: getF(15), fontWeight: 'bold', color: colors.title },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(10) },
  card: {
    width: getW(170),
    minHeight: getW(36),
    padding: getW(8),
    justifyContent: 'center',
    borderRadius: getW(4),
    backgroundColor: colors.white,
  },
  prompt: { fontSize: getF(13), color: colors.text },
})
