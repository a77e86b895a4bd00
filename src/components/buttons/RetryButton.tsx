import type { StyleProp, ViewStyle } from 'react-native'
import { useText } from '@/localisation/strings'
import { Button } from './Button'

type Props = { onPress: () => void; title?: string; style?: StyleProp<ViewStyle> }

/** Shown below the reason why something couldn't be loaded. */
export function RetryButton({ title, ...rest }: Props) {
  const text = useText()
  return (
    <Button {...rest} title={title ?? text('common.tryAgain')} variant="border" isSmall isDisableAfterClick={false} />
  )
}
