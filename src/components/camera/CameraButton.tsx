import { StyleSheet } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import type { ImageKey } from '@/assets/images'
import type { SvgKey } from '@/assets/svgs'
import { TouchableButton } from '../buttons/TouchableButton'
import { ConfiguredIcon } from '../pictures/ConfiguredIcon'
import { PaperTheme, useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

type Props = {
  icon: ImageKey | SvgKey
  label: string
  /** For a button that switches something on and off. */
  isOn?: boolean
  onPress: () => void
  testLabel?: string
}

const makeStyles = ({ uiColors, size }: Theme) => {
  const side = size(44)
  return StyleSheet.create({
    disc: {
      width: side,
      height: side,
      borderRadius: side / 2,
      alignItems: 'center',
      borderWidth: size(4),
      borderColor: 'white',
      backgroundColor: 'white',
    },
    on: { borderColor: uiColors.accentBackground },
  })
}

/** A round button over the picture. */
export function CameraButton({ icon, label, isOn, ...rest }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const side = theme.icon.row
  return (
    <TouchableButton
      {...rest}
      label={label}
      role={isOn === undefined ? 'button' : 'switch'}
      aria-checked={isOn}
      style={[styles.disc, isOn && styles.on]}
    >
      {/* The disc is white at night, too. */}
      <PaperTheme isPaper>
        <ConfiguredIcon icon={resolveIcon(icon)} width={side} height={side} tint={theme.uiColors.accentBackground} />
      </PaperTheme>
    </TouchableButton>
  )
}
