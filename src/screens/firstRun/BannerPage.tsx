import { View } from 'react-native'
import type { ImageSource as Packaged } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { useTheme } from '@/components/theme'
import { useAppWindow } from '@/platform/screen/appWindow'

/** Height to width of the pictures. */
const RATIO = 844 / 390
/** The lower part of a picture that is white in both corners, as a share of its height. */
const WHITE = 120 / 844
/** On a short window a picture may be this much higher than the window. Only its empty top is cut off. */
const MAX_HEIGHT = 1.14
/** A picture may be drawn this much wider, to reach both edges of a short window. Nobody sees the difference. */
const MAX_STRETCH = 1.08

/** Aligns the picture with the window's lower edge, because a button lies on the white part there. */
export function BannerPage({ picture }: { picture: Packaged }) {
  const { uiColors } = useTheme()
  const { width, height } = useAppWindow()
  const drawn = Math.max(height, Math.min(width * RATIO, height * MAX_HEIGHT))
  const own = drawn / RATIO
  const isStretched = own < width && own * MAX_STRETCH >= width
  const page = { width, height, alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden' } as const
  return (
    <View style={[page, { backgroundColor: uiColors.accentBackground }]}>
      <View
        style={{ position: 'absolute', bottom: 0, width, height: drawn * WHITE, backgroundColor: uiColors.white }}
      />
      <Picture source={picture} width={isStretched ? width : own} height={drawn} fit="fill" />
    </View>
  )
}
