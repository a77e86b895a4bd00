import { StyleSheet } from 'react-native'
import { CardView } from '@/components/layout/CardView'
import { CopiedText } from '@/components/text/CopiedText'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { plainWords } from '@/core/text/markup'
import { DateTimeUtils } from '@/core/time/dateTime'
import { wordsOf } from '@/localisation/localised'
import { readRole } from './groupByDay'
import type { RowProps } from './groupByDay'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({ card: { marginHorizontal: space(4), marginVertical: space(1), gap: space(1) } })

/** A notification from the bank. The user can select and copy its text, so it has line breaks, but no other markup. */
export function NoticeRow({ item: { row }, roles }: RowProps) {
  const styles = useStyles(makeStyles)
  const [heading, description, time] = ['heading', 'description', 'timeCreated'].map((role) =>
    plainWords(wordsOf(readRole(row, roles, role))),
  )
  return (
    <CardView style={styles.card}>
      {!!heading && (
        <TextView hasLines weight="semibold" color="accentText">
          {heading}
        </TextView>
      )}
      {!!description && <CopiedText>{description}</CopiedText>}
      {!!time && DateTimeUtils.isValid(time) && (
        <TextView kind="caption" color="textMuted">
          {DateTimeUtils.convertDate(time, 'DD-MM-YY')} | {DateTimeUtils.convertTime(time, 'hh:mm a')}
        </TextView>
      )}
    </CardView>
  )
}
