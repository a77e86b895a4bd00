import type { StyleProp, ViewStyle } from 'react-native'
import type { ImageKey } from '@/assets/images'
import type { Icon } from '@/assets/resolveIcon'
import { resolveIcon } from '@/assets/resolveIcon'
import type { SvgKey } from '@/assets/svgs'
import { plainWords } from '@/core/text/markup'
import type { UiColor } from '@/core/theme/uiColors'
import { ConfiguredIcon } from '../pictures/ConfiguredIcon'
import { TextView } from '../text/TextView'
import type { TextViewProps } from '../text/TextView'
import { TouchableButton } from './TouchableButton'
import type { TouchableButtonProps } from './TouchableButton'
import { useTheme } from '../theme'

type Named = {
  /** The caption. */
  name: string
  /** For screen readers, if the caption alone isn't clear enough. */
  label?: string
}
type Unnamed = {
  name?: undefined
  /** For screen readers, in place of the picture. */
  label: string
}

type ImageTextButtonProps = (Named | Unnamed) & {
  /** A key. Names from the bank must pass through `resolveIcon` first. */
  icon?: ImageKey | SvgKey | Icon
  /** The side of the icon; `theme.icon.row` by default. */
  iconSize?: number
  /** The colour of the caption and of packaged pictures. Logos keep their colours. */
  color?: UiColor
  /** By default, the icon is behind the caption. */
  isLeftIcon?: boolean
  isRightIcon?: boolean
  isVertical?: boolean
  kind?: TextViewProps['kind']
  weight?: TextViewProps['weight']
  numberOfLines?: number
  onPress: () => void
  disabled?: boolean
  isDisableAfterClick?: boolean
  testLabel?: string
  /** The test label of the caption. By default, a caption has one only if the button itself has none. */
  nameLabel?: string
  style?: StyleProp<ViewStyle>
  ref?: TouchableButtonProps['ref']
}

/** A button with a picture, a caption or both. */
export function ImageTextButton({
  name,
  label = plainWords(name ?? ''),
  icon,
  iconSize,
  color = 'accentText',
  isLeftIcon,
  isRightIcon = isLeftIcon === undefined,
  isVertical = false,
  kind,
  weight,
  numberOfLines = 3,
  nameLabel,
  style,
  ...rest
}: ImageTextButtonProps) {
  const theme = useTheme()
  const side = iconSize ?? theme.icon.row
  const picture = icon && (
    <ConfiguredIcon
      icon={typeof icon === 'string' ? resolveIcon(icon) : icon}
      width={side}
      height={side}
      tint={theme.uiColors[color]}
      isWhiteColor={color === 'white'}
    />
  )
  return (
    <TouchableButton
      {...rest}
      label={label}
      style={[{ flexDirection: isVertical ? 'column' : 'row', alignItems: 'center', gap: theme.space(1) }, style]}
    >
      {(isLeftIcon || isVertical || !name) && picture}
      {!!name && (
        <TextView
          isWording
          kind={kind}
          weight={weight}
          color={color}
          numberOfLines={numberOfLines}
          style={isVertical && centred}
          testLabel={nameLabel ?? (rest.testLabel ? undefined : `tv${name}`)}
        >
          {name}
        </TextView>
      )}
      {isRightIcon && !isVertical && !!name && picture}
    </TouchableButton>
  )
}

const centred = { textAlign: 'center' } as const
