import type { PickedFile } from '@/core/files/pickedFile'
import { isRecord } from '@/core/values/objects'
import { readId } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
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
import { readAccount } from '@/store/account'
import type { UserAccount } from '@/store/account'
import { getUserParams } from '@/store/bindings'
import { getState } from '@/store/container'
import { AppCache } from '@/store/preferences'
import type { useRun } from '@/store/run'
import { uploadCall } from '@/store/storedFile'

/** As the screen asks it. Once that has closed, somebody else may be logged in, and nothing more is sent. */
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

/** The name of the field whose photo the app shows. */
const photoField = () => getUserParams().photo ?? 'DISPLAY_PHOTOGRAPH'

/** Sends the picture to the bank, and gives the name under which it keeps that. */
async function upload({ callAPI }: Bank, file: PickedFile) {
  const kycField = photoField()
  // The file may have gone meanwhile.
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

/**
 * Puts the photo where the account has the one that the app shows. The face by which the user has proved who they are may
 * lie beside it, and only counts as the photo if there is no other.
 */
function withPhoto(account: UserAccount | undefined, name: Id) {
  const field = photoField()
  const sections = Object.entries(isRecord(account?.KycDetail) ? account.KycDetail : {})
  const [section] = sections.find(([, values]) => isRecord(values) && Object.hasOwn(values, field)) ?? []
  return section ? { [section]: { [field]: name } } : { IDENTITY_VERIFY: { SELFIE: name } }
}

/** Makes the picture the user's photo, and asks for the account, which then names it. */
async function send(bank: Bank, file: PickedFile) {
  const userIdentifier = AppCache.get('LOGINUSERNAME')
  const ask = () => bank.run('GET_USER_ACCOUNT', { userIdentifier })
  const known = getState().LoginConfigurationReducer.getUserAccountData ?? (await ask())
  if (!known || !validateResponse(known)) return
  const name = await upload(bank, file)
  if (!name) return
  ActivitySocket.logUserActivity('Update Profile Picture')
  const update = await bank.callAPI({
    url: ApiEndpoints.updateProfile,
    method: 'POST',
    // The bank reads this misspelt name.
    request: { data: { userIdenntifer: userIdentifier, myAccountInfo: withPhoto(readAccount(known), name) } },
  })
  if (!update) return
  // What was kept of the account names the old photo, also if the bank can't be asked anew before the next login.
  AppCache.set({ KEY_LAST_GETUSERDETAIL_TIME: 0 })
  // Without an answer, only the account can say which photo counts.
  if (!isPending(update) && !validateResponse(update)) return
  const account = await ask()
  if (account && validateResponse(account) && !isPending(update)) say(text('fileUpload.added'))
}

/** Has the user take or choose a new photo, which then shows wherever the old one did. */
export async function changePhoto(bank: Bank) {
  const file = await choosePhoto()
  if (file) await withProgress(send(bank, file))
}
