import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { major } from '../format.ts'
import type { Rows } from '../row.ts'
import { emailOf } from '../users.ts'
import type { User } from '../users.ts'

const walletsOf = ({ ledger }: Bank, { phone, wallets }: User) =>
  wallets.map(([wallet]) => ({ wallet, amount: major(ledger.balance(phone, wallet)) }))

export const accountPaths: Rows = {
  'POST adapter/v1/getUserAccount': {
    caller: 'user',
    answer: ({ bank, user }) =>
      accepted({
        UserAccount: [
          {
            UserAccountIdentifier: user.phone,
            UserEntityId: `E${user.phone}`,
            UserCategory: user.category,
            KycLevel: user.kycLevel,
            Param1: user.active ? '1' : '0',
            Param2: user.language,
            Param3: '0',
            KycDetail: {
              PERSONAL_DETAILS: {
                FULL_NAME_IN_ENGLISH: user.name,
                MOBILE: user.phone,
                EMAIL_ID: emailOf(user),
                DISPLAY_PHOTOGRAPH: user.photo,
              },
              ...(user.identityCard && {
                IDENTITY_VERIFY: { ID_TYPE: 'NRCID', NRCID: { NRC_ID: user.identityCard } },
              }),
            },
            // What the app calls a wallet is a pouch here, and all of them lie in one wallet.
            Wallet: [
              {
                Pouch: walletsOf(bank, user).map(({ wallet, amount }) => ({
                  PouchExternalId: wallet,
                  UnUsedValueMajor: amount,
                })),
              },
            ],
          },
        ],
      }),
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
