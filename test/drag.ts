import { fireEvent, screen } from '@testing-library/react'
import { until } from './dom'

/** Puts a finger on the top screen's area with this test id. Distances are from that point, positive to the right. */
export async function touch(testID: string) {
  const area = screen.getAllByTestId(testID).at(-1) as HTMLElement
  // react-native-web makes a view respond to touches only in an effect after its render.
  await until(() => '__reactResponderId' in area, 'the area to take touches')
  const at = (distance: number) => ({ clientX: 200 + distance, clientY: 200, buttons: 1 })
  fireEvent.mouseDown(area, at(0))
  return {
    move: (distance: number) => void fireEvent.mouseMove(area, at(distance)),
    release: (distance: number) => void fireEvent.mouseUp(area, at(distance)),
  }
}

export async function drag(testID: string, distance: number) {
  const finger = await touch(testID)
  finger.move(distance)
  finger.release(distance)
}
