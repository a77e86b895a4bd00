import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { writeDetails } from '../details.ts'
import { unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'
import { senderOf } from '../sessions.ts'

/** What the bank says to a form that it has taken over. */
const taken = ({ switches }: Bank) => accepted({ makerCheckerEnable: switches.makerChecker })

/** How people and those who serve them write what the bank knows of a person. */
export const kycPaths: Rows = {
  'POST adapter/v1/updateProfile': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: ({ bank, session, user, data }) => {
      // Spelled so in every app that is out there.
      const { userIdenntifer = user.phone, myAccountInfo, accountStatus } = data
      if (userIdenntifer !== user.phone)
        throw unexpected('7002', 'userIdenntifer', 'the user of the token', userIdenntifer)
      writeDetails(bank, user, myAccountInfo, senderOf(session))
      if (accountStatus === 2) {
        user.accountStatus = 2
        bank.kycRequests.set(user.phone, 'WAITING_FOR_REVIEW')
      }
      return taken(bank)
    },
  },
  'POST adapter/v1/updatecustomerkyc': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: ({ bank, session, user, data }) => {
      writeDetails(bank, user, data.myAccountInfo, senderOf(session))
      Object.assign(user, { kycLevel: 'HKYC', accountStatus: 1 })
      return taken(bank)
    },
  },
}
