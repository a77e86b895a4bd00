import { ScrollView } from 'react-native'
import { TextView } from '../../components/TextView'
import { ButtonSection } from './ButtonSection'
import { HeaderSection } from './HeaderSection'
import { TextSection } from './TextSection'

/** Every part that screens are drawn with, on one page. */
export function KitScreen() {
  return (
    <ScrollView>
      <TextView kind="title" role="heading">
        Kit
      </TextView>
      <HeaderSection />
      <ButtonSection />
      <TextSection />
    </ScrollView>
  )
}
