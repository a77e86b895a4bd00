import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { accepted } from '../answer.ts'
import { lookUp } from '../records.ts'
import { unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'

const photos = { 'AYE_CHAN.jpg': readFileSync(join(import.meta.dirname, '../data/images/AYE_CHAN.jpg')) }

/** Keeps the device, unless a code has to confirm it first. */
function keepDevice({ bank, session, user, data }: UserCall) {
  if (!data.deviceUniqueId) throw unexpected('7002', 'deviceUniqueId', 'the id of a device', data.deviceUniqueId)
  if (bank.switches.deviceCode) {
    bank.switches.deviceCode = false
    const transactionId = bank.newId()
    bank.codes.send(session, transactionId)
    return accepted({ twoFactorEnable: '1', transactionId })
  }
  user.device = data
  return accepted({})
}

/** What follows a login: the device, the language and the photo of the user. */
export const devicePaths: Rows = {
  'POST adapter/v1/adddevicedetails': { caller: 'user', answer: keepDevice },
  'POST adapter/v1/updatedevicedetails': { caller: 'user', answer: keepDevice },
  'POST adapter/v1/updatelanguagepreference': {
    caller: 'user',
    answer: ({ user, data }) => {
      user.language = String(data.preferredLanguage)
      return accepted({})
    },
  },
  'POST adapter/v1/downloadFile': {
    caller: 'user',
    answer: ({ user, data }) => {
      const photo = data.fileName === user.photo ? lookUp(photos, String(data.fileName)) : undefined
      if (!photo) throw unexpected('1039', 'fileName', 'a file of the user', data.fileName)
      return {
        headers: { 'file-content-type': 'image/jpeg', 'file-extention': 'jpg' },
        ...accepted({ file: photo.toString('base64') }),
      }
    },
  },
}
