import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'

/** Deletes the record that the form shows. */
export function DeleteButton({ onPress }: { onPress: () => void }) {
  const { touch, uiColors } = useTheme()
  const text = useText()
  return (
    <ImageTextButton
      label={text('common.delete')}
      icon="IC_DELETE"
      color="white"
      onPress={onPress}
      testLabel="itbDeleteForm"
      style={{
        alignSelf: 'center',
        justifyContent: 'center',
        borderRadius: touch / 2,
        backgroundColor: uiColors.accentBackground,
      }}
    />
  )
}
