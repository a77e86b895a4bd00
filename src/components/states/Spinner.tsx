import { ActivityIndicator } from 'react-native'
import type { UiColor } from '@/core/theme/uiColors'
import { useText } from '@/localisation/strings'
import { useTheme } from '../theme'

/** Shown beside something that is being loaded or sent. */
export const Spinner = ({ color = 'accent' }: { color?: UiColor }) => (
  <ActivityIndicator color={useTheme().uiColors[color]} aria-label={useText()('common.loading')} />
)
