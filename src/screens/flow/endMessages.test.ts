import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import type { Choose, Random } from '@/core/values/random.testing'
import { currentStep } from '@/banking/flow/flow'
import { readFlow } from '@/banking/flow/layout'
import { goHome, openRoute } from '@/navigation/navigator'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { callAPI } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { createService } from './createService'
import { payload } from './samples.testing'

vi.mock(import('@/navigation/navigator'), async (original) => ({
  ...(await original()),
  isFirstScreen: () => false,
  openRoute: vi.fn<typeof openRoute>(),
  goHome: vi.fn<typeof goHome>(),
}))
vi.mock(import('@/network/callAPI'), async (original) => ({
  ...(await original()),
  callAPI: vi.fn<typeof callAPI>(),
}))
beforeAll(() => openStore(() => {}))
beforeEach(() => AppCache.set({ KEY_IsLogin: true }))

const open = (redirectScreen: string) => ({ type: '3', redirection: { redirectScreen } })
const result = open('SuccessFailureScreen?serviceName=Bus tickets')
const fromBank = { type: '2', showMessage: { isFromResponse: true } }
const toNext = { type: '1', actionStep: '2' }
const without = [undefined, {}, { type: '3' }]

/** Only "pay" moves money. Each call leads to the next one if its condition is met. */
const chains = [['pay'], ['check', 'pay'], ['pay', 'voucher'], ['check', 'pay', 'voucher']] as const

type RandomService = Readonly<{
  calls: (typeof chains)[number]
  /** The calls that send the order's id. If none does, a call with a PIN is the payment. */
  withId: readonly string[]
  /** Whether only a refusal stops the chain, and a pending answer doesn't. */
  goesOn: readonly boolean[]
  last: object | undefined
  failed: readonly (object | undefined)[]
}>

function drawService({ pick }: Random): RandomService {
  const calls = pick(chains)
  return {
    calls,
    withId: pick([[], ['pay'], ['check', 'pay'], ['pay', 'voucher', 'rate'], ['check', 'pay', 'voucher']]),
    goesOn: calls.map(() => pick([true, false, false])),
    last: pick([fromBank, result, open('DashboardScreen'), open('PassbookScreen'), toNext, toNext, ...without]),
    failed: calls.map(() => pick([fromBank, undefined])),
  }
}

/** The first step pays. The second one asks for a rating. */
function layoutOf({ calls, withId, goesOn, last, failed }: RandomService) {
  const rule = (url: string, index: number, OnSuccessAction: object | undefined) => ({
    ruleIndex: String(index + 1),
    preCheck: {
      url,
      method: 'POST',
      request: [
        ...(url === 'pay' ? [{ key: 'pin', value: 'pin' }] : []),
        ...(withId.includes(url) ? [{ key: 'id', value: 'state.requestTransactionId' }] : []),
      ],
    },
    conditions: [
      {
        responseParam: 'responseCode',
        ...(goesOn[index] ? { operator: 'ne', conditionValue: '1' } : { operator: 'eq', conditionValue: '0' }),
        OnSuccessAction,
        OnFailedAction: failed[index],
      },
    ],
  })
  const toRule = (index: number) => ({ type: '4', validateRule: { ruleIndex: String(index + 1) } })
  const chain = calls.map((url, index) => rule(url, index, index + 1 < calls.length ? toRule(index + 1) : last))
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const stepData = [chain, [rule('rate', 0, open('PassbookScreen'))]].map((rules) => ({
    step_data: { page_field_configuration: [pin], preCheckValidate: { enabled: true, rules } },
  }))
  return readFlow({ stepData })
}

const answers: Readonly<Record<string, ApiResponse>> = {
  done: { statusCode: 200, responseCode: 0 },
  refused: { statusCode: 200, responseCode: 1, errCode: '17' },
  pending: { statusCode: 200, responseCode: 2 },
  lost: { statusCode: 200, responseCode: 2, errCode: '-11000' },
}

