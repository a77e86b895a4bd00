import { useEffect } from 'react'
import type { Key, ReactNode } from 'react'
import { ViewFrame } from '@/components/layout/ViewFrame'
import type { Form } from '@/forms/open/createForm'
import type { FormOptions } from '@/forms/open/host'
import type { PageConfiguration } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { useForm } from '../form/useForm'

type FormStep = Readonly<{
  /** A step with another key is another one, and starts afresh. */
  key: Key
  page: PageConfiguration
  /** What a screen reader says when it opens; its title, unless given. */
  name?: string
  /** Money may go out, so a screen reader also says what stands in it. Of a person it would be dozens of lines. */
  isPayment?: boolean
  options: FormOptions
}>

/** What a screen reader says of a step: its title, and how far the user has come. */
export const stepName = (title: string, step: number, count: number) =>
  [title, text('onboard.step', { step, count })].filter(Boolean).join(', ')

type Draw<Step> = (form: Form, step: Step) => ReactNode
type StepProps<Step> = { step: Step; isVisible: boolean; draw: Draw<Step> }

function StepForm<Step extends FormStep>({ step, isVisible, draw }: StepProps<Step>) {
  // Out of sight a code may still arrive by message, in a field that submits by itself.
  const form = useForm(step.page, isVisible ? step.options : { ...step.options, onSubmit: undefined })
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
  /** Those whose forms are kept: what stands in them stays, out of sight. One that is left out is forgotten. */
  steps: readonly Step[]
  /** The key of the one that the user sees. */
  shown: Key
  /** Draws one step with its form. */
  children: Draw<Step>
}

/** Pages that are filled in one after the other. */
export const StepForms = <Step extends FormStep>({ steps, shown, children }: Props<Step>) =>
  steps.map((step) => <StepForm key={step.key} step={step} isVisible={step.key === shown} draw={children} />)
