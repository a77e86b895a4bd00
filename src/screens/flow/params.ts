import { parseIntVal } from '@/core/values/convert'
import { readText } from '@/core/values/readers'
import type { RouteParams } from '@/navigation/routes'
import { isSuccess } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'

export type FlowParams = RouteParams['ServiceScreenV2']

/** If a message has opened the flow, the page's id is in its data. */
export const pageIdOf = ({ page_id = '', notificationData }: FlowParams) =>
  readText(notificationData?.page_id) ?? page_id

/** Whether the bank doesn't confirm the request for money that has opened the flow. The message may be false, or outdated. */
export const isUnconfirmed = ({ notificationData }: FlowParams, answer?: ApiResponse) =>
  notificationData !== undefined && answer !== undefined && !isSuccess(answer)

export const userOf = ({ userIdentifier }: FlowParams) => userIdentifier ?? AppCache.get('LOGINUSERNAME')

/** Step numbers count from 1, positions from 0. */
export const positionOf = (step: unknown) => Math.max(parseIntVal(step) - 1, 0)
