import { accepted } from '../answer.ts'
import { languages } from '../data/languages.ts'
import { unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'

/** Saves the device, unless an OTP has to confirm it first. */
function saveDevice({ bank, session, user, data }: UserCall) {
  if (!data.deviceUniqueId) throw unexpected('7002', 'deviceUniqueId', 'the id of a device', data.deviceUniqueId)
  if (bank.switches.deviceOtp) {
    bank.switches.deviceOtp = false
    const transactionId = bank.otps.sendNew(session)
    return accepted({ twoFactorEnable: '1', transactionId })
  }
  user.device = data
  return accepted({})
}

/** Requests after a login, with the user's device and language. */
export const devicePaths: Rows = {
  'POST adapter/v1/adddevicedetails': { caller: 'user', answer: saveDevice },
  'POST adapter/v1/updatedevicedetails': { caller: 'user', answer: saveDevice },
  'POST adapter/v1/updatelanguagepreference': {
    caller: 'user',
    answer: ({ user, data }) => {
      const offered = languages.map(({ locale }) => locale)
      const language = offered.find((locale) => locale === data.preferredLanguage)
      if (!language) throw unexpected('7002', 'preferredLanguage', `one of ${offered}`, data.preferredLanguage)
      user.language = language
      return accepted({})
    },
  },
}
