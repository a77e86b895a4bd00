import { readData, readFlag, readId, readList, readLocalizedText, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { readForwardRequest } from '@/forms/options/submitConfiguration'
import { createForwardRequest } from '@/forms/request/customRequests'
import type { ApiCallOptions } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import type { Values } from './places'
import { isValidUse } from './useFor'

/** Something that the bank checks once a step is filled in. */
const dependentStep = {
  /** Its number, from 1. */
  step: readText,
  url: readText,
  method: readText,
  request: (value: unknown) => readForwardRequest({ enabled: true, request: value }),
}

const fieldDetails = {
  fieldJson: readData,
  accountDetailConfiguration: readData,
  kycUploadURL: readText,
  formSubmitURL: readText,
  dependentSteps: readRecord({ enabled: readFlag, useFor: readText, steps: readList(readRecord(dependentStep)) }),
  /** Who is registered with the form. */
  label: readLocalizedText,
  operatingEntityID: readId,
}

/** How the bank has a person described. */
export type OnBoardFieldDetails = Read<typeof fieldDetails>

export const readFieldDetails = (data: unknown): OnBoardFieldDetails => readRecord(fieldDetails)(data) ?? {}

/** Where the bank has them. An address of the bank's own ends in the name of the entity. */
export function detailsAddress(entity: string, { fetch_url = '', kycid = '' }: { fetch_url?: string; kycid?: string }) {
  const { getFieldDetailsByEntityID, getFieldDetailsByDynamicEntityID } = ApiEndpoints
  const url = fetch_url || getFieldDetailsByDynamicEntityID
  const id = encodeURIComponent(entity)
  if (url === getFieldDetailsByEntityID) return `${url}?id=${id}`
  if (url !== getFieldDetailsByDynamicEntityID) return url + id
  return `${url}?id=${id}${kycid && `&kycid=${encodeURIComponent(kycid)}`}`
}

/** What the bank wants to check before the user goes on from the step at this place, counted from 0. */
export function checkOfStep(
  { dependentSteps = {} }: OnBoardFieldDetails,
  { type, place, request }: Readonly<{ type: string; place: number; request: Values }>,
): ApiCallOptions | undefined {
  const { enabled, useFor, steps = [] } = dependentSteps
  if (!enabled || useFor === undefined || !isValidUse(useFor, type)) return undefined
  const check = steps.find(({ step }) => step === String(place + 1))
  if (check?.url === undefined) return undefined
  const data = createForwardRequest(check.request, request)
  return { url: check.url, method: check.method ?? 'POST', request: { data }, changes: false }
}
