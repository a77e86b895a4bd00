import { ActivityIndicator } from 'react-native'
import type { Ink } from '@/core/theme/inks'
import { useText } from '@/localisation/strings'
import { useTheme } from '../theme'

/** Beside what is being fetched or sent. */
export const Spinner = ({ ink = 'accent' }: { ink?: Ink }) => (
  <ActivityIndicator color={useTheme().inks[ink]} aria-label={useText()('common.loading')} />
)
