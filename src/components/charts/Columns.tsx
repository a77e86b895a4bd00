import { View } from 'react-native'
import { formatNumber } from '@/core/money/amounts'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import type { DrawnProps } from './shares'
import { amountOf, axisSteps } from './shares'

/** More than these would meet each other. */
const MOST_LABELS = 8

export function Columns({ items, colourOf }: DrawnProps) {
  const { inks, size, space, text } = useTheme()
  const steps = axisSteps(items)
  const top = steps.at(-1) ?? 1
  const line = text.caption.lineHeight
  const labelled = Math.ceil(items.length / MOST_LABELS)
  return (
    <View style={{ flexDirection: 'row', gap: space(1) }}>
      <View style={{ height: size(140) + line, justifyContent: 'space-between', alignItems: 'flex-end' }}>
        {steps.toReversed().map((step) => (
          <TextView key={step} kind="caption" ink="quiet">
            {formatNumber(step, Number.isInteger(step) ? 0 : 2)}
          </TextView>
        ))}
      </View>
      <View style={{ flex: 1, paddingTop: line / 2 }}>
        <View style={{ height: size(140), justifyContent: 'space-between' }}>
          {steps.map((step) => (
            <View key={step} style={{ height: 1, backgroundColor: inks.line }} />
          ))}
          <View style={{ position: 'absolute', inset: 0, flexDirection: 'row' }}>
            {items.map((item, index) => (
              <View key={index} style={{ flex: 1, justifyContent: 'flex-end', alignItems: 'center' }}>
                <View
                  style={{
                    width: '60%',
                    maxWidth: size(30),
                    height: `${(amountOf(item) / top) * 100}%`,
                    borderTopLeftRadius: 3,
                    borderTopRightRadius: 3,
                    backgroundColor: colourOf(index),
                  }}
                />
              </View>
            ))}
          </View>
        </View>
        <View style={{ flexDirection: 'row', height: line, marginTop: space(1) }}>
          {items.map(({ label }, index) => (
            <View key={index} style={{ flex: 1, alignItems: 'center' }}>
              {index % labelled === 0 && (
                <TextView kind="caption" ink="quiet" style={{ width: size(40), textAlign: 'center' }}>
                  {label}
                </TextView>
              )}
            </View>
          ))}
        </View>
      </View>
    </View>
  )
}
