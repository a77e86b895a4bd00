import { useImperativeHandle, useRef, useState } from 'react'
import type { ComponentRef, Ref } from 'react'
import { PixelRatio, StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { pairStyles } from '@/components/text/pairStyles'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { PrintedLine } from '@/banking/receipt/printLines'
import { captureView } from '@/platform/files/capture'
import { textEnd } from '@/platform/screen/mirror'

export type PaperSheet = Readonly<{
  lines: readonly PrintedLine[]
  displayLogo: boolean
  /** In dots. */
  width: number
}>
export type DrawSheet = (sheet: PaperSheet) => Promise<string>

/** The time for loading the logo, in milliseconds. */
const DRAWING = 500

/** Converts a printer's dots into units of the screen. */
const dots = (count: number) => count / PixelRatio.get()

const makeStyles = ({ uiColors }: Theme) =>
  StyleSheet.create({
    hidden: { position: 'absolute', width: 0, height: 0, overflow: 'hidden' },
    paper: {
      position: 'absolute',
      top: 0,
      start: 0,
      gap: dots(6),
      paddingVertical: dots(8),
      backgroundColor: uiColors.white,
    },
    logo: { alignItems: 'center', paddingBottom: dots(8) },
    line: { flexDirection: 'row', justifyContent: 'space-between', gap: dots(16) },
    alone: { justifyContent: 'center' },
    // Without a line height, all letters fit, also Burmese ones.
    words: { fontSize: dots(24), lineHeight: undefined },
    shrinks: { flexShrink: 1 },
    value: { textAlign: textEnd() },
  })

/** Draws a receipt off the screen, as a picture for a printer. Few printers have letters for every language. */
export function ReceiptPaper({ ref }: { ref: Ref<{ draw: DrawSheet }> }) {
  const { uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const view = useRef<ComponentRef<typeof View>>(null)
  const [sheet, setSheet] = useState<PaperSheet>()
  useImperativeHandle(ref, () => ({
    async draw(next) {
      setSheet(next)
      await new Promise((resolve) => setTimeout(resolve, DRAWING))
      try {
        return await captureView(view)
      } finally {
        setSheet(undefined)
      }
    },
  }))
  if (!sheet) return null
  return (
    <View aria-hidden pointerEvents="none" style={styles.hidden}>
      <View ref={view} collapsable={false} style={[styles.paper, { width: dots(sheet.width) }]}>
        {sheet.displayLogo && (
          <View style={styles.logo}>
            <Picture source={images.IC_HEADER_LOGO} width={dots(240)} height={dots(80)} tint={uiColors.black} />
          </View>
        )}
        {sheet.lines.map(({ label, value }, index) => (
          <View key={index} style={[styles.line, !value && styles.alone]}>
            <TextView
              weight="semibold"
              color="black"
              style={[styles.words, value ? pairStyles(value).label : styles.shrinks]}
            >
              {label}
            </TextView>
            {value !== '' && (
              <TextView weight="semibold" color="black" style={[styles.words, pairStyles(value).value, styles.value]}>
                {value}
              </TextView>
            )}
          </View>
        ))}
      </View>
    </View>
  )
}
