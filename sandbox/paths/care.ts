import { accepted } from '../answer.ts'
import { texts, wordsIn } from '../data/fields.ts'
import { dateText } from '../format.ts'
import { Refusal } from '../refusal.ts'
import type { Row, Rows } from '../row.ts'
import { findUser, servesCustomers } from '../users.ts'
import type { User } from '../users.ts'
import { pointOf } from './nearby.ts'

const METRES_IN_DEGREE = 111_200
/** `metres` is the distance to the north of the user. */
const around = [
  { Name: 'Daw Hla', UserAccountIdentifier: '09250000012', metres: 850.4, IsOpen: true },
  { Name: 'U Hla', UserAccountIdentifier: '09250000023', metres: 1500, IsOpen: false },
]

const rowOf = ({ phone, name, kycLevel }: User) => ({
  UserEntityId: phone.slice(-4),
  UserAccountIdentifier: phone,
  Name: name,
  KycLevel: kycLevel,
})

/** Requests for full KYC, the newest first. */
const kycRequests = (isApproved: boolean): Row => ({
  caller: 'user',
  answer: ({ bank, user }) => {
    if (!servesCustomers(user)) throw new Refusal('-121000', `${user.name} serves no customers`)
    const rows = bank.kycRequests
      .filter((request) => request.isApproved === isApproved)
      .map(({ phone, at }) => ({
        requestId: phone,
        CreatedDate: dateText(at),
        status: isApproved ? '2' : '1',
        actionOwner: 'OTHERS',
        toName: findUser(bank.users, 'phone', phone).name,
        toUserIdentifier: phone,
        requestType: wordsIn(user.language, texts('Full KYC', 'KYC အပြည့်အစုံ')),
      }))
    return accepted({ PendingRequestList: rows.reverse() })
  },
})

/** Customers in the care of agents and staff, and agents near the user. */
export const carePaths: Rows = {
  'POST adapter/v1/waitingkyc': kycRequests(false),
  'POST adapter/v1/approvedkyc': kycRequests(true),
  'POST adapter/v1/managedusers': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      if (!servesCustomers(user)) throw new Refusal('-121000', `${user.name} serves no customers`)
      const found = bank.users.filter(
        ({ isInCare, kycLevel }) => isInCare && (!data.kycLevel || kycLevel === data.kycLevel),
      )
      return accepted({ TransactionHistoryList: found.map(rowOf) })
    },
  },
  'POST adapter/v1/agentsbydistance': {
    caller: 'user',
    answer: ({ data }) => {
      const [latitude, longitude] = pointOf(data.location)
      const isKnown = latitude !== 0 || longitude !== 0
      return accepted({
        TransactionHistoryList: (isKnown ? around : []).map(({ metres, ...agent }) => ({
          ...agent,
          Distance: metres,
          GEOLOCATION: `${latitude + metres / METRES_IN_DEGREE} ${longitude}`,
        })),
      })
    },
  },
}
