import { getScreenAndParams } from '@/core/records/configured'
import { Configuration } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { withQuery } from '@/network/call'
import { ActivitySocket } from '@/network/socket'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import type { Engine } from './engine'
import type { LinkOptions } from '../options/fieldOptions'
import { bind } from './follow'
import { mistakeIn } from './validateComponents'
import { isVisibleComponent } from '../page/visibility'

const isBlank = (value: unknown) => isEmpty(value) || (Array.isArray(value) && value.length === 0)

/** The values of the named fields. Without all of them, the user is told what is missing. */
function collect(engine: Engine, names: readonly string[]) {
  const { fields, findSeen, given, sentValueOf } = engine
  const found = names.flatMap((name) => findSeen(name) ?? [])
  const missing = found.filter(({ options }) => isBlank(options.updatedValue))
  fields.change(() =>
    found.forEach((field) =>
      fields.write(field, { error: missing.includes(field) ? mistakeIn(engine, field) : undefined }),
    ),
  )
  if (missing.length > 0) {
    given().showToast?.(missing.map(({ options }) => options.label ?? '').join(','))
    return undefined
  }
  return Object.fromEntries(names.map((name) => [name, sentValueOf(name) ?? '']))
}

/** Asks the bank with values of the page, and puts its answer into others. */
async function callBank(
  engine: Engine,
  { url = '', isExternalLink = {} }: LinkOptions,
): Promise<ApiResponse | undefined> {
  const { method = 'GET', requestParams = [], responseBindIn = [] } = isExternalLink
  const values = engine.now.isCalling ? undefined : collect(engine, requestParams)
  if (!values) return undefined
  engine.now.isCalling = true
  const isPost = method.toUpperCase() === 'POST'
  let accepted: ApiResponse | undefined
  await engine.act(
    isPost ? { url, method, request: { data: values } } : { url: withQuery(url, values), method },
    ({ answer, isAccepted }) => {
      if (!answer || !isAccepted) return
      accepted = answer
      if (!isEmpty(AppCache.get('Key_UserIdentifier'))) engine.given().showMessage?.('Success', text('otp.successMsg'))
      for (const { field, responseField } of responseBindIn) {
        if (responseField !== undefined) bind(engine, field, getValueUsingKey(responseField, answer))
      }
    },
  )
  engine.now.isCalling = false
  return accepted
}

/** Opens the link's screen. "BankAccountListScreen.3" names a kind of list, too. */
function openScreen(engine: Engine, screenName: string, link: LinkOptions) {
  const { openRoute } = engine.given()
  const data = engine.savedData()
  const params = { responseBindFromObject: data, savedData: { request: { data } } }
  const { paramsObj } = getScreenAndParams(link.screen_name)
  const [route = '', type] = screenName.split('.')
  if (type === undefined) return openRoute?.(route, { ...params, ...paramsObj })

  const [first] = isVisibleComponent(link, engine.fields.valueOf).updatedValue
  const matched = first && { [first.name]: first.value }
  const rule = matched && { extraParam: asText(first.value ?? ''), responseBindFromObject: matched }
  openRoute?.(route, {
    ...params,
    ...paramsObj,
    ...rule,
    type,
    page_title: link.label ?? '',
    page_id: route === 'BankAccountListScreen' ? Configuration.BankAccountList : false,
  })
}

/** What a tap on a link does. Gives the bank's answer, whose values stand under some links. */
export async function followLink(engine: Engine, link: LinkOptions): Promise<ApiResponse | undefined> {
  const { label = '', linkType, url, mobile_url, method = 'GET', isRedirect = true, isExternalLink } = link
  if (link.isDisabled) return undefined
  ActivitySocket.logUserActivity(label)
  if (linkType === 'api' && isExternalLink?.enabled && isExternalLink.fetch && url !== undefined) {
    return callBank(engine, link)
  }
  const { leaveLogin, linkButtonAPICall, linkButtonAction, onBackPress } = engine.given()
  const { screenName } = getScreenAndParams(link.screen_name)
  if (isRedirect && (screenName === 'ForgotUser' || screenName === 'LoginScreen'))
    leaveLogin?.(screenName === 'LoginScreen')
  else if (isRedirect) openScreen(engine, screenName, link)
  else if (linkType !== 'action') linkButtonAPICall?.(url ?? mobile_url ?? '', method)
  else if (screenName) linkButtonAction?.(asText(screenName))
  else onBackPress?.()
  return undefined
}
