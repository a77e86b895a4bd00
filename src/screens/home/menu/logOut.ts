import { text } from '@/localisation/strings'
import { confirm } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { leaveSession } from '@/navigation/session'

export async function logOut() {
  const isLeaving = await confirm({
    dialogType: DialogTypes.Logout,
    title: `${text('common.logout')}!`,
    description: text('common.logoutMessage'),
    positiveText: text('common.yes'),
    negativeText: text('common.no'),
  })
  if (isLeaving) await leaveSession()
}