/** What the user sees after a submit: that the payment is done, refused or pending, or only another page. */
function visibleResults() {
  const alerts = overlays.get().flatMap(({ kind, shows }) => (kind === 'alert' ? [shows] : []))
  const messages = alerts.map(({ description, dialogType }) => {
    if (/No answer|Check the passbook/.test(String(description))) return 'pending'
    return dialogType === DialogTypes.Success ? 'done' : 'refused'
  })
  const pages = vi.mocked(openRoute).mock.calls.map(([route, params]) => {
    if (route !== 'SuccessFailureScreen') return 'page'
    const status = String(params?.status)
    return status === 'pending' ? status : ['success', '0'].includes(status) ? 'done' : 'refused'
  })
  return [...messages, ...pages, ...vi.mocked(goHome).mock.calls.map(() => 'page')]
}

async function play(drawn: RandomService, choose: Choose) {
  const service = createService(layoutOf(drawn), {}, '0 0')
  const close = service.open()
  await service.begin()
  const shown = () => currentStep(service.state.get().flow)
  /** The payment's real status. If a second try is refused, the status of the first one stays. */
  let paid: string | undefined
  let isInDoubt = false
  let fault: string | undefined

  const submit = (ends: readonly string[]) => async () => {
    const before = shown()
    if (before === 0 && !isInDoubt) paid = undefined
    const calls: string[] = []
    vi.mocked(openRoute).mockClear()
    vi.mocked(goHome).mockClear()
    vi.mocked(callAPI).mockImplementation(async ({ url }) => {
      const end = ends[calls.length] ?? 'done'
      calls.push(`${url} ${end}`)
      if (url === 'pay' && (end !== 'refused' || !paid) && paid !== 'done') paid = end
      return answers[end]!
    })
    const seen = new Set<string>()
    let isOver = false
    void service.submit(payload({ pin: '1234' })).then(() => (isOver = true))
    for (let turns = 0; turns < 3 || !isOver; turns++) {
      await new Promise((done) => setImmediate(done))
      visibleResults().forEach((one) => seen.add(one))
      closeOverlays()
    }
    if (shown() !== before) seen.add('page')
    isInDoubt = seen.has('pending')
    const all = `the user sees "${[...seen].join(' ')}" after "${calls.join(', ')}"`
    const hasPaid = before === 0 && calls.some((call) => call.startsWith('pay'))
    if (hasPaid && seen.size === 0) fault = `There is no result: ${all}`
    if (hasPaid && paid === 'done' && seen.has('refused') && !seen.has('pending')) fault = `It is done, but ${all}`
    if (hasPaid && paid === 'refused' && seen.has('done')) fault = `It is refused, but ${all}`
    // If the bank goes on after a pending payment, its later answers count.
    const isPending = paid === 'pending' && calls.at(-1) === 'pay pending'
    if ((paid === 'lost' || isPending) && (seen.has('done') || seen.has('refused')))
      fault = `It is in doubt, but ${all}`
  }
  const ends = Object.keys(answers)
  const acts = new Map(
    ends.flatMap((one) =>
      ends.flatMap((two) =>
        ends.map((three) => [`the answers are ${one}, ${two}, ${three}`, submit([one, two, three])] as const),
      ),
    ),
  )
  while (!fault) {
    const act = choose([acts])
    if (!act) break
    await act()
  }
  close()
  return fault
}

/** SEEDS=20000 tries more services than usual. */
const seeds = Number(process.env.SEEDS ?? 200)

test("wherever a service's rules lead, the user sees the payment's result, or that there is no answer yet", async () => {
  const faults = await findFaults(seeds, (random) => ({
    parts: [drawService(random)],
    play: async ([drawn]: readonly RandomService[], choose) => drawn && play(drawn, choose),
  }))
  expect(faults).toBe('')
})
