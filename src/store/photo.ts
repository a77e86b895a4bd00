import { getElementValue } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import { getUserParams } from './bindings'
import { AppCache } from './preferences'
import { fetchStoredFile } from './storedFile'
import { getUserToken } from './userToken'

/** In characters. Android's storage returns at most 2 MB at once, and encrypted text is longer. */
const MAX_STORED = 1_000_000

/** The photo's file name in the newest account. */
let newest: string | undefined

/** Loads the user's photo, unless the phone already has it. */
export async function keepPhoto(kycDetail: unknown) {
  if (!isRecord(kycDetail)) return AppCache.set({ KEY_USER_AVATAR: 'AVATAR_07', KEY_PROFILE_PIC: '' })
  const fileName = readText(getElementValue({ response: kycDetail, searchKey: getUserParams().photo }))
  if (!fileName) return
  newest = fileName
  if (fileName === AppCache.get('KEY_PROFILE_PIC')) return

  const login = getUserToken()
  const { file } = await fetchStoredFile(fileName)
  if (!file || newest !== fileName || login !== getUserToken()) return
  AppCache.set({
    KEY_USER_AVATAR: file.address,
    // A photo that is too large for the storage gets no name here, so that the app loads it again later.
    KEY_PROFILE_PIC: file.address.length > MAX_STORED ? '' : fileName,
  })
}
