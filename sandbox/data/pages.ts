import { formPages } from './formPages.ts'
import { homePages } from './home.ts'
import { loginPages } from './loginPages.ts'
import { paymentPages } from './paymentPages.ts'
import { recordPages } from './reports.ts'

export const pages = [...paymentPages, ...formPages, ...loginPages, ...homePages, ...recordPages]
