import { View } from 'react-native'
import { CustomToolbar } from '../../components/CustomToolbar'
import { useTheme } from '../../components/theme'

const nothing = () => {}

/** Headers in the forms that screens use. */
export function HeaderSection() {
  const { space } = useTheme()
  return (
    <View style={{ gap: space(2) }}>
      <CustomToolbar isBack title="Send money" onBackPress={nothing} />
    </View>
  )
}
