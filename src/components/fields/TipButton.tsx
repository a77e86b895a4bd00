import { useRef } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import { showTip } from '@/navigation/overlays/tip'
import { FieldButton } from './FieldButton'

/** A question mark that explains what stands beside it. */
export function TipButton({ text }: { text: string }) {
  const place = useRef<ComponentRef<typeof View>>(null)
  return (
    <View ref={place} collapsable={false}>
      <FieldButton
        icon="fa fa-question-circle"
        label={text}
        onPress={() => void showTip(place.current, text)}
        testLabel="itbHeaderIcon"
      />
    </View>
  )
}
