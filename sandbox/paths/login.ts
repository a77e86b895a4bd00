import { accepted } from '../answer.ts'
import { unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

export const loginPaths: Rows = {
  'POST adapter/v1/login': {
    caller: 'build',
    answer: ({ bank, data }) => {
      // Before the user has logged in, the app itself does, such as for a forgotten password.
      const isApp = data.grantType === 'client_credentials'
      if (isApp) return accepted({ access_token: bank.sessions.open().token })

      const user = bank.users.find(({ phone }) => phone === data.username)
      if (!user || data.password !== user.password) {
        throw unexpected('-150033', 'username', 'a sample user with the right password', data.username)
      }
      const session = bank.sessions.open(user)
      const transactionId = bank.otps.sendNew(session)
      const deviceAction = user.device ? 'UPDATE' : 'ADD'
      return accepted({ access_token: session.token, twoFactorEnable: 'true', transactionId, deviceAction })
    },
  },
  'POST adapter/v1/verifyotp': {
    caller: 'login',
    answer: ({ bank, session, data }) => {
      bank.otps.check(session, data.transactionId, data.otp)
      session.confirmed = true
      return accepted({ transactionId: data.transactionId })
    },
  },
  'POST adapter/v1/resendotp': {
    caller: 'login',
    answer: ({ bank, session, data }) => {
      bank.otps.resend(session, data.transactionId)
      return accepted({ transactionId: data.transactionId })
    },
  },
}
