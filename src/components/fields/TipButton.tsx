import { useRef } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import { showTip } from '@/navigation/overlays/tip'
import { FieldButton } from './FieldButton'

/** A question mark that shows an explanation. */
export function TipButton({ text }: { text: string }) {
  const anchor = useRef<ComponentRef<typeof View>>(null)
  return (
    <View ref={anchor} collapsable={false}>
      <FieldButton
        icon="fa fa-question-circle"
        label={text}
        onPress={() => void showTip(anchor.current, text)}
        testLabel="itbHeaderIcon"
      />
    </View>
  )
}
