import { OTP } from './otps.ts'
import { firstSecrets, sampleUsers } from './users.ts'

/** The sample user of each build, and a first payment. The bank's staff have no wallet. */
const visits: Readonly<Record<string, { user: string; pays?: { by: string; to: string } }>> = {
  consumer: { user: 'Aye Chan', pays: { by: 'Send money', to: 'Min Thu' } },
  partner: { user: 'Ma Sandar', pays: { by: 'Sell top-up', to: 'Aye Chan' } },
  csr: { user: 'Ko Naing' },
}

const numberOf = (name: string) => `${sampleUsers.find((user) => user.name === name)!.phone} (${name})`

/** What new testers have to type. */
export function welcome(build: string) {
  const { user, pays } = visits[build]!
  const lines = [
    ['Log in as', numberOf(user)],
    ['Password', firstSecrets.password],
    ['Code (OTP)', OTP],
  ]
  if (pays) lines.push([`${pays.by} to`, numberOf(pays.to)], ['Transaction PIN', firstSecrets.transactionPin])
  lines.push(['More to try', 'http://localhost:4600/switches'])
  return lines.map(([what = '', value]) => `  ${what.padEnd(17)}${value}\n`).join('')
}

if (import.meta.main) console.log(`\n${welcome(process.argv[2] ?? 'consumer')}`)
