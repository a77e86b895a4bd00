import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import type { UiColor } from '@/core/theme/uiColors'
import { useText } from '@/localisation/strings'
import { TextView } from '../text/TextView'
import { WaitingDots } from './WaitingDots'
import { useTheme } from '../theme'

type Props = {
  dotColor?: UiColor
  isShowLoadingText?: boolean
  style?: StyleProp<ViewStyle>
}

/** Shown in place of the content while it loads. */
export function ListLoader({ dotColor, isShowLoadingText = true, style }: Props) {
  const { space } = useTheme()
  const text = useText()
  return (
    <View
      role="progressbar"
      aria-label={text('common.loading')}
      style={[
        { flexGrow: 1, alignItems: 'center', justifyContent: 'center', marginVertical: space(2), gap: space(2) },
        style,
      ]}
    >
      <WaitingDots color={dotColor} />
      {isShowLoadingText && (
        <TextView isWording color="textMuted" testLabel="tvLoading">
          {text('common.loading')}
        </TextView>
      )}
    </View>
  )
}
