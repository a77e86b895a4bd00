import { expect, test } from 'vitest'
import { withAddedRows } from './addOnPages'

const page = (language_selection: boolean, input_type: string) => ({
  language_selection,
  page_submit_configuration: { page_submit_url: 'adapter/v1/login' },
  page_field_configuration: [{ row: [{ input_type, options: {} }] }],
})

test.each([
  ['asks for it', page(true, 'text'), ['language_select', 'text']],
  ["doesn't ask for it", page(false, 'text'), ['text']],
  ['has one', page(true, 'language_select'), ['language_select']],
])('a login page that %s shows the choice of the language in its form', (_, step_data, types) => {
  const { stepData } = withAddedRows({ stepData: [{ step_data }] }) as { stepData: [{ step_data: typeof step_data }] }
  expect(stepData[0].step_data.page_field_configuration.map(({ row }) => row[0]?.input_type)).toEqual(types)
})
