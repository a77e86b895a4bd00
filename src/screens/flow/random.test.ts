import { beforeAll, expect, test, vi } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import type { Acts, Choose, Random } from '@/core/values/random.testing'
import { currentStep } from '@/banking/flow/flow'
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
type Drawn = Readonly<{
  steps: readonly Step[]
  /** The first step asks for the PIN, not the order itself. */
  isPinFirst: boolean
  /** All steps tell the bank the id of the order. */
  hasNamedChecks: boolean
}>

const goTo = (position: number) => ({ type: '1', actionStep: String(position + 1) })
const rule = (request: readonly Data[], condition: Data) => [
  { ruleIndex: '1', preCheck: { url: 'ask', method: 'POST', request }, conditions: [{ operator: 'eq', ...condition }] },
]

const id = { key: 'id', value: 'state.requestTransactionId' }

/** Each step asks something and tells the bank, which answers with an account. The order names all of them. */
function layoutOf({ steps, isPinFirst, hasNamedChecks }: Drawn) {
  const told = steps.slice(0, -1).flatMap((_, position) => [
    { key: `said${position}`, value: `request.${position + 1}.said` },
    { key: `account${position}`, value: `response.${position + 1}.1.data.account`, isFromResponse: true },
  ])
  const pin = isPinFirst ? [{ key: 'pin', value: 'request.1.pin' }] : []
  const stepData = steps.map(({ ways: [first, second], isLeadingOn }, position) => {
    const isOrder = first === undefined
    const rules = isOrder
      ? rule([...told, ...pin, id], {
          responseParam: 'responseCode',
          conditionValue: '0',
          OnSuccessAction: isLeadingOn ? goTo(0) : { type: '2', showMessage: { message: 'Done' } },
        })
      : rule([...['way', 'said'].map((name) => ({ key: name, value: name })), ...(hasNamedChecks ? [id] : [])], {
          responseParam: 'data.way',
          conditionValue: String(first),
          OnSuccessAction: goTo(first),
          OnFailedAction: goTo(second ?? first),
        })
    const asksPin = isPinFirst ? position === 0 : isOrder
    const page_field_configuration = [
      { input_type: 'select', options: { name: 'way' } },
      { input_type: 'captcha', options: { name: 'letters' } },
      ...(asksPin ? [{ input_type: 'text', options: { name: 'pin', type: 'password' } }] : []),
    ]
    return { step_data: { page_field_configuration, preCheckValidate: { enabled: true, rules } } }
  })
  return readFlow({ stepData })
}

function drawService({ below, pick }: Random): Drawn {
  const last = 2 + below(3)
  const later = (position: number) => position + 1 + below(last - position)
  const steps = Array.from({ length: last }, (_, position) => ({ ways: [later(position), later(position)] }))
  return {
    steps: [...steps, { ways: [], isLeadingOn: pick([true, false]) }],
    isPinFirst: pick([true, false]),
    hasNamedChecks: pick([true, false]),
  }
}

type End = 'done' | 'lost' | 'refused'
const lost = { statusCode: 200, responseCode: 2, errCode: '-11000' }
const wrongPin = { statusCode: 200, responseCode: 1, errCode: '-120083' }

/** A step, what was said there last, and the way that was chosen. */
type Word = readonly [position: number, said: string | undefined, way?: unknown]

