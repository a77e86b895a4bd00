import { accepted } from '../answer.ts'
import { wordsIn } from '../data/fields.ts'
import { categories, findProduct, products } from '../pages/vouchers.ts'
import { VOUCHER_FEE } from '../payments.ts'
import { major } from '../format.ts'
import { lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

/** The catalogues of vouchers and of television packages. */
export const voucherPaths: Rows = {
  'GET cms/v1/default_evouchercategorymasters_getCategory': {
    caller: 'build',
    answer: ({ query }) => {
      const [parentId, serviceType] = [query.get('parentId'), query.get('serviceType')]
      if (!serviceType && query.get('perpage') !== '50') {
        throw unexpected('7002', 'perpage', '50', query.get('perpage'))
      }
      return accepted(
        categories.filter(
          (one) => String(one.parentId) === parentId && (one.serviceType ?? 1) === Number(serviceType ?? 1),
        ),
      )
    },
  },
  'POST adapter/v1/getproduct': {
    caller: 'user',
    answer: ({ user, data }) => {
      const found = lookUp(products, data.category) ?? []
      return accepted({
        ProductGroup: found.map(({ name, ...one }) => ({ ...one, Name: wordsIn(user.language, name) })),
      })
    },
  },
  'POST adapter/v1/getvoucherrate': {
    caller: 'user',
    answer: ({ data }) => {
      const found = findProduct(data.productId)
      if (!found) throw new Refusal('1002', `productId: expected that of a product, came ${String(data.productId)}`)
      if (data.serviceId !== 'EVOUCHER_SALES') throw unexpected('7002', 'serviceId', 'EVOUCHER_SALES', data.serviceId)
      if (data.currency !== 'Ks') throw unexpected('7002', 'currency', 'Ks', data.currency)
      return accepted({
        'Summary of Transaction Details': [
          { 'Transaction Unit': 'EMONEY', 'Unit Amount': found.ProductAmount },
          { 'Transaction Unit': 'FEES', 'Unit Amount': String(major(VOUCHER_FEE)) },
        ],
      })
    },
  },
}
