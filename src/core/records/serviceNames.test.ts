/*
 * Checks how a service id in a history row or a receipt line becomes a readable name, and what
 * remains when no name is known. The cases share one small list of services and one product text,
 * so each result shows which source supplied the name. Later cases move the name to another field
 * and to a nested path.
 */
import { expect, it } from 'vitest'
import { getValueUsingKey } from '../values/paths'
import { nameReceipt, nameService } from './serviceNames'

const services = [
  { serviceId: 'P2P', serviceName: 'Send money', icon: 'plane' },
  { serviceId: 'TOP_UP', serviceName: 'Top-up' },
  { serviceId: 'CARD', serviceName: 'Load<LineBreak>from <b>card</b>' },
]
/**
 * `nameReceipt` looks a product up under the prefix "passbookview.", so only ATOM_1000 has a text
 * here.
 */
const texts = new Map([['passbookview.ATOM_1000', '1,000 Ks of air time']])

it.each([
  [{ Service: 'P2P' }, { Service: 'Send money', Image: 'plane' }],
  [{ Service: 'OTHER' }, { Service: 'OTHER' }],
  [{ Service: 'CARD' }, { Service: 'Load from card' }],
  [{}, {}],
])('%j of the history becomes %j', (row, named) => {
  // `toEqual` ignores members that are undefined, so the CARD row passes although its `Image` is
  // set to undefined.
  expect(nameService(row, services)).toEqual(named)
})

// P2P isn't among the sales, so its product's text is ignored.
it.each([
  [{ Service: 'P2P', Product: 'ATOM_1000' }, 'Send money'],
  [{ Service: 'TOP_UP', Product: 'ATOM_1000' }, '1,000 Ks of air time'],
  [{ Service: 'TOP_UP', Product: 'NO_TEXT' }, 'Top-up'],
  [{ Service: 'TOP_UP', Product: ' ' }, 'Top-up'],
  [{ Service: 'E2C_TRANSFER', Product: 'NO_TEXT' }, 'E2C_TRANSFER'],
])('a receipt of %j is called "%s"', (leg, Service) => {
  expect(nameReceipt([leg], services, (key) => texts.get(key))).toEqual([{ ...leg, Service }])
})

it('a receipt keeps its ids if the list of services is empty', () => {
  const legs = [{ Service: 'TOP_UP', Product: 'ATOM_1000' }]
  expect(nameReceipt(legs, [], (key) => texts.get(key))).toEqual(legs)
})

it('the name can be in another field', () => {
  const sale = { Service: 'TOP_UP', Product: 'ATOM_1000', code: 'P2P' }
  const named = { name: 'code', icon: 'picture' }
  expect(nameService(sale, services, named)).toEqual({ ...sale, code: 'Send money', picture: 'plane' })
  expect(nameReceipt([sale], services, (key) => texts.get(key), 'code')[0]?.code).toBe('1,000 Ks of air time')
})

it.each([
  ['P2P', 'Send money'],
  ['OTHER', 'OTHER'],
])('the name of %s can be in a nested field', (code, called) => {
  const row = { detail: { code } }
  const path = 'detail.code'
  for (const named of [
    nameService(row, services, { name: path }),
    nameReceipt([row], services, () => undefined, path)[0],
  ]) {
    // The name is stored under the flat key "detail.code", beside the unchanged nested id, and a
    // lookup by path must return the name.
    expect([named?.[path], getValueUsingKey(path, named)]).toEqual([called, called])
  }
})
