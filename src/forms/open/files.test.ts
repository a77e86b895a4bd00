import { expect, test, vi } from 'vitest'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { fileState } from '../page/fileState'
import type { FormSubmitPayload } from '../page/types'
import type { FormOptions } from './host'
import { field, offline, openForm } from './samples.testing'

const photo = (name: string) => ({
  uri: `data:image/jpeg,${name}`,
  fileName: `${name}.jpg`,
  fileSize: 3,
  type: 'image/jpeg',
})
const upload = { onChangeURL: 'adapter/v1/fileUpload' }
const card = field('file', 'card', { label: 'ID card, front', ...upload })
const selfie = field('file', 'selfie', { label: 'Selfie', ...upload })

/** A page whose photos get the ids 1, 2 … from the bank, except those in `faults`. */
function openPage(rows: Parameters<typeof openForm>[0]) {
  const sent: unknown[] = []
  const faults = new Map<unknown, object>()
  const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
  const confirm = vi.fn<NonNullable<FormOptions['confirm']>>(async () => false)
  const callAPI = async ({ request }: ApiCallOptions): Promise<ApiResponse> => {
    const name = request instanceof FormData && request.get('kycField')
    sent.push(name)
    return { statusCode: 200, responseCode: 0, data: { fileUniqueId: sent.length }, ...faults.get(name) }
  }
  return {
    ...openForm(rows, { callAPI, onSubmit, confirm }),
    confirm,
    faults,
    requests: () => onSubmit.mock.calls.map(([{ request }]) => request),
    /** What was sent since the last call. */
    sent: () => sent.splice(0),
    settle: () => new Promise((done) => setTimeout(done, 20)),
  }
}

const { uri } = photo('a')
type Page = ReturnType<typeof openPage>
const take = ({ at }: Page) => at('card').setFile(photo('a'))

test.each<[string, Record<string, unknown>, (page: Page) => unknown, string, object]>([
  ['nothing', upload, () => {}, 'none', {}],
  ["a photo that isn't sent by itself", {}, take, 'taken', { card: 'a.jpg', card_uri: uri }],
  ['a photo that the bank has', upload, take, 'sent', { card: 1, card_uri: uri }],
  ["the page's own id", { ...upload, defaultValue: 'old' }, () => {}, 'stored', { card: 'old' }],
  [
    'an id that another field has filled in, in place of a photo',
    upload,
    async (page) => {
      take(page)
      await page.settle()
      page.at('card').bind('card', 'other')
    },
    'stored',
    { card: 'other' },
  ],
  ['nothing after its id was deleted', { ...upload, defaultValue: 'old' }, ({ at }) => at('card').remove(), 'none', {}],
  [
    "the page's own id, after the new photo was deleted",
    { ...upload, defaultValue: 'old', required: true },
    async (page) => {
      take(page)
      await page.settle()
      page.at('card').remove()
    },
    'stored',
    { card: 'old' },
  ],
])('a field with %s', async (_name, options, use, state, request) => {
  const page = openPage([field('file', 'card', options)])
  await use(page)
  await page.settle()
  expect(fileState(page.optionsOf('card'))).toBe(state)
  await page.form.submit()
  expect(page.requests()).toEqual([{ page_id: 'FLD00', ...request }])
})

test("a submit first sends the photos that the bank doesn't have, and sends no page without them", async () => {
  const { at, confirm, faults, form, optionsOf, requests, sent, settle } = openPage([card, selfie])
  const lastQuestion = () => confirm.mock.lastCall?.[0].message.split('\n')
  faults.set('card', offline)
  faults.set('selfie', { data: {} })
  at('card').setFile(photo('a'))
  await settle()
  expect(lastQuestion()).toEqual(['Upload failed for below documents ', 'ID card, front'])
  expect(optionsOf('card')).toMatchObject({ updatedValue: 'a.jpg', file: photo('a') })
  at('selfie').setFile(photo('b'))
  await settle()
  expect(sent()).toEqual(['card', 'selfie'])

  await form.submit()
  expect(lastQuestion()?.slice(1)).toEqual(['1. ID card, front,', '2. Selfie'])
  expect(sent()).toEqual(['card', 'selfie'])

  faults.delete('selfie')
  confirm.mockResolvedValueOnce(true)
  await form.submit()
  expect(sent()).toEqual(['card', 'selfie', 'card'])
  expect(lastQuestion()?.slice(1)).toEqual(['1. ID card, front'])
  expect(requests()).toEqual([])

  faults.clear()
  await form.submit()
  expect(sent()).toEqual(['card'])
  expect(requests()).toMatchObject([{ card: 1, card_uri: uri, selfie_uri: photo('b').uri }])
})

test("a deletion sends no photo, and leaves out photos that the bank doesn't have", async () => {
  const { at, faults, form, requests, sent, settle } = openPage([card])
  faults.set('card', offline)
  at('card').setFile(photo('a'))
  await settle()
  await form.submit({ isDelete: true })
  expect(sent()).toEqual(['card'])
  expect(requests()).toEqual([{ page_id: 'FLD00' }])
})

test("after the page has closed, its photo isn't sent again: another user may be logged in", async () => {
  const { at, close, confirm, faults, sent, settle } = openPage([card])
  faults.set('card', offline)
  confirm.mockImplementationOnce(async () => {
    close()
    return true
  })
  at('card').setFile(photo('a'))
  await settle()
  at('card').setFile(photo('b'))
  await settle()
  expect(sent()).toEqual(['card'])
})

const laterButton = field('button', 'go', { isDependent: true, dependency: [{ name: 'kind', value: 'long' }] })

test.each([
  ['has no button', []],
  ['shows no button yet', [field('text', 'kind'), laterButton]],
])('a full-screen photo waits for "Next", which also sends a page that %s', async (_page, more) => {
  const whole = field('file', 'card', { ...upload, className: 'full-screen' })
  const { at, requests, sent, settle } = openPage([whole, ...more])
  at('card').setFile(photo('a'))
  await settle()
  expect(sent()).toEqual([])
  await at('card').pressNext()
  expect(requests()).toEqual([{ page_id: 'FLD00', card: 1, card_uri: uri }])
})
