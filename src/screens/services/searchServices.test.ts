import { expect, test } from 'vitest'
import { enabledServices, searchServices } from './searchServices'

const item = (title: string, sort_order: string, enabled: unknown = true) => ({ title, sort_order, enabled })
const catalogue = enabledServices([
  { title: 'Travel', enabled: true, sort_order: '10', dataList: [item('Bus', '2'), item('Top-up card', '1')] },
  { title: 'Phone', enabled: true, sort_order: '9', dataList: [item('Top-up', '1'), item('Data', '2', 'true')] },
  { title: 'Off', enabled: false, sort_order: '1', dataList: [item('Top', '1')] },
  { title: 'Empty', enabled: true, sort_order: '2', dataList: [item('Top', '1', false)] },
])

test.each([
  ['', { Phone: ['Top-up'], Travel: ['Top-up card', 'Bus'] }],
  ['  ', { Phone: ['Top-up'], Travel: ['Top-up card', 'Bus'] }],
  [' TOP', { Phone: ['Top-up'], Travel: ['Top-up card'] }],
  ['trav', { Travel: ['Top-up card', 'Bus'] }],
  ['xyz', {}],
])('"%s" finds %j', (words, expected) => {
  const found = searchServices(catalogue, words).map(({ name, items }) => [name, items.map(({ title }) => title)])
  expect(found).toEqual(Object.entries(expected))
})
