/** What players report about each other. Nobody acts on it here; `GET /world/reports` lists it. */
import {ReportPlayerReason} from '~/support/reasons'
import {perWorld, type World} from '../world.ts'

export interface Report {
  readonly reporterId: string
  readonly reportedId: string
  readonly reason: string
  readonly comment: string | undefined
  /** `game`, `log`, `clan` or `private`. */
  readonly origin: string | undefined
}
export const reports = perWorld((): Report[] => [])

/** Returns why the report is refused, if it is. */
export function fileReport(world: World, report: Report) {
  if (report.reportedId === report.reporterId) return 'cannot-report-yourself'
  if (!Object.hasOwn(ReportPlayerReason, report.reason)) return 'There is no such reason'
  reports(world).push(report)
  return undefined
}
