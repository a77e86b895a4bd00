import { beforeAll, expect, test, vi } from 'vitest'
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
import { createService } from './createService'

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

const open = (redirectScreen: string) => ({ type: '3', redirection: { redirectScreen } })
const result = open('SuccessFailureScreen?status=0&message=You have paid')
const fromBank = { type: '2', showMessage: { isFromResponse: true } }
const toNext = { type: '1', actionStep: '2' }
const misconfigured = [undefined, {}, { type: '3' }, { type: '6' }, { type: '1', actionStep: '9' }]

/** Only "pay" moves money. Each call leads to the next one, if its test holds. */
const chains = [['pay'], ['check', 'pay'], ['pay', 'voucher'], ['check', 'pay', 'voucher']] as const

type Drawn = Readonly<{
  calls: (typeof chains)[number]
  /** Which of them name the order. Else the bank knows it by the PIN. */
  named: readonly string[]
  /** Whether only a refusal stops the chain, and not what is pending. */
  goesOn: readonly boolean[]
  last: object | undefined
  failed: readonly (object | undefined)[]
}>

function drawService({ pick }: Random): Drawn {
  const calls = pick(chains)
  return {
    calls,
    named: pick([[], ['pay'], ['check', 'pay'], ['pay', 'voucher', 'rate'], ['check', 'pay', 'voucher']]),
    goesOn: calls.map(() => pick([true, false, false])),
    last: pick([fromBank, result, open('DashboardScreen'), open('PassbookScreen'), toNext, toNext, ...misconfigured]),
    failed: calls.map(() => pick([fromBank, result, open('DashboardScreen'), undefined])),
  }
}

/** One step pays. The next one asks how it was, and may say so on a result page. */
function layoutOf({ calls, named, goesOn, last, failed }: Drawn) {
  const rule = (url: string, place: number, OnSuccessAction: object | undefined) => ({
    ruleIndex: String(place + 1),
    preCheck: {
      url,
      method: 'POST',
      request: [
        ...(url === 'pay' ? [{ key: 'pin', value: 'pin' }] : []),
        ...(named.includes(url) ? [{ key: 'id', value: 'state.requestTransactionId' }] : []),
      ],
    },
    conditions: [
      {
        responseParam: 'responseCode',
        ...(goesOn[place] ? { operator: 'ne', conditionValue: '1' } : { operator: 'eq', conditionValue: '0' }),
        OnSuccessAction,
        OnFailedAction: failed[place],
      },
    ],
  })
  const toRule = (place: number) => ({ type: '4', validateRule: { ruleIndex: String(place + 1) } })
  const chain = calls.map((url, place) => rule(url, place, place + 1 < calls.length ? toRule(place + 1) : last))
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const stepData = [chain, [rule('rate', 0, result)]].map((rules) => ({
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

/** What the user has heard since: that it is done, that it isn't, that nobody knows, or only another page. */
function heard() {
  const alerts = overlays.get().flatMap(({ kind, shows }) => (kind === 'alert' ? [shows] : []))
  const words = alerts.map(({ description, dialogType }) => {
    if (/No answer yet|first try got no answer/.test(String(description))) return 'pending'
    return dialogType === DialogTypes.Success ? 'done' : 'refused'
  })
  const pages = vi.mocked(openRoute).mock.calls.map(([route, params]) => {
    if (route !== 'SuccessFailureScreen') return 'page'
    const status = String(params?.status)
    return status === 'pending' ? status : ['success', '0'].includes(status) ? 'done' : 'refused'
  })
  return [...words, ...pages, ...vi.mocked(goHome).mock.calls.map(() => 'page')]
}

async function play(drawn: Drawn, choose: Choose) {
  const service = createService(layoutOf(drawn), {}, '0 0')
  const close = service.open()
  await service.begin()
  const shown = () => currentStep(service.state.get().flow)
  /** How it stands with the money. A refusal says nothing of an earlier try. */
  let paid: string | undefined
  let isOpen = false
  let fault: string | undefined

  const submit = (ends: readonly string[]) => async () => {
    const before = shown()
    if (before === 0 && !isOpen) paid = undefined
    const calls: string[] = []
    vi.mocked(openRoute).mockClear()
    vi.mocked(goHome).mockClear()
    vi.mocked(callAPI).mockImplementation(async ({ url }) => {
      const end = ends[calls.length] ?? 'done'
      calls.push(`${url} ${end}`)
      if (url === 'pay' && (end !== 'refused' || !paid) && paid !== 'done') paid = end
      return answers[end]!
    })
    const told = new Set<string>()
    let isOver = false
    void service.submit({ request: { pin: '1234' } }).then(() => (isOver = true))
    for (let turns = 0; turns < 3 || !isOver; turns++) {
      await new Promise((done) => setImmediate(done))
      heard().forEach((word) => told.add(word))
      closeOverlays()
    }
    if (shown() !== before) told.add('page')
    isOpen = told.has('pending')
    const all = `"${[...told].join(' ')}" was told after "${calls.join(', ')}"`
    const hasPaid = before === 0 && calls.some((call) => call.startsWith('pay'))
    if (hasPaid && told.size === 0) fault = `Nothing ${all}`
    if (hasPaid && paid === 'done' && told.has('refused') && !told.has('pending')) fault = `It is done, and ${all}`
    if (hasPaid && paid === 'refused' && told.has('done')) fault = `It is refused, and ${all}`
    if ((paid === 'lost' || paid === 'pending') && (told.has('done') || told.has('refused')))
      fault = `Nobody knows yet, and ${all}`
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

/** SEEDS=20000 looks further than usual. */
const seeds = Number(process.env.SEEDS ?? 200)

test('wherever the rules of a service lead, the user hears how the payment went, or that nobody knows yet', async () => {
  const faults = await findFaults(seeds, (random) => ({
    parts: [drawService(random)],
    play: async ([drawn]: readonly Drawn[], choose) => drawn && play(drawn, choose),
  }))
  expect(faults).toBe('')
})
