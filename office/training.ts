/*
 * Merges the path tables of surveys, notices, documents and grades into one. If two tables named
 * the same path, the later one would answer.
 */
import type { Company } from './company.ts'
import type { Paths } from './protocol.ts'
import { documentPaths } from './training/documents.ts'
import { gradePaths } from './training/grades.ts'
import { trainingNoticePaths } from './training/notices.ts'
import { surveyPaths } from './training/surveys.ts'

export function trainingPaths(company: Company): { paths: Paths } {
  return {
    paths: { ...surveyPaths(company), ...trainingNoticePaths(company), ...documentPaths(company), ...gradePaths() },
  }
}
