import { getElementValue } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import { getUserParams } from './bindings'
import { AppCache } from './preferences'
import { getUserToken } from './userToken'

/** In characters. Android's storage gives back no more than 2 MB at once, and what is sealed is longer. */
const MOST_KEPT = 1_000_000

/** Loads the user's photo, if it isn't the one that the phone has. Nobody waits for it. */
export async function keepPhoto(kycDetail: unknown) {
  if (!isRecord(kycDetail)) return AppCache.set({ KEY_USER_AVATAR: 'AVATAR_07', KEY_PROFILE_PIC: '' })
  const fileName = readText(getElementValue({ response: kycDetail, searchKey: getUserParams().photo }))
  if (!fileName || fileName === AppCache.get('KEY_PROFILE_PIC')) return

  const login = getUserToken()
  const answer = await callAPI({
    url: ApiEndpoints.downloadFile,
    method: 'POST',
    request: { data: { keyType: 'kyc', fileName } },
    changes: false,
  })
  const { file, fileContentType } = isRecord(answer.data) ? answer.data : {}
  const photo = readText(file)
  const isLate = login !== getUserToken()
  if (isLate || !judge(answer, { isList: true }).accepted || !photo) return
  AppCache.set({
    KEY_USER_AVATAR: `data:${readText(fileContentType)};base64,${photo}`,
    // Without its name, a photo that won't outlive the app is loaded again.
    KEY_PROFILE_PIC: photo.length > MOST_KEPT ? '' : fileName,
  })
}
