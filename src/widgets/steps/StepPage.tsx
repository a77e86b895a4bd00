import { SafeView } from '@/components/layout/SafeView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import type { Form } from '@/forms/open/createForm'
import type { PageConfiguration } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { goHome } from '@/navigation/navigator'
import { FormComponent } from '../form/FormComponent'

type Props = {
  form: Form
  page: PageConfiguration
  /** Hides the title, which screen readers still read aloud. */
  hasNoTitle?: boolean
  hasHome?: boolean
  onBack: () => void
}

/** A step that fills the whole screen. */
export function StepPage({ form, page, hasNoTitle = false, hasHome = false, onBack }: Props) {
  const text = useText()
  const home = { rightMenu: text('lbl.backToHome'), rightIcon: 'IC_HOME', onRightMenuPress: goHome } as const
  const words = hasNoTitle ? {} : { title: page.page_title, description: page.page_description }
  return (
    <SafeView>
      <CustomToolbar {...words} {...(hasHome ? home : { rightMenu: undefined })} isBack onBackPress={onBack} />
      <FormComponent form={form} />
    </SafeView>
  )
}
