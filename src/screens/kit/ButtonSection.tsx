import { View } from 'react-native'
import { Button, ImageTextButton, useTheme } from '@/components'
import { useText } from '@/localisation/strings'
import { showToast } from '@/navigation/overlays/toast'
import { Section } from './Section'

const variants = ['fill', 'border', 'grey', 'text'] as const
let presses = 0
const count = () => showToast(`Pressed ${++presses} times`)

export function ButtonSection() {
  const { space } = useTheme()
  const text = useText()
  const row = { flexDirection: 'row', gap: space(2) } as const
  return (
    <Section title="Buttons">
      {variants.map((variant) => (
        <Button key={variant} title={text('common.submit')} variant={variant} onPress={count} />
      ))}
      <Button title={text('common.submit')} disabled />
      <Button title={text('common.submit')} isAlert={false} onPress={count} />
      <Button title={text('common.submit')} isRound isDisableAfterClick={false} onPress={count} />
      <View style={row}>
        <Button title={text('common.cancel')} variant="border" isSmall onPress={count} style={{ flex: 1 }} />
        <Button title={text('common.ok')} isSmall onPress={count} style={{ flex: 1 }} />
      </View>
      <View style={[row, { flexWrap: 'wrap' }]}>
        <ImageTextButton label={text('common.next')} icon="IC_SHARE" onPress={count} />
        <ImageTextButton name={text('common.next')} icon="IC_SHARE" onPress={count} />
        <ImageTextButton name={text('common.next')} icon="IC_SHARE" isLeftIcon onPress={count} />
        <ImageTextButton
          name={text('common.next')}
          icon="ic_transfer"
          isVertical
          kind="caption"
          weight="bold"
          onPress={count}
        />
      </View>
    </Section>
  )
}
