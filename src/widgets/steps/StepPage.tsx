import { SafeView } from '@/components/layout/SafeView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import type { Form } from '@/forms/open/createForm'
import type { PageConfiguration } from '@/forms/page/types'
import { FormComponent } from '../form/FormComponent'

type Props = { form: Form; page: PageConfiguration; onBack: () => void }

/** A step that fills the screen. */
export const StepPage = ({ form, page, onBack }: Props) => (
  <SafeView>
    <CustomToolbar title={page.page_title} description={page.page_description} isBack onBackPress={onBack} />
    <FormComponent form={form} />
  </SafeView>
)
