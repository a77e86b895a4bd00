import type { Engine } from './engine'
import type { Field } from './field'
import { listOwnersOf, listOf, sides } from './listOwner'
import type { PageConfiguration, SideName } from '../page/types'
import { revalidate } from './validateComponents'

const fieldsOf = (page: PageConfiguration) => page.page_field_configuration.flatMap(({ row }) => row)

/** Whether both pages have the same fields in the same order. The language and the defaults may differ. */
export function isSamePage(one: PageConfiguration, other: PageConfiguration) {
  if (one === other) return true
  const others = fieldsOf(other)
  const fields = fieldsOf(one)
  return (
    one.page_id === other.page_id &&
    fields.length === others.length &&
    fields.every(({ input_type, options }, index) => {
      const twin = others[index]
      return twin?.input_type === input_type && twin.options.name === options.name && twin.options.id === options.id
    })
  )
}

/** Gives a side of a wallet field its new texts. It keeps its list and its choice. */
function relabelSide({ fields }: Engine, field: Field, side: SideName) {
  const { options, selectedValue, status, balance } = field.options[side] ?? {}
  fields.patch(field, { [side]: { ...field.configured[side], options, selectedValue, status, balance } })
}

/**
 * Replaces the page with the same one in another language or with other defaults. The user's input stays. Lists and
 * errors are made again, since they contain texts.
 */
export function replacePage(engine: Engine, page: PageConfiguration) {
  const { fields } = engine
  if (page === engine.page()) return
  fields.batch(() => {
    engine.setPage(page)
    engine.refreshLookups()
    for (const field of fields.all) {
      revalidate(engine, field)
      if (field.input_type === 'wallet-widget') sides.forEach((side) => relabelSide(engine, field, side))
      for (const owner of listOwnersOf(field)) {
        if (listOf(owner).status === 'ready') engine.lookups.get(field, owner.side)?.translate?.()
      }
    }
  })
}
