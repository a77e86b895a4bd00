import { asText } from '../values/convert'
import { plainWords } from '../text/markup'
import { getValueUsingKey } from '../values/paths'
import { isEmpty } from '../values/validators'

/** What the bank calls a service of the history. */
export type ServiceName = Readonly<{ serviceId: string; serviceName: string; icon?: string }>

/** One line of the history, as the bank sends it. */
export type HistoryRow = Readonly<Record<string, unknown>>

/** The name of a tile may hold markup, which rows would show as letters. */
function find(services: readonly ServiceName[], id: unknown) {
  const service = isEmpty(id) ? undefined : services.find(({ serviceId }) => serviceId === asText(id))
  return service && { ...service, serviceName: plainWords(service.serviceName).replaceAll('\n', ' ') }
}

/**
 * With the name of the service in place of its id, to which the path `name` leads; one that isn't known keeps its id. The
 * whole path is then a member of the row, which is found first.
 */
export function nameService(
  row: HistoryRow,
  services: readonly ServiceName[],
  { name = 'Service', icon = 'Image' } = {},
): HistoryRow {
  const id = getValueUsingKey(name, row)
  if (isEmpty(id)) return row
  const service = find(services, id)
  return { ...row, [name]: service?.serviceName ?? id, ...(service && { [icon]: service.icon }) }
}

/** These are called after what was bought. */
const SALES = ['TOP_UP', 'BILL_PAYMENT_POSTPAID', 'EVOUCHER_SALES_AGGREGATOR', 'EVOUCHER_SALES', 'E2C_TRANSFER']

const isSale = ({ Service, Product }: HistoryRow) => SALES.includes(asText(Service)) && !isEmpty(Product)

/**
 * A transaction's lines with the service's name at the path `name`. `productText` gives nothing for a product that has
 * no text.
 */
export function nameReceipt(
  legs: readonly HistoryRow[],
  services: readonly ServiceName[],
  productText: (key: string) => string | undefined,
  name = 'Service',
): readonly HistoryRow[] {
  if (services.length === 0) return legs
  return legs.map((leg) => {
    const id = getValueUsingKey(name, leg)
    const product = isSale(leg) ? productText(`passbookview.${asText(leg.Product)}`) : undefined
    return { ...leg, [name]: product || (find(services, id)?.serviceName ?? id) }
  })
}
