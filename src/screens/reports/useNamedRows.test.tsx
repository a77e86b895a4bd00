import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { category, layoutOf } from '@/banking/report/samples.testing'
import { useNamedRows } from './useNamedRows'

test.each([
  [{ serviceName: 'Service' }, 'Name of P2P'],
  // A request to pay goes on to a page that sends its service back to the bank.
  [{ amount: 'Amount' }, 'P2P'],
])('with the roles %j, the service of a row becomes %s', (field_configuration, expected) => {
  const services = category(3, [], { options: [{ value: 'P2P', label: 'Name of P2P', enabled: true }] })
  const layout = layoutOf({ category: [services] }, { field_configuration })
  const answer = { data: { PendingRequestList: [{ Service: 'P2P', Amount: 500 }] } }
  const preset = { type: '9', actions: () => ({}), leave: () => {} }
  const { result } = renderHook(() => useNamedRows(layout, preset, answer))
  expect(result.current.rows).toMatchObject([{ Service: expected }])
})
