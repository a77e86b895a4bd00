import { formPages } from './formPages.ts'
import { homePages } from './home.ts'
import { loginPages } from './loginPages.ts'
import { recordPages } from './reports.ts'

/** Texts by language. */
type Texts = { locale: { en: string; mm?: string } }

type Field = {
  input_type: 'text' | 'textarea' | 'button'
  options: {
    name: string
    label: Texts
    type?: 'tel' | 'number' | 'password' | 'submit'
    required?: boolean
    maxLength?: number
    placeHolder?: Texts
  }
}

type Page = {
  page_id: string
  page_title: Texts
  page_field_configuration: { row: Field[] }[]
  page_submit_configuration: { page_submit_url: string }
}

const sendMoney: Page = {
  page_id: 'OUOBX',
  page_title: { locale: { en: 'Send money', mm: 'ငွေလွှဲမည်' } },
  page_field_configuration: [
    {
      row: [
        {
          input_type: 'text',
          options: {
            name: 'mobile',
            label: { locale: { en: 'Mobile number', mm: 'ဖုန်းနံပါတ်' } },
            type: 'tel',
            required: true,
            maxLength: 11,
          },
        },
      ],
    },
    {
      row: [
        {
          input_type: 'text',
          options: {
            name: 'amount',
            label: { locale: { en: 'Amount (Ks)', mm: 'ငွေပမာဏ (ကျပ်)' } },
            type: 'number',
            required: true,
          },
        },
      ],
    },
    {
      row: [
        {
          input_type: 'text',
          options: {
            name: 'remarks',
            label: { locale: { en: 'Note', mm: 'မှတ်ချက်' } },
            placeHolder: { locale: { en: 'What is it for?' } },
          },
        },
      ],
    },
    {
      row: [
        {
          input_type: 'text',
          options: {
            name: 'transactionPin',
            label: { locale: { en: 'Transaction PIN' } },
            type: 'password',
            required: true,
            maxLength: 6,
            placeHolder: { locale: { en: '6 digits' } },
          },
        },
      ],
    },
    {
      row: [
        {
          input_type: 'button',
          options: { name: 'next', label: { locale: { en: 'Next' } }, type: 'submit' },
        },
      ],
    },
  ],
  page_submit_configuration: { page_submit_url: 'adapter/v1/p2ptransfer' },
}

export const pages = [sendMoney, ...formPages, ...loginPages, ...homePages, ...recordPages]
