import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CheckBox } from '@/components/choices/CheckBox'
import { ChoiceCard } from '@/components/choices/ChoiceCard'
import { ChoiceGrid } from '@/components/choices/ChoiceGrid'
import { ListState } from '@/components/choices/ListState'
import { RadioButton } from '@/components/choices/RadioButton'
import { DatePickerWidget } from '@/components/dates/DatePickerWidget'
import { DateTimeWidget } from '@/components/dates/DateTimeWidget'
import { DropDown } from '@/components/fields/DropDown'
import { Picker } from '@/components/fields/Picker'
import { Switch } from '@/components/fields/Switch'
import { PaginationWidget } from '@/components/tabs/PaginationWidget'
import { useTheme } from '@/components/theme'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useText } from '@/localisation/strings'
import { showToast } from '@/navigation/overlays/toast'
import { Section } from './Section'

const regions = ['Yangon', 'Mandalay', 'Bago', 'Magway', 'Sagaing', 'Ayeyarwady', 'Tanintharyi', 'Naypyidaw'].map(
  (label) => ({ label, value: label }),
)
const deliveries: readonly ChoiceItem[] = [
  {
    value: 'home',
    label: 'Delivery',
    description: 'Two working days',
    displayAmount: '2,000.00',
    showCurrency: true,
    currencyPosition: 'prefix',
  },
  {
    value: 'bank',
    label: 'At the branch',
    description: 'Tomorrow',
    displayAmount: '0.00',
    showCurrency: true,
    currencyPosition: 'prefix',
  },
]
const pages = Array.from({ length: 12 }, (_, index) => index + 1)
const states = ['Rest', 'Chosen', 'Wrong', 'Disabled'].map((label) => ({ label, value: label }))
const stateOf = ({ value }: ChoiceItem) => ({
  isChosen: value === 'Chosen',
  isWrong: value === 'Wrong',
  isDisabled: value === 'Disabled',
  onPress: () => showToast('Pressed'),
})

function Selects() {
  const { space } = useTheme()
  const text = useText()
  const [chosen, setChosen] = useState<ChoiceItem>()
  const select = { items: regions, onPick: setChosen, style: styles.half }
  const required = text('validation.fieldRequired')
  return (
    <View style={[styles.wrap, { gap: space(2) }]}>
      <DropDown {...select} label="Beside the field" chosen={chosen} />
      <DropDown {...select} label="As a sheet" chosen={chosen} sheetTitle="Region" />
      <DropDown {...select} label="Disabled" chosen={regions[0]} isDisabled />
      <DropDown {...select} label="Wrong" isRequired error={required} />
      <DropDown {...select} label="Loading" items={[]} status="loading" />
      <DropDown {...select} label="Failed" items={[]} status="failed" onRetry={() => showToast('Asked again')} />
      <DropDown {...select} label="Empty" items={[]} status="ready" />
      <DropDown
        {...select}
        style={styles.whole}
        label="Line of a menu"
        chosen={chosen}
        isLine
        sheetTitle="Region"
        onClear={() => setChosen(undefined)}
      />
    </View>
  )
}

function Dates() {
  const { space } = useTheme()
  const [day, setDay] = useState('')
  const [time, setTime] = useState('14:07')
  const [month, setMonth] = useState('')
  return (
    <View style={[styles.wrap, { gap: space(2) }]}>
      <DateTimeWidget
        label="Day"
        value={day}
        displayFormat="DD MMM YYYY"
        setDateTime={setDay}
        onClear={() => setDay('')}
        style={styles.half}
      />
      <DateTimeWidget label="Time" mode="time" value={time} setDateTime={setTime} style={styles.half} />
      <DateTimeWidget label="Month" type="monthYear" value={month} setDateTime={setMonth} style={styles.half} />
      <DateTimeWidget label="Disabled" value="2024-03-05" setDateTime={setDay} isDisabled style={styles.half} />
    </View>
  )
}

function Period() {
  const [from, setFrom] = useState('2024-03-01')
  const [to, setTo] = useState('2024-03-31')
  return <DatePickerWidget FromDate={from} FromDatePickerCall={setFrom} ToDate={to} ToDatePickerCall={setTo} />
}

function Values() {
  const [region, setRegion] = useState<unknown>('Bago')
  const [page, setPage] = useState(3)
  return (
    <>
      <Picker data={regions} value={region} onPickerSelect={setRegion} searchable title="Plain values" />
      <PaginationWidget row={pages} selectedPage={page} onPageChange={setPage} />
    </>
  )
}

export function ChoiceSection() {
  const [isOn, setOn] = useState(true)
  const [delivery, setDelivery] = useState('home')
  return (
    <Section title="Choices">
      <Selects />
      <Dates />
      <Period />
      <Values />
      <ChoiceGrid role="group" isTight items={states}>
        {(item) => <CheckBox label={String(item.label)} {...stateOf(item)} />}
      </ChoiceGrid>
      <ChoiceGrid role="radiogroup" items={states}>
        {(item) => <RadioButton label={String(item.label)} {...stateOf(item)} />}
      </ChoiceGrid>
      {deliveries.map((item) => (
        <ChoiceCard
          key={String(item.value)}
          role="radio"
          item={item}
          isChosen={item.value === delivery}
          onPress={() => setDelivery(String(item.value))}
        />
      ))}
      <ChoiceCard
        role="button"
        item={{ label: 'Travel', description: 'Leads on' }}
        onPress={() => showToast('Pressed')}
      />
      <Switch label="Remind me" value={isOn} onValueChange={setOn} />
      <Switch label="Disabled" value isDisabled onValueChange={setOn} />
      {(['loading', 'failed', 'ready'] as const).map((status) => (
        <ListState key={status} status={status} onRetry={() => showToast('Asked again')} />
      ))}
    </Section>
  )
}

const styles = StyleSheet.create({
  wrap: { flexDirection: 'row', flexWrap: 'wrap' },
  half: { width: '48%' },
  whole: { width: '100%' },
})
