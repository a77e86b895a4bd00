import { formPages } from './formPages.ts'
import { homePages } from './home.ts'
import { loginPages } from './loginPages.ts'
import { paymentPages } from './paymentPages.ts'
import { recordPages } from './reports.ts'

const pages = [...paymentPages, ...formPages, ...loginPages, ...homePages, ...recordPages]

/** Some are no page, but a list of steps. */
const lists: Readonly<Record<string, readonly object[]>> = {}

/** By the id that the app asks for. */
export const layouts: Readonly<Record<string, object>> = {
  ...Object.fromEntries(pages.map((page) => [page.page_id, page])),
  ...lists,
}
