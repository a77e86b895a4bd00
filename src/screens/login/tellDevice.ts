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

/** Tells the bank which device the user is on, if it wants to know. It may ask for a code first. */
export async function tellDevice(
  username: string,
  action: string | undefined,
  addresses: ReturnType<typeof findAddresses>,
  isOpen: () => boolean,
) {
  const url = readOwn(paths, action ?? '') as string | undefined
  if (!url) return { isAccepted: true, needsCode: false }
  const data = await deviceDetails({ username, isNew: action === DeviceAction.ADD, addresses })
  const answer = await callAPI({ url, method: 'POST', request: { data }, changes: false })
  const { twoFactorEnable, transactionId } = isRecord(answer.data) ? answer.data : {}
  return {
    isAccepted: isOpen() && validateResponse(answer),
    needsCode: twoFactorEnable === '1',
    transactionId: readId(transactionId),
  }
}
