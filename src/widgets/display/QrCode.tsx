import { create } from 'qrcode'
import { useMemo } from 'react'
import { View } from 'react-native'
import { useTheme } from '@/components/theme'
import { dimens } from '@/core/theme/dimensions'
import { logger } from '@/core/log/logger'
import { Svg } from '@/platform/views/svg'

/**
 * Draws all dark dots as one path, with a box for each run in a row. A code on a screen doesn't get damaged, so it has
 * the lowest error correction, which gives the largest dots.
 */
function draw(text: string) {
  const { size, data } = create(text, { errorCorrectionLevel: 'L' }).modules
  const rows = Array.from({ length: size }, (_, row) => data.subarray(row * size, (row + 1) * size).join(''))
  const boxes = rows.flatMap((dots, row) =>
    Array.from(dots.matchAll(/1+/g), ({ 0: { length }, index }) => `M${index} ${row}h${length}v1h-${length}z`),
  )
  // Without its own size, a screenshot would contain only a corner of it.
  const box = `width="${size}" height="${size}" viewBox="0 0 ${size} ${size}"`
  const document = `xmlns="http://www.w3.org/2000/svg" ${box} shape-rendering="crispEdges"`
  return `<svg ${document}><path d="${boxes.join('')}"/></svg>`
}

function tryToDraw(text: string) {
  try {
    return text && draw(text)
  } catch (error) {
    logger('The text is too long for a QR code', String(error))
    return ''
  }
}

type Props = {
  /** The content of the code. Without it, nothing is drawn. */
  text: string
  /** Describes the code for screen readers. */
  label: string
  /** Includes the white margin, which phones need to find the code. */
  size?: number
}

/** A QR code. It is black on white in dark mode, too, so that phones can read it. */
export function QrCode({ text, label, size }: Props) {
  const theme = useTheme()
  const drawn = useMemo(() => tryToDraw(text), [text])
  if (!drawn) return null
  const side = size ?? theme.size(dimens.QRCodeIconWidthHeightD)
  const edge = Math.round(side / 10)
  return (
    <View
      accessible
      role="img"
      aria-label={label}
      style={{ padding: edge, borderRadius: theme.radius.card, backgroundColor: '#ffffff' }}
    >
      <Svg text={drawn} width={side - 2 * edge} height={side - 2 * edge} />
    </View>
  )
}
