import { accepted, acceptedWithMessage } from '../answer.ts'
import { texts, wordsIn } from '../data/fields.ts'
import { dateText } from '../format.ts'
import { walletId } from '../ledger.ts'
import { payOnce } from '../payments.ts'
import { lookUp } from '../records.ts'
import { invalid, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import { findSchedule, holdChange, savedOf, takeChange } from '../saved.ts'
import type { User } from '../users.ts'

type Data = Record<string, unknown>

function textIn({ data }: UserCall, name: string) {
  const value = lookUp(data, name)
  if (typeof value !== 'string' || value.trim() === '') throw unexpected('7002', name, 'a text', value)
  return value
}

/** The user's record of this key. */
function findOwn(records: readonly Data[], name: string, key: unknown): Data {
  const found = records.find((one) => one[name] === key)
  if (!found) throw unexpected('-120066', name, "that of one of the user's own records", key)
  return found
}

const drop = (records: Data[], record: Data) => void records.splice(records.indexOf(record), 1)

/** Sends an OTP. The change is made once it is verified. */
function askForOtp({ bank, session }: UserCall, change: () => void) {
  const transactionId = holdChange(bank, change)
  bank.otps.send(session, transactionId)
  return accepted({ transactionId })
}

const accountOf = (call: UserCall) => {
  const { accounts } = savedOf(call.bank, call.user)
  return { accounts, account: findOwn(accounts, 'bankKey', call.data.bankKey) }
}

const accountPaths: Rows = {
  'POST adapter/v1/bankaccounts': {
    caller: 'user',
    answer: ({ bank, user }) =>
      accepted({ accounts: Object.groupBy(savedOf(bank, user).accounts, ({ bankName }) => String(bankName)) }),
  },
  'POST adapter/v1/linkaccount': {
    caller: 'user',
    answer: (call) => {
      const [bankName, account, name] = ['bankName', 'customerAccountNumber', 'name'].map((one) => textIn(call, one))
      const { accounts } = savedOf(call.bank, call.user)
      if (accounts.some((one) => one.account === account)) {
        throw unexpected('7002', 'customerAccountNumber', "none of the user's own", account)
      }
      accounts.push({ bankKey: account, bankName, account, name })
      return accepted({})
    },
  },
  'POST adapter/v1/changeaccountotp': {
    caller: 'user',
    answer: (call) => {
      const [{ account }, name] = [accountOf(call), textIn(call, 'name')]
      return askForOtp(call, () => Object.assign(account, { name }))
    },
  },
  'POST adapter/v1/unlinkaccountotp': {
    caller: 'user',
    answer: (call) => {
      const { accounts, account } = accountOf(call)
      return askForOtp(call, () => drop(accounts, account))
    },
  },
  /** Changes or deletes the account, depending on the request that sent the OTP. */
  'POST adapter/v1/changeaccount': {
    caller: 'user',
    answer: ({ bank, session, data }) => {
      bank.otps.spend(session, data.transactionId)
      takeChange(bank, data.transactionId)?.()
      return accepted({})
    },
  },
  'POST adapter/v1/deletebankaccount': {
    caller: 'user',
    answer: (call) => {
      const { accounts, account } = accountOf(call)
      drop(accounts, account)
      return accepted({})
    },
  },
}

const meterPaths: Rows = {
  'POST adapter/v1/meters': { caller: 'user', answer: ({ bank, user }) => accepted(savedOf(bank, user).meters) },
  'POST adapter/v1/addmeter': {
    caller: 'user',
    answer: (call) => {
      const [meterNumber, name] = [textIn(call, 'meterNumber'), textIn(call, 'name')]
      savedOf(call.bank, call.user).meters.push({ meterKey: meterNumber, meterNumber, name })
      return accepted({})
    },
  },
  'POST adapter/v1/changemeter': {
    caller: 'user',
    answer: (call) => {
      const { meters } = savedOf(call.bank, call.user)
      Object.assign(findOwn(meters, 'meterKey', call.data.meterKey), { name: textIn(call, 'name') })
      return accepted({})
    },
  },
  'POST adapter/v1/removebeneficiary': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const { meters } = savedOf(bank, user)
      drop(meters, findOwn(meters, 'meterKey', data.meterKey))
      return accepted({})
    },
  },
}

