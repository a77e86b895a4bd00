import { StyleSheet, View } from 'react-native'
import type { ViewStyle } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { Button } from '@/components/buttons/Button'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { NamedIcon } from '@/components/pictures/NamedIcon'
import { parseClassName } from '@/components/parseClassName'
import { TextView } from '@/components/text/TextView'
import type { TextViewProps } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getAlignment } from '@/core/records/configured'
import type { UiColor } from '@/core/theme/uiColors'
import { getValueUsingKey } from '@/core/values/paths'
import type { LinkOptions } from '@/forms/options/fieldOptions'
import { wordsOf } from '@/localisation/localised'
import { withProgress } from '@/navigation/overlays/progress'
import { useField } from '../field'
import type { WidgetProps } from '../field'

/** The values at all paths, such as "data.fee|data.tax", also equal ones. */
const wordsAt = (paths = '', answer: unknown) =>
  paths
    .split('|')
    .map((path) => wordsOf(getValueUsingKey(path, answer)))
    .filter(Boolean)
    .join(' ')

const makeCard = ({ uiColors, shadow, size }: Theme): ViewStyle => ({
  width: size(50),
  height: size(50),
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: size(17),
  backgroundColor: uiColors.card,
  boxShadow: shadow.card,
})

type IconProps = { name: string; color: UiColor; isSmall: boolean; testLabel: string }

/** A large picture stands on a card, a glyph doesn't. */
function LinkIcon({ name, color, isSmall, testLabel }: IconProps) {
  const { size, uiColors } = useTheme()
  const card = useStyles(makeCard)
  if (isSmall) return <NamedIcon name={name} color={color} />
  const icon = resolveIcon(name)
  if (!icon) return <NamedIcon name={name} size={size(40)} color={color} />
  return (
    <View style={card} testID={testLabel}>
      <ConfiguredIcon icon={icon} width={size(36)} height={size(36)} tint={uiColors[color]} />
    </View>
  )
}

type Props = WidgetProps & { link: LinkOptions; kind?: TextViewProps['kind'] }

/** Opens a screen, or asks the bank and shows its answer. */
export function Link({ link, kind, style }: Props) {
  const { follow, options } = useField()
  const { label = '', icon, iconPosition = 'left', isDisabled, isExternalLink, displayAsButton, className } = link
  const { labelAlignment: align } = link
  const theme = useTheme()
  const { linkAnswer: answer } = options
  const press = () => void withProgress(follow(link))

  const color = isDisabled ? 'textDisabled' : displayAsButton ? 'white' : 'accentText'
  const picture = icon && (
    <LinkIcon
      name={icon}
      color={color}
      // On a button and in the header of a field, there is little space.
      isSmall={displayAsButton || kind !== undefined}
      testLabel={`itbimageLinkBtn${iconPosition === 'left' ? 1 : 2}`}
    />
  )
  const isInHeader = kind !== undefined
  // Without an alignment of its own, the link has that of its row.
  const rowAlign = StyleSheet.flatten(style)?.alignItems === 'flex-end' ? 'right' : 'left'
  const side = isInHeader || className === 'link-center' ? 'flex-end' : getAlignment({ align: align ?? rowAlign })
  const row: ViewStyle = {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: side,
    // A short text is narrower than the touch area.
    justifyContent: side,
    gap: theme.space(1),
    // In the header of a field, the link is only as high as the label.
    ...(kind && { marginVertical: (theme.text[kind].lineHeight - theme.touch) / 2 }),
  }
  const { displayLabels = [], displayPreReponse } = isExternalLink ?? {}
  return (
    <View style={[!displayAsButton && { alignItems: 'flex-start' }, style]}>
      {displayAsButton ? (
        <Button
          title={label}
          allCaps={false}
          disabled={isDisabled}
          isDisableAfterClick={false}
          onPress={press}
          start={iconPosition === 'left' && picture}
          end={iconPosition === 'right' && picture}
          testLabel="btnV1Link"
        />
      ) : (
        // For browsers this is a button, since the keyboard only works on links with an address.
        <TouchableButton label={label} disabled={isDisabled} onPress={press} style={row}>
          {iconPosition === 'left' && picture}
          <TextView
            isWording
            kind={kind}
            weight="semibold"
            color={color}
            numberOfLines={2}
            style={parseClassName(className, theme)}
            testLabel="tvLinkLabel"
          >
            {label}
          </TextView>
          {iconPosition === 'right' && picture}
        </TouchableButton>
      )}
      {(answer || displayPreReponse) &&
        displayLabels.map(({ label: name = '', value, isHighLight }, position) => (
          <TextView key={position} kind={kind} color="textMuted" testLabel={`tvLabel${position}`}>
            {`${name} : `}
            <TextView
              kind={kind}
              color={isHighLight ? 'accentText' : 'textMuted'}
              testLabel={`tvLabelValue${position}`}
            >
              {wordsAt(value, answer)}
            </TextView>
          </TextView>
        ))}
    </View>
  )
}

/** A link as a separate field. */
export const LinkButton = ({ style }: WidgetProps) => <Link link={useField().options} style={style} />
