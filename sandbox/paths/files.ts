import { accepted } from '../answer.ts'
import { isRecord } from '../records.ts'
import { invalid, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

/** In bytes. */
const LARGEST = 2_097_152

/** The pictures and documents by which the bank knows its users. */
export const filePaths: Rows = {
  'POST adapter/v1/fileUpload': {
    caller: 'user',
    takesForm: true,
    answer: ({ bank, user, data: { file, kycField } }) => {
      if (!isRecord(file) || !Buffer.isBuffer(file.content)) throw unexpected('7002', 'file', 'a file', file)
      if (typeof kycField !== 'string' || !kycField)
        throw unexpected('7002', 'kycField', 'the name of a field', kycField)
      if (file.content.length > LARGEST)
        throw invalid(`file: expected ${LARGEST} bytes at most, came ${file.content.length}`)
      return accepted({ fileUniqueId: bank.files.keep({ owner: user.phone, kycField, content: file.content }) })
    },
  },
  'POST adapter/v1/downloadFile': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      if (data.keyType !== 'kyc') throw unexpected('7002', 'keyType', '"kyc"', data.keyType)
      const file = bank.files.find(user.phone, data.fileName)
      if (!file) throw unexpected('1039', 'fileName', 'a file of the user', data.fileName)
      return {
        headers: { 'file-content-type': file.type, 'file-extention': file.extension },
        ...accepted({ file: file.content.toString('base64') }),
      }
    },
  },
  'POST adapter/v1/updateProfile': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      // Spelled so in every app that is out there.
      const { userIdenntifer, myAccountInfo } = data
      if (userIdenntifer !== user.phone)
        throw unexpected('7002', 'userIdenntifer', 'the user of the token', userIdenntifer)
      const identity = isRecord(myAccountInfo) ? myAccountInfo.IDENTITY_VERIFY : undefined
      const photo = isRecord(identity) ? identity.SELFIE : undefined
      const file = bank.files.find(user.phone, photo)
      if (!file?.type.startsWith('image/')) throw unexpected('7002', 'SELFIE', 'a picture of the user', photo)
      user.photo = String(photo)
      return accepted({})
    },
  },
}
