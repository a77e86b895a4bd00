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
import { payload } from './samples.testing'

vi.mock(import('@/network/callAPI'), async (original) => ({
  ...(await original()),
  callAPI: vi.fn<typeof callAPI>(),
}))
beforeAll(() => openStore(() => {}))

type Data = Readonly<Record<string, unknown>>

/** The positions to which a step may lead. The last step has none: it sends the order, and may lead to a receipt. */
type Step = Readonly<{ nextSteps: readonly number[]; hasReceipt?: boolean }>
type RandomService = Readonly<{
  steps: readonly Step[]
  /** The first step asks for the PIN, not the last one. */
  isPinFirst: boolean
  /** All steps send the id of the order. */
  hasNamedChecks: boolean
  /** The receipt leads to the step that pays, where the user types the PIN, instead of the first one. */
  paysAgain?: boolean
}>

const goTo = (position: number) => ({ type: '1', actionStep: String(position + 1) })
const rule = (request: readonly Data[], condition: Data) => [
  { ruleIndex: '1', preCheck: { url: 'ask', method: 'POST', request }, conditions: [{ operator: 'eq', ...condition }] },
]

const id = { key: 'id', value: 'state.requestTransactionId' }

/** Each step sends a note, and the bank answers with an account. The order contains all notes and accounts. */
function layoutOf({ steps, isPinFirst, hasNamedChecks, paysAgain }: RandomService) {
  const sentBefore = steps.slice(0, -1).flatMap((_, position) => [
    { key: `note${position}`, value: `request.${position + 1}.note` },
    { key: `account${position}`, value: `response.${position + 1}.1.data.account`, isFromResponse: true },
  ])
  const pin = { key: 'pin', value: isPinFirst ? 'request.1.pin' : 'pin' }
  const pinField = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const again = goTo(paysAgain && !isPinFirst ? steps.length - 1 : 0)
  const stepData = steps.map(({ nextSteps: [first, second], hasReceipt }, position) => {
    const isOrder = first === undefined
    const rules = isOrder
      ? rule([...sentBefore, pin, id], {
          responseParam: 'responseCode',
          conditionValue: '0',
          OnSuccessAction: hasReceipt ? goTo(steps.length) : { type: '2', showMessage: { message: 'Done' } },
        })
      : rule([...['nextStep', 'note'].map((name) => ({ key: name, value: name })), ...(hasNamedChecks ? [id] : [])], {
          responseParam: 'data.nextStep',
          conditionValue: String(first),
          OnSuccessAction: goTo(first),
          OnFailedAction: goTo(second ?? first),
        })
    const asksPin = isPinFirst ? position === 0 : isOrder
    const page_field_configuration = [
      { input_type: 'select', options: { name: 'nextStep' } },
      { input_type: 'captcha', options: { name: 'letters' } },
      ...(asksPin ? [pinField] : []),
    ]
    return { step_data: { page_field_configuration, preCheckValidate: { enabled: true, rules } } }
  })
  const rules = rule([], { responseParam: 'responseCode', conditionValue: '0', OnSuccessAction: again })
  const header = { input_type: 'header', options: { type: '2' } }
  const receipt = { step_data: { page_field_configuration: [header], preCheckValidate: { enabled: true, rules } } }
  // Only other orders lead to this page, such as those of large amounts.
  const unusedPage = { step_data: { page_field_configuration: [pinField] } }
  return readFlow({ stepData: [...stepData, receipt, unusedPage] })
}

function drawService({ below, pick }: Random): RandomService {
  const last = 2 + below(3)
  const later = (position: number) => position + 1 + below(last - position)
  const steps = Array.from({ length: last }, (_, position) => ({ nextSteps: [later(position), later(position)] }))
  return {
    steps: [...steps, { nextSteps: [], hasReceipt: pick([true, false]) }],
    isPinFirst: pick([true, false]),
    hasNamedChecks: pick([true, false]),
    paysAgain: pick([true, false]),
  }
}

type End = 'done' | 'lost' | 'refused'
const lost = { statusCode: 200, responseCode: 2, errCode: '-11000' }
const acceptance = { statusCode: 200, responseCode: 0 } as ApiResponse
const wrongPin = { statusCode: 200, responseCode: 1, errCode: '-120083' }

/** A step, the note that was sent last from there, and the next step that the user has chosen. */
type Visit = readonly [position: number, note: string | undefined, nextStep?: unknown]

