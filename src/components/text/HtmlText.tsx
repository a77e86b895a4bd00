import { View } from 'react-native'
import type { GestureResponderEvent, StyleProp, TextProps, TextStyle } from 'react-native'
import { readHtml } from '@/core/text/html'
import type { HtmlRun } from '@/core/text/html'
import { leavesApp, openOutside } from '@/platform/views/pageLinks'
import { TextView } from './TextView'
import type { TextViewProps } from './TextView'
import { useTheme } from '../theme'

const looks: Readonly<Record<string, Pick<TextViewProps, 'kind' | 'weight' | 'style'>>> = {
  h1: { kind: 'heading', weight: 'bold' },
  h2: { kind: 'heading', weight: 'bold' },
  h3: { weight: 'bold' },
  h4: { weight: 'bold' },
  h5: { weight: 'bold' },
  h6: { weight: 'bold' },
  b: { weight: 'bold' },
  strong: { weight: 'bold' },
  i: { style: { fontStyle: 'italic' } },
  em: { style: { fontStyle: 'italic' } },
  u: { style: { textDecorationLine: 'underline' } },
}

/** Only browsers read `href`, which makes the link reachable with a keyboard. */
const linkTo = (href: string, open: (address: string) => unknown) => {
  const onPress = (event: GestureResponderEvent) => {
    event.preventDefault()
    open(href)
  }
  return { role: 'link', href, onPress } as TextProps
}

const openLink = (address: string) => leavesApp(address, true) && openOutside(address)

type Props = Pick<TextViewProps, 'kind' | 'weight' | 'color'> & {
  html: string
  /** Called with the address of a pressed link, which opens outside the app by default. */
  onLink?: (address: string) => unknown
  style?: StyleProp<TextStyle>
}

/** Shows simple HTML from the bank as native text. */
export function HtmlText({ html, onLink = openLink, style, ...base }: Props) {
  const { space } = useTheme()
  const draw = ({ text, tags, link }: HtmlRun, index: number) => {
    const own = tags.map((tag) => (Object.hasOwn(looks, tag) ? looks[tag] : undefined))
    return (
      <TextView
        key={index}
        hasLines
        {...Object.assign({}, base, ...own)}
        {...(link && { color: 'accentText', ...linkTo(link, onLink) })}
        style={[style, ...own.map((look) => look?.style), !!link && underlined]}
      >
        {text}
      </TextView>
    )
  }
  return (
    <View style={{ gap: space(2) }}>
      {readHtml(html).map(({ runs, depth, marker }, index) => (
        <View
          key={index}
          style={{ flexDirection: 'row', gap: space(1), paddingStart: Math.max(0, depth - 1) * space(3) }}
        >
          {depth > 0 && (
            <TextView {...base} style={[style, { minWidth: space(3) }]}>
              {marker}
            </TextView>
          )}
          <TextView {...base} style={[style, { flex: 1 }]}>
            {runs.map(draw)}
          </TextView>
        </View>
      ))}
    </View>
  )
}

const underlined = { textDecorationLine: 'underline' } as const
