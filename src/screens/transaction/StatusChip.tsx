import { StyleSheet, View } from 'react-native'
import { parseClassName } from '@/components/parseClassName'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getValueUsingKey } from '@/core/values/paths'
import type { DisplayStatus } from '@/banking/report/detailLayout'
import type { SavedData } from '@/forms/page/types'

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    place: { alignItems: 'center', marginVertical: space(1) },
    /** Half of it on the seam between the head of the page and its body. */
    middle: { marginTop: -size(14) - space(2), marginBottom: space(2), zIndex: 1 },
    chip: {
      minHeight: size(28),
      justifyContent: 'center',
      paddingHorizontal: space(3),
      borderRadius: size(14),
      overflow: 'hidden',
    },
  })

type Props = { options: DisplayStatus | undefined; place: string; context: SavedData }

/** How far the payment is, in the bank's words and colours, at one of the places where it may stand. */
export function StatusChip({ options = {}, place, context }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const { enabled, position = 'middle', keyParam, statusList = [] } = options
  const value = getValueUsingKey(keyParam, context)
  const found = statusList.find(({ keyValue }) => keyValue !== undefined && keyValue === value)
  if (!enabled || position !== place || !found) return null
  const { color = theme.uiColors.text, ...chip } = parseClassName(found.classname, theme)
  return (
    <View pointerEvents="none" style={[styles.place, place === 'middle' && styles.middle]}>
      <View style={[styles.chip, chip]}>
        <TextView isWording kind="caption" weight="bold" style={{ color }}>
          {found.value}
        </TextView>
      </View>
    </View>
  )
}
