import { StyleSheet } from 'react-native'
import { NamedIcon } from '../pictures/NamedIcon'
import { TouchableButton } from '../buttons/TouchableButton'
import type { TouchableButtonProps } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ icon, touch }: Theme) =>
  StyleSheet.create({
    // The button needs no more space than its icon, although its touch area is larger.
    button: { alignItems: 'center', margin: (icon.row - touch) / 2 },
  })

type Props = Pick<TouchableButtonProps, 'label' | 'onPress' | 'disabled' | 'testLabel'> & {
  /** A name for `NamedIcon`. */
  icon: string
}

/** An icon inside a field that can be pressed. */
export function FieldButton({ icon, ...rest }: Props) {
  return (
    <TouchableButton {...rest} style={useStyles(makeStyles).button}>
      <NamedIcon name={icon} color={rest.disabled ? 'textDisabled' : 'textMuted'} />
    </TouchableButton>
  )
}
