import type { PickedFile } from '@/core/files/pickedFile'
import { isRecord } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { chooseAction } from '@/navigation/overlays/actionSheet'
import { withProgress } from '@/navigation/overlays/progress'
import { showToast } from '@/navigation/overlays/toast'
import { launchInAppCamera, launchInAppGallery } from '@/navigation/phone/pictures'
import { validateResponse } from '@/navigation/session'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { getUserParams } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import { uploadCall } from '@/store/storedFile'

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

/** Sends the picture to the bank, and makes it the user's photo there. */
async function send(file: PickedFile) {
  const kycField = getUserParams().photo ?? 'DISPLAY_PHOTOGRAPH'
  // The file may have gone meanwhile.
  const call = await uploadCall(file, { kycField }).catch(() => undefined)
  const upload = call && (await callAPI(call))
  if (upload && !validateResponse(upload)) return false
  const SELFIE = isRecord(upload?.data) ? readText(upload.data.fileUniqueId) : undefined
  if (!SELFIE) {
    showToast(text('common.somethingWentWrong'))
    return false
  }
  const update = await callAPI({
    url: ApiEndpoints.updateProfile,
    method: 'POST',
    // The bank reads this misspelt name.
    request: {
      data: { userIdenntifer: AppCache.get('LOGINUSERNAME'), myAccountInfo: { IDENTITY_VERIFY: { SELFIE } } },
    },
  })
  // What was kept of the account names the old photo, also if the bank can't be asked anew before the next login.
  AppCache.set({ KEY_LAST_GETUSERDETAIL_TIME: 0 })
  // Without an answer, only the account can say which photo counts.
  return update.responseCode === 2 || validateResponse(update)
}

/** Has the user take or choose a new photo. Tells whether the bank may have it now. */
export async function changePhoto() {
  const file = await choosePhoto()
  return file ? withProgress(send(file)) : false
}
