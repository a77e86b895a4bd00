import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { asText } from '@/core/values/convert'
import { countLimits } from '@/forms/page/inputs/quantity'
import { useText } from '@/localisation/strings'
import { announce } from '@/platform/screen/announce'
import { textEnd } from '@/platform/screen/mirror'
import { moneyText } from '@/store/bindings'
import { useField } from '../field'
import type { WidgetProps } from '../field'

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    field: { gap: space(1) },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space(2) },
    stepper: { flexDirection: 'row', alignItems: 'center', gap: space(2) },
    button: { alignItems: 'center', borderRadius: radius.card, backgroundColor: uiColors.accentBackground },
    disabled: { backgroundColor: uiColors.disabled },
    count: { minWidth: size(30), textAlign: 'center' },
    end: { flexShrink: 1, textAlign: textEnd() },
  })

type StepProps = { sign: string; label: string; disabled: boolean; onPress: () => void }

function QuantityStepButton({ sign, disabled, ...rest }: StepProps) {
  const styles = useStyles(makeStyles)
  return (
    <TouchableButton {...rest} isRepeatable disabled={disabled} style={[styles.button, disabled && styles.disabled]}>
      <TextView kind="figure" weight="bold" color={disabled ? 'textDisabled' : 'white'}>
        {sign}
      </TextView>
    </TouchableButton>
  )
}

/** A quantity and its price. */
export function QuantityWidget({ style }: WidgetProps) {
  const { options, set } = useField()
  const { quantity = {}, amount = {}, convertedValue, isDisabled = false } = options
  const styles = useStyles(makeStyles)
  const text = useText()
  const { min, max } = countLimits(options)
  const count = Number(options.updatedValue)
  const spoken = (what: string) => [quantity.label, what].filter(Boolean).join(', ')
  function change(next: number) {
    set(next)
    announce(asText(next))
  }
  return (
    <View style={[styles.field, style]}>
      <View style={styles.row}>
        <TextView weight="bold" color="textMuted">
          {quantity.label}
        </TextView>
        <TextView weight="bold" color="textMuted" style={styles.end}>
          {amount.label}
        </TextView>
      </View>
      <View style={styles.row}>
        <View style={styles.stepper}>
          <QuantityStepButton
            sign="-"
            label={spoken(text('common.oneLess'))}
            disabled={isDisabled || count <= min}
            onPress={() => change(count - 1)}
          />
          <View aria-live="polite">
            <TextView
              kind="heading"
              weight="bold"
              aria-label={spoken(asText(count))}
              style={styles.count}
              testLabel="tvQuantity"
            >
              {count}
            </TextView>
          </View>
          <QuantityStepButton
            sign="+"
            label={spoken(text('common.oneMore'))}
            disabled={isDisabled || count >= max}
            onPress={() => change(count + 1)}
          />
        </View>
        <TextView kind="heading" weight="semibold" color="accentText" style={styles.end} testLabel="tvQuantityAmount">
          {moneyText(convertedValue, { grouped: true })}
        </TextView>
      </View>
    </View>
  )
}
