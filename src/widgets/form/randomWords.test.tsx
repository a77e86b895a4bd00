import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { toPaymentPage } from '@/banking/payment/toPaymentPage'
import type { ReceiptViewProps } from '@/banking/payment/types'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { findFaults } from '@/core/values/random.testing'
import type * as Readers from '@/core/values/readers'
import type { Reader, Shape } from '@/core/values/readers'
import { field, openForm } from '@/forms/open/samples.testing'
import { parseResponse } from '@/forms/page/parseResponse'
import { closeOverlays } from '@/navigation/overlays/overlayStack'
import { stubBank } from '@/network/stubBank.testing'
import { store } from '@/store/container'
import { ReceiptView } from '../receipt/ReceiptView'
import { makeFile } from '../receipt/saveReceipt'
import { FormComponent } from './FormComponent'
import { drawField, drawReceipt, known, paths } from './randomWords.testing'
import type { Made, Part } from './randomWords.testing'

/** The parts of each reader. The test finds all options by them, also new ones. */
const tables = vi.hoisted(() => new Map<unknown, Made>())
vi.mock('@/core/values/readers', async (load) => {
  const readers = await load<typeof Readers>()
  function note<Value>(reader: Reader<Value>, made: Made) {
    tables.set(reader, made)
    return reader
  }
  return {
    ...readers,
    readRecord: (record: Shape) => note(readers.readRecord(record), { record }),
    readList: (item: Reader<unknown>) => note(readers.readList(item), { item }),
    readEither: (...either: [Reader<unknown>, Reader<unknown>]) => note(readers.readEither(...either), { either }),
  }
})
vi.mock('@react-navigation/native', async (load) => ({ ...(await load<object>()), useIsFocused: () => true }))
stubBank().answer({ responseCode: 0, ...known })

/** SEEDS=1200 tests more pages than usual. */
const seeds = Number(process.env.SEEDS ?? 100)

/** All texts in a record, at any depth. */
const textsIn = (value: unknown): readonly string[] =>
  typeof value === 'object' && value !== null
    ? Object.values(value).flatMap(textsIn)
    : typeof value === 'string'
      ? [value]
      : []

function judge(where: string, texts: readonly string[]) {
  const found = texts.find((text) => /\[object Object\]|\b(undefined|null|NaN|Own secret)\b/.test(text))
  return found && `${where} reads "${found}"`
}

/** All texts on the screen, also those for screen readers only. */
const readScreen = () =>
  [...document.body.querySelectorAll('*')].flatMap((element) => [
    element.children.length === 0 ? element.textContent : '',
    element.getAttribute('aria-label') ?? '',
    element.getAttribute('placeholder') ?? '',
    element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement ? element.value : '',
  ])

type Steps = Readonly<{ goOn?: () => Promise<string | undefined>; close?: () => void }>

/** Renders this, continues with `goOn`, and returns the first fault. */
async function renderAndCheck(what: string, shown: ReactNode, { goOn, close }: Steps = {}) {
  const page = (
    <Provider store={store}>
      <OverlayHost>{shown}</OverlayHost>
    </Provider>
  )
  try {
    await act(async () => render(page))
    return judge(what, readScreen()) ?? (await goOn?.())
  } catch (error) {
    return `${what} fails: "${String(error)}"`
  } finally {
    close?.()
    await act(async () => closeOverlays())
    cleanup()
  }
}

function playField(what: string, options: readonly Part[]) {
  const fields = [field(what, 'it', Object.fromEntries(options))]
  const { calls, close, form } = openForm(fields, { savedData: known })
  const goOn = async () => {
    await act(async () => calls.splice(0).forEach((call) => void call.answer(known)))
    // Opens the list, if there is one, and chooses an item.
    for (const role of ['combobox', 'radio', 'checkbox']) {
      const [one] = screen.queryAllByRole(role)
      if (one) await act(async () => fireEvent.click(one))
      const fault = judge(what, readScreen())
      if (fault) return fault
    }
    return judge(`the request of ${what}`, textsIn(form.getSubmitRequest()))
  }
  return renderAndCheck(what, <FormComponent form={form} />, { goOn, close })
}

test('whatever the options of a field contain, the page and its request have only readable text', async () => {
  const faults = await findFaults(seeds, (random) => {
    const { type, options } = drawField(random, tables)
    return { parts: options, play: (some: readonly Part[]) => playField(type, some) }
  })
  expect(faults).toBe('')
})

test('a receipt has only readable text', async () => {
  const response = { statusCode: 200, responseCode: 0, ...known }
  const request = { ...response, amount: 100 }
  const charges = { fees: '5', discount: '0' }
  const transaction = { request, response, charges, hiddenRequest: {}, isDelete: false, transactionId: 'T1' }
  const faults = await findFaults(seeds, (random) => ({
    parts: drawReceipt(random, tables),
    play(parts: readonly Part[]) {
      const page = toPaymentPage(parseResponse({ receipt_configuration: Object.fromEntries(parts) }))
      const receipt = { page, transaction, status: 'success', actions: {} }
      return renderAndCheck('a receipt', <ReceiptView {...(receipt as unknown as ReceiptViewProps)} />)
    },
  }))
  expect(faults).toBe('')
})

test('a saved table has only readable text', async () => {
  const columns = [...paths, ...paths.map((path) => `${path}|id`)].map((value) => ({ label: value, value }))
  const { content } = await makeFile.csv({ columns, rows: known.list } as never)
  expect(judge('the table', [String(content)])).toBeUndefined()
})
