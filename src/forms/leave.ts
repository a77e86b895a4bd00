import { asText } from '../core/convert'
import { AppCache } from '../store/preferences'
import { offerBalance } from './balances'
import { checkAtBank } from './bankCheck'
import type { Engine } from './engine'
import type { Field } from './field'

/** The user is done with a text: the bank may look at it. */
export function leave(engine: Engine, field: Field): Promise<void> {
  const { name = '', isLogin, updatedValue, separator } = field.options
  if (engine.now.focused === field) engine.now.focused = undefined
  // The pages before the login ask for this user.
  if (!isLogin && name.includes('username')) AppCache.set({ Key_Temp_Username: asText(updatedValue ?? '') })
  else if (separator === '=') offerBalance(engine, field)
  return checkAtBank(engine, field)
}
