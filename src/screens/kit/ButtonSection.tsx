import { View } from 'react-native'
import { Button } from '../../components/Button'
import { CardView } from '../../components/CardView'
import { ImageTextButton } from '../../components/ImageTextButton'
import { TextView } from '../../components/TextView'
import { useTheme } from '../../components/theme'

const nothing = () => {}

export function ButtonSection() {
  const { space } = useTheme()
  return (
    <View style={{ padding: space(4), gap: space(2) }}>
      <Button title="Next" onPress={nothing} />
      <Button title="Border" variant="border" onPress={nothing} />
      <Button title="Grey" variant="grey" onPress={nothing} />
      <Button title="Text" variant="text" onPress={nothing} />
      <Button title="Disabled" disabled />
      <CardView>
        <TextView>Card</TextView>
      </CardView>
      <ImageTextButton name="Caption" icon="IC_PENCIL" onPress={nothing} />
    </View>
  )
}
