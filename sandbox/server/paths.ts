/*
 * Takes each request from its verb and path to the answer of one row in a single table. `answer`
 * finds the row, checks the token as the row's `caller` demands, reads the body, and for a user's
 * row settles whom the request is about. Only then does the row's own function run. Refusals at
 * any step are thrown, so the code that calls `answer` has to turn them into responses.
 */
import type { Answer } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { checkApp, checkBuild, checkToken, checkUser, openEnvelope, openRecord } from './checks.ts'
import { expirePackets } from '../packets.ts'
import { accountPaths } from '../paths/account.ts'
import { codePaths } from '../paths/codes.ts'
import { cardPaths } from '../paths/cards.ts'
import { carePaths } from '../paths/care.ts'
import { configurationPaths } from '../paths/configuration.ts'
import { credentialPaths } from '../paths/credentials.ts'
import { contentPaths } from '../paths/contents.ts'
import { deliveryPaths } from '../paths/delivery.ts'
import { devicePaths } from '../paths/device.ts'
import { filePaths } from '../paths/files.ts'
import { formPaths } from '../paths/forms.ts'
import { historyPaths } from '../paths/history.ts'
import { gatewayPaths } from '../paths/gateway.ts'
import { homePaths } from '../paths/home.ts'
import { kycPaths } from '../paths/kyc.ts'
import { loginPaths } from '../paths/login.ts'
import { merchantPaths } from '../paths/merchants.ts'
import { nearbyPaths } from '../paths/nearby.ts'
import { billPaths } from '../paths/bills.ts'
import { paymentPaths } from '../paths/payments.ts'
import { picturePaths } from '../paths/pictures.ts'
import { redPacketPaths } from '../paths/redPackets.ts'
import { registrationPaths } from '../paths/registration.ts'
import { reportPaths } from '../paths/reports.ts'
import { temporaryPaths } from '../paths/temporary.ts'
import { spendingPaths } from '../paths/spending.ts'
import { savedPaths } from '../paths/saved.ts'
import { ticketPaths } from '../paths/tickets.ts'
import { voucherPaths } from '../paths/vouchers.ts'
import { webPaths } from '../paths/web.ts'
import { invalid, Refusal, unexpected } from '../refusal.ts'
import type { Row, Rows } from '../row.ts'
import type { UploadForm } from './uploadForm.ts'
import { findUser, servesCustomers } from '../users.ts'
import type { User } from '../users.ts'

/**
 * A key is the verb, a space and the path, with "*" at its end if more may follow. If two groups
 * share a key, the later one silently wins.
 */
const rows: Rows = {
  ...configurationPaths,
  ...contentPaths,
  ...loginPaths,
  ...credentialPaths,
  ...devicePaths,
  ...filePaths,
  ...accountPaths,
  ...kycPaths,
  ...paymentPaths,
  ...billPaths,
  ...codePaths,
  ...merchantPaths,
  ...gatewayPaths,
  ...historyPaths,
  ...reportPaths,
  ...spendingPaths,
  ...savedPaths,
  ...ticketPaths,
  ...registrationPaths,
  ...temporaryPaths,
  ...redPacketPaths,
  ...cardPaths,
  ...homePaths,
  ...nearbyPaths,
  ...deliveryPaths,
  ...formPaths,
  ...picturePaths,
  ...voucherPaths,
  ...carePaths,
  ...webPaths,
  'GET /ip': { caller: 'anyone', answer: ({ address }) => ({ body: address }) },
}

export type BankRequest = {
  verb: string
  path: string
  query: URLSearchParams
  authorization: string
  address: string
  host: string
  body: unknown
  /** Instead of a body. */
  form?: UploadForm
}

function decode(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    // Malformed escapes such as "%zz" make `decodeURIComponent` throw a `URIError`, which becomes
    // a refusal here.
    throw invalid(`path: expected an encoded text, came ${text}`)
  }
}

/** The row of exactly this path, or else the longest match among the rows that end in "*". */
function findRow(verb: string, path: string): { row: Row; rest: string } {
  const wanted = `${verb} ${path}`
  const [found] = Object.entries(rows)
    .map(([name, row]) => ({ row, start: name.replace(/\*$/, ''), isOpen: name.endsWith('*') }))
    .filter(({ start, isOpen }) => (isOpen ? wanted.startsWith(start) : wanted === start))
    .sort((one, other) => other.start.length - one.start.length)
  if (!found) throw new Refusal('404', 'the bank has no such path', 404)
  return { row: found.row, rest: decode(wanted.slice(found.start.length)) }
}

/**
 * Which check applies depends on the row first and the verb second. An upload form skips the
 * envelope with its checksum, and a GET or DELETE has no data, whatever its body holds.
 */
function read({ takesForm }: Row, { verb, body, form }: BankRequest) {
  // Spreading a missing form would give an empty record without any error, so it is refused first.
  if (takesForm && !form) throw invalid('body: expected an upload form')
  if (takesForm) return { ...form }
  if (verb === 'POST') return openEnvelope(body)
  return verb === 'PUT' ? openRecord(body) : {}
}

/** The user that the request is about: the one of the token, or a customer that they serve. */
function findSubject({ users }: Bank, { customer, isNamed }: Row, user: User, data: Record<string, unknown>) {
  const field = customer ?? 'userIdentifier'
  const named = data[field]
  if (isNamed && named === undefined) throw invalid(`${field}: expected the user of the token`)
  // Without a name the request is about the caller. An empty name counts as none only in rows that
  // have a `customer` field.
  if (named === undefined || named === user.phone || (customer && named === '')) return user
  // Others are looked up only if the row allows it and the caller serves customers. Someone found
  // who isn't a customer gets the same refusal as a number that nobody has.
  const found = customer && servesCustomers(user) ? findUser(users, field, named) : undefined
  if (found?.category === 'CUSTOMER_CATEGORY') return found
  throw unexpected('-121000', field, 'the user of the token', named)
}

export function answer(bank: Bank, request: BankRequest): Answer {
  // Runs before the row is found, so also for requests that are refused afterwards.
  expirePackets(bank)
  const { verb, path, query, authorization, address, host } = request
  const { row, rest } = findRow(verb, path)
  // A function, so that the body is read only after the token has been checked. With a bad token
  // and a bad body, the caller hears about the token.
  const open = () => ({ bank, rest, query, address, host, authorization, data: read(row, request) })

  if (row.caller === 'anyone') return row.answer(open())
  if (row.caller === 'build') {
    checkBuild(bank, verb, path, authorization)
    return row.answer(open())
  }
  if (row.caller === 'app') {
    const session = checkApp(bank, authorization)
    return row.answer({ ...open(), session })
  }
  if (row.caller === 'app or user') {
    const session = checkToken(bank, authorization)
    return row.answer({ ...open(), session })
  }
  // Two callers remain, "login" and "user". Only "user" requires that the login has been
  // confirmed.
  const login = checkUser(bank, row.caller, authorization)
  const call = open()
  const user = row.caller === 'user' ? findSubject(bank, row, login.user, call.data) : login.user
  // `user` comes last to replace the one in `login`: for staff serving a customer it is the
  // customer, while `session` still belongs to the staff.
  return row.answer({ ...call, ...login, user })
}
