import { useEffect } from 'react'
import { Receipt } from '@/core/constants'
import { asText } from '@/core/values/convert'
import type { Form } from '@/forms/open/createForm'
import type { PageConfiguration } from '@/forms/page/types'
import { KnownUser } from '@/platform/views/knownUser'
import { AppCache } from '@/store/preferences'
import { onRestart } from '@/store/restart'
import { FirstCursor, FormComponent } from '@/widgets/form/FormComponent'
import { ReceiptContext } from '@/widgets/receipt/context'
import { StepPage } from '@/widgets/steps/StepPage'
import { FirstStep } from './FirstStep'

type Props = { form: Form; page: PageConfiguration; isFirst: boolean; onBack: () => void }

/** Header fields then show their title and picture for an OTP. */
const surroundings = { status: Receipt.Other.TWOFA }

/** Whether the page has its own language field, so that it needs no second one. */
const hasLanguageField = (page: PageConfiguration) =>
  page.page_field_configuration.some(({ row }) => row.some(({ input_type }) => input_type === 'language_select'))

/** Whether the user types their name or number, because the phone doesn't know them yet. */
const asksForUser = (page: PageConfiguration) =>
  page.page_field_configuration.some(({ row }) =>
    row.some(
      ({ input_type, options }) => input_type === 'text' && options.name === 'username' && options.type !== 'hidden',
    ),
  )

/** A new language restarts the app. Stores the name or number that the user has typed, so that they find it again. */
function keepTypedName(form: Form) {
  const field = form.find('username')
  if (field?.isUserValue()) AppCache.set({ KEY_TYPED_USERNAME: asText(field.getState().options.updatedValue) })
}

export function LoginStep({ form, page, isFirst, onBack }: Props) {
  useEffect(() => onRestart(() => keepTypedName(form)), [form])
  return (
    <ReceiptContext value={surroundings}>
      {isFirst ? (
        <FirstStep hasLanguages={!hasLanguageField(page)}>
          {!asksForUser(page) && <KnownUser name={AppCache.get('LOGINUSERNAME')} />}
          <FormComponent form={form} isPart />
          {/* For others, the keyboard would cover the way to register. The check of the fingerprint starts by itself. */}
          {!asksForUser(page) && !AppCache.get('KEY_Fingerprint') && <FirstCursor form={form} />}
        </FirstStep>
      ) : (
        <StepPage form={form} page={page} onBack={onBack} />
      )}
    </ReceiptContext>
  )
}
