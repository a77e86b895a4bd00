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
import { readAccount, useAccount } from '@/store/account'
import { getUserParams } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm, usePage } from '@/widgets/form/useForm'
import { ProfileHead } from './ProfileHead'

type Props = { page: PageConfiguration; savedData: SavedData; user: string }

/** The page's button sends nothing. It opens the next screen. */
function Profile({ page, savedData, user }: Props) {
  const bound = useMemo(() => {
    const ofUser = (path: string) => (path === 'userIdentifier' ? user : undefined)
    return { ...page, page_field_configuration: bindFields(page.page_field_configuration, savedData, ofUser) }
  }, [page, savedData, user])
  const { page_submit_on_mobile_success_url: route } = page.page_submit_configuration
  const onSubmit = () => {
    if (route) openRoute(route, { previousRoute: 'DashboardScreen' })
  }
  return <FormComponent form={useForm(bound, { savedData, onSubmit, boundValuesReplaceInput: true })} />
}

/** The logged-in user's profile, on a page that the bank has configured. */
export function ProfileScreenV2() {
  const params = useParams('ProfileScreenV2')
  const { page_id = getUserParams().viewUserProfilePageID ?? '', userIdentifier } = params
  const login = AppCache.get('LOGINUSERNAME')
  const isOwn = !userIdentifier || userIdentifier === login
  const loaded = useLoaded('GET_FORM_CONFIGURATION', page_id)
  const page = usePage(getValueUsingKey('data.layout_data', loaded.answer))
  const own = useAccount()
  const { run } = useRun()
  const asked = useAsked(isOwn ? own.reload : () => run('GET_PROFILE_USER_ACCOUNT', { userIdentifier }, {}))
  const answer = isOwn ? own.answer : asked.answer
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
        profile={isOwn ? undefined : { isOwn, person: readAccount(answer) ?? {}, account: profileAccount(answer) }}
      />
      {isFailed ? (
        <CouldNotLoad reason={reason} onRetry={retry} />
      ) : loaded.status === 'ready' && asked.status === 'ready' ? (
        <Profile page={page} savedData={savedData} user={isOwn ? login : userIdentifier} />
      ) : (
        <ListLoader />
      )}
    </SafeView>
  )
}
