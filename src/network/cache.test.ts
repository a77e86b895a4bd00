/*
 * Sends requests to a stubbed bank and looks at which answers end up in its map of stored texts,
 * keyed by path. The switch for the cache is global, so it is turned on before each test and off
 * again afterwards.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { BuildOptions } from '@/platform/app/build'
import { beginEdition } from './cache'
import { get, post } from './call'
import { send } from './client'
import { stubBank } from './stubBank.testing'

const bank = stubBank()
const layout = 'cms/v1/default_layout_OUOBX'

beforeEach(() => {
  BuildOptions.withCache = true
  bank.ask.mockClear()
  // An answer left by an earlier test would be used for the same path, and no request would be
  // made.
  bank.kept.clear()
  bank.answer({ responseCode: 0, data: { page: 1 } })
})
afterEach(() => {
  BuildOptions.withCache = false
})

test('a stored answer is used without a request', async () => {
  const first = await send(get(layout))
  expect(await send(get(layout))).toEqual(first)
  expect(bank.ask).toHaveBeenCalledOnce()
})

test('two requests at once store their answer', async () => {
  await Promise.all([send(get(layout)), send(get(layout))])
  expect(bank.kept.has(layout)).toBe(true)
})

// Each request fails another condition: the method, the path, a path below "cms/" that still isn't
// cacheable, and the response code.
test('refusals, answers to changes and answers of other paths are not stored', async () => {
  await send(post(layout))
  await send(get('adapter/v1/getBalance'))
  await send(get('cms/v1/default_languageData_fetchFonts'))
  bank.answer({ responseCode: 1 })
  await send(get(layout))
  expect(bank.kept.size).toBe(0)
})

// The caller gets the reduced answer too, so the first read and later ones from the cache have the
// same content.
test('site settings are stored without the parts that the app never reads', async () => {
  const path = 'cms/v1/default_sitesetting_getSiteSettingBySiteId_1_QBHWK_app'
  const siteSetting = { seo: 'x', image: 'x', currency: 'Ks' }
  bank.answer({ responseCode: 0, data: { header: 'x', siteId: 1, siteSetting } })
  const answer = await send(get(path))
  expect(answer.data).toEqual({ siteId: 1, siteSetting: { currency: 'Ks' } })
  expect(JSON.parse(bank.kept.get(path)!)).toEqual(answer)
})

test('with the cache switched off, a new answer removes the stored one', async () => {
  bank.kept.set(layout, '{"responseCode":0,"data":"old"}')
  BuildOptions.withCache = false
  expect((await send(get(layout))).data).toEqual({ page: 1 })
  expect(bank.kept.size).toBe(0)
})

// The request notes the edition when it starts. The edition must therefore change before the
// await, so that the two differ when the answer arrives.
test('a page is not stored if the bank changes it during the request', async () => {
  const answer = send(get(layout))
  beginEdition()
  await answer
  expect(bank.kept.size).toBe(0)
})
