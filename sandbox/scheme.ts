import type { Bank } from './bank.ts'
import type { User } from './users.ts'

const infoOf = ({ details }: User) => details.MMQR_CUSTOMER_INFO ?? {}

/** Whether the user may pay the shops of other banks. */
export const isPayer = (user: User) => infoOf(user).CUSTOMERREGISTRATIONSTATUS === 'Success'

/** Approves a waiting user if the switch `registersPayers` is on. */
export function approvePayer({ switches }: Bank, user: User) {
  if (switches.registersPayers && infoOf(user).CUSTOMERREGISTRATIONSTATUS === 'In Progress') {
    user.details.MMQR_CUSTOMER_INFO = { ...infoOf(user), CUSTOMERREGISTRATIONSTATUS: 'Success' }
  }
}

/** The user has agreed to the scheme's terms. */
export function registerPayer(bank: Bank, user: User) {
  user.details.MMQR_CUSTOMER_INFO = { MMQR_ACCEPT_CONSENT: 'Yes', CUSTOMERREGISTRATIONSTATUS: 'In Progress' }
  approvePayer(bank, user)
}
