import { asText } from '../values/convert'
import { plainWords } from '../text/markup'
import { getValueUsingKey } from '../values/paths'
import { isEmpty } from '../values/validators'

/** The bank's name for a service in the history. */
export type ServiceName = Readonly<{ serviceId: string; serviceName: string; icon?: string }>

/** One line of the history, as the bank sends it. */
export type HistoryRow = Readonly<Record<string, unknown>>

/** A tile's name may contain markup, which the rows of a list can't draw. */
function find(services: readonly ServiceName[], id: unknown) {
  const service = isEmpty(id) ? undefined : services.find(({ serviceId }) => serviceId === asText(id))
  return service && { ...service, serviceName: plainWords(service.serviceName).replaceAll('\n', ' ') }
}

/**
 * Replaces the service's id at the path `name` with the service's name. An unknown id stays. The new value is stored
 * under the whole path as one key, which `getValueUsingKey` prefers to the nested value.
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

/** A receipt of these services shows the name of the product. */
const SALES = ['TOP_UP', 'BILL_PAYMENT_POSTPAID', 'EVOUCHER_SALES_AGGREGATOR', 'EVOUCHER_SALES', 'E2C_TRANSFER']

const isSale = ({ Service, Product }: HistoryRow) => SALES.includes(asText(Service)) && !isEmpty(Product)

/**
 * Puts the name of the service, or of the product, at the path `name` of a transaction's lines. `productText` returns
 * `undefined` for a product without a text.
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
