import { codePages } from './codePages.ts'
import { credentialLists, credentialPages } from './credentialPages.ts'
import { documentPages } from './documentPages.ts'
import { flowPages } from './flowPages.ts'
import { ticketPages } from './ticketPages.ts'
import { formPages } from './formPages.ts'
import { homePages } from './home.ts'
import { loginPages } from './loginPages.ts'
import { nearbyPages } from './nearby.ts'
import { paymentPages } from './paymentPages.ts'
import { recordPages } from './reports.ts'

const pages = [
  ...paymentPages,
  ...codePages,
  ...formPages,
  ...documentPages,
  ...flowPages,
  ...ticketPages,
  ...loginPages,
  ...homePages,
  ...recordPages,
  ...nearbyPages,
  ...credentialPages,
]

/** By the id that the app asks for. Some are no page, but a list of steps. */
export const layouts: Readonly<Record<string, object>> = {
  ...Object.fromEntries(pages.map((page) => [page.page_id, page])),
  ...credentialLists,
}
