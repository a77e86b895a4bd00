import { useRoute } from '@react-navigation/native'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { ViewFrame } from '@/components/layout/ViewFrame'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { createForwardRequest } from '@/forms/request/customRequests'
import type { FormSubmitPayload, PageConfiguration } from '@/forms/page/types'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { openRoute } from '@/navigation/navigator'
import { withProgress } from '@/navigation/overlays/progress'
import { useParams } from '@/navigation/params'
import { validateResponse } from '@/navigation/session'
import { isRefused } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm } from '@/widgets/form/useForm'
import { useSteps } from '@/widgets/steps/useSteps'

function LookupForm({ page }: { page: PageConfiguration }) {
  const { key } = useRoute()
  const { callAPI } = useRun()
  const {
    forward_request,
    page_submit_url: url = '',
    page_submit_on_mobile_success_url: route,
  } = page.page_submit_configuration

  async function lookUp(userIdentifier: string) {
    const request = { data: { userIdentifier } }
    const call = { url, method: 'POST', request, replaceLoggedInUser: true, changes: false }
    return withProgress(callAPI(call))
  }

  async function submit({ request }: FormSubmitPayload) {
    const { userIdentifier } = createForwardRequest(forward_request, request)
    let answer: ApiResponse | undefined
    // A shorter value isn't a path. It means that the page has no lookup.
    if (url.length > 4) {
      answer = await lookUp(readText(userIdentifier) ?? AppCache.get('LOGINUSERNAME'))
      // The bank refuses a number that it doesn't know yet, which is right for a new customer.
      if (!answer || (!isRefused(answer) && !validateResponse(answer))) return
    }
    const responseBindFromObject = createForwardRequest(forward_request, request, answer)
    if (route) openRoute(route, { responseBindFromObject, firstForm: key })
  }

  const form = useForm(page, { onSubmit: submit, isSubmitApiCall: true })
  return (
    <ViewFrame title={page.page_title} isBrief>
      <FormComponent form={form} />
    </ViewFrame>
  )
}

/** The first page when an agent registers a customer: it asks for the customer's number. */
export function UserOnBoardScreen() {
  const { page_id = '' } = useParams('UserOnBoardScreen')
  const { status, answer, reason, reload } = useLoaded('GET_FORM_CONFIGURATION', page_id)
  const [page] = useSteps(getValueUsingKey('data.layout_data', answer))
  return (
    <SafeView>
      <CustomToolbar title={page?.page_title} showsKnownTitle={!page} description={page?.page_description} isBack />
      {status === 'loading' && <ListLoader />}
      {status === 'ready' && page && <LookupForm page={page} />}
      {status !== 'loading' && !page && <CouldNotLoad reason={reason} onRetry={reload} />}
    </SafeView>
  )
}
