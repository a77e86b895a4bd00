import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { layoutOf } from '@/banking/report/samples.testing'
import { captureView } from '@/platform/files/capture'
import { printFile } from '@/platform/files/deliver'
import { ReportList } from './ReportList'
import { passbookTexts } from './transactionTexts'

vi.mock(import('./transactionTexts'), { spy: true })
vi.mock(import('@/platform/files/capture'))
vi.mock(import('@/platform/files/deliver'))

const layout = layoutOf(undefined, {
  field_configuration: { id: 'id', header: 'date', serviceName: 'name', amount: 'amount' },
})
/** Creates three rows for each day. */
const rowsOf = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: index,
    name: `Row ${index}`,
    amount: 5,
    date: new Date(Date.UTC(2024, 0, 1 + Math.floor(index / 3))).toISOString().slice(0, 10),
  }))

type Props = Partial<ComponentProps<typeof ReportList>>
const list = (props: Props) => (
  <ReportList componentType="2" layout={layout} status="ready" rows={[]} onRetry={() => {}} {...props} />
)

/** The names of the rows that were drawn since the last call. */
function drawn() {
  const names = vi.mocked(passbookTexts).mock.calls.map(([row]) => row.name)
  vi.mocked(passbookTexts).mockClear()
  return names
}
beforeEach(() => void drawn())

test('a long list first draws as few rows as a short one', () => {
  render(list({ rows: rowsOf(50) })).unmount()
  const short = drawn()
  render(list({ rows: rowsOf(500) }))
  expect(drawn()).toEqual(short)
})

const press = (name: string) => act(() => void fireEvent.click(screen.getByRole('button', { name })))
const names = (page: string) => Array.from(page.matchAll(/Row \d+/g), ([name]) => name)

test.each([
  ['a short list', 50, '', 50],
  ['a long list', 51, 'The first 50 of 51', 50],
])('the picture of %s has the rows that fit, and says if it is incomplete', async (_what, count, words, shown) => {
  let picture = ''
  vi.mocked(captureView).mockImplementation(async ({ current }) => {
    picture = (current as unknown as HTMLElement).textContent
    return ''
  })
  render(list({ rows: rowsOf(count), layout: { ...layout, utilities: { isDownload: { enabled: true } } } }))
  press('Download')
  await waitFor(() => expect(names(picture)).toHaveLength(shown))
  expect(picture).toMatch(new RegExp(`^${words}01 Jan 2024`))
})

test('a long list is printed completely, as a table on several pages', async () => {
  const exportFileColumn = [{ label: 'Who & what', value: 'name' }]
  const utilities = { isPrint: { enabled: true }, isDownload: { exportFileColumn } }
  render(list({ rows: rowsOf(100), layout: { ...layout, utilities } }))
  press('Print')
  await waitFor(() => expect(printFile).toHaveBeenCalledOnce())
  const [{ type, content }] = vi.mocked(printFile).mock.calls[0]!
  expect(type).toBe('text/html')
  const pages = String(content).split('class="page"').slice(1)
  expect(pages.length).toBeGreaterThan(1)
  for (const page of pages) expect(page).toMatch(/<th[^>]*><bdi>Who &#38; what<\/bdi><\/th>/)
  expect(names(pages.join(''))).toEqual(rowsOf(100).map(({ name }) => name))
  expect(captureView).not.toHaveBeenCalled()
})

test("the other rows aren't redrawn when the user closes a day, or when the screen is redrawn", () => {
  const rows = rowsOf(500)
  const { rerender } = render(list({ rows, onListItemPress: () => {} }))
  const first = drawn()
  const [header] = screen.getAllByRole('button', { expanded: true })

  act(() => void fireEvent.click(header!))
  expect(screen.queryByText('Row 0')).toBeNull()
  expect(drawn().filter((name) => first.includes(name))).toEqual([])

  rerender(list({ rows, onListItemPress: () => {} }))
  expect(drawn()).toEqual([])
})

test("a list that has failed to load doesn't look like an empty one", () => {
  const onRetry = vi.fn<() => void>()
  const { rerender } = render(list({ status: 'failed', onRetry }))
  expect(screen.queryByText('No Activity.')).toBeNull()
  fireEvent.click(screen.getByText('Try Again'))
  expect(onRetry).toHaveBeenCalledOnce()
  rerender(list({}))
  screen.getByText('No Activity.')
  expect(screen.queryByText('Try Again')).toBeNull()
})

test('a record can be added if the bank refuses to send an empty list', () => {
  const onPress = vi.fn<() => void>()
  render(list({ status: 'failed', reason: 'You have no cards yet', add: { title: 'Add a card', onPress } }))
  screen.getByText('You have no cards yet')
  press('Add a card')
  expect(onPress).toHaveBeenCalledOnce()
})

test.each([
  ['of payments', '2', undefined, 'No Activity.'],
  ['of people', '7', undefined, 'No Records available'],
  ['whose page has a text for this', '7', { message: 'No cards yet', image: { enabled: false } }, 'No cards yet'],
])('an empty list %s', (_what, componentType, noRecord, text) => {
  const { container } = render(list({ componentType, layout: layoutOf(undefined, { noRecord }) }))
  expect(container.textContent).toBe(text)
})

test('a press on a row passes its record on', () => {
  const [open, remove] = [vi.fn<() => void>(), vi.fn<() => void>()]
  const rows = rowsOf(2)
  render(list({ rows, componentType: '4', onListItemPress: open, onDeletePress: remove }))
  fireEvent.click(screen.getByRole('button', { name: /^Row 1 To -/ }))
  expect(open).toHaveBeenCalledWith(rows[1])
  fireEvent.click(screen.getByRole('button', { name: 'Delete Row 0' }))
  expect(remove).toHaveBeenCalledWith(rows[0])
})

test('screen readers hear what only an icon or a colour shows', () => {
  const field_configuration = { id: 'id', serviceName: 'name', status: 'code', transactionType: 'type' }
  const shown = {
    rows: [{ id: 1, name: 'Rice', code: 2, type: 'CR' }],
    layout: layoutOf(undefined, { field_configuration }),
  }
  const { rerender } = render(list(shown))
  expect(screen.getByRole('img').ariaLabel).toBe('Failed')
  const nameOf = () => screen.getByRole('button', { name: /^Rice/ }).ariaLabel
  rerender(list({ ...shown, onListItemPress: () => {} }))
  expect(nameOf()).toContain(', Failed')
  rerender(list({ ...shown, componentType: '6' }))
  expect(nameOf()).toBe('Rice, Credited')
})
