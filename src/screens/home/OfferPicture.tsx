import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    place: { ...StyleSheet.absoluteFill, justifyContent: 'center', paddingHorizontal: space(4) },
    name: { textAlign: 'center' },
  })

type Props = { source: string; name: string; width: number; height: number }

/** An offer of the bank's. Its name stands in the place of a picture that hasn't come. */
export function OfferPicture({ name, ...picture }: Props) {
  const styles = useStyles(makeStyles)
  const [isLoaded, setLoaded] = useState(false)
  return (
    <>
      {!isLoaded && (
        <View style={styles.place}>
          <TextView isWording kind="heading" weight="bold" numberOfLines={2} style={styles.name}>
            {name}
          </TextView>
        </View>
      )}
      {/* The user sees each offer for a few seconds only, so the next picture can't wait for its turn. */}
      <Picture {...picture} isEager onLoad={() => setLoaded(true)} />
    </>
  )
}
