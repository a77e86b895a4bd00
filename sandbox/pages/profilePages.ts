import { field, texts } from '../data/fields.ts'
import type { Texts } from '../data/fields.ts'
import { page, row } from './formPages.ts'

const known = (name: string, label: Texts, path: string) =>
  row(field('label', name, label, { responseBindFrom: `UserAccount[0].KycDetail.${path}` }))

/** A short profile, with a button that shows all details. */
export const profilePages = [
  {
    ...page(
      'PROF1',
      texts('My profile', 'ကျွန်ုပ်၏ ကိုယ်ရေးအချက်အလက်'),
      known('name', texts('Name', 'အမည်'), 'PERSONAL_INFORMATION.FULL_NAME_IN_ENGLISH'),
      known('email', texts('E-mail', 'အီးမေးလ်'), 'PERSONAL_INFORMATION.EMAIL_ID'),
      known('street', texts('Street', 'လမ်း'), 'ADDRESS.STREET'),
      row(field('button', 'all', texts('Show all', 'အားလုံး ပြပါ'), { defaultValue: 'all' })),
    ),
    page_submit_configuration: { page_submit_on_mobile_success_url: 'ProfileDetailScreen' },
  },
]
