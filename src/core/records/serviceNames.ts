import { asText } from '../values/convert'
import { isEmpty } from '../values/validators'

/** What the bank calls a service of the history. */
export type ServiceName = Readonly<{ serviceId: string; serviceName: string; icon?: string }>

/** One line of the history, as the bank sends it. */
export type HistoryRow = Readonly<Record<string, unknown>>

const find = (services: readonly ServiceName[], id: unknown) =>
  isEmpty(id) ? undefined : services.find(({ serviceId }) => serviceId === asText(id))

/** With the name and icon of the service in the named members; one that isn't known keeps its id. */
export function nameService(
  row: HistoryRow,
  services: readonly ServiceName[],
  { name = 'Service', icon = 'Image' } = {},
): HistoryRow {
  const service = find(services, row[name])
  return service ? { ...row, [name]: service.serviceName, [icon]: service.icon } : row
}

/** These are called after what was bought. */
const SALES = ['TOP_UP', 'BILL_PAYMENT_POSTPAID', 'EVOUCHER_SALES_AGGREGATOR', 'EVOUCHER_SALES', 'E2C_TRANSFER']

const isSale = ({ Service, Product }: HistoryRow) => SALES.includes(asText(Service)) && !isEmpty(Product)

/**
 * A transaction's lines with the service's name in the named member. `productText` gives nothing for a product that has
 * no text.
 */
export function nameReceipt(
  legs: readonly HistoryRow[],
  services: readonly ServiceName[],
  productText: (key: string) => string | undefined,
  name = 'Service',
): readonly HistoryRow[] {
  if (services.length === 0) return legs
  const nameOf = (leg: HistoryRow) =>
    (isSale(leg) && productText(`passbookview.${asText(leg.Product)}`)) || find(services, leg[name])?.serviceName
  return legs.map((leg) => ({ ...leg, [name]: nameOf(leg) ?? leg[name] }))
}
