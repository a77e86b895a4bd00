import { View } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import type { FormRequest, PageConfiguration } from '@/forms/page/types'
import { FormComponent, useForm, usePage } from '@/widgets'
import { FirstStep } from './FirstStep'

type Props = {
  /** As the bank configured it. */
  layout: unknown
  isFirst: boolean
  /** A step that the user has passed keeps what was typed, out of sight. */
  isShown: boolean
  onSubmit: (page: PageConfiguration, request: FormRequest) => Promise<void>
  onResend: (url: string, method: string) => Promise<void>
  onBack: () => void
  onReload: () => void
}

export function LoginStep({ layout, isFirst, isShown, onSubmit, onResend, onBack, onReload }: Props) {
  const page = usePage(layout)
  const form = useForm(page, {
    onSubmit: ({ request }) => onSubmit(page, request),
    onPressResend: onResend,
    isSubmitApiCall: true,
  })
  return (
    <View style={{ flex: 1, display: isShown ? 'flex' : 'none' }}>
      {isFirst ? (
        <FirstStep>
          {form.groups.length > 0 ? <FormComponent form={form} isPart /> : <CouldNotLoad onRetry={onReload} />}
        </FirstStep>
      ) : (
        <SafeView>
          <CustomToolbar title={page.page_title} description={page.page_description} isBack onBackPress={onBack} />
          <FormComponent form={form} />
        </SafeView>
      )}
    </View>
  )
}
