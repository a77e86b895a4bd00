import { useTheme } from '@/components/theme'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import type { FieldOptions } from '@/forms/page/types'
import { openRoute } from '@/navigation/navigator'
import { LabelValueCard } from '../display/LabelValueCard'

type Props = NonNullable<FieldOptions['displayObject']> & { item: ChoiceItem }

/** Details of the chosen record. A press may open its page. */
export function ChosenCard({ fieldset, action = {}, item }: Props) {
  const { space } = useTheme()
  const { enabled, screen_name = '', page_id, transaction_page_id: transactionPageId, request = [] } = action
  function open() {
    const userEntityId = getValueUsingKey(page_id, item)
    if (screen_name === '' || isEmpty(userEntityId)) return
    const forward_request = Object.fromEntries(
      request.map(({ key = '', value }) => [key, getValueUsingKey(value, item)]),
    )
    openRoute(screen_name, {
      userEntityId: asText(userEntityId),
      transactionPageId,
      forward_request,
      isManageUser: true,
    })
  }
  return (
    <LabelValueCard
      fieldConfig={fieldset}
      item={item}
      touchable={enabled ? { onPress: open } : undefined}
      style={{ marginTop: space(2) }}
    />
  )
}
