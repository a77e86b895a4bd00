import { readFileSync } from 'node:fs'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { callAPI } from '../src/network/callAPI.ts'
import { openStore } from '../src/store/openStore.ts'
import { keepPhoto } from '../src/store/photo.ts'
import { AppCache } from '../src/store/preferences.ts'
import { fetchStoredFile, uploadCall } from '../src/store/storedFile.ts'
import { setUserToken } from '../src/store/userToken.ts'
import { openBank, PATIENT } from './testClient.ts'

// Uploads and downloads files with the client's own code.

const ayeChan = '09250000001'
const picture = readFileSync('sandbox/data/images/AYE_CHAN.jpg')

let sandbox: Awaited<ReturnType<typeof openBank>>
beforeAll(() => openStore(() => {}))
beforeEach(async () => {
  sandbox = await openBank()
  AppCache.set({ KEY_WebServiceUrl: `${sandbox.bank.url}/api/`, KEY_MASK_REQUEST_PARAM: ['password'] })
  AppCache.set({ LOGINUSERNAME: ayeChan })
  setUserToken(await sandbox.logIn(ayeChan))
})
afterEach(() => setUserToken(''))

const send = async (content: Buffer, fileName = 'Photo_1.jpg') => {
  const uri = URL.createObjectURL(new Blob([new Uint8Array(content)]))
  const file = { uri, fileName, type: 'image/jpeg', fileSize: content.length }
  return callAPI(await uploadCall(file, { kycField: 'ID_FRONT' }))
}

test('a user gets back the picture that they uploaded, and other users are refused', async () => {
  const { data } = await send(picture)
  const { fileUniqueId: name } = data as { fileUniqueId: string }
  expect(sandbox.bank.files.get(name)).toMatchObject({ owner: ayeChan, kycField: 'ID_FRONT', content: picture })
  expect((await fetchStoredFile(name)).file).toEqual({
    type: 'image/jpeg',
    extension: '.jpg',
    address: `data:image/jpeg;base64,${picture.toString('base64')}`,
  })

  setUserToken(await sandbox.logIn('09250000002'))
  AppCache.set({ LOGINUSERNAME: '09250000002' })
  const refused = await fetchStoredFile(name)
  expect(refused.file).toBeUndefined()
  expect(refused.answer).toMatchObject({ responseCode: 1, errCode: '1039' })
})

test.each([
  ['a text file that is named as a picture', Buffer.from('hello'), { errCode: '7002' }],
  [
    'a file that is one byte too large',
    Buffer.concat([picture, Buffer.alloc(2_097_153 - picture.length)]),
    { errCode: '7002' },
  ],
  [
    'a file of the maximum size',
    Buffer.concat([picture, Buffer.alloc(2_097_152 - picture.length)]),
    { responseCode: 0 },
  ],
])('upload of %s', async (_what, content, expected) => {
  expect(await send(content)).toMatchObject(expected)
})

test('an upload without a login is refused', async () => {
  setUserToken('')
  expect(await send(picture)).toMatchObject({ statusCode: 401 })
})

test("a new photo is shown once the bank has saved it in the user's details", async () => {
  const { data } = await send(picture)
  const SELFIE = (data as { fileUniqueId: string }).fileUniqueId
  const update = (photo: string) =>
    callAPI({
      url: 'adapter/v1/updateProfile',
      method: 'POST',
      request: { data: { userIdenntifer: ayeChan, myAccountInfo: { IDENTITY_VERIFY: { SELFIE: photo } } } },
    })
  expect(await update('AYE_CHAN_CONTRACT.pdf')).toMatchObject({ responseCode: 1 })
  expect(await update(SELFIE)).toMatchObject({ responseCode: 0 })

  const account = await sandbox.post('adapter/v1/getUserAccount', {}, await sandbox.logIn(ayeChan))
  const [{ KycDetail }] = account.data.UserAccount as [{ KycDetail: unknown }]
  await keepPhoto(KycDetail)
  await vi.waitFor(() => expect(AppCache.get('KEY_PROFILE_PIC')).toBe(SELFIE), PATIENT)
})
