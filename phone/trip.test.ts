import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)('on %s a trip for two is planned for each Monday', async (system) => {
  // By default, a new schedule ends on its first day.
  const monday = new Date(2027, 0, 4, 9)
  const phone = await openPhone({ system, isInside: true, time: monday })
  for (const name of ['Menu', 'Tools', 'Kit', 'Plan a trip', 'Seats, One more']) await phone.press(name)
  await phone.see('37,000.20')
  for (const name of ['Stops', 'Bago', 'Submit', 'Weekly', 'Monday', '5', 'PM', 'Book']) await phone.press(name)
  const received = JSON.parse(await phone.see(/"weeks"/)) as Record<string, unknown>
  expect(received).toMatchObject({
    seats: '2',
    price: '37000.2',
    stops: ['bago'],
    schedule: { type: '2', weeks: ['1'], times: 5, periods: 'PM' },
    deviceId: expect.stringMatching(/./),
  })
})
