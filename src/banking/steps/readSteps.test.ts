import { expect, test } from 'vitest'
import { readSteps } from './readSteps'

const page = (page_id: string, ...fields: string[]) => ({
  page_id,
  page_field_configuration: fields.map((name) => ({ row: [{ input_type: 'text', options: { name } }] })),
})
const [one, two] = [{ step_data: page('1', 'a') }, { step_data: page('2', 'b') }]

test.each([
  ['a page', page('1', 'a'), false, ['1']],
  ['a page with steps', { stepData: [one, two] }, false, ['1', '2']],
  ['a list of steps', [one, two], false, ['1', '2']],
  ['a page with steps that is read as a single one', { ...page('0', 'a'), stepData: [one, two] }, true, ['0']],
  [
    'a list with a later step that is empty, such as an unused one for an OTP',
    [one, { step_data: page('2') }],
    false,
    ['1', '2'],
  ],
  ['a list whose first step can not be read', { stepData: [{}, one] }, false, []],
  ['no step', [], false, []],
  ['nothing', undefined, false, []],
])('%s has the right steps', (_name, layout, isSingle, ids) => {
  expect(readSteps(layout, isSingle).map(({ page_id }) => page_id)).toEqual(ids)
})
