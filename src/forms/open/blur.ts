import { asText } from '@/core/values/convert'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { suggestBalance } from './balances'
import { validateRemotely } from './remoteValidation'
import type { Engine } from './engine'
import type { Field } from './field'
import { prefixedValue } from '../request/buildRequest'

/**
 * Does what follows when the user has finished a text, except for its validation by the bank. On a phone, pressing a
 * button or another field doesn't take the cursor from the text.
 */
export function finishEditing(engine: Engine, field = engine.focus.current()) {
  if (!field) return
  const { name = '', isLogin, separator } = field.options
  // The pages before the login send this name to the bank. After the login, it is always the user's own.
  if (!isLogin && !isInside() && name.includes('username'))
    AppCache.set({ Key_Temp_Username: asText(prefixedValue(field) ?? '') })
  else if (separator === '=') suggestBalance(engine, field)
  engine.refreshLookups()
}

export function blurField(engine: Engine, field: Field) {
  engine.focus.onBlur(field)
  finishEditing(engine, field)
  void validateRemotely(engine, field)
}
