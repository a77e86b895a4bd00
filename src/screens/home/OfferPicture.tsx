import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    placeholder: { ...StyleSheet.absoluteFill, justifyContent: 'center', paddingHorizontal: space(4) },
    name: { textAlign: 'center' },
  })

type Props = { source: string; name: string; width: number; height: number }

/** An offer of the bank. Its name is visible until the picture has loaded. */
export function OfferPicture({ name, ...picture }: Props) {
  const styles = useStyles(makeStyles)
  const [isLoaded, setLoaded] = useState(false)
  return (
    <>
      {!isLoaded && (
        <View style={styles.placeholder}>
          <TextView isWording kind="heading" weight="bold" numberOfLines={2} style={styles.name}>
            {name}
          </TextView>
        </View>
      )}
      {/* Each offer is visible for only a few seconds, so its picture has to load before. */}
      <Picture {...picture} isEager onLoad={() => setLoaded(true)} />
    </>
  )
}
