import { useEffect, useState } from 'react'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { getValueUsingKey } from '@/core/values/paths'
import type { Form } from '@/forms/open/createForm'
import type { FormRequest, FormSubmitPayload, PageConfiguration } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { confirm } from '@/navigation/overlays/alerts'
import { closeOrRestartApp, useBackPress } from '@/navigation/back'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { useParams } from '@/navigation/params'
import { withProgress } from '@/navigation/overlays/progress'
import { leaveSession } from '@/navigation/session'
import { completeLanguages } from '@/store/languages'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { isInside } from '@/store/session'
import { useAnswer } from '@/store/useAnswer'
import { resendStepOtp } from '@/widgets/steps/resendStepOtp'
import { StepForms } from '@/widgets/steps/StepForms'
import { useSteps } from '@/widgets/steps/useSteps'
import { FirstStep } from './FirstStep'
import { LoginStep } from './LoginStep'
import { loginPage } from './pages'
import { previousLoginStep, submitStep } from './loginSteps'
import type { Login } from './loginSteps'

async function askToExit() {
  const isLeaving = await confirm({
    dialogType: DialogTypes.Logout,
    title: `${text('common.exit')}!`,
    description: text('common.exitMessage'),
    positiveText: text('common.yes'),
    negativeText: text('common.no'),
  })
  if (isLeaving) closeOrRestartApp()
}

/** Resets what belongs to the last login, such as whether the user has seen the bank's notice. */
function resetLogin() {
  // The bank may configure a link to this page for logged-in users, whose screens are still open below.
  if (isInside()) return void leaveSession()
  AppCache.set({
    CurrentStateExternalId: '',
    Key_Temp_Username: '',
    KEY_IS_AD_BANNER_SHOW: true,
    KEY_IS_INAPP_SHOWN: false,
    KEY_TYPED_USERNAME: '',
  })
  void completeLanguages()
}

/** The bank's login page: one step or several, such as the password and then an OTP. */
export function LoginScreen() {
  const { page_id } = useParams('LoginScreen')
  const [id] = useState(() => page_id || loginPage())
  const [typedName] = useState(() => AppCache.get('KEY_TYPED_USERNAME'))
  const { status, answer, reason, reload } = useAnswer('GET_LOGIN_CONFIGURATION', id)
  const { run, isOpen } = useRun()
  const [login, setLogin] = useState<Login>({ sent: [] })
  useEffect(resetLogin, [])

  const goBack = () => (login.sent.length > 0 ? setLogin(previousLoginStep(login)) : void askToExit())
  useBackPress(goBack)

  const steps = useSteps(getValueUsingKey('data.layout_data', answer))

  if (status !== 'ready' || steps.length === 0) {
    return (
      <FirstStep>{status === 'loading' ? <ListLoader /> : <CouldNotLoad reason={reason} onRetry={reload} />}</FirstStep>
    )
  }

  const current = Math.min(login.sent.length, steps.length - 1)
  const submit = async (page: PageConfiguration, request: FormRequest, { clearSecrets }: Form) =>
    setLogin(await withProgress(submitStep(run, login, { page, request, count: steps.length, isOpen, clearSecrets })))
  async function resend(url: string, method: string) {
    const transactionId = await resendStepOtp({ url, method }, login.transactionId)
    if (transactionId) setLogin((last) => ({ ...last, transactionId }))
  }
  // For a new OTP, the last step gets a new, empty form. The earlier steps keep theirs.
  const keyOf = (position: number) => (position === steps.length - 1 ? `last ${login.transactionId}` : position)
  const openSteps = steps.slice(0, current + 1).map((page, position) => ({
    key: keyOf(position),
    page,
    // The first page shows the brand instead of a title.
    name: page.page_title || text('login.loginLabel'),
    options: {
      onSubmit: ({ request }: FormSubmitPayload, form: Form) => submit(page, request, form),
      onPressResend: resend,
      isSubmitApiCall: true,
      isLogin: position === 0,
      typed: position === 0 ? { username: typedName } : undefined,
    },
  }))
  return (
    <StepForms steps={openSteps} shown={keyOf(current)}>
      {(form, { page }) => <LoginStep form={form} page={page} isFirst={page === steps[0]} onBack={goBack} />}
    </StepForms>
  )
}
