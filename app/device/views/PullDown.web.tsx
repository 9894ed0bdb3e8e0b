import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator } from 'react-native'
import type { PullDownProps } from './PullDown'

/** The distance of a pull by finger or mouse, and of a wheel turn, that refreshes the list. */
const enough = 70
const enoughTurned = 300

/**
 * `react-native-web` has no pull to refresh, but renders the `refreshControl` as first child of the scroll view. This
 * one listens to touch, mouse and wheel events of that view.
 */
export function PullDown({ refreshing, onRefresh }: PullDownProps) {
  const own = useRef<HTMLDivElement>(null)
  const [pulled, setPulled] = useState(0)
  const latest = useRef({ refreshing, onRefresh })
  latest.current = { refreshing, onRefresh }

  useEffect(() => {
    const list = own.current?.parentElement
    if (!list) return
    let from = Number.NaN
    let way = 0
    let turned = 0
    let lastTurn = 0
    const refresh = () => latest.current.refreshing || latest.current.onRefresh()
    const down = (y: number) => {
      from = list.scrollTop > 0 ? Number.NaN : y
      way = 0
    }
    const move = (y: number) => {
      way = list.scrollTop > 0 ? 0 : Math.max(0, y - from) || 0
      setPulled(way > 10 ? Math.min(way, enough) / 2 : 0)
    }
    const up = () => {
      if (way >= enough) refresh()
      from = Number.NaN
      way = 0
      setPulled(0)
    }
    const hears: { [E in keyof HTMLElementEventMap]?: (event: HTMLElementEventMap[E]) => void } = {
      touchstart: event => down(event.touches[0].clientY),
      touchmove: event => move(event.touches[0].clientY),
      touchend: up,
      touchcancel: up,
      mousedown: event => down(event.clientY),
      mousemove: event => event.buttons && move(event.clientY),
      mouseup: up,
      mouseleave: up,
      wheel({ deltaY, timeStamp }) {
        // Events that follow each other closely belong to one turn, which refreshes once.
        const isNewTurn = timeStamp - lastTurn > 400
        lastTurn = timeStamp
        if (isNewTurn) turned = 0
        const before = turned
        turned = deltaY < 0 && list.scrollTop <= 0 ? turned - deltaY : turned
        if (before < enoughTurned && turned >= enoughTurned) refresh()
      },
    }
    const all = Object.entries(hears) as [string, EventListener][]
    for (const [name, hear] of all) list.addEventListener(name, hear, { passive: true })
    return () => {
      for (const [name, hear] of all) list.removeEventListener(name, hear)
    }
  }, [])

  const height = refreshing ? 44 : pulled
  return (
    <div
      ref={own}
      style={{
        flex: 'none',
        height,
        display: 'flex',
        alignItems: 'center',
        justifyContent: 'center',
        overflow: 'hidden',
      }}
    >
      {height > 0 && <ActivityIndicator color="#888888" />}
    </div>
  )
}
