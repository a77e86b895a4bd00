import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { field, openForm } from '@/forms/open/samples.testing'
import { FormComponent } from '../form/FormComponent'

test('a link shows the answer of the bank in the language of the user', async () => {
  const displayLabels = [
    { label: 'Owner', value: 'data.name|data.no' },
    { label: 'Fee and tax', value: 'data.fee|data.none|data.tax' },
  ]
  const isExternalLink = { enabled: true, fetch: true, method: 'POST', displayLabels }
  const { calls, form } = openForm([
    field('link', 'find', { label: 'Find', linkType: 'api', url: 'owners', isExternalLink }),
  ])
  render(<FormComponent form={form} />)
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Find' })))
  await act(async () =>
    calls[0]?.answer({ data: { name: { en: 'Corner shop', mm: 'ဆိုင်' }, no: 5, fee: 500, tax: 500 } }),
  )
  expect(screen.queryByText('Corner shop 5')).not.toBeNull()
  expect(screen.queryByText('500 500')).not.toBeNull()
})
