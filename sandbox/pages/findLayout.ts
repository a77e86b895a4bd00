import { billPages, insurance } from './billPages.ts'
import { codePages } from './codePages.ts'
import { checkPages } from './care.ts'
import { credentialLists, credentialPages } from './credentialPages.ts'
import { documentPages } from './documentPages.ts'
import { flowPages } from './flowPages.ts'
import { ticketPages } from './ticketPages.ts'
import { formPages } from './formPages.ts'
import { homePages } from './home.ts'
import { loginPages } from './loginPages.ts'
import { merchantPages } from './merchantPages.ts'
import { nearbyPages } from './nearby.ts'
import { onboardingPages } from './onboardingPages.ts'
import { cardPage } from './cards.ts'
import { packetPage } from './packetPage.ts'
import { profilePages } from './profilePages.ts'
import { paymentPages } from './paymentPages.ts'
import { recordPages } from './reports.ts'
import { lookUp } from '../records.ts'
import { unexpected } from '../refusal.ts'
import type { Switches } from '../switches.ts'
import { voucherPages } from './vouchers.ts'
import { savedPages } from './savedPages.ts'

const pages = [
  ...paymentPages,
  ...billPages,
  insurance,
  ...codePages,
  ...merchantPages,
  ...formPages,
  ...documentPages,
  ...profilePages,
  ...flowPages,
  ...ticketPages,
  packetPage,
  cardPage,
  ...homePages,
  ...recordPages,
  ...savedPages,
  ...nearbyPages,
  ...credentialPages,
  ...onboardingPages,
  ...voucherPages,
  ...checkPages,
]

/** By the id that the app sends. Some are not a page, but a list of steps. */
const layouts: Readonly<Record<string, object>> = {
  ...Object.fromEntries(pages.map((page) => [page.page_id, page])),
  ...credentialLists,
}

export function findLayout(id: string, { loginLink }: Switches) {
  const layout = lookUp(layouts, id) ?? loginPages(loginLink).find(({ page_id }) => page_id === id)
  if (!layout) throw unexpected('1039', 'page', `one of ${Object.keys(layouts)}`, id)
  return layout
}
