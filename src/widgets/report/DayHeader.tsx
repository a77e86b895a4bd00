import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { FoldArrow } from '@/components/pictures/FoldArrow'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'

const makeStyles = ({ uiColors, radius, size, space, touch }: Theme) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: touch,
      marginTop: size(2),
      paddingStart: space(4),
      paddingEnd: space(4) - size(4),
      borderRadius: 0,
      backgroundColor: uiColors.accentTint,
    },
    first: { marginTop: 0, borderTopStartRadius: radius.sheet, borderTopEndRadius: radius.sheet },
  })

type Props = { day: string; isFirst: boolean } & (
  | { isFolded: boolean; onPress: (day: string) => void }
  | { isFolded?: undefined; onPress?: undefined }
)

/** The date above its rows. With `onPress`, a press hides and shows them. */
export const DayHeader = memo(function DayHeader({ day, isFirst, isFolded, onPress }: Props) {
  const styles = useStyles(makeStyles)
  const bar = [styles.bar, isFirst && styles.first]
  if (!onPress) {
    return (
      <View style={bar}>
        <TextView role="heading" weight="bold">
          {day}
        </TextView>
      </View>
    )
  }
  return (
    <TouchableButton label={day} aria-expanded={!isFolded} onPress={() => onPress(day)} style={bar}>
      <TextView weight="bold">{day}</TextView>
      <FoldArrow isFolded={isFolded} />
    </TouchableButton>
  )
})
