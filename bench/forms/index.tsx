// Draws a form of any size on an empty page, so that a script can measure how fast it is: npm start
import { createRoot } from 'react-dom/client'
import { FormComponent } from '../../src/widgets/form/FormComponent'
import { useForm } from '../../src/widgets/form/useForm'
import { parseResponse } from '../../src/forms/page/parseResponse'
import type { PageConfiguration } from '../../src/forms/page/types'

type Field = Readonly<{
  name: string
  label: string
  type: 'text' | 'number' | 'select' | 'checkbox'
  required?: boolean
  pattern?: string
  minLength?: number
  maxLength?: number
  min?: number
  max?: number
  options?: readonly string[]
  /** Visible only while that field has a value. */
  shownWith?: string
}>
type Description = Readonly<{ fields: readonly Field[]; values: Readonly<Record<string, string | number | boolean>> }>

const types = { text: 'text', number: 'text', select: 'select', checkbox: 'switch' }

const optionsOf = (field: Field, value: Description['values'][string] | undefined) => ({
  name: field.name,
  // The benchmark finds each control by the name in its label.
  label: `${field.label} (${field.name})`,
  required: field.required,
  defaultValue: value,
  regex: field.pattern,
  minLength: field.minLength ?? field.min,
  maxLength: field.maxLength ?? field.max,
  minMaxBindFrom: field.type === 'number',
  options: field.options?.map((option) => ({ label: option, value: option })),
  ...(field.shownWith && { isDependent: true, dependency: [{ name: field.shownWith, isNonEmpty: true }] }),
})

const toPage = ({ fields, values }: Description) =>
  parseResponse({
    page_id: 'BENCH',
    page_field_configuration: [
      ...fields.map((field) => ({
        row: [{ input_type: types[field.type], options: optionsOf(field, values[field.name]) }],
      })),
      { row: [{ input_type: 'button', options: { name: 'next', label: 'Submit' } }] },
    ],
  })

const Page = ({ page }: { page: PageConfiguration }) => <FormComponent form={useForm(page, {})} />

const root = createRoot(document.getElementById('root')!)
const draw = (page: PageConfiguration) => root.render(<Page page={page} />)

// Users see the login before any other page, so its modules are already loaded when a page is measured.
draw(toPage({ fields: [{ name: 'username', label: 'Username', type: 'text' }], values: {} }))

Object.assign(globalThis, {
  benchPrepare: toPage,
  benchForm: draw,
  benchSelectors: {
    field: '[aria-label*="(NAME)"]',
    submit: '[data-testid=btnV1Submit]',
    error: '[data-testid=tvError]',
  },
})
