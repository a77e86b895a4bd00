import { StyleSheet, View } from 'react-native'
import { useSpokenLine } from '@/components/layout/spokenLines'
import { getCardStyle } from '@/components/layout/CardView'
import { Separator } from '@/components/layout/Separator'
import { parseClassName } from '@/components/parseClassName'
import { pairStyles } from '@/components/text/pairStyles'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { isObjectEmpty } from '@/core/values/objects'
import { useText } from '@/localisation/strings'
import { textEnd } from '@/platform/screen/mirror'
import { getCurrencyCode } from '@/store/bindings'
import { useField } from '../field'
import type { WidgetProps } from '../field'

const makeStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { ...getCardStyle(theme), gap: theme.space(2) },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: theme.space(2) },
    amount: { textAlign: textEnd() },
    line: { marginHorizontal: 0 },
  })

/** The total of a page, also in words, so that users don't misread it. */
export function AmountWithWord({ style }: WidgetProps) {
  const { label, shownText, shownValue, isHighLight, className, parentDivClass } = useField().options
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const pair = pairStyles(shownValue ?? '')
  const own = parseClassName(className, theme)
  const frame = parseClassName(parentDivClass, theme)
  const title = label ?? `${text('common.totalAmt')} ${getCurrencyCode(true)}`
  useSpokenLine(title, shownValue ?? '', true)
  return (
    <View style={[isObjectEmpty(frame) ? styles.card : frame, style]}>
      <View style={styles.row}>
        <TextView isWording color="textMuted" style={[pair.label, own]} testLabel="tvUpdatedBalLabel">
          {title}
        </TextView>
        <TextView
          kind="heading"
          weight="bold"
          color={isHighLight ? 'accentText' : 'text'}
          style={[pair.value, styles.amount, own]}
          testLabel="tvUpdatedBal"
        >
          {shownValue}
        </TextView>
      </View>
      {!!shownText && (
        <>
          <Separator style={styles.line} />
          <TextView isWording testLabel="tvbalanceword">
            {shownText}
          </TextView>
        </>
      )}
    </View>
  )
}
