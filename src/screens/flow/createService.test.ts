import { beforeAll, expect, test } from 'vitest'
import { readFlow } from '@/banking/flow/layout'
import { shownStep } from '@/banking/flow/flow'
import { openStore } from '@/store/openStore'
import { createService } from './createService'

beforeAll(() => openStore(() => {}))

/** Each step asks for a name, and begins with what the step before it has sent. */
const layout = readFlow({
  stepData: Array.from({ length: 30 }, (_, position) => ({
    step_data: {
      page_id: `S${position}`,
      page_title: `Step ${position + 1}`,
      page_field_configuration: [
        { input_type: 'text', options: { name: 'name', responseBindFrom: `request.${position}.name` } },
      ],
    },
  })),
})

async function open() {
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  const kept = () =>
    Object.entries(service.state.get().kept).map(([position, { page }]) => {
      const { updatedValue = '' } = page.page_field_configuration[0]!.row[0]!.options
      return `${position} ${String(updatedValue)}`.trim()
    })
  return { service, kept, shown: () => shownStep(service.state.get().flow) }
}

test('only steps that were shown are bound: forward to what is known, back to what they were', async () => {
  const { service, kept, shown } = await open()
  expect(kept()).toEqual(['0'])
  await service.submit({ request: { name: 'Aye' } })
  await service.submit({ request: { name: 'Min' } })
  expect([shown(), ...kept()]).toEqual([2, '0', '1 Aye', '2 Min'])

  // The last step was never sent, and starts afresh.
  service.back()
  expect([shown(), ...kept()]).toEqual([1, '0', '1 Aye'])
  service.back()
  await service.submit({ request: { name: 'Su' } })
  expect([shown(), ...kept()]).toEqual([1, '0', '1 Su'])
})
