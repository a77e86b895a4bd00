import { readData, readFlag, readId, readList, readLocalizedText, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { readForwardRequest } from '@/forms/options/submitConfiguration'
import { createForwardRequest } from '@/forms/request/customRequests'
import type { ApiCallOptions } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import type { Values } from './sectionValues'
import { isValidUse } from './useFor'

/** A step that the bank checks before the user goes on. */
const dependentStep = {
  /** The number of the step, from 1. */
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
  /** The bank's name for the people who are registered with the form, such as agents. */
  label: readLocalizedText,
  operatingEntityID: readId,
}

/** The bank's description of the form for a person. */
export type OnBoardFieldDetails = Read<typeof fieldDetails>

export const readFieldDetails = (data: unknown): OnBoardFieldDetails => readRecord(fieldDetails)(data) ?? {}

/** The address of these details. If the bank configures another address, the name of the entity is added to it. */
export function detailsAddress(entity: string, { fetch_url = '', kycid = '' }: { fetch_url?: string; kycid?: string }) {
  const { getFieldDetailsByEntityID, getFieldDetailsByDynamicEntityID } = ApiEndpoints
  const url = fetch_url || getFieldDetailsByDynamicEntityID
  const id = encodeURIComponent(entity)
  if (url === getFieldDetailsByEntityID) return `${url}?id=${id}`
  if (url !== getFieldDetailsByDynamicEntityID) return url + id
  return `${url}?id=${id}${kycid && `&kycid=${encodeURIComponent(kycid)}`}`
}

/** Returns the call with which the bank checks the step at this position, counted from 0, or nothing. */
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
