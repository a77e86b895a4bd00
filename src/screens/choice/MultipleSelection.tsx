import { useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { SelectableListItem } from '@/components/choices/SelectableListItem'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { PageFoot } from '@/components/layout/PageFoot'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { SafeView } from '@/components/layout/SafeView'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { CheckBox } from '@/components/choices/CheckBox'
import type { Theme } from '@/components/theme'
import { searchChoices } from '@/forms/page/choiceItems'
import { choiceText, findChoice } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useText } from '@/localisation/strings'
import { goBack } from '@/navigation/navigator'
import { useReply } from '@/navigation/openForResult'
import { useParams } from '@/navigation/params'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: space(4),
      gap: space(2),
    },
    fill: { flex: 1 },
    list: { paddingHorizontal: space(2) },
  })

/** The user ticks several entries of a list. "Submit" returns them to the field that opened the list. */
export function MultipleSelection() {
  const { title, data = [], selectedList = [], disabled = false } = useParams('MultipleSelection')
  const styles = useStyles(makeStyles)
  const text = useText()
  const reply = useReply<'MultipleSelection'>()
  const [search, setSearch] = useState('')
  const [items] = useState(() => data.filter((item) => findChoice(data, item.value) === item))
  const [ticked, setTicked] = useState(() => items.filter(({ value }) => findChoice(selectedList, value)))

  const isFixed = ({ isDisabled }: ChoiceItem) => disabled || Boolean(isDisabled)
  const hasAll = items.length > 0 && ticked.length === items.length
  const toggle = (item: ChoiceItem) =>
    setTicked(ticked.includes(item) ? ticked.filter((other) => other !== item) : [...ticked, item])
  const toggleAll = () =>
    setTicked([...ticked.filter(isFixed), ...(hasAll ? [] : items.filter((item) => !isFixed(item)))])
  const foot = (
    <PageFoot>
      <Button
        title={text('common.submit')}
        disabled={disabled}
        onPress={() => reply(items.filter((item) => ticked.includes(item)))}
      />
    </PageFoot>
  )
  return (
    <SafeView>
      <CustomToolbar
        title={title}
        visibleSearch
        searchText={search}
        onSearchText={setSearch}
        onSearchCancel={() => search === '' && goBack()}
      />
      <KeyboardAvoidingView>
        <View style={styles.bar}>
          <CheckBox
            label={text('common.selectAll')}
            isChosen={hasAll}
            isDisabled={items.every(isFixed)}
            onPress={toggleAll}
            testLabel="btnSelectAll"
          />
          <View role="status" aria-live="polite">
            <TextView weight="semibold" testLabel="tvSelectedCount">
              {ticked.length > 0 && `${ticked.length} ${text('common.selected')}`}
            </TextView>
          </View>
        </View>
        <FlatList
          role="group"
          aria-label={title}
          data={searchChoices(items, search)}
          keyExtractor={(item) => `${items.indexOf(item)}`}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={ListEmptyComponent}
          style={styles.fill}
          contentContainerStyle={styles.list}
          renderScrollComponent={(props) => <ScrollPage {...props} foot={foot} />}
          renderItem={({ item }) => (
            <SelectableListItem
              title={choiceText(item)}
              isSelected={ticked.includes(item)}
              isDisabled={isFixed(item)}
              onPress={() => toggle(item)}
              separator
            />
          )}
        />
      </KeyboardAvoidingView>
    </SafeView>
  )
}
