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
    slot: { alignItems: 'center', marginVertical: space(1) },
    /** One half covers the page's header, the other one its body. */
    middle: { marginTop: -size(14) - space(2), marginBottom: space(2), zIndex: 1 },
    chip: {
      minHeight: size(28),
      justifyContent: 'center',
      paddingHorizontal: space(3),
      borderRadius: size(14),
      overflow: 'hidden',
    },
  })

type Props = { options: DisplayStatus | undefined; slot: string; context: SavedData }

/** The payment's status, with the bank's text and colours. Only the slot that the page configures shows it. */
export function StatusChip({ options = {}, slot, context }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const { enabled, position = 'middle', keyParam, statusList = [] } = options
  const value = getValueUsingKey(keyParam, context)
  const found = statusList.find(({ keyValue }) => keyValue !== undefined && keyValue === value)
  if (!enabled || position !== slot || !found) return null
  const { color = theme.uiColors.text, ...chip } = parseClassName(found.classname, theme)
  return (
    <View pointerEvents="none" style={[styles.slot, slot === 'middle' && styles.middle]}>
      <View style={[styles.chip, chip]}>
        <TextView isWording kind="caption" weight="bold" style={{ color }}>
          {found.value}
        </TextView>
      </View>
    </View>
  )
}
