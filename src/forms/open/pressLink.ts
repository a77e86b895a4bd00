import { getScreenAndParams } from '@/core/records/configured'
import { Configuration } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { withQuery } from '@/network/call'
import { ActivitySocket } from '@/network/socket'
import type { Engine } from './engine'
import type { Field } from './field'
import { valuesForNextScreen } from '../request/valuesForNextScreen'
import type { LinkOptions } from '../options/fieldOptions'
import { bind } from './dependentFields'
import { perForm } from './perForm'
import { findByRequestName, requestValueOf } from './requestValues'
import { findError } from './validateComponents'
import { isVisibleComponent } from '../page/visibility'

const stateOf = perForm(() => ({ isCalling: false }))

/**
 * The link in the head of a field counts as a field of its own: the user can change the number beside it, which makes the
 * link's answer outdated.
 */
const linkOf = (field: Field): Field =>
  field.input_type === 'link' ? field : (field.ownLink ??= { ...field, input_type: 'link', values: { form: [] } })

const isBlank = (value: unknown) => isEmpty(value) || (Array.isArray(value) && value.length === 0)

/** Returns the values of the named fields. If some are missing, it shows which ones, and returns nothing. */
function collect(engine: Engine, names: readonly string[]) {
  const { fields, host } = engine
  const found = names.flatMap((name) => findByRequestName(fields, name) ?? [])
  const missing = found.filter(({ options }) => isBlank(options.updatedValue))
  fields.batch(() =>
    found.forEach((field) =>
      fields.patch(field, { error: missing.includes(field) ? findError(engine, field) : undefined }),
    ),
  )
  if (missing.length > 0) {
    host().showToast?.(missing.map(({ options }) => options.label ?? '').join(','))
    return undefined
  }
  return Object.fromEntries(names.map((name) => [name, requestValueOf(fields, name) ?? '']))
}

/** Whether the field holds a code that is used once, and doesn't depend on the customer. */
const isCode = (field?: Field) => field?.input_type === 'otp' || field?.input_type === 'captcha'

/**
 * Sends values of the page to the bank, and fills other fields with its answer. The answer counts until a value that was
 * sent changes: it may be about another customer then.
 */
async function callBank(engine: Engine, field: Field, { url = '', isExternalLink = {} }: LinkOptions) {
  const { method = 'GET', requestParams = [], responseBindIn = [] } = isExternalLink
  const state = stateOf(engine)
  const values = state.isCalling ? undefined : collect(engine, requestParams)
  if (!values) return
  const { fields, lookups } = engine
  const pressed = linkOf(field)
  state.isCalling = true
  fields.countUserAction()
  function forget() {
    lookups.remove(pressed, 'link')
    fields.patch(field, { linkAnswer: undefined })
    // The values that were sent are the user's, and stay.
    fields.clearFilledBy(
      pressed,
      fields.all.filter(({ options }) => !requestParams.includes(options.name ?? '')),
    )
  }
  const { isNewest, valueOf } = lookups.start(pressed, 'link', { refresh: forget })
  requestParams.filter((name) => !isCode(findByRequestName(fields, name))).forEach(valueOf)
  const isPost = method.toUpperCase() === 'POST'
  await engine.mutate(
    isPost ? { url, method, request: { data: values } } : { url: withQuery(url, values), method },
    ({ answer, isAccepted }) => {
      if (!answer || !isAccepted) return
      const { sendsCodesByLink, showMessage } = engine.host()
      if (sendsCodesByLink) showMessage?.('Success', text('otp.successMsg'))
      if (!isNewest()) return
      fields.patch(field, { linkAnswer: answer })
      const fill = () =>
        responseBindIn
          .filter(({ responseField }) => responseField !== undefined)
          .forEach(({ field: names, responseField }) => bind(engine, names, getValueUsingKey(responseField, answer)))
      fields.batch(fill, { ...fields.currentCause(), via: [pressed] })
    },
  )
  state.isCalling = false
}

/** Opens the link's screen. In "BankAccountListScreen.3", the number is the kind of list. */
function openScreen(engine: Engine, screenName: string, link: LinkOptions) {
  const { openRoute } = engine.host()
  const { paramsObj } = getScreenAndParams(link.screen_name)
  const [route = '', type] = screenName.split('.')
  const data = valuesForNextScreen(route, engine.savedData())
  const params = { responseBindFromObject: data, savedData: { request: { data } } }
  if (type === undefined) return openRoute?.(route, { ...params, ...paramsObj })

  const [first] = isVisibleComponent(link, engine.fields.valueOf).updatedValue
  const matched = first && !isBlank(first.value) && { [first.name]: first.value }
  openRoute?.(route, {
    ...params,
    ...paramsObj,
    ...(matched && { extraParam: asText(first.value), responseBindFromObject: matched }),
    type,
    page_title: link.label ?? '',
    page_id: route === 'BankAccountListScreen' ? Configuration.BankAccountList : false,
  })
}

/** Does what the page has configured for a press on a link of this field. */
export async function pressLink(engine: Engine, field: Field, link: LinkOptions): Promise<void> {
  const { label = '', linkType, url, mobile_url, method = 'GET', isRedirect = true, isExternalLink } = link
  if (link.isDisabled) return
  ActivitySocket.logUserActivity(label)
  if (linkType === 'api' && isExternalLink?.enabled && isExternalLink.fetch && url !== undefined) {
    return callBank(engine, field, link)
  }
  const { leaveLogin, linkButtonAPICall, linkButtonAction, onBackPress } = engine.host()
  const { screenName } = getScreenAndParams(link.screen_name)
  if (isRedirect && (screenName === 'ForgotUser' || screenName === 'LoginScreen'))
    leaveLogin?.(screenName === 'LoginScreen')
  else if (isRedirect) openScreen(engine, screenName, link)
  else if (linkType !== 'action') linkButtonAPICall?.(url ?? mobile_url ?? '', method)
  else if (screenName) linkButtonAction?.(asText(screenName))
  else onBackPress?.()
}
