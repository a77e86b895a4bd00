import { flowOf } from '@/banking/kyc/onboardingFlows'
import { SafeView } from '@/components/layout/SafeView'
import { ViewFrame } from '@/components/layout/ViewFrame'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import type { FormSubmitPayload } from '@/forms/page/types'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { FormComponent } from '@/widgets/form/FormComponent'
import { Registered } from '@/widgets/steps/Registered'
import { StepForms, stepName } from '@/widgets/steps/StepForms'
import { Review } from './Review'
import { useOnboarding } from './useOnboarding'
import type { Onboarding } from './useOnboarding'

/** A form of several sections, once its description has loaded. */
export function OpenOnboarding({ title, ...onboarding }: Onboarding & { title?: string }) {
  const { opening, details, steps } = onboarding
  const { position, submitted, finalMessage, submit, confirm, back } = useOnboarding(onboarding)
  const text = useText()
  useBackPress(back)
  if (finalMessage) return <Registered says={finalMessage} onBack={back} />

  const isReview = position === steps.length
  const stepTitle = isReview ? text('onboard.review') : steps[position]?.page.page_title
  const formTitle = title ?? (flowOf(opening.type).isOwn ? text('profile.updateProfileTitle') : undefined)
  const forms = steps.map(({ externalID, page }, index) => ({
    key: externalID,
    page,
    name: stepName(page.page_title, index + 1, steps.length),
    options: { onSubmit: ({ fields }: FormSubmitPayload) => submit(externalID, fields) },
  }))
  // A step that the user has gone back from keeps its values.
  const opened = forms.filter((_, index) => index <= Object.keys(submitted).length)
  return (
    <SafeView>
      <CustomToolbar
        title={formTitle ?? (stepTitle || getTitle(details.label))}
        description={formTitle && stepTitle}
        isBack
        onBackPress={back}
        stepsLabelArrayModel={steps}
        selectedIndex={Math.min(position, steps.length - 1)}
      />
      <StepForms steps={opened} shown={steps[position]?.externalID ?? ''}>
        {(form) => <FormComponent form={form} />}
      </StepForms>
      {isReview && (
        <ViewFrame title={text('onboard.review')} isBrief>
          <Review steps={steps} submitted={submitted} onConfirm={confirm} />
        </ViewFrame>
      )}
    </SafeView>
  )
}
