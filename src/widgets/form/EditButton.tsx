import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'

/** The button below a record that the user can change. */
export function EditButton({ onPress, testLabel }: { onPress: () => void; testLabel: string }) {
  const { space } = useTheme()
  return (
    <View style={{ paddingHorizontal: space(4), paddingBottom: space(4) }}>
      <Button title={useText()('common.btnEdit')} variant="border" onPress={onPress} testLabel={testLabel} />
    </View>
  )
}
