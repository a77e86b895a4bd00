import { accepted } from '../answer.ts'
import { hundredths } from '../format.ts'
import { BANK, move } from '../ledger.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'
import { PIN } from '../users.ts'

const FEE = 20_00

export const transferPaths: Rows = {
  'POST adapter/v1/p2ptransfer': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const amount = hundredths(data.amount)
      if (!amount) throw unexpected('7002', 'amount', 'more than 0 with two decimals at most', data.amount)
      const receiver = bank.users.find(({ phone }) => phone === data.mobile)
      if (!receiver) throw unexpected('-120029', 'mobile', 'the number of a user', data.mobile)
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
        remarks: typeof data.remarks === 'string' ? data.remarks : '',
        legs: [...move(user.phone, receiver.phone, 'EMONEY', amount), ...move(user.phone, BANK, 'FEES', FEE)],
      })
      return accepted({ transactionId: id })
    },
  },
}
