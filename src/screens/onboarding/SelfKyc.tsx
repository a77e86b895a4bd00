import { useEffect, useEffectEvent } from 'react'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { UseForOnBoard } from '@/core/constants'
import { text } from '@/localisation/strings'
import { goBack, navigateInPlace } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { Profile } from './useProfile'

const { Profile: OWN, KYC } = UseForOnBoard

type Props = {
  profile: Profile
  title?: string
  /** The account status with which a user may prove their identity, as the bank writes it. */
  allowFor?: string
}

/** Opens the form to prove the user's identity, unless they have done so already. It replaces this page. */
export function SelfKyc({ profile, title, allowFor = '0' }: Props) {
  const { status, reason, retry, account, userIdentifier, profileConfigData } = profile
  const decide = useEffectEvent(async () => {
    if (account.status === allowFor) {
      const { userDetails } = account
      const type = `${OWN},${KYC}`
      return navigateInPlace('OnBoardScreen', {
        type,
        title,
        UserAccountIdentifier: userIdentifier,
        userDetails,
        profileConfigData,
      })
    }
    const key = account.status === undefined ? 'error.message.serverError2' : 'kyc.statusValidationMessage'
    await showAlert({ dialogType: DialogTypes.Failure, description: text(key) })
    goBack()
  })
  useEffect(() => {
    if (status === 'ready') void decide()
  }, [status])
  return (
    <SafeView>
      <CustomToolbar title={title} isBack />
      {status === 'failed' ? <CouldNotLoad reason={reason} onRetry={retry} /> : <ListLoader />}
    </SafeView>
  )
}
