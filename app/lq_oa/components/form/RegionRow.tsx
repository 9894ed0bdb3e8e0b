import { useState } from 'react'
import { ProvinceCityAreaPicker } from '../pickers/ProvinceCityAreaPicker'
import { FieldRow, type FieldRowProps } from './FieldRow'

interface RegionRowProps extends FieldRowProps {
  region?: string[]
  disabled?: boolean
  onPick(region: string[]): void
}

/** Province, city and district: `<RegionRow label="所在区域" region={region} onPick={region => ...} />`. */
export function RegionRow({ region = [], disabled, onPick, ...frame }: RegionRowProps) {
  const [isOpen, setOpen] = useState(false)
  const [province = '', city = '', area = ''] = region
  return (
    <>
      <FieldRow {...frame} value={region.join(' ').trim()} onPress={disabled ? undefined : () => setOpen(true)} />
      <ProvinceCityAreaPicker
        openProvinceCityArea={isOpen}
        initData={{ province, city, area }}
        callback={address => {
          onPick([address.province, address.city, address.area])
          if (address.area) setOpen(false)
        }}
        close={() => setOpen(false)}
      />
    </>
  )
}
