import { View } from 'react-native'
import type { ImageSource as Packaged } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { useTheme } from '@/components/theme'
import { useAppWindow } from '@/platform/screen/appWindow'

/** Height to width of the pictures. */
const RATIO = 844 / 390
/** How much of a picture's height is white at both of its lower corners. */
const WHITE = 120 / 844
/** On a short window a picture may lose so much of its top. */
const LONGEST = 1.22

/** A picture that always stands on the window's lower edge, because a button stands on its white background. */
export function BannerPage({ picture }: { picture: Packaged }) {
  const { uiColors } = useTheme()
  const { width, height } = useAppWindow()
  const drawn = Math.max(height, Math.min(width * RATIO, height * LONGEST))
  const page = { width, height, alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden' } as const
  return (
    <View style={[page, { backgroundColor: uiColors.accentBackground }]}>
      <View
        style={{ position: 'absolute', bottom: 0, width, height: drawn * WHITE, backgroundColor: uiColors.white }}
      />
      <Picture source={picture} width={drawn / RATIO} height={drawn} fit="fill" />
    </View>
  )
}
