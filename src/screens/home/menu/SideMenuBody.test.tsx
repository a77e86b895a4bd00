import { fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { store } from '@/store/container'
import { SideMenuBody } from './SideMenuBody'

const entry = (name: string, display_order: string, enabled: unknown = true) => ({ name, display_order, enabled })
const tab = (name: string, display_order: string, names: readonly string[], enabled: unknown = true) => ({
  ...entry(name, display_order, enabled),
  tab_type: 'menu',
  content: names.map((one, index) => entry(one, String(index))),
})
const shown = () => screen.queryAllByRole('button').map((button) => button.textContent)
const draw = (body: Parameters<typeof SideMenuBody>[0]) => (
  <Provider store={store}>
    <SideMenuBody {...body} />
  </Provider>
)

test('a menu without tabs shows the enabled entries in their order', () => {
  const content = [entry('Last', 'A10'), entry('First', 'A2'), entry('Off', 'A1', 'true')]
  render(draw({ content }))
  expect(shown()).toEqual(['First', 'Last'])
})

test('a tab shows its own entries, and if the open tab is removed, the first one opens', () => {
  const tabs = [tab('Help', '10', ['FAQs']), tab('Menu', '2', ['Passbook', 'Icons']), tab('Off', '1', [], false)]
  const { rerender } = render(draw({ component_type: 'tabmenu', options: { tabs } }))
  expect(screen.getAllByRole('tab').map(({ textContent }) => textContent)).toEqual(['Menu', 'Help'])
  expect(shown()).toEqual(['Passbook', 'Icons'])
  fireEvent.click(screen.getByRole('tab', { name: 'Help' }))
  expect(shown()).toEqual(['FAQs'])
  rerender(draw({ component_type: 'tabmenu', options: { tabs: tabs.slice(1) } }))
  expect(shown()).toEqual(['Passbook', 'Icons'])
})
