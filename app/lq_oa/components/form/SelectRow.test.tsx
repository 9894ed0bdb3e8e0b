import { flushSync } from 'react-dom'
import { test } from 'vitest'
import { openBlock } from '../../../../test/app'
import { type Choice, choices } from '../../core/host/pick'
import { SelectRow } from './SelectRow'

test('a press opens the wheel also when the form passes a list of its own before the response', async () => {
  let from: Choice = choices.product
  let rerender = () => {}
  const handOver = () => {
    from = { list: ['客户门户'] }
    flushSync(rerender)
    return undefined
  }
  const app = await openBlock(
    page => {
      rerender = () => page.forceUpdate()
      return <SelectRow page={page} label="所属产品" from={from} values={{}} onPick={() => {}} />
    },
    { answers: { 'v1/Demand/AllProductList': handOver } },
  )
  await app.press('所属产品')
  await app.sees('确定')
})