async function play(drawn: RandomService, choose: Choose) {
  const { steps, isPinFirst } = drawn
  const service = createService(layoutOf(drawn), {}, '0 0')
  const close = service.open()
  await service.begin()
  const shown = () => currentStep(service.state.get().flow)

  let fault: string | undefined
  let path: readonly Visit[] = [[0, '']]
  /** The steps after the one that the user is editing. */
  let edited: readonly Visit[] = []
  let pin: string | undefined
  const wrongPins = new Set<unknown>()
  /** By id, the orders that the bank has accepted, and those in doubt. */
  const orders = new Map<unknown, Readonly<{ content: string; isAccepted: boolean }>>()
  /** The ids that all checks for an order have sent, as long as the user only goes forward. */
  let ids: readonly unknown[] | undefined = []
  let hasDoubts = false
  let count = 0

  function judgeOrder({ id, ...sent }: Data, end: End) {
    if (wrongPins.has(sent.pin)) fault ??= 'A wrong PIN is sent again'
    const entered = Object.fromEntries(
      path.slice(0, -1).flatMap(([position, note]) => [
        [`note${position}`, note],
        [`account${position}`, note && `account of ${note}`],
      ]),
    )
    const content = JSON.stringify(path.slice(0, -1))
    const expected: Data = { ...entered, pin }
    for (const name of Object.keys({ ...sent, ...expected })) {
      if (sent[name] !== expected[name])
        fault ??= `The order sends "${name}": "${sent[name]}", and not "${expected[name]}"`
    }
    const same = orders.get(id)
    // Without a PIN, another press on the same page may only ask for the order's status.
    const isRepeated = sent.pin === undefined && same?.content === content
    if (same?.isAccepted && !isRepeated) fault ??= 'Another order has the id of an accepted one'
    if (same && same.content !== content) fault ??= 'Another order has the id of one in doubt'
    const isTwice = [...orders].some(([other, order]) => other !== id && !order.isAccepted && order.content === content)
    if (isTwice) fault ??= 'An order in doubt is sent again with another id'
    if (!hasDoubts && ids?.some((one) => one !== id)) fault ??= 'An order has another id than its checks'
    if (end !== 'refused') orders.set(id, { content, isAccepted: end === 'done' })
    else if (sent.pin !== undefined) wrongPins.add(sent.pin)
  }
  function answer(end: End) {
    vi.mocked(callAPI).mockImplementation(async ({ request }) => {
      const { data } = request as { data: Data }
      if (shown() === steps.length) return acceptance
      if (!('nextStep' in data)) judgeOrder(data, end)
      else if ('id' in data) ids = ids && [...ids, data.id]
      const accepted = {
        statusCode: 200,
        responseCode: 0,
        data: { nextStep: data.nextStep, account: `account of ${data.note}` },
      }
      return (end === 'lost' ? lost : end === 'refused' ? wrongPin : accepted) as ApiResponse
    })
  }
  function arrive(position: number) {
    const [next, ...others] = edited
    const isSameStep = next?.[0] === position
    path = [...path, isSameStep ? next : [position, '']]
    edited = isSameStep ? others : []
  }
  async function send(values: Data, end: End) {
    answer(end)
    const [position, note] = [shown(), values.note as string | undefined]
    const isOrder = steps[position]!.nextSteps.length === 0
    path = [...path.slice(0, -1), [position, note, values.nextStep]]
    count += 1
    if (position === 0 && isPinFirst) pin = `pin ${count}`
    if (isOrder && !isPinFirst) pin = values.pin as string | undefined
    // The page adds the time, and a new captcha.
    const request = { ...values, ...(position === 0 && isPinFirst && { pin }), time: count, letters: `L${count}` }
    let isOver = false
    void service
      .submit({ ...payload(request), enteredNames: Object.keys(request).filter((name) => name !== 'time') })
      .then(() => (isOver = true))
    while (!isOver) {
      await new Promise((done) => setImmediate(done))
      closeOverlays()
    }
    if (end === 'lost') hasDoubts = true
    else if (end === 'refused') edit(0)
    else if (isOrder) {
      ids = []
      pin = undefined
      if (shown() === steps.length) await service.submit(payload({}))
      if (shown() === 0) path = [[0, '']]
    } else arrive(shown())
  }
  function goBack() {
    service.back()
    path = path.slice(0, path.findIndex(([position]) => position === shown()) + 1)
    edited = []
    ids = undefined
  }
  function edit(position: number) {
    const index = path.findIndex(([one]) => one === position)
    edited = [...path.slice(index + 1, -1), [path.at(-1)![0], undefined], ...edited]
    path = path.slice(0, index + 1)
    ids = undefined
  }
  const change = (position: number) => () => {
    service.changeStep(position + 1)
    edit(position)
  }

  const sending = (): Acts => {
    const position = shown()
    const { nextSteps } = steps[position]!
    // The bank refuses an order without its PIN, which is removed after the order before.
    if (nextSteps.length === 0 && isPinFirst && pin === undefined) return new Map()
    const requests: readonly Data[] =
      nextSteps.length === 0
        ? // Some orders need no PIN, such as those of small amounts.
          [isPinFirst || drawn.paysAgain || path.at(-2)?.[1]?.endsWith('a') ? { pin: '1234' } : {}]
        : [...new Set(nextSteps)].flatMap((next) =>
            ['a', 'b'].map((letter) => ({ nextStep: String(next), note: `${position}${letter}` })),
          )
    return new Map(
      requests.flatMap((request) => [
        [`send ${JSON.stringify(request)}`, () => send(request, 'done')],
        [`send ${JSON.stringify(request)}, and lose the answer`, () => send(request, 'lost')],
        ...(nextSteps.length === 0 && isPinFirst
          ? [[`send ${JSON.stringify(request)}, after a wrong PIN`, () => send(request, 'refused')] as const]
          : []),
      ]),
    )
  }
  const returning = (): Acts => {
    const steps = path.slice(0, -1).map(([position]) => [`change step ${position + 1}`, change(position)] as const)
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

/** SEEDS=20000 tries more services than usual. */
const seeds = Number(process.env.SEEDS ?? 500)

test('however users go through a service, their order contains what they have entered, and is placed once', async () => {
  const faults = await findFaults(seeds, (random) => ({
    parts: [drawService(random)],
    play: async ([drawn]: readonly RandomService[], choose) => drawn && play(drawn, choose),
  }))
  expect(faults).toBe('')
})
