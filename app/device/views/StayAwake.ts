import { useEffect } from 'react'
import { awake } from '../system/awake'

/** Keeps the phone from locking itself while it is mounted: `{isPlaying && <StayAwake />}`. */
export function StayAwake() {
  useEffect(() => {
    let end = () => {}
    void awake(
      () =>
        new Promise<void>(done => {
          end = done
        }),
    )
    return () => end()
  }, [])
  return null
}
