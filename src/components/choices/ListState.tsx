import { View } from 'react-native'
import type { ListStatus } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { RetryButton } from '../buttons/RetryButton'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import { WaitingDots } from '../states/WaitingDots'

type Props = { status: ListStatus | undefined; onRetry: () => void }

/** Stands in place of the choices of a field: they are on their way, could not be had, or there are none. */
export function ListState({ status, onRetry }: Props) {
  const { space } = useTheme()
  const text = useText()
  if (status === 'loading') {
    return (
      <View role="progressbar" aria-label={text('common.loading')} style={{ paddingVertical: space(2) }}>
        <WaitingDots />
      </View>
    )
  }
  if (status === 'failed') {
    return (
      <View role="alert" style={{ gap: space(2) }}>
        <TextView isWording ink="error">
          {text('error.message.serverError2')}
        </TextView>
        <RetryButton onPress={onRetry} />
      </View>
    )
  }
  return (
    <TextView isWording ink="quiet" style={{ textAlign: 'center', paddingVertical: space(2) }}>
      {text('common.noRecordsFound')}
    </TextView>
  )
}
