import { View } from 'react-native'
import type { ListStatus } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { RetryButton } from '../buttons/RetryButton'
import { SpokenView } from '../states/SpokenView'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import { WaitingDots } from '../states/WaitingDots'

type Props = { status: ListStatus | undefined; onRetry: () => void }

/** Replaces the choices of a field while they load, if they couldn't be loaded, or if there are none. */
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
    const reason = text('error.message.serverError2')
    return (
      <SpokenView words={reason} style={{ gap: space(2) }}>
        <TextView isWording color="error">
          {reason}
        </TextView>
        <RetryButton onPress={onRetry} />
      </SpokenView>
    )
  }
  const message = text('common.noRecordsFound')
  return (
    <SpokenView role="status" words={message} style={{ paddingVertical: space(2) }}>
      <TextView isWording color="textMuted" style={{ textAlign: 'center' }}>
        {message}
      </TextView>
    </SpokenView>
  )
}
