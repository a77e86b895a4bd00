import { useEffect, useEffectEvent, useMemo } from 'react'
import { newestTransactionId } from '@/banking/steps/rules'
import type { Form } from '@/forms/open/createForm'
import type { FormSubmitPayload } from '@/forms/page/types'
import { useBackPress } from '@/navigation/back'
import { ReceiptContext } from '../receipt/context'
import { Registered } from './Registered'
import { StepForms, stepName } from './StepForms'
import { StepPage } from './StepPage'
import { StepResult } from './StepResult'
import type { StepRow } from './stepRow'
import { useStepFlow } from './useStepFlow'
import type { LoadedFlow } from './useStepFlow'

type Props = LoadedFlow & { row: StepRow }

const none = {}

/** A flow after loading. */
export function OpenFlow({ row, ...loaded }: Props) {
  const { steps } = loaded
  const { flow, ended, timesDone, submit, callLink, resend, back } = useStepFlow(row, loaded)
  const { position, sent } = flow
  const { fillLater } = row
  const pages = useMemo(
    () => steps.map((page, key) => fillLater?.(page, sent.slice(0, key)) ?? page),
    [fillLater, steps, sent],
  )
  const follow = useEffectEvent(() => row.follow?.(flow, steps))
  useEffect(() => follow(), [flow])
  useBackPress(back)
  if (ended?.to === 'registered') return <Registered {...ended} onBack={back} />
  if (ended) return <StepResult page={steps[position]} {...ended} />

  // Steps that were sent keep their input, also after the user has gone back. A step that was left unsent is cleared.
  const isKept = (key: number) => (row.forgets ? key === position : key < Math.max(sent.length, position + 1))
  const keyOf = (step: number) => `${timesDone} ${step}`
  const forms = pages.map((page, key) => {
    const before = sent.slice(0, key)
    return {
      key: keyOf(key),
      page,
      isKept: isKept(key),
      name: pages.length > 1 ? stepName(page.page_title, key + 1, pages.length) : undefined,
      options: {
        onPressResend: (url: string, method: string) => resend({ url, method }, newestTransactionId(before)),
        ...row.options?.({ sent: before, resend, callLink: (url, data) => callLink(page, url, data) }),
        onSubmit: (payload: FormSubmitPayload, form: Form) => submit(page, payload, form),
      },
    }
  })
  return (
    <ReceiptContext value={row.surroundings ?? none}>
      <StepForms steps={forms.filter((form) => form.isKept)} shown={keyOf(position)}>
        {(form, { page }) => (
          <StepPage form={form} page={page} hasNoTitle={row.hasNoTitle} hasHome={row.hasHome} onBack={back} />
        )}
      </StepForms>
    </ReceiptContext>
  )
}
