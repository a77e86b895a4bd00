import { expect, test } from 'vitest'
import { stubBank } from '@/network/stubBank.testing'
import { checkOnLoadAPICall } from './onLoadCall'

const bank = stubBank()
const context = { savedData: { meter: '17' }, userIdentifier: 'me' }
const request = [{ key: 'number', value: 'meter' }, { key: 'userIdentifier' }]

test('a page asks what it is told to ask, and takes accepted answers only', async () => {
  const config = { url: 'bill', request }
  bank.answer({ responseCode: 0, data: { sum: 900 } })
  expect(await checkOnLoadAPICall({ enabled: true, config }, context)).toMatchObject({ data: { sum: 900 } })
  expect(await bank.request().json()).toMatchObject({ data: { number: '17', userIdentifier: 'me' } })

  bank.answer({ responseCode: 1 })
  expect(await checkOnLoadAPICall({ enabled: true, config }, context)).toBeUndefined()
  const asked = bank.ask.mock.calls.length
  await checkOnLoadAPICall({ config }, context)
  await checkOnLoadAPICall({ enabled: true, config: { url: 'bill' } }, context)
  expect(bank.ask).toHaveBeenCalledTimes(asked)
})
