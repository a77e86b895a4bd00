import type { PickedFile } from '@/core/files/pickedFile'
import { isRecord } from '@/core/values/objects'
import { readId } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { chooseAction } from '@/navigation/overlays/actionSheet'
import { withProgress } from '@/navigation/overlays/progress'
import { showToast } from '@/navigation/overlays/toast'
import { launchInAppCamera, launchInAppGallery } from '@/navigation/phone/pictures'
import { validateResponse } from '@/navigation/session'
import { isPending } from '@/network/answer'
import { ApiEndpoints } from '@/network/endpoints'
import { ActivitySocket } from '@/network/socket'
import { say } from '@/platform/screen/announce'
import { getUserParams } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import type { useRun } from '@/store/run'
import { uploadCall } from '@/store/storedFile'

/** The screen's requests. After it has closed, nothing more is sent, since another user may have logged in. */
type Bank = ReturnType<typeof useRun>

const sources = [
  {
    icon: 'ic_camera',
    text: 'fileUpload.takePhotoButtonTitle',
    open: () => launchInAppCamera({ cameraTypeIsFront: true }),
  },
  { icon: 'ic_gallery', text: 'fileUpload.chooseFromLibraryButtonTitle', open: () => launchInAppGallery() },
] as const

async function choosePhoto() {
  const actions = sources.map(({ icon, text: name }) => ({ icon, text: text(name) }))
  const chosen = await chooseAction({ title: text('fileUpload.selectProfilePic'), cancelable: true, actions })
  return chosen === undefined ? undefined : sources[chosen]?.open()
}

/** Uploads the picture, and returns the bank's id for it. */
async function upload({ callAPI }: Bank, file: PickedFile) {
  const kycField = getUserParams().photo ?? 'DISPLAY_PHOTOGRAPH'
  // The file may have been deleted meanwhile.
  const call = await uploadCall(file, { kycField }).catch(() => undefined)
  if (call) {
    const answer = await callAPI(call)
    if (!answer || !validateResponse(answer)) return undefined
    const name = isRecord(answer.data) ? readId(answer.data.fileUniqueId) : undefined
    if (name) return name
  }
  showToast(text('common.somethingWentWrong'))
  return undefined
}

/** Makes the picture the user's photo, and loads the account again, which then contains it. */
async function send(bank: Bank, file: PickedFile) {
  const SELFIE = await upload(bank, file)
  if (!SELFIE) return
  const userIdentifier = AppCache.get('LOGINUSERNAME')
  ActivitySocket.logUserActivity('Update Profile Picture')
  const update = await bank.callAPI({
    url: ApiEndpoints.updateProfile,
    method: 'POST',
    // The bank expects this misspelt name.
    request: { data: { userIdenntifer: userIdentifier, myAccountInfo: { IDENTITY_VERIFY: { SELFIE } } } },
  })
  if (!update) return
  // The stored account has the old photo. This expires it, in case the request below fails.
  AppCache.set({ KEY_LAST_GETUSERDETAIL_TIME: 0 })
  // After a lost answer, only the account shows which photo the bank has.
  if (!isPending(update) && !validateResponse(update)) return
  const account = await bank.run('GET_USER_ACCOUNT', { userIdentifier })
  if (account && validateResponse(account) && !isPending(update)) say(text('fileUpload.added'))
}

/** Lets the user take or choose a new photo, which replaces the old one in the whole app. */
export async function changePhoto(bank: Bank) {
  const file = await choosePhoto()
  if (file) await withProgress(send(bank, file))
}
