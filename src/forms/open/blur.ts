import { asText } from '@/core/values/convert'
import { AppCache } from '@/store/preferences'
import { suggestBalance } from './balances'
import { validateRemotely } from './remoteValidation'
import type { Engine } from './engine'
import type { Field } from './field'
import { prefixedValue } from '../request/buildRequest'

/** What follows when the user is done with a text, but for the bank's check of it. */
export function finishEditing(engine: Engine, field: Field) {
  const { name = '', isLogin, separator } = field.options
  // The pages before the login ask for this user, whom the bank must know by it.
  if (!isLogin && name.includes('username')) AppCache.set({ Key_Temp_Username: asText(prefixedValue(field) ?? '') })
  else if (separator === '=') suggestBalance(engine, field)
  engine.refreshLookups()
}

export function blurField(engine: Engine, field: Field) {
  if (engine.now.focused === field) engine.now.focused = undefined
  finishEditing(engine, field)
  void validateRemotely(engine, field)
}
