import { expect, test } from 'vitest'
import { openBank } from './testClient.ts'

test('the bank finds agents and merchants near a place', async () => {
  const { bank, post, logIn } = await openBank()
  const token = await logIn('09250000001')
  const find = (location: string, userType?: string) => post('adapter/v1/agentlocator', { location, userType }, token)
  const namesIn = ({ data }: Awaited<ReturnType<typeof find>>) =>
    (data.UserGeoLocationData as { LocationData: { Name: string }[] }[])[0]?.LocationData.map(({ Name }) => Name)

  expect(namesIn(await find('16.8 96.15'))).toEqual(['Ma Sandar', 'Golden Tea Shop'])
  expect(namesIn(await find('16.8 96.15', 'MERCHANT_CATEGORY'))).toEqual(['Golden Tea Shop'])
  expect(await find('10 90')).toMatchObject({ responseCode: 1, errCode: '-120125' })
  expect(await find('here')).toMatchObject({ errCode: '7002' })
  bank.switches.manyAgents = true
  expect(namesIn(await find('16.8 96.15', 'AGENT_CATEGORY'))).toHaveLength(2001)
})
