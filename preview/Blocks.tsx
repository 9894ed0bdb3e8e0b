import { Fragment, type ReactNode } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { BasePage } from '../app/lq_oa/components/page/BasePage'
import { Tap } from '../app/lq_oa/components/Tap'

/**
 * The shared blocks, to look at and press: open the preview with `?route=Blocks`. Each sample is rendered in place by `render`,
 * or over the page by `open`.
 */
export interface BlockSample {
  name: string
  render?(page: BasePage): ReactNode
  open?(page: BasePage): void
}

const files = import.meta.glob<{ default: BlockSample[] }>('./blocks/*.tsx', { eager: true })
const samples = Object.values(files).flatMap(file => file.default)

export default class Blocks extends BasePage<never> {
  override renderHeader() {
    return this.bar('Blocks')
  }
  override renderContent() {
    // `params={"only":"长列表"}` gives one sample the whole page.
    const only = samples.find(({ name }) => name === (this.params as { only?: string }).only)
    if (only?.render) return only.render(this)
    return (
      <ScrollView>
        {samples.map(({ name, render, open }) => (
          <Fragment key={name}>
            <Tap onPress={() => open?.(this)}>
              <Text style={styles.name}>{name}</Text>
            </Tap>
            {render?.(this)}
          </Fragment>
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({ name: { padding: 12, color: '#4692F6', fontSize: 15 } })
