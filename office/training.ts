import type { Company } from './company.ts'
import type { Paths } from './protocol.ts'

export function trainingPaths(_company: Company): { paths: Paths } {
  return { paths: {} }
}
