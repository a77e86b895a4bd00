import { resolveObjectURL } from 'node:buffer'
import { expect, test, vi } from 'vitest'
import { saveFile } from './deliver'

test('a browser that first asks whether to save a file finds it after the answer', async () => {
  vi.useFakeTimers()
  const link = { href: '', click: () => {} }
  vi.stubGlobal('document', { createElement: () => link })
  await saveFile({ name: 'Report.csv', type: 'text/csv', content: 'Fees,20' })
  vi.advanceTimersByTime(10_000)
  expect(await resolveObjectURL(link.href)?.text()).toBe('Fees,20')
})
