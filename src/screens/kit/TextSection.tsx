/*
 * Prints a sample line in each text kind, with Latin and Burmese letters and an amount, so that
 * both scripts can be compared; body and caption are regular, the others bold. The last line shows
 * markup through isWording.
 */
import { View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import type { TextKind } from '@/components/theme'
import { useTheme } from '@/components/theme'

const kinds: readonly TextKind[] = ['title', 'figure', 'heading', 'body', 'caption']

export function TextSection() {
  const { space } = useTheme()
  return (
    <View style={{ padding: space(4), gap: space(2) }}>
      {kinds.map((kind) => (
        <TextView key={kind} kind={kind} weight={kind === 'body' || kind === 'caption' ? 'regular' : 'bold'}>
          {`${kind} ငွေလွှဲ 1,234.50`}
        </TextView>
      ))}
      <TextView isWording>{'<b><appcolor>Step 1:</appcolor> Open</b> the <u>app</u>'}</TextView>
    </View>
  )
}
