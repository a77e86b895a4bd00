import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { detailsOf } from '../details.ts'
import { major } from '../format.ts'
import { approveKyc, findWaiting } from '../kycRequests.ts'
import { approvePayer } from '../scheme.ts'
import type { Rows, UserCall } from '../row.ts'
import type { User } from '../users.ts'

const walletsOf = ({ ledger }: Bank, { phone, wallets }: User) =>
  wallets.map(([wallet]) => ({ wallet, amount: major(ledger.balance(phone, wallet)) }))

/** Approves a waiting request for full KYC if the switch `approvesKyc` is on. */
function approveUpgrade(bank: Bank, user: User) {
  if (bank.switches.approvesKyc && findWaiting(bank, user.phone)) approveKyc(bank, user)
}

export const accountOf = (bank: Bank, user: User) => ({
  UserAccountIdentifier: user.phone,
  UserEntityId: `E${user.phone}`,
  UserCategory: user.category,
  KycLevel: user.kycLevel,
  // The bank writes this state as a word, and all others as numbers.
  AccountStatus: user.accountStatus === 1 ? 'OPEN' : user.accountStatus,
  Param1: user.active ? '1' : '0',
  Param2: user.language,
  Param3: '0',
  KycDetail: detailsOf(user),
  // The bank calls the app's wallets pouches, and puts all of them into one wallet.
  Wallet: [
    {
      Pouch: walletsOf(bank, user).map(({ wallet, amount }) => ({
        PouchExternalId: wallet,
        UnUsedValueMajor: amount,
      })),
    },
  ],
})

function answerAccount({ bank, user }: UserCall) {
  approveUpgrade(bank, user)
  approvePayer(bank, user)
  return accepted({ UserAccount: [accountOf(bank, user)] })
}

export const accountPaths: Rows = {
  'POST adapter/v1/getUserAccount': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: answerAccount,
  },
  'POST adapter/v1/getchilduserinfo': {
    caller: 'user',
    customer: 'mobile',
    answer: answerAccount,
  },
  'POST adapter/v1/getBalance': {
    caller: 'user',
    answer: ({ bank, user }) =>
      accepted({
        balanceData: walletsOf(bank, user).map(({ wallet, amount }) => ({
          pouchExternalId: wallet,
          unusedValueMajor: amount,
        })),
      }),
  },
}