async function play(drawn: Drawn, choose: Choose) {
  const { steps, isPinFirst } = drawn
  const service = createService(layoutOf(drawn), {}, '0 0')
  const close = service.open()
  await service.begin()
  const shown = () => currentStep(service.state.get().flow)

  let fault: string | undefined
  let way: readonly Word[] = [[0, '']]
  /** What followed on the step that is being edited. */
  let edited: readonly Word[] = []
  let pin: string | undefined
  const wrongPins = new Set<unknown>()
  /** What the bank has taken under each id, or may have. */
  const orders = new Map<unknown, Readonly<{ words: string; isTaken: boolean }>>()
  /** The ids of all checks for an order, as long as the user only goes on. */
  let ids: readonly unknown[] | undefined = []
  let hasDoubts = false
  let count = 0

  function judgeOrder({ id, ...sent }: Data, end: End) {
    if (wrongPins.has(sent.pin)) fault ??= 'A wrong PIN goes out again'
    const said = Object.fromEntries(
      way.slice(0, -1).flatMap(([position, said]) => [
        [`said${position}`, said],
        [`account${position}`, said && `account of ${said}`],
      ]),
    )
    const words = JSON.stringify(way.slice(0, -1))
    const expected: Data = { ...said, ...(isPinFirst && { pin }) }
    for (const name of Object.keys({ ...sent, ...expected })) {
      if (sent[name] !== expected[name])
        fault ??= `The order says "${name}": "${sent[name]}", and not "${expected[name]}"`
    }
    const same = orders.get(id)
    if (same?.isTaken) fault ??= 'Another order goes out under the id of one that is done'
    if (same && same.words !== words) fault ??= 'Another order goes out under the id of one in doubt'
    const isTwice = [...orders].some(([other, order]) => other !== id && !order.isTaken && order.words === words)
    if (isTwice) fault ??= 'An order in doubt goes out once more, under another id'
    if (!hasDoubts && ids?.some((one) => one !== id)) fault ??= 'An order has another id than its checks'
    if (end !== 'refused') orders.set(id, { words, isTaken: end === 'done' })
    else if (sent.pin !== undefined) wrongPins.add(sent.pin)
  }
  function answer(end: End) {
    vi.mocked(callAPI).mockImplementation(async ({ request }) => {
      const { data } = request as { data: Data }
      if (!('way' in data)) judgeOrder(data, end)
      else if ('id' in data) ids = ids && [...ids, data.id]
      const accepted = { statusCode: 200, responseCode: 0, data: { way: data.way, account: `account of ${data.said}` } }
      return (end === 'lost' ? lost : end === 'refused' ? wrongPin : accepted) as ApiResponse
    })
  }
  function arrive(position: number) {
    const [next, ...others] = edited
    const isSameWay = next?.[0] === position
    way = [...way, isSameWay ? next : [position, '']]
    edited = isSameWay ? others : []
  }
  async function send(words: Data, end: End) {
    answer(end)
    const [position, said] = [shown(), words.said as string | undefined]
    const isOrder = steps[position]!.ways.length === 0
    way = [...way.slice(0, -1), [position, said, words.way]]
    count += 1
    if (position === 0) pin = `pin ${count}`
    // The page brings the time, and other letters to copy.
    const request = { ...words, ...(position === 0 && isPinFirst && { pin }), time: count, letters: `L${count}` }
    let isOver = false
    void service.submit({ request, own: [...Object.keys(words), 'letters', 'pin'] }).then(() => (isOver = true))
    while (!isOver) {
      await new Promise((done) => setImmediate(done))
      closeOverlays()
    }
    if (end === 'lost') hasDoubts = true
    else if (end === 'refused') edit(0)
    else if (isOrder) {
      ids = []
      pin = undefined
      if (shown() === 0) way = [[0, '']]
    } else arrive(shown())
  }
  function goBack() {
    service.back()
    way = way.slice(0, way.findIndex(([position]) => position === shown()) + 1)
    edited = []
    ids = undefined
  }
  function edit(position: number) {
    const place = way.findIndex(([one]) => one === position)
    edited = [...way.slice(place + 1, -1), [way.at(-1)![0], undefined], ...edited]
    way = way.slice(0, place + 1)
    ids = undefined
  }
  const change = (position: number) => () => {
    service.changeStep(position + 1)
    edit(position)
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
        [`send ${JSON.stringify(request)}`, () => send(request, 'done')],
        [`send ${JSON.stringify(request)}, and lose the answer`, () => send(request, 'lost')],
        ...(ways.length === 0 && isPinFirst
          ? [[`send ${JSON.stringify(request)}, after a wrong PIN`, () => send(request, 'refused')] as const]
          : []),
      ]),
    )
  }
  const returning = (): Acts => {
    const steps = way.slice(0, -1).map(([position]) => [`change step ${position + 1}`, change(position)] as const)
    return new Map(steps.length > 0 ? [['go back', goBack], ...steps] : [])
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
    parts: [drawService(random)],
    play: async ([drawn]: readonly Drawn[], choose) => drawn && play(drawn, choose),
  }))
  expect(faults).toBe('')
})
