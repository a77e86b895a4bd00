import { beforeAll, expect, test, vi } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import type { Acts, Choose, Random } from '@/core/values/random.testing'
import { shownStep } from '@/banking/flow/flow'
import { readFlow } from '@/banking/flow/layout'
import { closeOverlays } from '@/navigation/overlays/overlayStack'
import { callAPI } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { openStore } from '@/store/openStore'
import { createService } from './createService'

vi.mock(import('@/network/callAPI'), async (original) => ({
  ...(await original()),
  callAPI: vi.fn<typeof callAPI>(),
}))
beforeAll(() => openStore(() => {}))

type Data = Readonly<Record<string, unknown>>

/** To which steps this one may lead, by their positions; none where the order is placed. */
type Step = Readonly<{ ways: readonly number[]; isLeadingOn?: boolean }>

const goTo = (position: number) => ({ type: '1', actionStep: String(position + 1) })
const rule = (request: readonly Data[], condition: Data) => [
  { ruleIndex: '1', preCheck: { url: 'ask', method: 'POST', request }, conditions: [{ operator: 'eq', ...condition }] },
]

/** Each step asks something and tells the bank, which answers with an account. The order names all of them. */
function layoutOf(steps: readonly Step[]) {
  const told = steps.slice(0, -1).flatMap((_, position) => [
    { key: `said${position}`, value: `request.${position + 1}.said` },
    { key: `account${position}`, value: `response.${position + 1}.1.data.account`, isFromResponse: true },
  ])
  const stepData = steps.map(({ ways: [first, second], isLeadingOn }) => {
    const rules =
      first === undefined
        ? rule([...told, { key: 'id', value: 'state.requestTransactionId' }], {
            responseParam: 'responseCode',
            conditionValue: '0',
            OnSuccessAction: isLeadingOn ? goTo(0) : { type: '2', showMessage: { message: 'Done' } },
          })
        : rule(
            ['way', 'said'].map((name) => ({ key: name, value: name })),
            {
              responseParam: 'data.way',
              conditionValue: String(first),
              OnSuccessAction: goTo(first),
              OnFailedAction: goTo(second ?? first),
            },
          )
    const page_field_configuration =
      first === undefined ? [{ input_type: 'text', options: { name: 'pin', type: 'password' } }] : []
    return { step_data: { page_field_configuration, preCheckValidate: { enabled: true, rules } } }
  })
  return readFlow({ stepData })
}

function drawSteps({ below, pick }: Random): readonly Step[] {
  const last = 2 + below(3)
  const later = (position: number) => position + 1 + below(last - position)
  const steps = Array.from({ length: last }, (_, position) => ({ ways: [later(position), later(position)] }))
  return [...steps, { ways: [], isLeadingOn: pick([true, false]) }]
}

async function play(steps: readonly Step[], choose: Choose) {
  const service = createService(layoutOf(steps), {}, '0 0')
  const close = service.open()
  await service.begin()
  const shown = () => shownStep(service.state.get().flow)

  let fault: string | undefined
  /** The steps on the user's way, and what was said there last. */
  let way: readonly (readonly [number, string])[] = [[0, '']]
  /** What the bank has taken under each id, or may have. */
  const orders = new Map<unknown, Readonly<{ words: string; isTaken: boolean }>>()

  function judgeOrder({ id, ...sent }: Data, isLost: boolean) {
    const expected = Object.fromEntries(
      way.slice(0, -1).flatMap(([position, said]) => [
        [`said${position}`, said],
        [`account${position}`, `account of ${said}`],
      ]),
    )
    const words = JSON.stringify(expected)
    for (const name of Object.keys({ ...sent, ...expected })) {
      if (sent[name] !== expected[name])
        fault ??= `The order says "${name}": "${sent[name]}", and not "${expected[name]}"`
    }
    const same = orders.get(id)
    if (same?.isTaken) fault ??= 'Another order goes out under the id of one that is done'
    if (same && same.words !== words) fault ??= 'Another order goes out under the id of one in doubt'
    const isTwice = [...orders].some(([other, order]) => other !== id && !order.isTaken && order.words === words)
    if (isTwice) fault ??= 'An order in doubt goes out once more, under another id'
    orders.set(id, { words, isTaken: !isLost })
  }
  function answer(isLost: boolean) {
    vi.mocked(callAPI).mockImplementation(async ({ request }) => {
      const { data } = request as { data: Data }
      if ('id' in data) judgeOrder(data, isLost)
      const accepted = { statusCode: 200, responseCode: 0, data: { way: data.way, account: `account of ${data.said}` } }
      return (isLost ? { statusCode: 200, responseCode: 2, errCode: '-11000' } : accepted) as ApiResponse
    })
  }
  async function send(request: Data, isLost: boolean) {
    answer(isLost)
    const [position, said = ''] = [shown(), request.said as string | undefined]
    way = [...way.slice(0, -1), [position, said]]
    let isOver = false
    void service.submit({ request }).then(() => (isOver = true))
    while (!isOver) {
      await new Promise((done) => setImmediate(done))
      closeOverlays()
    }
    if (shown() === 0) way = [[0, '']]
    else if (shown() !== position) way = [...way, [shown(), '']]
  }
  function goBack(work: () => void) {
    work()
    way = way.slice(0, way.findIndex(([position]) => position === shown()) + 1)
  }

  const sending = (): Acts => {
    const position = shown()
    const { ways } = steps[position]!
    const requests: readonly Data[] =
      ways.length === 0
        ? [{ pin: '1234' }]
        : [...new Set(ways)].flatMap((next) =>
            ['a', 'b'].map((word) => ({ way: String(next), said: `${position}${word}` })),
          )
    return new Map(
      requests.flatMap((request) => [
        [`send ${JSON.stringify(request)}`, () => send(request, false)],
        [`send ${JSON.stringify(request)}, and lose the answer`, () => send(request, true)],
      ]),
    )
  }
  const changing = (position: number) => () => goBack(() => service.changeStep(position + 1))
  const returning = (): Acts => {
    const steps = way.slice(0, -1).map(([position]) => [`change step ${position + 1}`, changing(position)] as const)
    return new Map(steps.length > 0 ? [['go back', () => goBack(service.back)], ...steps] : [])
  }
  while (!fault) {
    const act = choose([sending(), sending(), returning()].filter(({ size }) => size > 0))
    if (!act) break
    await act()
  }
  close()
  return fault
}

/** SEEDS=20000 looks further than usual. */
const seeds = Number(process.env.SEEDS ?? 500)

test('whichever way people take through a service, their order says what they said on it, once', async () => {
  const faults = await findFaults(seeds, (random) => ({
    parts: [drawSteps(random)],
    play: async ([steps]: readonly (readonly Step[])[], choose) => steps && play(steps, choose),
  }))
  expect(faults).toBe('')
})
