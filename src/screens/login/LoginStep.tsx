import { View } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { Receipt } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import { readFlag } from '@/core/values/readers'
import type { FormRequest, PageConfiguration } from '@/forms/page/types'
import { FormComponent, useForm, usePage } from '@/widgets'
import { ReceiptContext } from '@/widgets/receipt/context'
import { FirstStep } from './FirstStep'

type Props = {
  /** As the bank configured it. */
  layout: unknown
  isFirst: boolean
  /** A step that the user has passed keeps what was typed, out of sight. */
  isShown: boolean
  /** Why there is no page, if the bank or the phone said so. */
  reason?: string
  onSubmit: (page: PageConfiguration, request: FormRequest) => Promise<void>
  onResend: (url: string, method: string) => Promise<void>
  onBack: () => void
  onReload: () => void
}

/** The head of a page says that it asks for the code of a login. */
const surroundings = { status: Receipt.Other.TWOFA }

/** A page that has the choice of a language among its fields needs no other. */
const wantsLanguages = (page: PageConfiguration) =>
  !!readFlag(readOwn(page, 'language_selection')) &&
  !page.page_field_configuration.some(({ row }) => row.some(({ input_type }) => input_type === 'language_select'))

export function LoginStep({ layout, isFirst, isShown, reason, onSubmit, onResend, onBack, onReload }: Props) {
  const page = usePage(layout)
  const form = useForm(page, {
    onSubmit: ({ request }) => onSubmit(page, request),
    onPressResend: onResend,
    isSubmitApiCall: true,
  })
  return (
    <ReceiptContext value={surroundings}>
      <View style={{ flex: 1, display: isShown ? 'flex' : 'none' }}>
        {isFirst ? (
          <FirstStep hasLanguages={wantsLanguages(page)}>
            {form.groups.length > 0 ? (
              <FormComponent form={form} isPart />
            ) : (
              <CouldNotLoad reason={reason} onRetry={onReload} />
            )}
          </FirstStep>
        ) : (
          <SafeView>
            <CustomToolbar title={page.page_title} description={page.page_description} isBack onBackPress={onBack} />
            <FormComponent form={form} />
          </SafeView>
        )}
      </View>
    </ReceiptContext>
  )
}
