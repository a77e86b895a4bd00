import { View } from 'react-native'
import type { ViewStyle } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { NamedIcon } from '@/components/pictures/NamedIcon'
import { parseClassName } from '@/components/parseClassName'
import { TextView } from '@/components/text/TextView'
import type { TextViewProps } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useTheme } from '@/components/theme'
import { getAlignment } from '@/core/records/configured'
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
  const picture = icon && <NamedIcon name={icon} color={color} />
  const row: ViewStyle = {
    flexDirection: 'row',
    alignItems: 'center',
    // Without an alignment of its own, the link has that of its row.
    alignSelf: className === 'link-center' ? 'flex-end' : align ? getAlignment({ align }) : undefined,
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
          <TextView key={position} kind={kind} color="textMuted">
            {`${name} : `}
            <TextView kind={kind} color={isHighLight ? 'accentText' : 'textMuted'}>
              {wordsAt(value, answer)}
            </TextView>
          </TextView>
        ))}
    </View>
  )
}

/** A link as a separate field. */
export const LinkButton = ({ style }: WidgetProps) => <Link link={useField().options} style={style} />
