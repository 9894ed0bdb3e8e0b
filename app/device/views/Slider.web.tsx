import { type CSSProperties, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SliderProps } from './Slider'

const rules = `
.slider { appearance: none; width: 100%; height: 28px; margin: 0; cursor: pointer; touch-action: pan-y;
  background: linear-gradient(to right, var(--color) var(--passed), var(--track) var(--passed)) center / 100% 3px no-repeat }
.slider::-webkit-slider-thumb { appearance: none; width: 16px; height: 16px; border-radius: 50%; background: var(--thumb); box-shadow: 0 1px 3px #0005 }
.slider::-moz-range-thumb { width: 16px; height: 16px; border: 0; border-radius: 50%; background: var(--thumb) }`

/** The browser's own range input, which keyboards and tests can set, too. */
export function Slider({ value, max, step, color = '#4692f6', trackColor = '#ddd', ...rest }: SliderProps) {
  const [dragged, setDragged] = useState<number>()
  const isDown = useRef(false)
  const shown = Math.min(dragged ?? value, max)
  const release = () => {
    if (!isDown.current) return
    isDown.current = false
    setDragged(undefined)
    rest.onComplete?.(shown)
  }
  const colors = {
    '--color': color,
    '--track': trackColor,
    '--thumb': rest.thumbColor ?? color,
    '--passed': `${max ? (shown / max) * 100 : 0}%`,
  }
  return (
    <View style={[styles.box, rest.style]}>
      <style href="slider" precedence="default">
        {rules}
      </style>
      <input
        type="range"
        className="slider"
        style={colors as CSSProperties}
        aria-label={rest.label}
        max={max}
        step={step || 'any'}
        value={shown}
        disabled={rest.disabled || !max}
        onPointerDown={({ currentTarget }) => {
          if (currentTarget.disabled) return
          isDown.current = true
          setDragged(shown)
          rest.onStart?.()
        }}
        onPointerUp={release}
        onPointerCancel={release}
        onChange={({ currentTarget }) => {
          const next = Number(currentTarget.value)
          // A key press has no drag: it reports start, change and end at once.
          if (isDown.current) setDragged(next)
          else rest.onStart?.()
          rest.onChange?.(next)
          if (!isDown.current) rest.onComplete?.(next)
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ box: { justifyContent: 'center' } })
