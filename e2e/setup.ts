import { openPreview } from '../tools/browser/preview.ts'

/** One build and one server for all journeys of a run. */
export default async function setup() {
  const { address, close } = await openPreview('production')
  process.env.JOURNEY_ADDRESS = address
  return close
}
