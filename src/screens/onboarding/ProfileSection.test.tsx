import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { buildOnboardFieldConfiguration } from '@/banking/kyc/buildOnboardFieldConfiguration'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { ProfileSection } from './ProfileSection'

beforeAll(() => openStore(() => {}))

test("a profile shows no value that the bank hasn't stored, although a form would suggest the first item of a list", async () => {
  const list = [{ id: 'YGN', name: 'Yangon' }]
  vi.stubGlobal('fetch', async () => Response.json({ responseCode: 0, data: { list } }))
  const region = (ExternalId: string) => ({
    ExternalId,
    ComponentType: 2,
    label: { locale: { en: ExternalId } },
    defaultFirstSelected: true,
    externalURL: { URL: 'regions', listKey: 'data.list', label: 'name', value: 'id' },
  })
  const address = { ExternalId: 'ADDRESS', childParameter: [region('HOME'), region('WORK')] }
  const { steps } = buildOnboardFieldConfiguration(
    { address },
    { type: '3', userDetails: { ADDRESS: { HOME: 'YGN' } } },
  )
  render(
    <Provider store={store}>
      <ProfileSection section={steps[0]!} number="0925" />
    </Provider>,
  )
  expect((await screen.findByText('Yangon')).textContent).toBe('Yangon')
  expect(screen.getByText('-').textContent).toBe('-')
})
