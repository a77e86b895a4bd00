import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { UserAvatarType } from '@/core/constants'
import type { AvatarPlace } from '@/core/constants'
import { store } from '@/store/container'
import { FormComponent } from '../form/FormComponent'
import { useForm, usePage } from '../form/useForm'
import { ReceiptContext } from './context'

const { GenerateQRCode, Profile } = UserAvatarType

function Page({ logo }: { logo: object }) {
  const page = usePage({ page_field_configuration: [{ input_type: 'image', options: { logo } }] })
  return <FormComponent form={useForm(page, {})} />
}

test.each<[string, AvatarPlace, object, number]>([
  ['the icon of a page that creates QR codes', GenerateQRCode, { default: true }, 1],
  ['a badge', GenerateQRCode, { default: true, url: 'badge-verified' }, 0],
  ['the icon of any other page', Profile, { default: true }, 0],
])('the time below %s', (_name, userAvatarType, logo, count) => {
  vi.setSystemTime('2024-03-05T14:07:09')
  render(
    <Provider store={store}>
      <ReceiptContext value={{ userAvatarType }}>
        <Page logo={logo} />
      </ReceiptContext>
    </Provider>,
  )
  expect(screen.queryAllByText('Tuesday, 5 March 2024 - 14: 07: 09')).toHaveLength(count)
})
