import { expect, it } from 'vitest'
import { nameReceipt, nameService } from './serviceNames'

const services = [
  { serviceId: 'P2P', serviceName: 'Send money', icon: 'plane' },
  { serviceId: 'TOP_UP', serviceName: 'Top-up' },
]
const texts = new Map([['passbookview.ATOM_1000', '1,000 Ks of air time']])

it.each([
  [{ Service: 'P2P' }, { Service: 'Send money', Image: 'plane' }],
  [{ Service: 'OTHER' }, { Service: 'OTHER' }],
  [{}, {}],
])('%j of the history becomes %j', (row, named) => {
  expect(nameService(row, services)).toEqual(named)
})

it.each([
  [{ Service: 'P2P', Product: 'ATOM_1000' }, 'Send money', true],
  [{ Service: 'TOP_UP', Product: 'ATOM_1000' }, '1,000 Ks of air time', false],
  [{ Service: 'TOP_UP', Product: 'NO_TEXT' }, 'Top-up', false],
  [{ Service: 'TOP_UP', Product: ' ' }, 'Top-up', true],
  [{ Service: 'E2C_TRANSFER', Product: 'NO_TEXT' }, 'E2C_TRANSFER', false],
])('a receipt of %j is called "%s"', (leg, Service, isShowToDetails) => {
  const receipt = nameReceipt([leg], services, (key) => texts.get(key))
  expect(receipt).toEqual({ response: [{ ...leg, Service }], isShowToDetails })
})

it('a receipt without a catalogue stays as it came', () => {
  const legs = [{ Service: 'TOP_UP', Product: 'ATOM_1000' }]
  expect(nameReceipt(legs, [], (key) => texts.get(key))).toEqual({ response: legs, isShowToDetails: true })
})
