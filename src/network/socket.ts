import dayjs from 'dayjs'
import type { Socket } from 'socket.io-client'
import { logger, redact } from '@/core/log/logger'
import { quietly } from '@/core/log/quietly'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { getDeviceID } from '@/platform/device/deviceInfo'
import { context, getSocketURL } from './context'

/** Takes configuration values that the bank announced: one pushed, or all of them at a connection. */
type ChangeHandler = (changes: Readonly<Record<string, unknown>>, kind: 'push' | 'connect') => void

type Step = { cIndex?: number; pIndex?: number; oldTitle?: string; newTitle?: string; screenName?: string }

let channel: Socket | undefined
let report: ChangeHandler = () => {}

/** Sends a log if the channel is up at that moment; none is queued. */
async function emit(event: string, record: object, givenToken = '') {
  if (!channel) return
  const Timestamp = dayjs().format('YYYY-MM-DD hh:mm:ss A')
  const token = givenToken || context().userToken
  const log = { ...(redact(record) as object), Timestamp, token, device: await getDeviceID() }
  if (!channel?.connected) return
  logger(`Socket.Success.${event} :`, log)
  channel.emit(event, log)
}

/** Which address is wanted by now. */
let opening: symbol

/** Its script comes after the first screen's. */
async function open(address: string, turn: symbol) {
  const { io } = await import('socket.io-client')
  if (turn !== opening) return
  channel = io(address, { transports: ['websocket'], forceNew: true })
  channel.on('notifyUpdation', (key: unknown, value: unknown) => {
    logger(`notifyUpdation key ${String(key)} value`, value)
    if (!isEmpty(key) && !isEmpty(value)) report({ [String(key)]: value }, 'push')
  })
  channel.on('onConnectEvent', (values: unknown) => {
    logger('onConnectEvent res', values)
    if (isRecord(values)) report(values, 'connect')
  })
}

/** The bank's second channel: it announces changed configuration, and takes the app's logs. */
export const ActivitySocket = {
  onChanges(handler: ChangeHandler) {
    report = handler
  },

  /** Opens the channel to the present address, in place of an older one. */
  setGlobalSocket() {
    channel?.disconnect()
    channel = undefined
    const address = getSocketURL()
    opening = Symbol(address)
    if (address) quietly('The channel to the bank is missing', open(address, opening))
  },

  validateRoute: (From: string, To: string) => void emit('AccessLog', { From, To, IsValid: true }),

  validateRouteStep({ cIndex = 0, pIndex = 0, oldTitle = '', newTitle = '', screenName = '' }: Step) {
    if (cIndex === 0 && pIndex <= 0) return
    ActivitySocket.validateRoute(`${oldTitle || screenName}_${pIndex}`, `${newTitle || screenName}_${cIndex}`)
  },

  logUserActivity: (Event: string, token?: string) => void emit('ActivityLog', { Event }, token),

  /** `Method` is the request's path, `Request` its log text, `body` what the bank answered. */
  logError: (Method: string, Request: string, body: unknown) =>
    void emit('ErrorLog', {
      Method,
      Request,
      Response: body === undefined ? undefined : JSON.stringify(body),
    }),
}
