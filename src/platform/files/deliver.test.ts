import { resolveObjectURL } from 'node:buffer'
import { expect, test, vi } from 'vitest'
import { saveFile } from './deliver'

test('a browser that asks the user before it saves a file can still read the file after the answer', async () => {
  vi.useFakeTimers()
  const link = { href: '', click: () => {} }
  vi.stubGlobal('document', { createElement: () => link })
  await saveFile({ name: 'Report.csv', type: 'text/csv', content: 'Fees,20' })
  vi.advanceTimersByTime(10_000)
  expect(await resolveObjectURL(link.href)?.text()).toBe('Fees,20')
})
