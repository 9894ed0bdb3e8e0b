import { Component, createRef, type ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Badge } from '../../components/Badge'
import { Layer } from '../../components/dialogs/Layer'
import { Tap } from '../../components/Tap'
import { type Asker, ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { switchTenantLogin, type TenantEntry } from '../../core/session/session'
import { donetodaytenant, type TenantCounts } from '../../core/session/user'

const { getW, getF, statusBarHeight } = screenMetrics

const waiting = (counts?: TenantCounts) => Math.max(0, Number(counts?.today?.dwApprovalNumber) || 0)

interface TenantSwitchSheetProps {
  tenantList?: TenantEntry[]
  /** The current company's row. */
  selectIndex?: number
  doneDataAllTenant?: TenantCounts[]
  close?(): void
  /** Called after `close` with the chosen company's index. */
  callback?(index: number): void
}

/** The drop-down list of the user's companies, each with its number of open approvals. */
export class TenantSwitchSheet extends Component<TenantSwitchSheetProps, { chosen: number }> {
  override state = { chosen: this.props.selectIndex ?? 0 }
  private layer = createRef<Layer>()

  private close = () => this.props.close?.()

  private choose(chosen: number) {
    // Another row can be tapped until the sheet has closed. The ticked one counts.
    this.setState({ chosen }, () =>
      this.layer.current?.slideAway(() => {
        this.close()
        this.props.callback?.(this.state.chosen)
      }),
    )
  }

  override render() {
    const { tenantList = [], doneDataAllTenant = [] } = this.props
    return (
      <Layer
        ref={this.layer}
        edge="top"
        dim={0.5}
        ms={300}
        size={getW(250)}
        slideOut
        hasOpener
        onAway={this.close}
        onBack={this.close}
      >
        <ScrollView style={styles.panel}>
          {tenantList.map(({ tenantId, tenantName }, i) => {
            const isChosen = i === this.state.chosen
            return (
              <Tap
                key={tenantId}
                aria-selected={isChosen}
                style={[styles.row, isChosen && styles.chosenRow]}
                onPress={() => this.choose(i)}
              >
                <View style={[styles.square, isChosen && styles.chosenSquare]}>
                  <Image source={images.zzjgicon()} style={styles.sign} />
                </View>
                <Text style={[styles.name, isChosen && styles.chosenName]}>{tenantName}</Text>
                <Badge count={waiting(doneDataAllTenant.find(counts => counts.tenantId === tenantId))} />
                <View style={styles.space} />
                {isChosen && <Image source={images.duigou()} style={styles.tick} />}
              </Tap>
            )
          })}
        </ScrollView>
      </Layer>
    )
  }
}

interface Owner extends Asker {
  open(render: () => ReactNode): () => void
  forceUpdate(): void
}

/**
 * The company's name on a home, which opens the list of the user's companies:
 *
 *     tenants = new TenantSwitch(this, 80)
 *     ... this.tenants.count() ... {this.tenants.name(user.companyName)} ... {!this.tenants.isOpen && <Background />}
 */
export class TenantSwitch {
  isOpen = false
  private counts: TenantCounts[] = []
  private closeSheet?: () => void

  /** The sheet is `top` points below the status bar. `refused` is called if the service refuses the list of companies. */
  constructor(
    private page: Owner,
    private top: number,
    private refused?: () => void,
  ) {}

  /** Loads the numbers of open approvals in all companies. */
  count() {
    donetodaytenant(counts => {
      if (!this.page.isAlive) return
      this.counts = counts
      this.page.forceUpdate()
    })
  }

  private close = () => {
    this.isOpen = false
    this.closeSheet?.()
  }

  getUserTenant() {
    ask<TenantEntry[]>(this.page, {
      url: 'GetUserTenant',
      onSuccess: tenants => tenants && this.show(tenants),
      onFail: this.refused,
    })
  }

  private show(tenants: TenantEntry[]) {
    const now = String(GlobalCache.userInfo?.tenantId)
    const index = tenants.map(({ tenantId }) => String(tenantId)).lastIndexOf(now)
    this.isOpen = true
    this.closeSheet = this.page.open(() => (
      <View style={[styles.below, { top: statusBarHeight + getW(this.top) }]}>
        <TenantSwitchSheet
          tenantList={tenants}
          selectIndex={Math.max(0, index)}
          doneDataAllTenant={this.counts}
          close={this.close}
          callback={i => switchTenantLogin(this.page, tenants[i])}
        />
      </View>
    ))
  }

  /** The name, with a badge for the open approvals in all companies together. */
  name(text = '') {
    return (
      <Tap
        aria-expanded={this.isOpen}
        style={styles.control}
        onPress={() => (this.isOpen ? this.close() : this.getUserTenant())}
      >
        <Text numberOfLines={1} style={styles.controlName}>
          {text}
        </Text>
        <Badge count={this.counts.reduce((sum, counts) => sum + waiting(counts), 0)} />
        <Image source={images.gztqhzhsjx()} style={styles.down} />
      </Tap>
    )
  }
}

const styles = StyleSheet.create({
  below: { position: 'absolute', left: 0, right: 0, bottom: 0, zIndex: 1000 },
  panel: {
    height: getW(250),
    backgroundColor: colors.white,
    borderBottomLeftRadius: getW(16),
    borderBottomRightRadius: getW(16),
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(50),
    marginHorizontal: getW(12),
    marginTop: getW(10),
    paddingHorizontal: getW(12),
    paddingVertical: getW(6),
    borderRadius: getW(8),
    backgroundColor: '#F8F8F8',
  },
  chosenRow: { backgroundColor: '#F4F9FF' },
  square: {
    width: getW(26),
    height: getW(26),
    borderRadius: getW(6),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#A2AFBE',
  },
  chosenSquare: { backgroundColor: colors.main },
  sign: { width: getW(16), height: getW(16) },
  name: { maxWidth: getW(240), flexShrink: 1, marginHorizontal: getW(10), fontSize: getF(14), color: colors.title },
  chosenName: { fontWeight: 'bold', color: colors.main },
  space: { flex: 1 },
  tick: { width: getW(15), height: getW(10), marginLeft: getW(8) },
  control: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: getW(6), paddingVertical: getW(6) },
  controlName: { maxWidth: getW(220), flexShrink: 1, fontSize: getF(16), fontWeight: 'bold', color: colors.title },
  down: { width: getW(10), height: getW(6) },
})
