import { hundredths } from '../format.ts'
import { BANK, move } from '../ledger.ts'
import { invalid, Refusal } from '../refusal.ts'
import { accepted } from '../row.ts'
import type { Rows } from '../row.ts'
import { PIN } from '../users.ts'

const FEE = 20_00

export const transferPaths: Rows = {
  'POST adapter/v1/p2ptransfer': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const amount = hundredths(data.amount)
      if (!amount) throw invalid(`amount: expected more than 0 with two decimals at most, came ${data.amount}`)
      const receiver = bank.users.find(({ phone }) => phone === data.mobile)
      if (!receiver) throw new Refusal('-120029', `mobile: expected the number of a user, came ${data.mobile}`)
      if (receiver === user) throw new Refusal('-120024', 'mobile: expected somebody else, came the sender')
      if (!receiver.wallets.some(([wallet]) => wallet === 'EMONEY')) {
        throw new Refusal('-120012', `mobile: expected a user with a wallet, came ${receiver.name}`)
      }
      if (data.transactionPin !== PIN) throw new Refusal('-120083', 'transactionPin: expected the right one')

      const id = bank.newId()
      bank.ledger.post({
        id,
        at: new Date(),
        service: 'P2P_TRANSFER',
        remarks: String(data.remarks ?? ''),
        legs: [
          ...move(user.phone, receiver.phone, 'EMONEY', amount),
          ...move(user.phone, BANK, 'FEES', FEE),
        ],
      })
      return accepted({ transactionId: id })
    },
  },
}
