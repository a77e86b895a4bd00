import { useMemo } from 'react'
import { ViewFrame } from '@/components/layout/ViewFrame'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { asText } from '@/core/values/convert'
import { fillPage } from '@/banking/payment/fillPage'
import { screenAfterPreCheck, preCheckRequest, preCheckTarget } from '@/banking/payment/preCheck'
import type { Form } from '@/forms/open/createForm'
import type { FormSubmitPayload } from '@/forms/page/types'
import { text, useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { closeScreens, isPrevRouteIsSame, openRoute } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { useParams } from '@/navigation/params'
import type { RouteParams } from '@/navigation/routes'
import { validateResponse } from '@/navigation/session'
import { isWrongSecret } from '@/network/judge'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm, usePage } from '@/widgets/form/useForm'
import { LoadedPage } from '@/widgets/form/LoadedPage'
import { FilterComponent } from '@/widgets/report/FilterComponent'
import { Filtered } from '@/widgets/report/Filtered'
import { useUserFilter } from './useUserFilter'

type Props = { layout: Readonly<Record<string, unknown>>; params: RouteParams['PreCheckFormScreen'] }

function PreCheck({ layout, params }: Props) {
  const configured = usePage(layout)
  const page = useMemo(() => fillPage(configured, {}), [configured])
  const { callAPI } = useRun()
  const words = useText()
  const filter = useUserFilter(layout.allowFilter)

  async function submit({ fields }: FormSubmitPayload) {
    const user = asText(AppCache.get('LOGINUSERNAME'))
    const request = preCheckRequest(page, fields, user, params.request)
    const target = preCheckTarget(page)
    const forward = (answer?: unknown) => {
      const next = screenAfterPreCheck(page, request, answer)
      if (next.screenName) openRoute(next.screenName, next.params)
    }
    if (target === 'forward') return forward()
    if (!target) {
      void showAlert({ dialogType: DialogTypes.Failure, description: text('common.pleaseTryAfterSometime') })
      return
    }
    const answer = await withProgress(callAPI({ ...target, method: 'POST', request, changes: false }))
    if (!answer) return
    // The bank blocks a PIN that it has refused several times, so the user has to type it again.
    if (isWrongSecret(answer)) form.clearSecrets()
    if (validateResponse(answer)) forward(answer)
  }
  const form: Form = useForm(page, { onSubmit: submit, route: params })

  const leave = () => closeScreens(isPrevRouteIsSame() && params.isBackToTop ? (params.backCount ?? 0) + 1 : 1)
  const back = filter.panel ? filter.close : leave
  useBackPress(back)

  return (
    <>
      <CustomToolbar
        title={filter.panel ? words('passbook.filter') : page.page_title}
        description={page.page_description}
        isBack
        onBackPress={back}
        {...filter.menu}
      />
      <Filtered panel={filter.panel && <FilterComponent {...filter.panel} />}>
        <ViewFrame title={page.page_title} isBrief>
          <FormComponent form={form} />
        </ViewFrame>
      </Filtered>
    </>
  )
}

/** Loads data before a payment, such as the amount of a bill, and opens the next screen with the bank's answer. */
export function PreCheckFormScreen() {
  const params = useParams('PreCheckFormScreen')
  return (
    <LoadedPage page_id={params.page_id ?? ''}>{(layout) => <PreCheck layout={layout} params={params} />}</LoadedPage>
  )
}
