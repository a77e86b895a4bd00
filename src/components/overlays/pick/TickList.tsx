import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { findChoice } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/page/options'
import { useText } from '@/localisation/strings'
import { Button } from '../../buttons/Button'
import { CheckBox } from '../../choices/CheckBox'
import { TextView } from '../../text/TextView'
import { useTheme } from '../../theme'
import type { OverlayViewProps } from '../OverlayView'
import { PickList } from './PickList'

/** A list in which several items can be ticked. Nothing counts before "Submit". */
export function TickList({ shows, close }: OverlayViewProps<'pick'>) {
  const { space } = useTheme()
  const text = useText()
  const [items] = useState(() => shows.items.filter((item) => findChoice(shows.items, item.value) === item))
  const [ticked, setTicked] = useState(() => items.filter(({ value }) => findChoice(shows.many, value)))

  const free = items.filter(({ isDisabled }) => !isDisabled)
  const hasAll = items.length > 0 && ticked.length === items.length
  const toggle = (item: ChoiceItem) =>
    setTicked(ticked.includes(item) ? ticked.filter((other) => other !== item) : [...ticked, item])
  const toggleAll = () => setTicked([...ticked.filter((item) => item.isDisabled), ...(hasAll ? [] : free)])
  return (
    <>
      <View style={[styles.bar, { gap: space(2) }]}>
        <CheckBox
          label={text('common.selectAll')}
          isChosen={hasAll}
          isDisabled={free.length === 0}
          onPress={toggleAll}
          testLabel="btnSelectAll"
        />
        <View role="status" aria-live="polite">
          <TextView weight="semibold" testLabel="tvSelectedCount">
            {ticked.length > 0 && `${ticked.length} ${text('common.selected')}`}
          </TextView>
        </View>
      </View>
      <PickList shows={{ ...shows, items, searchable: true }} ticked={ticked} onPick={toggle} />
      <Button
        title={text('common.submit')}
        onPress={() => close(items.filter((item) => ticked.includes(item)))}
        style={{ marginTop: space(2) }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})
