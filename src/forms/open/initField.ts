import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { judge } from '@/network/judge'
import { loadWallets, suggestBalance } from './balances'
import { getUniqueId } from '@/platform/device/deviceInfo'
import { getPushToken } from '@/platform/device/push'
import type { Engine } from './engine'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { ownCall } from '../request/listCalls'
import { fillsOtherFields, updateDependents } from './dependentFields'
import { loadList, setItemsFromAnswer } from './lists'
import type { ListSource } from './lists'
import { askForRate } from './rate'
import { ACCOUNT, parseListResponse } from '../page/parseListResponse'
import type { InputType } from '../page/types'
import { userAccount } from '../page/userAccount'

/** Whether the field loads its list from the bank. Some types do so only if the page contains none. */
function loadsList({ input_type, options }: Field) {
  if (options.externalURL?.URL === undefined) return false
  if (input_type === 'listView') return options.isExternal === true
  return input_type === 'select' || !options.options?.length
}

function startList(engine: Engine, field: Field) {
  const { options } = field
  const { externalURL = {}, type, responseBindFrom, status } = options
  if (status === 'loading' || status === 'ready') return
  if (loadsList(field)) {
    const call: ListSource['call'] = (valueOf) => ownCall(externalURL, valueOf)
    const parse = (answer: unknown) => parseListResponse(answer, field.options.externalURL, { type })
    const answer = loadList(engine, { field }, { call, parse, isNeeded: () => fillsOtherFields(engine, field) })
    // Only the list contains what the value fills into other fields.
    if (!isEmpty(field.options.updatedValue)) engine.holdSubmit(answer)
    return
  }
  if (responseBindFrom === ACCOUNT) {
    const account = userAccount()
    if (!judge(account, { isList: true }).accepted) return
    return setItemsFromAnswer(engine, field, () => {
      const { externalURL: source, options: accountOptions } = field.configured
      return parseListResponse(account, { ...source, listKey: ACCOUNT }, { accountOptions })
    })
  }
  const bound = responseBindFrom && getValueUsingKey(responseBindFrom, engine.savedData())
  if (!isEmpty(bound)) engine.fields.setValue(field, 'suggestion', { value: bound })
}

/** Values that come from the phone, not from the user. */
const deviceValues: { readonly [Type in InputType]?: () => Promise<string> } = {
  device_id: getUniqueId,
  fcm_token: getPushToken,
}

async function readDeviceValue({ fields, watchOpening }: Engine, field: Field, read: () => Promise<string>) {
  const isStillOpen = watchOpening()
  const value = await read()
  if (value !== '' && isStillOpen()) fields.batch(() => fields.setValue(field, 'form', { value }))
}

/** Loads what a field needs when it becomes visible, and updates the fields that depend on its default. */
export function initField(engine: Engine, field: Field) {
  const { input_type } = field
  const readDevice = deviceValues[input_type]
  if (readDevice) engine.holdSubmit(readDeviceValue(engine, field, readDevice))
  else if (input_type === 'wallet-widget') loadWallets(engine, field)
  else if (inputTypes[input_type].selection) startList(engine, field)
  else if (inputTypes[input_type].isTyped) {
    suggestBalance(engine, field)
    askForRate(engine, field)
  }
  updateDependents(engine, field)
}
