import { create } from 'qrcode'
import { useMemo } from 'react'
import { View } from 'react-native'
import { useTheme } from '@/components/theme'
import { dimens } from '@/core/theme/dimensions'
import { logger } from '@/core/log/logger'
import { Svg } from '@/platform/views/svg'

/**
 * One path for all dark dots: each run of a row is a box. On a screen nothing of a code gets lost, so it may do with the
 * least correction, which makes the largest dots.
 */
function draw(text: string) {
  const { size, data } = create(text, { errorCorrectionLevel: 'L' }).modules
  const rows = Array.from({ length: size }, (_, row) => data.subarray(row * size, (row + 1) * size).join(''))
  const boxes = rows.flatMap((dots, row) =>
    Array.from(dots.matchAll(/1+/g), ({ 0: { length }, index }) => `M${index} ${row}h${length}v1h-${length}z`),
  )
  // Without a size of its own, only a corner of it would get into a picture of the screen.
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
  /** What a phone reads. Without it nothing is drawn. */
  text: string
  /** What it is, for whoever doesn't see it. */
  label: string
  /** With the white edge, without which phones don't find the code. */
  size?: number
}

/** Black on white, at night, too. */
export function QrCode({ text, label, size }: Props) {
  const theme = useTheme()
  const drawn = useMemo(() => tryToDraw(text), [text])
  if (!drawn) return null
  const side = size ?? theme.size(dimens.QRCodeIconWidthHeightD)
  const edge = Math.round(side / 10)
  return (
    <View
      role="img"
      aria-label={label}
      style={{ padding: edge, borderRadius: theme.radius.card, backgroundColor: '#ffffff' }}
    >
      <Svg text={drawn} width={side - 2 * edge} height={side - 2 * edge} />
    </View>
  )
}
