import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { useText } from '@/localisation/strings'
import { Picture } from '../pictures/Picture'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import type { TouchableButtonProps } from '../buttons/TouchableButton'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ uiColors, radius, space, size }: Theme) =>
  StyleSheet.create({
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(2),
      minHeight: size(50),
      borderTopWidth: 1,
      borderBottomWidth: 1,
      borderColor: uiColors.divider,
    },
    button: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space(2), minHeight: size(50) },
    words: { flex: 1 },
    clear: { paddingHorizontal: space(2), backgroundColor: uiColors.accentTint, borderRadius: radius.sheet },
  })

type Props = TouchableButtonProps & {
  title?: string
  isRequired?: boolean
  /** The chosen item, or why the user can't choose one. */
  children: ReactNode
  /** Without it there is no button to clear the choice. */
  onClear?: () => void
}

/** A field as a row between two lines, with its label inside. */
export function PickLine({ title, isRequired, children, onClear, ...button }: Props) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <View style={styles.line}>
      <TouchableButton {...button} style={styles.button}>
        <View style={styles.words}>
          <TextView isWording isRequired={isRequired} weight="bold" testLabel={`tv${title ?? ''}`}>
            {title}
          </TextView>
          {children}
        </View>
        {!button.disabled && (
          <Picture
            source={images.IC_RIGHT_ARROW}
            width={icon.row}
            height={icon.row}
            tint={uiColors.textMuted}
            isDirected
            testLabel="itbArrow"
          />
        )}
      </TouchableButton>
      {onClear && (
        <TouchableButton
          label={`${text('passbook.clear')} ${title ?? ''}`.trim()}
          onPress={onClear}
          style={styles.clear}
        >
          <TextView isWording weight="semibold" color="accentText">
            {text('passbook.clear')}
          </TextView>
        </TouchableButton>
      )}
    </View>
  )
}
