import type { StyleProp, ViewStyle } from 'react-native'
import { useText } from '@/localisation/strings'
import { Button } from './Button'

type Props = { onPress: () => void; title?: string; style?: StyleProp<ViewStyle> }

/** Below the reason why something could not be had. */
export function RetryButton({ title, ...rest }: Props) {
  const text = useText()
  return (
    <Button {...rest} title={title ?? text('common.tryAgain')} variant="border" isSmall isDisableAfterClick={false} />
  )
}
