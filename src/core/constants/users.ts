import { named } from './named'

/** The bank's codes for the kinds of users. Some kinds share a code. */
export const UserTypes = {
  customer: 'QBHWK',
  csr: 'DXJZS',
  agent: 'MI54S',
  superAgent: 'EWE5Y',
  branch: '376DV',
  teller: '3MLOY',
  merchant: '2SGJV',
  CHAINSTORE_MERCHANT_CATEGORY: 'AJNF4',
  CHAINSTORE_SA_CATEGORY: '37M4B',
  MINIFARLO_AGENTMERCHANT_CATEGORY: '1R0GX',
  MINIFARLO_SA_CATEGORY: 'OPV2Y',
  AGENTMERCHANT: '376DV',
  AGENT_CATEGORY: 'MI54S',
  CSR_CATEGORY: 'DXJZS',
  SA_CATEGORY: 'EWE5Y',
  MERCHANT_CATEGORY: '2SGJV',
} as const

/** Categories of the users of an agent build. */
export const UserCategoryType = named(
  'CHAINSTORE_MERCHANT_CATEGORY',
  'CHAINSTORE_SA_CATEGORY',
  'MINIFARLO_AGENTMERCHANT_CATEGORY',
  'MINIFARLO_SA_CATEGORY',
  'AGENTMERCHANT',
  'AGENT_CATEGORY',
  'CSR_CATEGORY',
  'SA_CATEGORY',
  'MERCHANT_CATEGORY',
)

/** The bank's profile objects by kind of user. */
export const ProfileID = {
  SuperAgent: '5e833bd8558d7129a4187d58',
  Customer: '5e85eeedfca2b23b1023f107',
  Agent: '5e82e0d1985d1a49b8862586',
  Merchant: '5e85f207fca2b23b1023f110',
  Branch: '5e85f231fca2b23b1023f111',
  Teller: '5e85f261fca2b23b1023f112',
} as const

/** State of a request to raise a user's KYC level. */
export const KYC_Update_Status_Type = named(
  'PROCESSED',
  'REJECTED',
  'EXPIRED_REQUEST',
  'WAITING_FOR_APPROVAL',
  'WAITING_FOR_REVIEW',
)

/**
 * The bank's numbers for kinds of merchants. No answer that the app reads has them yet.
 * @public
 */
export const MerchantType = { Merchant: '3', Branch: '5', Teller: '6' } as const

/**
 * The bank's numbers for kinds of agents.
 * @public
 */
export const AgentType = { Agent: '1', SupperAgent: '2', Merchant: '3', AgentMechent: '5' } as const
