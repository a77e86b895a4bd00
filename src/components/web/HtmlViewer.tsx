import { Suspense, use, useState } from 'react'
import { View } from 'react-native'
import { asText, parseIntVal } from '@/core/values/convert'
import type { ConfiguredText } from '@/core/values/convert'
import { isBurmese } from '@/core/theme/fonts'
import { pageFiles } from '@/platform/app/build'
import { isRightToLeft } from '@/platform/screen/direction'
import { WebView } from '@/platform/views/webView'
import type { WebViewProps } from '@/platform/views/webView'
import { getFonts } from '@/store/bindings'
import { useTheme } from '../theme'
import { generateAssetsFontCss } from './fontCss'
import { htmlPage } from './htmlPage'
import type { PageKind } from './htmlPage'

type Props = Pick<WebViewProps, 'label' | 'scrollEnabled' | 'onLoadEnd' | 'style'> & {
  /** HTML from the bank. */
  data: ConfiguredText
  kind?: PageKind
  /** The viewer is on a card instead of the page. */
  isCardView?: boolean
  /** The text size of a content page, in pixels. */
  fontSize?: number
}

/** Fills its parent. In a parent without a fixed height, such as a form, it is as high as its page. */
export function HtmlViewer({ isCardView = false, style, ...rest }: Props) {
  const { uiColors } = useTheme()
  const background = isCardView ? uiColors.card : uiColors.background
  const [height, setHeight] = useState(0)
  const box = [{ backgroundColor: background }, style, { height, flexGrow: 1, flexShrink: 1 }]
  return (
    <Suspense fallback={<View style={box} />}>
      <Page {...rest} background={background} onHeight={setHeight} style={box} />
    </Suspense>
  )
}

type PageProps = Omit<Props, 'isCardView'> & { background: string; onHeight: (height: number) => void }

function Page({ data, kind = 'content', fontSize, background, onHeight, ...rest }: PageProps) {
  const { uiColors, text, language } = useTheme()
  const { Regular: font, Bold } = getFonts()
  const html = htmlPage({
    kind,
    data: asText(data ?? ''),
    language: isBurmese(language) ? 'my' : language,
    isRightToLeft: isRightToLeft(),
    fontSize,
    files: pageFiles,
    look: {
      background,
      color: uiColors.textMuted,
      accent: uiColors.accentText,
      font,
      fontCss: use(generateAssetsFontCss(font, Bold)),
      small: text.body.fontSize,
      smallest: text.caption.fontSize,
      lineHeight: text.body.lineHeight / text.body.fontSize,
    },
  })
  const take = (message: string) => {
    const height = parseIntVal(message)
    if (height >= 0) onHeight(height)
  }
  return <WebView {...rest} page={{ html }} onMessage={take} />
}
