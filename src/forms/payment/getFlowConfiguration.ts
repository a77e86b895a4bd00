import { isRecord } from '../../core/values'

/** Which steps a page's payment takes, and how. */
export type Flow = ReturnType<typeof getFlowConfiguration>

export function getFlowConfiguration(page: unknown) {
  return { deductAmount: isRecord(page) }
}
