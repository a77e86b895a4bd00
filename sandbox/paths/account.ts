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

/** Approves what waits, once the bank is told to. */
function approveUpgrade(bank: Bank, user: User) {
  if (bank.switches.approvesKyc && findWaiting(bank, user.phone)) approveKyc(bank, user)
}

export const accountOf = (bank: Bank, user: User) => ({
  UserAccountIdentifier: user.phone,
  UserEntityId: `E${user.phone}`,
  UserCategory: user.category,
  KycLevel: user.kycLevel,
  // One of them is a word.
  AccountStatus: user.accountStatus === 1 ? 'OPEN' : user.accountStatus,
  Param1: user.active ? '1' : '0',
  Param2: user.language,
  Param3: '0',
  KycDetail: detailsOf(user),
  // What the app calls a wallet is a pouch here, and all of them lie in one wallet.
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
