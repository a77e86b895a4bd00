import { View } from 'react-native'
import { useText } from '@/localisation/strings'
import { TouchableButton } from '../buttons/TouchableButton'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'

const buttons = [
  { sign: '+', label: 'nearby.zoomIn', factor: 2 },
  { sign: '−', label: 'nearby.zoomOut', factor: 0.5 },
] as const

export function ZoomButtons({ onZoom }: { onZoom: (factor: number) => void }) {
  const { uiColors, radius, shadow, space } = useTheme()
  const text = useText()
  return (
    <View
      style={{
        position: 'absolute',
        bottom: space(4),
        start: space(2),
        borderRadius: radius.field,
        borderWidth: 1,
        borderColor: uiColors.divider,
        backgroundColor: uiColors.card,
        boxShadow: shadow.floating,
      }}
    >
      {buttons.map(({ sign, label, factor }) => (
        <TouchableButton key={sign} label={text(label)} onPress={() => onZoom(factor)} style={{ alignItems: 'center' }}>
          <TextView kind="heading" color="accentText">
            {sign}
          </TextView>
        </TouchableButton>
      ))}
    </View>
  )
}
