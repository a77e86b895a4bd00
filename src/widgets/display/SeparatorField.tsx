import { Separator } from '@/components/layout/Separator'
import { parseFloatVal } from '@/core/values/convert'
import { useField } from '../field'
import type { WidgetProps } from '../field'

/** A line between the fields of a page. It is as wide as they are, unless the page configures less. */
export function SeparatorField({ style }: WidgetProps) {
  const { color, height = '', width = '', isGradient } = useField().options
  // Without a number, these are NaN, and the usual line stays.
  const [thickness, length] = [parseFloatVal(height), parseFloatVal(width)]
  return (
    <Separator
      isGradient={isGradient}
      style={[
        style,
        { marginHorizontal: 2 },
        color !== undefined && { backgroundColor: color },
        thickness >= 0 && { height: thickness },
        length >= 0 && { maxWidth: width.trim().endsWith('%') ? `${length}%` : length },
      ]}
    />
  )
}
