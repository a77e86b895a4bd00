import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { field, pageOf } from '@/forms/open/samples.testing'
import { showAlert } from '@/navigation/overlays/alerts'
import { FormComponent } from '../form/FormComponent'
import { StepForms } from './StepForms'

const pages = [[field('otp', 'otp', { label: 'Code', maxLength: '4' })], [field('text', 'pin', { label: 'New PIN' })]]

function Steps() {
  const [position, setPosition] = useState(0)
  const onSubmit = () => {
    setPosition(1)
    void showAlert({ title: 'No answer yet', positiveText: 'Close' })
  }
  const steps = pages.slice(0, position + 1).map((rows, key) => ({ key, page: pageOf(rows), options: { onSubmit } }))
  return (
    <StepForms steps={steps} shown={position}>
      {(form, { key }) => (
        <>
          <FormComponent form={form} />
          <button onClick={() => void form.submit()}>Next {key}</button>
        </>
      )}
    </StepForms>
  )
}

test('after the user has closed an alert, the cursor is in the new step', async () => {
  render(
    <OverlayHost>
      <Steps />
    </OverlayHost>,
  )
  fireEvent.change(screen.getByLabelText('Code'), { target: { value: '1234' } })
  fireEvent.click(screen.getByText('Next 0'))
  fireEvent.click(await screen.findByRole('button', { name: 'Close' }))
  await waitFor(() => expect(screen.queryByText('No answer yet')).toBeNull())
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)))
  expect(document.activeElement).toBe(screen.getByLabelText('New PIN'))
})
