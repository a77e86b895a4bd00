import { StyleSheet, View } from 'react-native'
import type { ImageKey } from '@/assets/images'
import { images } from '@/assets/images'
import { AnimatableItem } from '../layout/AnimatableItem'
import { Picture } from '../pictures/Picture'
import { Separator } from '../layout/Separator'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ space, touch }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: touch,
      paddingVertical: space(1),
      paddingHorizontal: space(2),
      gap: space(2),
    },
    title: { flex: 1 },
  })

type Props = {
  title: string
  onPress: () => void
  icon?: ImageKey
  /** Shown before the mark, such as how many are chosen. */
  status?: string
  /** A tick marks a chosen row. Without this prop, the row opens something, and has an arrow. */
  isSelected?: boolean
  isDisabled?: boolean
  /** Whether one row of a list can be chosen, or several. */
  role?: 'radio' | 'checkbox'
  separator?: boolean
}

/** A row that the user can choose, or that opens something. */
export function SelectableListItem(props: Props) {
  const { title, onPress, icon, status, isSelected, isDisabled, role = 'checkbox', separator } = props
  const { icon: sides, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const picture = (name: ImageKey, color: string) => (
    <Picture
      source={images[name]}
      width={sides.row}
      height={sides.row}
      tint={color}
      isDirected={name === 'IC_RIGHT_ARROW'}
    />
  )
  const choice = isSelected === undefined ? {} : { role, 'aria-checked': isSelected }
  return (
    <>
      <AnimatableItem
        touchable={{
          label: status ? `${title}, ${status}` : title,
          onPress,
          disabled: isDisabled,
          testLabel: `btn${title}`,
          ...choice,
        }}
      >
        <View style={styles.row}>
          {icon && picture(icon, uiColors.textMuted)}
          <TextView
            weight="semibold"
            color={isDisabled ? 'textDisabled' : isSelected ? 'accentText' : 'text'}
            style={styles.title}
            testLabel={`tv${title}`}
          >
            {title}
          </TextView>
          {!!status && (
            <TextView color="textMuted" testLabel="Status">
              {status}
            </TextView>
          )}
          {isSelected && picture('IC_CHECKMARK', uiColors.accentText)}
          {isSelected === undefined && picture('IC_RIGHT_ARROW', uiColors.textMuted)}
        </View>
      </AnimatableItem>
      {separator && <Separator />}
    </>
  )
}
