import { StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { Tap } from '../../components/Tap'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { FunctionGrid } from './FunctionIcon'
import { QuickActionTiles } from './QuickActionTiles'
import { CommonFunctionsTab, edited, QuickActionOrderTab, SectionOrderTab, ThemeColorTab } from './settingsTabs'
import { WorkbenchPreview } from './WorkbenchPreview'
import { currentLayout, GetCommonDictCode, isLayoutKnown, layoutEntry, type WorkbenchLayout } from './workbenchLayout'

const { getW, getF, sheight } = screenMetrics

interface State {
  /** What "提交" sends; absent until the user's own layout is known. */
  layout?: WorkbenchLayout
  tab: number
  isPreviewOn: boolean
}

const tabs = [
  { title: '主题色', Page: ThemeColorTab },
  { title: '布局', Page: SectionOrderTab },
  {
    title: '常用功能',
    Page: CommonFunctionsTab,
    caption: '设置常用功能（限 4 ~ 12 个内）',
    show: (layout: WorkbenchLayout) => (
      <FunctionGrid items={layout.commonFunctionsView || []} width={getW(240)} size={30} />
    ),
  },
  {
    title: '快捷操作',
    Page: QuickActionOrderTab,
    caption: '设置3个快捷操作按钮',
    show: (layout: WorkbenchLayout) => <QuickActionTiles actions={layout.quickActions} />,
  },
]

/** Edits the layout of the workbench, with a preview. */
export default class WorkbenchSettingsPage extends BasePage<never, State> {
  override state: State = { layout: isLayoutKnown ? currentLayout() : undefined, tab: 0, isPreviewOn: false }

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_woekbenche_theme', ({ type, value }) =>
      this.setState(({ layout }) => (layout && edited[type] ? { layout: { ...layout, [edited[type]]: value } } : null)),
    )
    if (!this.state.layout) this.reload()
  }

  /** Nothing can be edited before the layout has loaded: saving would overwrite it with the defaults. */
  override reload() {
    GetCommonDictCode(
      this,
      () => this.setState({ layout: currentLayout() }),
      () => this.showNetWorkError(),
    )
  }

  setCommonDictCode = () =>
    save(this, {
      url: 'SetCommonDictCode',
      body: () => ({ ...layoutEntry, value: JSON.stringify(this.state.layout) }),
      after: ['toast', 'leave', ['refresh_woekbenche_Home', {}]],
    })

  override renderHeader() {
    return this.bar('工作台设置', { white: true })
  }

  override renderContent() {
    const { layout, tab, isPreviewOn } = this.state
    if (!layout) return null
    const { caption, show } = tabs[tab]
    return (
      <View style={styles.page}>
        <View style={styles.upper}>
          <WorkbenchPreview layout={layout} />
          {isPreviewOn && show && (
            <View style={styles.dim}>
              <View style={styles.card}>
                <Text style={styles.caption}>{caption}</Text>
                {show(layout)}
              </View>
            </View>
          )}
        </View>
        <View style={styles.sheet}>
          <Tabs
            titles={tabs.map(({ title }) => title)}
            build="shown"
            renderPage={i => {
              const { Page } = tabs[i]
              return <Page layout={layout} />
            }}
            onTurn={turned => this.setState({ tab: turned })}
          />
          <View style={styles.buttons}>
            {show && (
              <Tap
                style={[styles.button, styles.outlined]}
                onPress={() => this.setState({ isPreviewOn: !isPreviewOn })}
              >
                <Text style={styles.outlinedText}>{isPreviewOn ? '取消预览' : '预览'}</Text>
              </Tap>
            )}
            <Tap style={styles.button} onPress={this.setCommonDictCode}>
              <Text style={styles.buttonText}>提交</Text>
            </Tap>
          </View>
        </View>
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  upper: { flex: 1 },
  dim: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: getW(40),
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  card: { width: getW(260), padding: getW(10), borderRadius: getW(12), backgroundColor: colors.white },
  caption: { marginVertical: getW(6), textAlign: 'center', fontSize: getF(13), fontWeight: 'bold', color: colors.text },
  sheet: {
    height: sheight / 2,
    borderTopLeftRadius: getW(16),
    borderTopRightRadius: getW(16),
    overflow: 'hidden',
    backgroundColor: colors.white,
    boxShadow: '0 -4px 16px rgba(0, 0, 0, 0.08)',
  },
  buttons: {
    flexDirection: 'row',
    gap: getW(12),
    padding: getW(12),
    paddingBottom: getW(12) + screenMetrics.addIpxBottomHeight(),
  },
  button: {
    flex: 1,
    height: getW(44),
    borderRadius: getW(22),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  outlined: { borderWidth: 1, borderColor: colors.main, backgroundColor: colors.white },
  buttonText: { fontSize: getF(16), color: colors.white },
  outlinedText: { fontSize: getF(16), color: colors.main },
})