const reminderPaths: Rows = {
  'POST adapter/v1/reminders': {
    caller: 'user',
    answer: ({ bank, user }) => accepted({ TransactionHistoryList: savedOf(bank, user).reminders }),
  },
  /** If the request has no id, it creates a new one. */
  'POST adapter/v1/reminder': {
    caller: 'user',
    answer: (call) => {
      const { bank, user, data } = call
      const { reminders } = savedOf(bank, user)
      const { remark = '' } = data
      const [name, startDate, endDate] = ['name', 'startDate', 'endDate'].map((one) => textIn(call, one))
      const values = { name, remark, startDate, endDate }
      if (data.reminderId) Object.assign(findOwn(reminders, 'reminderId', data.reminderId), values)
      else reminders.push({ ...values, reminderId: bank.newId(), kinds: ['SMS'] })
      return acceptedWithMessage(user, 'The reminder has been saved', 'သတိပေးချက်ကို သိမ်းပြီးပါပြီ')
    },
  },
  'DELETE adapter/v1/reminder/*': {
    caller: 'user',
    answer: ({ bank, user, rest }) => {
      const { reminders } = savedOf(bank, user)
      drop(reminders, findOwn(reminders, 'reminderId', rest))
      return acceptedWithMessage(user, 'The reminder has been deleted', 'သတိပေးချက်ကို ဖျက်ပြီးပါပြီ')
    },
  },
}

const lines = [
  { label: { locale: { en: 'To', mm: 'သို့' } }, value: 'mobile' },
  { label: { locale: { en: 'Amount', mm: 'ပမာဏ' } }, value: 'amount' },
  { label: { locale: { en: 'Note', mm: 'မှတ်ချက်' } }, value: 'remarks' },
]

/** The payment to repeat, and how often. */
function readSchedule(call: UserCall) {
  const { trnDetails, scheduleTransaction } = call.data
  const [payment, { type, ...when }] = [Object(trnDetails) as Data, Object(scheduleTransaction) as Data]
  if (!payment.mobile || !payment.amount) throw invalid('trnDetails: expected mobile and amount')
  if (!['1', '2', '3'].includes(String(type))) throw unexpected('7002', 'scheduleTransaction.type', '1, 2 or 3', type)
  return {
    name: textIn(call, 'name'),
    amount: Number(payment.amount),
    scheduleTransaction: { ...when, occurrenceType: type },
    trnDetails: { type: 'P2P_TRANSFER', ...payment },
    transactionObject: { details: lines.filter(({ value }) => payment[value]) },
  }
}

const repeats = (user: User) =>
  acceptedWithMessage(user, 'The payment will be repeated', 'ငွေပေးချေမှုကို စီစဉ်ထားသည့်အတိုင်း ထပ်မံ ပေးချေပါမည်')

const schedulePaths: Rows = {
  'GET service/schedules/': { caller: 'user', answer: ({ bank, user }) => accepted(savedOf(bank, user).schedules) },
  'DELETE service/schedules/*': {
    caller: 'user',
    answer: ({ bank, user, rest }) => {
      const { schedules } = savedOf(bank, user)
      drop(schedules, findOwn(schedules, 'scheduleId', rest))
      return acceptedWithMessage(user, 'The schedule has been deleted', 'စီစဉ်ထားသော ငွေပေးချေမှုကို ဖျက်ပြီးပါပြီ')
    },
  },
  'GET service/scheduleTransaction*': {
    caller: 'build',
    answer: ({ bank, rest }) => {
      const found = findSchedule(bank, rest)
      if (!found) throw unexpected('-120066', 'id', 'that of a schedule', rest)
      return accepted(found)
    },
  },
  'POST service/scheduleTransaction': {
    caller: 'user',
    answer: payOnce((call) => {
      const { bank, user } = call
      const [scheduleId, transactionId] = [bank.newId(), bank.newId()]
      savedOf(bank, user).schedules.push({ scheduleId, transactionId, ...readSchedule(call) })
      return repeats(user)
    }),
  },
  'PUT service/scheduleTransaction': {
    caller: 'user',
    answer: (call) => {
      const { schedules } = savedOf(call.bank, call.user)
      Object.assign(findOwn(schedules, 'scheduleId', call.data.scheduleId), readSchedule(call))
      return repeats(call.user)
    },
  },
}

const requestPaths: Rows = {
  'POST adapter/v1/moneyrequests': {
    caller: 'user',
    answer: ({ bank, user }) => {
      const own = bank.claims.filter((claim) => claim.user === user.phone && !claim.isPaid)
      const rows = own.map(({ id, mobile, amount, at }) => ({
        requestId: id,
        CreatedDate: dateText(at),
        status: '1',
        amount,
        actionOwner: 'OTHERS',
        toName: bank.users.find(({ phone }) => phone === mobile)?.name,
        toUserIdentifier: mobile,
        toWalletId: walletId(mobile, 'EMONEY'),
        requestType: wordsIn(user.language, texts('Request for money', 'ငွေတောင်းခံမှု')),
      }))
      return accepted({ PendingRequestList: rows })
    },
  },
  'POST adapter/v1/refuserequest': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const index = bank.claims.findIndex(
        ({ id, isPaid, ...one }) => id === data.requestId && one.user === user.phone && !isPaid,
      )
      if (index < 0) throw unexpected('1002', 'requestId', 'that of an open request', data.requestId)
      bank.claims.splice(index, 1)
      return accepted({})
    },
  },
}

/** The users' saved records, and requests for money. */
export const savedPaths: Rows = { ...accountPaths, ...meterPaths, ...reminderPaths, ...schedulePaths, ...requestPaths }
