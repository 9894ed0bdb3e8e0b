import { StyleSheet, Text, View } from 'react-native'
import { FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { RadioGroup } from '../../components/form/RadioGroup'
import { type Ask, given } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { BottomButton } from '../BottomButton'

const { getW, getF } = screenMetrics

/** Kept by the service, which applies it to every drawing request. */
interface AiDrawConfig {
  imagesTranslationEnabled: boolean
  imagesNumber: number
}

interface Card {
  field: keyof AiDrawConfig
  heading: string
  options: [boolean | number, string][]
  note?: string
}

const cards: Card[] = [
  {
    field: 'imagesTranslationEnabled',
    heading: '自动转用英文作图',
    options: [
      [true, '开启'],
      [false, '关闭'],
    ],
    note: '开启后，输入词自动翻译为英文来创作图片，提高创作质量',
  },
  { field: 'imagesNumber', heading: '每次生成数量', options: [1, 2, 4].map(count => [count, `${count}张`]) },
]

export default class AIDrawSettingPage extends FormPage<'AIDrawSettingPage', AiDrawConfig> {
  override white = true
  override showsUnfilled = true

  initialValues() {
    return { imagesTranslationEnabled: false, imagesNumber: 1 }
  }

  override title() {
    return 'AI绘图设置'
  }

  /** Nothing can be saved before the settings have loaded: the defaults would replace them. */
  override source(): Ask {
    return { url: 'CurrentUserConfigInfo', onFail: () => this.showNetWorkError() }
  }

  override fill({ imagesTranslationEnabled, imagesNumber }: AiDrawConfig) {
    return given({ imagesTranslationEnabled, imagesNumber })
  }

  private submit = () => save(this, { url: 'UserConfigSave', body: () => this.values, after: ['toast', 'leave'] })

  rows(): Rows<AiDrawConfig>[] {
    return cards.map(card => [{ as: 'own', render: () => this.renderCard(card) }])
  }

  override renderContent() {
    return (
      <>
        {super.renderContent()}
        <BottomButton text="提交" onPress={this.submit} />
      </>
    )
  }

  private renderCard({ field, heading, options, note }: Card) {
    return (
      <View style={styles.card}>
        <Text style={styles.heading}>{heading}</Text>
        <View style={styles.options}>
          <RadioGroup
            alignLeft
            options={options}
            value={this.values[field]}
            marks={[images.ic_check(), images.selectcheck()]}
            onChange={value => this.put({ [field]: value })}
          />
        </View>
        {!!note && <Text style={styles.note}>{note}</Text>}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  card: { padding: getW(15), paddingBottom: getW(5), backgroundColor: colors.white },
  heading: { fontSize: getF(15), fontWeight: 'bold', color: colors.title },
  options: { flexDirection: 'row' },
  note: { marginBottom: getW(10), fontSize: getF(12), color: colors.faint },
})
