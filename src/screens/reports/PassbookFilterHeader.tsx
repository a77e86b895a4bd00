import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ReportFilter } from '@/banking/report/filter'
import { CategoryType } from '@/banking/report/layout'
import type { ReportLayout } from '@/banking/report/layout'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'

const makeStyles = ({ uiColors, size, space, touch }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      paddingTop: space(3),
      paddingHorizontal: space(4),
      paddingBottom: space(1),
    },
    end: { marginStart: 'auto', alignItems: 'flex-end' },
    // The area to touch is larger than the chip.
    button: { minHeight: touch },
    chip: {
      minHeight: size(30),
      justifyContent: 'center',
      paddingHorizontal: space(2),
      borderRadius: size(5),
      alignItems: 'center',
      backgroundColor: uiColors.chip,
    },
  })

type ChipProps = { title: string; shown: string; onPress: () => void }

function Chip({ title, shown, onPress }: ChipProps) {
  const styles = useStyles(makeStyles)
  return (
    <TouchableButton label={`${title}: ${shown}`} onPress={onPress} style={styles.button}>
      <View style={styles.chip}>
        <TextView isWording kind="caption" weight="semibold">
          {shown}
        </TextView>
      </View>
    </TouchableButton>
  )
}

type Props = { layout: ReportLayout; filter: ReportFilter; onPress: () => void }

/** Shows the active filter. */
export function PassbookFilterHeader({ layout, filter, onPress }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()

  /** If several options are chosen, the last one counts, as in the request. */
  function summaryOf(type: string, fallback: string) {
    const groups = layout.categories.filter(({ categoryType }) => categoryType === type)
    const title = getTitle(groups.at(-1)?.categoryName)
    const chosen = groups.map(({ options }) => options.findLast((option) => filter.chosen.has(option)))
    return title ? { title, shown: getTitle(chosen.findLast(Boolean)?.label) || fallback } : undefined
  }
  const duration = layout.summary.duration && summaryOf(CategoryType.duration, '-')
  const status = layout.summary.status && summaryOf(CategoryType.status, text('common.all'))
  if (!duration && !status) return null

  return (
    <View style={styles.row}>
      {duration && (
        <View>
          <TextView isWording kind="caption" color="textMuted">
            {duration.title}
          </TextView>
          <Chip {...duration} onPress={onPress} />
        </View>
      )}
      {status && (
        <View style={styles.end}>
          <TextView isWording kind="caption" color="textMuted">
            {status.title}
          </TextView>
          <Chip {...status} onPress={onPress} />
        </View>
      )}
    </View>
  )
}
