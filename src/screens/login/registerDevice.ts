import { DeviceAction } from '@/core/constants'
import { readId } from '@/core/values/readers'
import { isRecord, readOwn } from '@/core/values/objects'
import { validateResponse } from '@/navigation/session'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { deviceDetails } from './deviceDetails'
import type { findAddresses } from './deviceDetails'

const paths = {
  [DeviceAction.ADD]: ApiEndpoints.adddevicedetails,
  [DeviceAction.UPDATE]: ApiEndpoints.updatedevicedetails,
}

/** Adds or updates the user's device at the bank, if the login's answer asks for it. The bank may want an OTP first. */
export async function registerDevice(
  username: string,
  action: string | undefined,
  addresses: ReturnType<typeof findAddresses>,
  isOpen: () => boolean,
) {
  const url = readOwn(paths, action ?? '') as string | undefined
  if (!url) return { isAccepted: true, needsOtp: false }
  const data = await deviceDetails({ username, isNew: action === DeviceAction.ADD, addresses })
  const answer = await callAPI({ url, method: 'POST', request: { data }, changes: false })
  const { twoFactorEnable, transactionId } = isRecord(answer.data) ? answer.data : {}
  return {
    isAccepted: isOpen() && validateResponse(answer),
    needsOtp: twoFactorEnable === '1',
    transactionId: readId(transactionId),
  }
}
