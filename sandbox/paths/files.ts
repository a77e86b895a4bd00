import { accepted } from '../answer.ts'
import { isRecord } from '../records.ts'
import { invalid, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'
import { senderOf } from '../sessions.ts'
import { servesCustomers } from '../users.ts'

/** In bytes. */
const LARGEST = 2_097_152

/** Pictures and documents that identify the users. */
export const filePaths: Rows = {
  'POST adapter/v1/fileUpload': {
    caller: 'app or user',
    takesForm: true,
    answer: ({ bank, session, data: { file, kycField } }) => {
      if (!isRecord(file) || !Buffer.isBuffer(file.content)) throw unexpected('7002', 'file', 'a file', file)
      if (typeof kycField !== 'string' || !kycField)
        throw unexpected('7002', 'kycField', 'the name of a field', kycField)
      if (file.content.length > LARGEST)
        throw invalid(`file: expected ${LARGEST} bytes at most, came ${file.content.length}`)
      return accepted({ fileUniqueId: bank.files.keep({ owner: senderOf(session), kycField, content: file.content }) })
    },
  },
  'POST adapter/v1/downloadFile': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      if (data.keyType !== 'kyc') throw unexpected('7002', 'keyType', '"kyc"', data.keyType)
      const own = bank.files.find(user.phone, data.fileName)
      const file = own ?? (servesCustomers(user) ? bank.files.all.get(String(data.fileName)) : undefined)
      if (!file) throw unexpected('1039', 'fileName', 'a file of the user', data.fileName)
      return {
        headers: { 'file-content-type': file.type, 'file-extention': file.extension },
        ...accepted({ file: file.content.toString('base64') }),
      }
    },
  },
}
