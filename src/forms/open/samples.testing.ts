import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { createForm } from './createForm'
import type { FormOptions } from './host'
import { parseResponse } from '../page/parseResponse'
import type { FormSubmitPayload } from '../page/types'

type Loose = Readonly<Record<string, unknown>>

/** A field as the bank configures it. */
export const field = (input_type: string, name: string, options: Loose = {}) => ({
  input_type,
  options: { name, ...options },
})

/** Each row is one field, or several side by side. */
type Rows = readonly (Loose | readonly Loose[])[]

export const pageOf = (rows: Rows) =>
  parseResponse({ page_id: 'FLD00', page_title: 'Sample', page_field_configuration: rows.map((row) => ({ row })) })

/** The lines of a confirmation that shows the whole request. */
const confirmationLines = ({ request }: FormSubmitPayload) =>
  Object.entries(request).map((entry) => JSON.stringify(entry))

/** Opens a form that is followed by a confirmation. The test answers the calls to the bank. */
export function openForm(rows: Rows, options: FormOptions = {}) {
  const calls: (ApiCallOptions & { answer: (answer: Loose) => Promise<void> })[] = []
  const callAPI = (call: ApiCallOptions) =>
    new Promise<ApiResponse>((resolve) => {
      const answer = async (given: Loose) => {
        resolve({ statusCode: 200, responseCode: 0, ...given })
        await new Promise((done) => setTimeout(done))
      }
      calls.push({ ...call, answer })
    })
  const form = createForm(pageOf(rows), { callAPI, confirmationLines, ...options })
  const close = form.open()

  const at = (name: string) => {
    const found = form.find(name)
    if (!found) throw new Error(`The page has no field "${name}"`)
    return found
  }
  const optionsOf = (name: string) => at(name).getState().options
  return {
    form,
    close,
    calls,
    at,
    optionsOf,
    values: (...names: readonly string[]) => names.map((name) => optionsOf(name).updatedValue),
    errorOf: (name: string) => at(name).getError(),
  }
}

export const offline = { statusCode: 404, responseCode: 1, errCode: 404 }
