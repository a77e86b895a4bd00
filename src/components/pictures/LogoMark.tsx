import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { useTheme } from '../theme'
import { Picture } from './Picture'

/** The logo in the corner of an area with the accent colour. `cut` is how much of its top is hidden. */
export function LogoMark({ cut = 25 }: { cut?: number }) {
  const { size } = useTheme()
  return (
    <View pointerEvents="none" style={styles.background}>
      <View style={{ position: 'absolute', top: -size(cut), end: 0 }}>
        <Picture source={images.IC_LOGO_CROP} width={size(42)} height={size(150)} isDirected />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  background: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, overflow: 'hidden' },
})
