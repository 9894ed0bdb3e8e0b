import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Layer } from './components/dialogs/Layer'
import { Tap } from './components/Tap'
import { colors } from './core/colors'
import { closeRn, readWebview } from './core/host/hostActions'
import { screenMetrics } from './core/screenMetrics'

const { getW, getF } = screenMetrics

const points = [
  '为向您提供基本服务，我们会收集和使用必要的信息；',
  '经您明示授权，我们可能会读取您的位置信息，用于提供准确的考勤打卡范围，您有权拒绝或取消授权；',
  '我们会采取安全措施保护您的信息；',
  '未经您同意，我们不会从第三方获取、共享或向其提供您的信息；',
  '您可以查询、更正、删除您的个人信息，我们也提供账户注销的渠道；',
  '我们仅在您触发相应功能时读取和使用您的信息。',
]

const text = `温馨提示
感谢您信任岚雀OA！我们依据最新的监管要求更新了《岚雀OA隐私协议》，特向您说明如下：
${points.map((point, i) => `${i + 1}.${point}`).join('\n')}
上述协议的主要内容包括：适用范围、服务内容、软件的使用、用户信息保护、双方的权利与义务、行为规范、知识产权及终端安全责任。请您仔细阅读《岚雀OA注册协议》和《岚雀OA隐私政策》。`

/** On iOS nothing is collected or asked for before this has been agreed to. There is no other way past it. */
export const PrivacyPolicyDialog = ({ onAgree }: { onAgree(): void }) => (
  <Layer edge="centre" dim={0.5}>
    <View style={styles.card}>
      <Text style={styles.title}>用户协议与隐私政策</Text>
      <ScrollView style={styles.panel}>
        <Text style={styles.text}>{text}</Text>
      </ScrollView>
      <View style={styles.links}>
        <Text style={styles.words}>请点击阅读</Text>
        <Tap onPress={() => readWebview(1)}>
          <Text style={styles.link}>注册协议</Text>
        </Tap>
        <Text style={styles.words}>和</Text>
        <Tap onPress={() => readWebview(2)}>
          <Text style={styles.link}>隐私协议</Text>
        </Tap>
      </View>
      <Tap style={[styles.button, styles.agree]} onPress={onAgree}>
        <Text style={styles.white}>同意</Text>
      </Tap>
      <Tap style={[styles.button, styles.refuse]} onPress={closeRn}>
        <Text style={styles.white}>不同意并退出APP</Text>
      </Tap>
    </View>
  </Layer>
)

const styles = StyleSheet.create({
  card: { width: getW(315), padding: getW(16), borderRadius: getW(10), backgroundColor: colors.white },
  title: { fontSize: getF(17), fontWeight: 'bold', textAlign: 'center', color: colors.text, marginBottom: getW(12) },
  panel: { maxHeight: getW(300), borderRadius: getW(6), backgroundColor: colors.background, padding: getW(10) },
  text: { fontSize: getF(12), lineHeight: getF(20), color: colors.soft },
  links: { flexDirection: 'row', justifyContent: 'center', marginVertical: getW(12) },
  words: { fontSize: getF(13), color: colors.soft },
  link: { fontSize: getF(13), color: colors.main, marginHorizontal: 3 },
  button: {
    height: getW(42),
    borderRadius: getW(21),
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: getW(8),
  },
  agree: { backgroundColor: colors.main },
  refuse: { backgroundColor: '#BBBBBB' },
  white: { color: colors.white, fontSize: getF(15) },
})
