import { getScreenAndParams } from '@/core/records/configured'
import { Configuration } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { withQuery } from '@/network/call'
import { ActivitySocket } from '@/network/socket'
import type { ApiResponse } from '@/network/types'
import { sameValue } from '../page/choices'
import type { Engine } from './engine'
import { activeValue } from './field'
import type { Field } from './field'
import { valuesForNextScreen } from '../request/valuesForNextScreen'
import type { LinkOptions } from '../options/fieldOptions'
import { bind } from './dependentFields'
import { findError } from './validateComponents'
import { isVisibleComponent } from '../page/visibility'

const isBlank = (value: unknown) => isEmpty(value) || (Array.isArray(value) && value.length === 0)

/** The values of the named fields. Without all of them, the user is told what is missing. */
function collect(engine: Engine, names: readonly string[]) {
  const { fields, findByRequestName, host, requestValueOf } = engine
  const found = names.flatMap((name) => findByRequestName(name) ?? [])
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
  return Object.fromEntries(names.map((name) => [name, requestValueOf(name) ?? '']))
}

type Asked = Readonly<Record<string, unknown>>

/** It counts once, and says nothing of a customer. */
const isCode = (field?: Field) => field?.input_type === 'otp' || field?.input_type === 'captcha'

/** What was found out about one customer must not stand beside another: it goes once the page says something else. */
function keepAnswer(
  { fields, findByRequestName, linkAnswers, requestValueOf }: Engine,
  field: Field,
  answer: ApiResponse,
  asked: Asked,
) {
  const why = fields.currentCause()
  function isOther([name, value]: [string, unknown]) {
    const seen = findByRequestName(name)
    // The question is still the same if the answer itself has changed the field, or if a submit has emptied a code.
    const isOwn = seen && activeValue(seen)?.cause.userAction === why.userAction
    return !isOwn && !isCode(seen) && !sameValue(requestValueOf(name) ?? '', value)
  }
  function forget() {
    if (!Object.entries(asked).some(isOther)) return
    linkAnswers.delete(field)
    fields.patch(field, { linkAnswer: undefined })
    // What the bank was asked by is the user's own, and stays.
    const isBrought = ({ brought, options }: Field) =>
      !Object.hasOwn(asked, options.name ?? '') && brought.some(({ cause }) => cause === why)
    fields.withdraw(undefined, fields.all.filter(isBrought))
  }
  fields.patch(field, { linkAnswer: answer })
  linkAnswers.set(field, forget)
  // The user may have typed on meanwhile.
  forget()
}

/** Asks the bank with values of the page, and puts its answer into others. */
async function callBank(engine: Engine, field: Field, { url = '', isExternalLink = {} }: LinkOptions) {
  const { method = 'GET', requestParams = [], responseBindIn = [] } = isExternalLink
  const values = engine.now.isCalling ? undefined : collect(engine, requestParams)
  if (!values) return
  engine.now.isCalling = true
  engine.fields.countUserAction()
  const isPost = method.toUpperCase() === 'POST'
  await engine.mutate(
    isPost ? { url, method, request: { data: values } } : { url: withQuery(url, values), method },
    ({ answer, isAccepted }) => {
      if (!answer || !isAccepted) return
      const { sendsCodesByLink, showMessage } = engine.host()
      if (sendsCodesByLink) showMessage?.('Success', text('otp.successMsg'))
      for (const { field: names, responseField } of responseBindIn) {
        if (responseField !== undefined) bind(engine, names, getValueUsingKey(responseField, answer))
      }
      keepAnswer(engine, field, answer, values)
    },
  )
  engine.now.isCalling = false
}

/** Opens the link's screen. "BankAccountListScreen.3" names a kind of list, too. */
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

/** What a tap on a link of this field does. */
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
