import type { ReactNode } from 'react'
import { compose } from '@/assets/drawing'
import { messages } from '@/assets/drawings/messages'
import { useText } from '@/localisation/strings'
import { Svg } from '@/platform/views/svg'
import { RetryButton } from '../buttons/RetryButton'
import { Message } from './Message'
import { useTheme } from '../theme'

type Props = {
  /** In the user's language. */
  reason?: string
  /** Loads the content again, unless `label` names something else. */
  onRetry: () => void
  label?: string
  /** Replaces the crossed-out cloud, which stands for a missing network. */
  picture?: ReactNode
}

/** Replaces a page that couldn't be loaded, so that the user doesn't believe that it is empty. */
export function CouldNotLoad({ reason, onRetry, label, picture }: Props) {
  const { uiColors, size } = useTheme()
  const text = useText()
  const side = size(55)
  return (
    <Message
      role="alert"
      picture={
        picture ?? <Svg text={compose(messages.noConnection, { a: uiColors.accent })} width={side} height={side} />
      }
      background="accentTint"
      title={reason ?? text('error.message.serverError2')}
    >
      <RetryButton title={label} onPress={onRetry} style={{ minWidth: size(150), marginTop: size(10) }} />
    </Message>
  )
}
