import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'

type Props = { onEdit?: () => void; onDelete?: () => void }

/** The buttons below the form of a saved record: only those with an action. */
export function RecordButtons({ onEdit, onDelete }: Props) {
  const { space } = useTheme()
  const text = useText()
  if (!onEdit && !onDelete) return null
  return (
    <View style={{ gap: space(2), paddingHorizontal: space(4), paddingBottom: space(4) }}>
      {onEdit && <Button title={text('common.btnEdit')} variant="border" onPress={onEdit} testLabel="btnEdit" />}
      {onDelete && (
        <Button
          title={text('common.delete')}
          variant="grey"
          isDisableAfterClick={false}
          onPress={onDelete}
          testLabel="itbDeleteForm"
        />
      )}
    </View>
  )
}
