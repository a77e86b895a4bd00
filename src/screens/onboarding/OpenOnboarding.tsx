import { detailRows } from '@/banking/kyc/detailRows'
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

/** What the review says of a section. */
const reviewedLines = ({ fields }: FormSubmitPayload) =>
  detailRows(fields).map(({ label, value, file, picture }) => [label, value, file, picture].join(' '))

/** A form of several sections whose description has come. */
export function OpenOnboarding({ title, ...onboarding }: Onboarding & { title?: string }) {
  const { opening, details, steps } = onboarding
  const { place, passed, ended, submit, confirm, back } = useOnboarding(onboarding)
  const text = useText()
  useBackPress(back)
  if (ended) return <Registered says={ended} onBack={back} />

  const isReview = place === steps.length
  const own = isReview ? text('onboard.review') : steps[place]?.page.page_title
  const whole = title ?? (flowOf(opening.type).isOwn ? text('profile.updateProfileTitle') : undefined)
  const forms = steps.map(({ externalID, page }, at) => ({
    key: externalID,
    page,
    name: stepName(page.page_title, at + 1, steps.length),
    options: {
      onSubmit: ({ fields }: FormSubmitPayload) => submit(externalID, fields),
      readAgain: flowOf(opening.type).hasReview ? reviewedLines : undefined,
    },
  }))
  // Whoever looks back from a long step finds it as they left it.
  const opened = forms.filter((_, at) => at <= Object.keys(passed).length)
  return (
    <SafeView>
      <CustomToolbar
        title={whole ?? (own || getTitle(details.label))}
        description={whole && own}
        isBack
        onBackPress={back}
        stepsLabelArrayModel={steps}
        selectedIndex={Math.min(place, steps.length - 1)}
      />
      <StepForms steps={opened} shown={steps[place]?.externalID ?? ''}>
        {(form) => <FormComponent form={form} />}
      </StepForms>
      {isReview && (
        <ViewFrame title={text('onboard.review')} isBrief>
          <Review steps={steps} passed={passed} onConfirm={confirm} />
        </ViewFrame>
      )}
    </SafeView>
  )
}
