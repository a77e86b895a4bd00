import { StyleSheet, View } from 'react-native'
import type { ReactNode } from 'react'
import { FieldFrame, spokenLabel } from '@/components/fields/FieldFrame'
import type { FieldFrameProps } from '@/components/fields/FieldFrame'
import { useFieldBox } from '@/components/fields/fieldBox'
import { useError } from '@/components/fields/FieldError'
import type { ErrorSource } from '@/components/fields/FieldError'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { TextView } from '@/components/text/TextView'

type Props = Omit<FieldFrameProps, 'error'> & {
  error: ErrorSource
  value: string
  placeholder?: string
  onPress: () => void
  end?: ReactNode
  testLabel: string
}

/** A text that the user enters on another screen, which a press opens. */
export function PressedText({ value, placeholder = '', onPress, end, testLabel, error: source, ...rest }: Props) {
  const frame = { ...rest, error: useError(source) }
  return (
    <FieldFrame {...frame}>
      <View style={useFieldBox({ error: frame.error })}>
        <TouchableButton
          label={spokenLabel(frame) || placeholder}
          onPress={onPress}
          testLabel={testLabel}
          style={styles.fill}
        >
          <TextView color={value ? 'text' : 'textMuted'} numberOfLines={1}>
            {value || placeholder}
          </TextView>
        </TouchableButton>
        {end}
      </View>
    </FieldFrame>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
