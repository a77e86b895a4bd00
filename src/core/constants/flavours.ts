import { ProfileID, UserTypes } from './users'

type Family = 'Agent' | 'Customer' | 'CSR'

/** Build flavours by family. The staff's (CSR) has no pre-production build. */
export const Flavour: Readonly<Record<Family, readonly string[]>> = {
  Agent: ['partner', 'partneruat', 'partnerpreprod'],
  Customer: ['consumer', 'consumeruat', 'consumerpreprod'],
  CSR: ['csr', 'csruat'],
}

export type FlavourRow = Readonly<{
  family?: Family
  /** Added to the app's name on the screen. */
  nameSuffix: string
  /** Added to the app's name in names of files and folders. */
  fileSuffix: string
  /** The bank's code for the kind of user. For agents, `getUserType` also reads their category. */
  userType: string
  /** The bank's id of the user's profile. */
  profile: string
  /** Whose static tokens the build contains. */
  basicToken: 'agents' | 'customer' | 'csr'
  /** Main colour of the first theme type. */
  accent: string
  accentThird: string
  accentOpacity: string
}>

const partnerColours = { accentThird: '#F6FFF3', accentOpacity: '#408b2580' }

const families: readonly (FlavourRow & { family: Family })[] = [
  {
    family: 'Agent',
    nameSuffix: ' Agent',
    fileSuffix: '-Agent',
    userType: UserTypes.agent,
    profile: ProfileID.Agent,
    basicToken: 'agents',
    accent: '#ec008c',
    ...partnerColours,
  },
  {
    family: 'Customer',
    nameSuffix: ' Consumer',
    fileSuffix: '-Customer',
    userType: UserTypes.customer,
    profile: ProfileID.Customer,
    basicToken: 'customer',
    accent: '#ec008c',
    accentThird: '#FFF4FA',
    accentOpacity: '#C1026B',
  },
  {
    family: 'CSR',
    nameSuffix: ' Csr',
    fileSuffix: '-CSR',
    userType: UserTypes.csr,
    profile: ProfileID.Merchant,
    basicToken: 'csr',
    accent: '#ec008c',
    ...partnerColours,
  },
]

/** For all other flavours: demonstration builds. */
const demoRow: FlavourRow = {
  nameSuffix: '',
  fileSuffix: '',
  userType: '',
  profile: '',
  basicToken: 'customer',
  accent: '#057AAE',
  ...partnerColours,
}

export const flavourRow = (flavour: string): FlavourRow =>
  families.find(({ family }) => Flavour[family].includes(flavour)) ?? demoRow
