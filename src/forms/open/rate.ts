import { text } from '@/localisation/strings'
import type { Engine } from './engine'
import type { Field } from './field'

/**
 * Asks whether the page's rate holds today. Until the bank says so, the page isn't sent; once it refuses, nothing is
 * converted any more.
 */
export function askForRate(engine: Engine, field: Field) {
  const { conversionURL, separator } = field.options
  if (separator !== '=' || conversionURL === undefined) return
  const call = { url: `users/${conversionURL}`, method: 'GET' }
  const answer = engine.queryCached(call, ({ isAccepted }) => {
    const isLost = !isAccepted && field.options.convertingValue !== undefined
    const error = isLost ? text('validation.rateNotLoaded') : undefined
    engine.fields.patch(field, isLost ? { rateStatus: 'failed', error } : { rateStatus: 'ready' })
  })
  engine.holdSubmit(answer)
}
