/** Gift money that a user has put into a packet, and the shares that were claimed. Amounts are in hundredths. */
export type Packet = {
  id: string
  sender: string
  amount: number
  /** How many users can claim a share. */
  users: number
  wishes: string
  password: string
  at: Date
  claims: { user: string; amount: number; at: Date }[]
  /** The sender got the unclaimed shares back. */
  isExpired: boolean
}

const [customer, agent, friend, neighbour] = ['09250000001', '09250000004', '09250000007', '09250000010'] as const

export type Moment = Readonly<{ daysAgo: number; time: string }>
type FirstPacket = Omit<Packet, 'at' | 'claims' | 'isExpired'> &
  Moment & { claims: readonly (Moment & { user: string })[]; expiry?: Moment }

/** The packets that exist when the sandbox starts. */
export const firstPackets: readonly FirstPacket[] = [
  {
    id: 'GIFT01',
    sender: customer,
    amount: 10_000_00,
    users: 4,
    wishes: 'Happy New Year',
    password: '482913',
    daysAgo: 195,
    time: '09:00',
    claims: [
      { user: friend, daysAgo: 195, time: '09:30' },
      { user: neighbour, daysAgo: 194, time: '18:00' },
    ],
    expiry: { daysAgo: 193, time: '09:00' },
  },
  {
    id: 'GIFT02',
    sender: agent,
    amount: 3_000_00,
    users: 1,
    wishes: 'For your birthday',
    password: '357159',
    daysAgo: 190,
    time: '11:00',
    claims: [{ user: customer, daysAgo: 190, time: '11:20' }],
  },
]
