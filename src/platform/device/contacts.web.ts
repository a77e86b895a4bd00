import { getEnv } from '../app/build'
import type * as phone from './contacts'

const samples: readonly phone.SampleContact[] = [
  { name: 'Min Thu', phones: [{ number: '09 250 000 002', kind: 'mobile' }] },
  {
    name: 'Su Su',
    phones: [
      { number: '09 250 000 003', kind: 'mobile' },
      { number: '09 250 000 004', kind: 'work' },
    ],
  },
  { name: 'Tea shop', phones: [] },
]

/** Browsers have no contacts. Only the sandbox offers samples: with a real bank, the user would pay a stranger. */
export const pickPhones: typeof phone.pickPhones = async (choose) =>
  getEnv() === 'sandbox' ? (await choose(samples))?.phones : []
