import { View } from 'react-native'
import { dashedFrame } from '@/components/layout/dashedFrame'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'

const centred = { textAlign: 'center', maxWidth: '100%' } as const

/** A code that the user has bought, with its label. While the payment is pending, there is no code yet. */
export function CodeWidget({ label, code }: { label: string; code: string }) {
  const frame = useStyles(dashedFrame)
  if (!code) return null
  return (
    <View style={frame}>
      {!!label && (
        <TextView isWording kind="caption" color="textMuted" style={centred}>
          {label}
        </TextView>
      )}
      <TextView kind="heading" weight="bold" color="accentText" selectable style={centred}>
        {code}
      </TextView>
    </View>
  )
}
