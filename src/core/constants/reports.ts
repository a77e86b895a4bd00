import { Configuration } from './pages'

/** Kinds of lists. Any other value, or none, stands for a plain list of transactions. */
export const ReportComponentType = {
  COMPONENT_TYPE_NOTIFICATION: '1',
  COMPONENT_TYPE_PASSBOOK: '2',
  COMPONENT_TYPE_BANKACCOUNTLIST: '3',
  COMPONENT_TYPE_FAVOURITELIST: '4',
  COMPONENT_TYPE_SCHEDULELIST: '5',
  COMPONENT_TYPE_TABLE_TRN_LIST: '6',
  COMPONENT_TYPE_AGENTLIST: '7',
  COMPONENT_TYPE_REMINDERLIST: '8',
  COMPONENT_TYPE_PENDING_REQUESTLIST: '9',
  COMPONENT_TYPE_TABLE_STMT_INQ: '10',
  COMPONENT_TYPE_NEAR_BY: '11',
} as const

/** The kinds of the plastic card's lists, by page id. */
export const cardLists: ReadonlyMap<string, string> = new Map([
  [Configuration.passbook.tavcardTransactions, ReportComponentType.COMPONENT_TYPE_TABLE_TRN_LIST],
  [Configuration.passbook.tavcardStatementInquiry, ReportComponentType.COMPONENT_TYPE_TABLE_STMT_INQ],
])
