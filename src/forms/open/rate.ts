import { text } from '@/localisation/strings'
import type { Engine } from './engine'
import type { Field } from './field'

/**
 * Asks the bank whether the page's exchange rate is still valid. A submit waits for the answer. If the bank refuses the
 * rate, nothing is converted any more.
 */
export function askForRate(engine: Engine, field: Field) {
  const { conversionURL, separator } = field.options
  if (separator !== '=' || conversionURL === undefined) return
  const call = { url: `users/${conversionURL}`, method: 'GET' }
  const answer = engine.queryCached(call, ({ isAccepted }) => {
    const isInvalid = !isAccepted && field.options.convertingValue !== undefined
    const error = isInvalid ? text('validation.rateNotLoaded') : undefined
    engine.fields.patch(field, isInvalid ? { rateStatus: 'failed', error } : { rateStatus: 'ready' })
  })
  engine.holdSubmit(answer)
}
