import { getElementValue } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import { getUserParams } from './bindings'
import { AppCache } from './preferences'
import { fetchStoredFile } from './storedFile'
import { getUserToken } from './userToken'

/** In characters. Android's storage gives back no more than 2 MB at once, and what is sealed is longer. */
const MOST_KEPT = 1_000_000

/** The photo that the bank named last. */
let wanted: string | undefined

/** Loads the user's photo, if it isn't the one that the phone has. Nobody waits for it. */
export async function keepPhoto(kycDetail: unknown) {
  if (!isRecord(kycDetail)) return AppCache.set({ KEY_USER_AVATAR: 'AVATAR_07', KEY_PROFILE_PIC: '' })
  const fileName = readText(getElementValue({ response: kycDetail, searchKey: getUserParams().photo }))
  if (!fileName) return
  wanted = fileName
  if (fileName === AppCache.get('KEY_PROFILE_PIC')) return

  const login = getUserToken()
  const { file } = await fetchStoredFile(fileName)
  if (!file || wanted !== fileName || login !== getUserToken()) return
  AppCache.set({
    KEY_USER_AVATAR: file.address,
    // Without its name, a photo that won't outlive the app is loaded again.
    KEY_PROFILE_PIC: file.address.length > MOST_KEPT ? '' : fileName,
  })
}
