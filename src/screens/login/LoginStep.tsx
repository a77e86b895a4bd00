import { Receipt } from '@/core/constants'
import type { Form } from '@/forms/open/createForm'
import type { PageConfiguration } from '@/forms/page/types'
import { FormComponent } from '@/widgets/form/FormComponent'
import { ReceiptContext } from '@/widgets/receipt/context'
import { StepPage } from '@/widgets/steps/StepPage'
import { FirstStep } from './FirstStep'

type Props = { form: Form; page: PageConfiguration; isFirst: boolean; onBack: () => void }

/** The head of a page says that it asks for the code of a login. */
const surroundings = { status: Receipt.Other.TWOFA }

/** A page that has the choice of a language among its fields needs no other. */
const asksLanguage = (page: PageConfiguration) =>
  page.page_field_configuration.some(({ row }) => row.some(({ input_type }) => input_type === 'language_select'))

export const LoginStep = ({ form, page, isFirst, onBack }: Props) => (
  <ReceiptContext value={surroundings}>
    {isFirst ? (
      <FirstStep hasLanguages={!asksLanguage(page)}>
        <FormComponent form={form} isPart />
      </FirstStep>
    ) : (
      <StepPage form={form} page={page} onBack={onBack} />
    )}
  </ReceiptContext>
)
