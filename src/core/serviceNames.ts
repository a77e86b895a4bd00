import { asText } from './convert'
import { isEmpty } from './validators'

/** What the bank calls a service of the history. */
export type ServiceName = Readonly<{ serviceId: string; serviceName: string; icon?: string }>

/** One line of the history, as the bank sends it. */
export type HistoryRow = Readonly<Record<string, unknown>>

const find = (services: readonly ServiceName[], { Service }: HistoryRow) =>
  isEmpty(Service) ? undefined : services.find(({ serviceId }) => serviceId === asText(Service))

/** With the name and icon of the service; one that isn't known keeps its id. */
export function nameService(row: HistoryRow, services: readonly ServiceName[]): HistoryRow {
  const service = find(services, row)
  return service ? { ...row, Service: service.serviceName, Image: service.icon } : row
}

/** These are called after what was bought, and nobody receives the money in person. */
const SALES = ['TOP_UP', 'BILL_PAYMENT_POSTPAID', 'EVOUCHER_SALES_AGGREGATOR', 'EVOUCHER_SALES', 'E2C_TRANSFER']

const isSale = ({ Service, Product }: HistoryRow) => SALES.includes(asText(Service)) && !isEmpty(Product)

/** What a receipt shows of a transaction's lines. `productText` gives nothing for a product that has no text. */
export function nameReceipt(
  legs: readonly HistoryRow[],
  services: readonly ServiceName[],
  productText: (key: string) => string | undefined,
) {
  if (services.length === 0) return { response: legs, isShowToDetails: true }
  const nameOf = (leg: HistoryRow) =>
    (isSale(leg) && productText(`passbookview.${asText(leg.Product)}`)) || find(services, leg)?.serviceName
  return {
    response: legs.map((leg) => ({ ...leg, Service: nameOf(leg) ?? leg.Service })),
    isShowToDetails: !legs.some(isSale),
  }
}
