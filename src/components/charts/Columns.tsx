import { useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import { addCommas } from '@/core/money/amounts'
import { useText } from '@/localisation/strings'
import { showTip } from '@/navigation/overlays/tip'
import { money } from '@/store/bindings'
import { TouchableButton } from '../buttons/TouchableButton'
import type { TouchableButtonProps } from '../buttons/TouchableButton'
import { useTabs } from '../tabs/useTabs'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import type { DrawnProps } from './shares'
import { axisSteps, sizeOf } from './shares'

/** More labels would overlap. They fit a whole year. */
const MAX_LABELS = 12
/** More labels than these are smaller. */
const MAX_LARGE = 8

type ColumnProps = TouchableButtonProps & {
  /** From 0 to 1, where 1 is the end of the axis. */
  height: number
  colour: string
}

/** The button is as high as the chart, so that a low column can be pressed, too. */
function Column({ height, colour, onPress, ...button }: ColumnProps) {
  const { size } = useTheme()
  const bar = useRef<ComponentRef<typeof View>>(null)
  const press = () => {
    onPress?.()
    void showTip(bar.current, button.label)
  }
  return (
    <TouchableButton
      {...button}
      onPress={press}
      style={{ flex: 1, minWidth: 0, minHeight: 0, borderRadius: 0, justifyContent: 'flex-end', alignItems: 'center' }}
    >
      <View
        ref={bar}
        collapsable={false}
        style={{
          width: '60%',
          maxWidth: size(30),
          height: `${height * 100}%`,
          borderTopLeftRadius: 3,
          borderTopRightRadius: 3,
          backgroundColor: colour,
        }}
      />
    </TouchableButton>
  )
}

/**
 * What the user has spent, by time. A press on a column shows its amount. The Tab key reaches one column, and arrow keys
 * move to the others.
 */
export function Columns({ items, colourOf }: DrawnProps) {
  const { uiColors, size, space, text } = useTheme()
  const [current, setCurrent] = useState(0)
  const wording = useText()
  const words = items.map(({ label, value }) => {
    const amount = money(value, { grouped: true, code: 'after' })
    return `${label}, ${wording('chart.spending', { amount })}`
  })
  const { list, tab } = useTabs(words, Math.min(current, items.length - 1), setCurrent)
  const steps = axisSteps(items)
  const top = steps.at(-1) ?? 1
  const line = text.caption.lineHeight
  const labelled = Math.ceil(items.length / MAX_LABELS)
  const fontSize = text.caption.fontSize * (items.length > MAX_LARGE ? 0.8 : 1)
  return (
    <View style={{ flexDirection: 'row', gap: space(1) }}>
      <View style={{ height: size(140) + line, justifyContent: 'space-between', alignItems: 'flex-end' }}>
        {steps.toReversed().map((step) => (
          <TextView key={step} kind="caption" color="textMuted">
            {addCommas(step.toFixed(Number.isInteger(step) ? 0 : 2))}
          </TextView>
        ))}
      </View>
      <View style={{ flex: 1, paddingTop: line / 2 }}>
        <View style={{ height: size(140), justifyContent: 'space-between' }}>
          {steps.map((step) => (
            <View key={step} style={{ height: 1, backgroundColor: uiColors.divider }} />
          ))}
          <View
            {...list}
            role="group"
            testID="columns"
            style={{ position: 'absolute', inset: 0, flexDirection: 'row' }}
          >
            {items.map((item, index) => (
              <Column
                key={index}
                {...tab(index)}
                role="button"
                aria-selected={undefined}
                height={sizeOf(item) / top}
                colour={colourOf(index)}
              />
            ))}
          </View>
        </View>
        <View style={{ flexDirection: 'row', height: line, marginTop: space(1) }}>
          {items.map(({ label }, index) => (
            <View key={index} style={{ flex: 1, alignItems: 'center' }}>
              {index % labelled === 0 && (
                <TextView
                  kind="caption"
                  color="textMuted"
                  maxFontSizeMultiplier={1.2}
                  style={{ width: size(40), fontSize, textAlign: 'center' }}
                >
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
