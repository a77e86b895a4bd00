import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { field, openForm } from '@/forms/open/samples.testing'
import { readPermission } from '@/platform/device/permissions'
import { FormComponent } from '../form/FormComponent'

vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<typeof import('@react-navigation/native')>()),
  useIsFocused: () => true,
}))
vi.mock(import('@/platform/device/permissions'), { spy: true })

test("a disabled full-screen field doesn't switch the camera on", async () => {
  const options = { className: 'full-screen', isDisabled: true, defaultValue: 'id 1', label: 'Selfie' }
  const { form } = openForm([field('file', 'selfie', options)])
  await act(async () => render(<FormComponent form={form} />))
  screen.getByRole('button', { name: 'View, Selfie' })
  expect(readPermission).not.toHaveBeenCalled()
  expect(screen.queryByRole('button', { name: 'Take Photo' })).toBeNull()
})

test('after a photo is deleted, the focus is on the button that takes a new one', async () => {
  const { form } = openForm([
    field('file', 'front', { label: 'Front', defaultValue: 'id 1' }),
    field('file', 'back', { label: 'Back' }),
  ])
  await act(async () => render(<FormComponent form={form} />))
  expect(document.activeElement).toBe(document.body)
  fireEvent.click(screen.getByRole('button', { name: 'Delete, Front' }))
  expect(document.activeElement?.ariaLabel).toBe('Front, Choose File')
})
