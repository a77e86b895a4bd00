/*
 * Shows a plain card, a card that can be pressed and rows that can be selected. The rows share one
 * array of chosen states: a press adds or removes a state, and the last row shows how many there
 * are and clears them.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { CardView, SelectableListItem, Separator, TextView } from '@/components'
import { useText } from '@/localisation/strings'
import { showToast } from '@/navigation/overlays/toast'
import { Section } from './Section'

const states = ['Success', 'Failed', 'Pending']

export function RowSection() {
  const text = useText()
  const [chosen, setChosen] = useState<readonly string[]>(['Failed'])
  // Both branches build a new array, which React needs to notice the change. From ['Failed'], a
  // press on 'Success' gives ['Failed', 'Success'], and one on 'Failed' then leaves ['Success'].
  const toggle = (state: string) =>
    setChosen(chosen.includes(state) ? chosen.filter((other) => other !== state) : [...chosen, state])
  return (
    <Section title="Cards and rows">
      <CardView>
        <TextView>{text('common.noRecordFoundMsg')}</TextView>
      </CardView>
      <CardView label={`${text('common.next')}, a card that can be pressed`} onPress={() => showToast('Pressed')}>
        <TextView weight="semibold">{text('common.next')}</TextView>
        <TextView kind="caption" color="textMuted">
          A card that can be pressed
        </TextView>
      </CardView>
      <View>
        {states.map((state) => (
          <SelectableListItem
            key={state}
            title={state}
            isSelected={chosen.includes(state)}
            onPress={() => toggle(state)}
            separator
          />
        ))}
        <SelectableListItem
          title="Status"
          status={`${chosen.length}`}
          icon="IC_FILTER_OUTLINE"
          onPress={() => setChosen([])}
        />
      </View>
      <Separator />
    </Section>
  )
}
