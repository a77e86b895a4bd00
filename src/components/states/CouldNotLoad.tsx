import { compose } from '@/assets/drawing'
import { messages } from '@/assets/drawings/messages'
import { useText } from '@/localisation/strings'
import { Svg } from '@/platform/views/svg'
import { RetryButton } from '../buttons/RetryButton'
import { Message } from './Message'
import { useTheme } from '../theme'

type Props = {
  /** Why, in the user's language. */
  reason?: string
  /** Has it loaded anew, unless `label` says something else. */
  onRetry: () => void
  label?: string
}

/** What a page says that could not be loaded. Nobody takes it for an empty one. */
export function CouldNotLoad({ reason, onRetry, label }: Props) {
  const { uiColors, size } = useTheme()
  const text = useText()
  const side = size(55)
  return (
    <Message
      role="alert"
      picture={<Svg text={compose(messages.noConnection, { a: uiColors.accent })} width={side} height={side} />}
      background="accentTint"
      title={reason ?? text('error.message.serverError2')}
    >
      <RetryButton title={label} onPress={onRetry} style={{ minWidth: size(150), marginTop: size(10) }} />
    </Message>
  )
}
