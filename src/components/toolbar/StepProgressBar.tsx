import { View } from 'react-native'
import { useTheme } from '../theme'

type Props = {
  /** The name of the service, for screen readers. */
  label: string
  /** The steps; only their number matters. */
  data?: readonly unknown[]
  /** The current step, from 0. */
  selectedIndex?: number
}

const track = 'rgba(255, 255, 255, 0.3)'

/** The bar grows with each step, and is full at the last one. */
export function StepProgressBar({ label, data = [], selectedIndex = 0 }: Props) {
  const { uiColors, size, space } = useTheme()
  const left = Math.max(1, data.length - selectedIndex)
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={data.length}
      aria-valuenow={selectedIndex + 1}
      style={{ marginHorizontal: space(4), marginBottom: space(2), borderRadius: size(4), backgroundColor: track }}
    >
      <View
        style={{
          height: size(5),
          width: data.length > 0 ? `${100 / left}%` : size(5),
          borderRadius: size(4),
          backgroundColor: uiColors.white,
        }}
      />
    </View>
  )
}
