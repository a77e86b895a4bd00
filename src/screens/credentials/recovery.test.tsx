/*
 * Runs the whole recovery of a PIN in a rendered `StepFlow`, with a stubbed `fetch` in place of
 * the bank. The stub serves the three steps and records what is sent, and the test then compares
 * the records with the number that the user typed.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { store } from '@/store/container'
import { StepFlow } from '@/widgets/steps/StepFlow'
import { forgotPIN } from './recovery'

// The flow is rendered without a navigator, where the real `useIsFocused` would throw.
vi.mock('@react-navigation/native', async (load) => ({ ...(await load<object>()), useIsFocused: () => true }))
beforeAll(() => openStore(() => {}))

/**
 * Builds a step whose only button is labelled with its submit URL, so a test can find the button
 * by that name.
 */
const step = (page_submit_url: string, ...fields: readonly object[]) => ({
  step_data: {
    page_field_configuration: [...fields, { input_type: 'button', options: { label: page_submit_url } }].map(
      (field) => ({ row: [field] }),
    ),
    page_submit_configuration: { page_submit_url },
  },
})
const number = { name: 'userIdentifier', label: 'Number' }

test("a user who recovers a PIN on a friend's phone types their number once, and all steps use it", async () => {
  // The cached number of the last user, which the first form must offer and the typed one must
  // replace.
  AppCache.set({ LOGINUSERNAME: '0925' })
  const stepData = [
    step('find', { input_type: 'text', options: number }),
    step('prove', { input_type: 'hidden', options: number }),
    step('change'),
  ]
  const sent: Record<string, unknown> = {}
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
    // Keyed by the last part of the URL, so the request of the first step is found under `find`.
    // Requests without a text body are not recorded.
    if (typeof body === 'string') sent[url.split('/').at(-1)!] = (JSON.parse(body) as { data: unknown }).data
    // The same answer serves the page and the submitted steps. That is why `T1` is the transaction
    // id that `prove` has to send.
    return Response.json({
      responseCode: 0,
      data: { access_token: 'T', transactionId: 'T1', layout_data: { stepData } },
    })
  })
  render(
    <Provider store={store}>
      <StepFlow row={forgotPIN} />
    </Provider>,
  )
  const box = await screen.findByLabelText<HTMLInputElement>('Number')
  expect(box.value).toBe('0925')
  fireEvent.change(box, { target: { value: '0991' } })
  // `findByRole` waits for the button of the next step, so the clicks can't overtake the answers.
  for (const name of ['find', 'prove']) fireEvent.click(await screen.findByRole('button', { name }))
  await screen.findByRole('button', { name: 'change' })
  // Ignores further fields in the requests. The hidden field of `prove` must carry 0991 too,
  // although nobody typed into it.
  expect(sent).toMatchObject({
    find: { userIdentifier: '0991' },
    prove: { userIdentifier: '0991', transactionId: 'T1' },
  })
})
