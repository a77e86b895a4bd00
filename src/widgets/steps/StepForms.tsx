import { useEffect } from 'react'
import type { Key, ReactNode } from 'react'
import { ViewFrame } from '@/components/layout/ViewFrame'
import type { Form } from '@/forms/open/createForm'
import type { FormOptions } from '@/forms/open/host'
import type { FormSubmitPayload, PageConfiguration } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { useForm } from '../form/useForm'

type FormStep = Readonly<{
  /** A step with a new key starts with an empty form. */
  key: Key
  page: PageConfiguration
  /** What a screen reader says when the step opens. The default is the page's title. */
  name?: string
  /** For payments, a screen reader also reads the values aloud. Steps about a person would have dozens of lines. */
  isPayment?: boolean
  options: Omit<FormOptions, 'onSubmit'> & {
    /** With its form, whose secrets are cleared if the bank refuses them. */
    onSubmit: (payload: FormSubmitPayload, form: Form) => void | Promise<void>
  }
}>

/** A step's title and number, for screen readers. */
export const stepName = (title: string, step: number, count: number) =>
  [title, text('onboard.step', { step, count })].filter(Boolean).join(', ')

type Draw<Step> = (form: Form, step: Step) => ReactNode
type StepProps<Step> = { step: Step; isVisible: boolean; draw: Draw<Step> }

function StepForm<Step extends FormStep>({ step, isVisible, draw }: StepProps<Step>) {
  // An OTP may still arrive by SMS in a hidden step, whose field submits automatically.
  const { onSubmit, ...options } = step.options
  const form: Form = useForm(step.page, {
    ...options,
    onSubmit: isVisible ? (payload) => onSubmit(payload, form) : undefined,
  })
  useEffect(() => {
    if (!isVisible) form.cancelSubmit()
  }, [form, isVisible])
  return (
    <ViewFrame title={step.name ?? step.page.page_title} isBrief={!step.isPayment} isVisible={isVisible}>
      {draw(form, step)}
    </ViewFrame>
  )
}

type Props<Step> = {
  /** The steps whose forms are kept, also while they are hidden. Leaving a step out clears its form. */
  steps: readonly Step[]
  /** The key of the visible step. */
  shown: Key
  /** Draws one step with its form. */
  children: Draw<Step>
}

/** Pages that the user fills in one after the other. */
export const StepForms = <Step extends FormStep>({ steps, shown, children }: Props<Step>) =>
  steps.map((step) => <StepForm key={step.key} step={step} isVisible={step.key === shown} draw={children} />)
