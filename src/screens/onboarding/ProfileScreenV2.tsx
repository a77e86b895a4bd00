import { useMemo } from 'react'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { profileAccount } from '@/banking/kyc/profileAccount'
import { getValueUsingKey } from '@/core/values/paths'
import { isRecord } from '@/core/values/objects'
import { bindFields } from '@/forms/page/bindFields'
import type { PageConfiguration, SavedData } from '@/forms/page/types'
import { useBackPress } from '@/navigation/back'
import { useAsked } from '@/navigation/loading/useAsked'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { backToHome, openRoute } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { ApiEndpoints } from '@/network/endpoints'
import { readAccount, useAccount } from '@/store/account'
import { getUserParams } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm, usePage } from '@/widgets/form/useForm'
import { ProfileHead } from './ProfileHead'

type Props = {
  page: PageConfiguration
  savedData: SavedData
  /** Another person; the logged-in user by default. */
  other?: string
}

/** The page's button sends nothing. It opens the next screen, which is about the same person. */
function Profile({ page, savedData, other }: Props) {
  const bound = useMemo(() => {
    const ofUser = (path: string) => (path === 'userIdentifier' ? (other ?? AppCache.get('LOGINUSERNAME')) : undefined)
    return { ...page, page_field_configuration: bindFields(page.page_field_configuration, savedData, ofUser) }
  }, [page, savedData, other])
  const { page_submit_on_mobile_success_url: route } = page.page_submit_configuration
  const onSubmit = () => {
    if (route) openRoute(route, { previousRoute: 'DashboardScreen', ...(other && { userIdentifier: other }) })
  }
  return <FormComponent form={useForm(bound, { savedData, onSubmit, boundValuesReplaceInput: true })} />
}

/** The profile of the logged-in user or of another person, on a page that the bank has configured. */
export function ProfileScreenV2() {
  const { page_id = getUserParams().viewUserProfilePageID ?? '', userIdentifier } = useParams('ProfileScreenV2')
  const other = userIdentifier === AppCache.get('LOGINUSERNAME') ? undefined : userIdentifier
  const loaded = useLoaded('GET_FORM_CONFIGURATION', page_id)
  const page = usePage(getValueUsingKey('data.layout_data', loaded.answer))
  const own = useAccount()
  const { callAPI } = useRun()
  // Not an action, since those keep the answer: another person's account must not stay in memory.
  const askAboutOther = () =>
    callAPI({ url: ApiEndpoints.getUserAccount, method: 'POST', request: { data: { userIdentifier } }, changes: false })
  const asked = useAsked(other ? askAboutOther : own.reload)
  const answer = other ? asked.answer : own.answer
  useBackPress(backToHome)

  const savedData = useMemo(() => (isRecord(answer?.data) ? answer.data : {}), [answer])
  const isFailed = loaded.status === 'failed' || asked.status === 'failed'
  const reason = loaded.reason ?? asked.reason
  const retry = () => {
    if (loaded.status === 'failed') loaded.reload()
    if (asked.status === 'failed') asked.retry()
  }
  return (
    <SafeView>
      <ProfileHead
        toolbar={
          <CustomToolbar
            title={page.page_title}
            description={page.page_description}
            isBack
            onBackPress={backToHome}
            isCorner={false}
            isLogo={false}
          />
        }
        hasBalance={false}
        profile={
          other ? { isOwn: false, person: readAccount(answer) ?? {}, account: profileAccount(answer) } : undefined
        }
      />
      {isFailed ? (
        <CouldNotLoad reason={reason} onRetry={retry} />
      ) : loaded.status === 'ready' && asked.status === 'ready' ? (
        <Profile page={page} savedData={savedData} other={other} />
      ) : (
        <ListLoader />
      )}
    </SafeView>
  )
}
