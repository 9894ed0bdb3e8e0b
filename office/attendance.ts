import type { Company } from './company.ts'
import type { Paths } from './protocol.ts'

export function attendancePaths(_company: Company): { paths: Paths } {
  return { paths: {} }
}
