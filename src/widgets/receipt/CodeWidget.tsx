import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'

const makeStyles = ({ inks, radius, space }: Theme) =>
  StyleSheet.create({
    box: {
      alignSelf: 'center',
      maxWidth: '100%',
      alignItems: 'center',
      paddingVertical: space(2),
      paddingHorizontal: space(4),
      borderWidth: 1,
      borderStyle: 'dashed',
      borderColor: inks.border,
      borderRadius: radius.field,
    },
    centred: { textAlign: 'center', maxWidth: '100%' },
  })

/** A code that the user has bought, and what it is called. */
export function CodeWidget({ label, code }: { label: string; code: string }) {
  const styles = useStyles(makeStyles)
  if (!label && !code) return null
  return (
    <View style={styles.box}>
      {!!label && (
        <TextView isWording kind="caption" ink="quiet" style={styles.centred}>
          {label}
        </TextView>
      )}
      {!!code && (
        <TextView kind="heading" weight="bold" ink="tone" selectable style={styles.centred}>
          {code}
        </TextView>
      )}
    </View>
  )
}
