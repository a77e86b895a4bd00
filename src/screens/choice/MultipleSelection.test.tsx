import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { pause } from '@/components/buttons/pause.testing'
import { field, offline, openForm } from '@/forms/open/samples.testing'
import { navigationRef } from '@/navigation/navigator'
import { FormComponent } from '@/widgets/form/FormComponent'
import { MultipleSelection } from './MultipleSelection'

const Stack = createStackNavigator()
const names = ['Bago', 'Taungoo', 'Meiktila', 'Kyaukse']
const options = [...names, 'Bago'].map((name) => ({ label: name, value: name }))

async function draw(given: object) {
  const opened = openForm([field('multiselect', 'stops', { label: 'Stops', options, ...given }), field('text', 'of')])
  const { form, optionsOf } = opened
  const Page = () => <FormComponent form={form} />
  await act(async () =>
    render(
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
          <Stack.Screen name="FormScreenNew" component={Page} />
          <Stack.Screen name="MultipleSelection" component={MultipleSelection} />
        </Stack.Navigator>
      </NavigationContainer>,
    ),
  )
  return Object.assign(() => optionsOf('stops').updatedValue, opened)
}

const press = (role: string, name: string) => act(async () => fireEvent.click(screen.getByRole(role, { name })))
const search = (words: string) =>
  fireEvent.change(screen.getByLabelText('Search here...'), { target: { value: words } })
const ticked = () => screen.getAllByRole('checkbox', { checked: true }).map(({ ariaLabel }) => ariaLabel)

test('the user can tick all entries that a search finds, and remove each one later', async () => {
  const value = await draw({})
  await press('combobox', 'Stops')
  expect(screen.getAllByRole('checkbox')).toHaveLength(5)
  for (const name of ['Taungoo', 'Bago']) await press('checkbox', name)
  expect([ticked(), screen.getByRole('status').textContent]).toEqual([['Bago', 'Taungoo'], '2 Selected'])
  search('mei')
  await press('checkbox', 'Select all')
  expect([ticked(), value()]).toEqual([['Select all', 'Meiktila'], undefined])
  await press('button', 'Submit')
  expect(value()).toEqual(names)
  await press('button', 'Remove Taungoo')
  expect(value()).toEqual(['Bago', 'Meiktila', 'Kyaukse'])
})

test('leaving the list changes nothing, and the first "Cancel" only ends the search', async () => {
  const value = await draw({ defaultValue: ['Bago'] })
  await press('combobox', 'Stops, 1 Selected')
  await press('checkbox', 'Select all')
  search('mei')
  await press('button', 'Cancel')
  expect(ticked()).toHaveLength(5)
  await act(pause)
  await press('button', 'Cancel')
  expect([screen.queryByRole('checkbox'), value()]).toEqual([null, ['Bago']])
})

test('the user can view the entries of a disabled field, but not change them', async () => {
  const value = await draw({ defaultValue: names, viewMore: true, isDisabled: true })
  await press('button', 'View, 4 Selected')
  for (const name of ['Select all', 'Bago']) await press('checkbox', name)
  expect([ticked(), value()]).toEqual([['Select all', ...names], names])
})

test("after the user has typed another number, the last customer's entries can't be ticked", async () => {
  const request = [{ key: 'of', value: 'of' }]
  const externalURL = { URL: 'stops', method: 'POST', request, listKey: 'data', label: 'id', value: 'id' }
  const { at, calls } = await draw({ options: [], externalURL })
  await act(async () => calls[0]?.answer({ data: [{ id: 'Bago' }] }))
  act(() => {
    at('of').onFocus()
    at('of').set('2')
  })
  await press('combobox', 'Stops')
  expect(screen.queryByRole('checkbox')).toBeNull()
  await act(async () => calls[1]?.answer({ data: [{ id: 'Taungoo' }] }))
  await press('combobox', 'Stops')
  screen.getByRole('checkbox', { name: 'Taungoo' })
})

test("entries that were ticked for one customer aren't sent if the list of another one fails to load", async () => {
  const externalURL = {
    URL: 'stops',
    method: 'POST',
    request: [{ key: 'of', value: 'of' }],
    listKey: 'data',
    value: 'id',
  }
  const { at, calls, form } = await draw({ options: [], externalURL: { ...externalURL, label: 'id' } })
  await act(async () => calls[0]?.answer({ data: [{ id: 'Bago' }] }))
  await press('combobox', 'Stops')
  await press('checkbox', 'Bago')
  act(() => {
    at('of').set('2')
    at('of').onBlur()
  })
  await act(async () => calls[1]?.answer(offline))
  await press('button', 'Submit')
  expect(form.getSubmitRequest()).toEqual({ page_id: 'FLD00', stops: [], of: '2' })
})
