import dayjs from 'dayjs'
import type { Socket } from 'socket.io-client'
import { logger, redact } from '@/core/log/logger'
import { quietly } from '@/core/log/quietly'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { getDeviceID } from '@/platform/device/deviceInfo'
import { context, getSocketURL } from './context'

/** Receives configuration values from the bank: one that it pushes, or all of them at each connection. */
type ChangeHandler = (changes: Readonly<Record<string, unknown>>, kind: 'push' | 'connect') => void

type Step = { cIndex?: number; pIndex?: number; oldTitle?: string; newTitle?: string; screenName?: string }

let socket: Socket | undefined
let report: ChangeHandler = () => {}

/** Sends a log if the socket is connected. Otherwise, the log is dropped. */
async function emit(event: string, record: object, givenToken = '') {
  if (!socket) return
  const Timestamp = dayjs().format('YYYY-MM-DD hh:mm:ss A')
  const token = givenToken || context().userToken
  const log = { ...(redact(record) as object), Timestamp, token, device: await getDeviceID() }
  if (!socket?.connected) return
  logger(`Socket.Success.${event} :`, log)
  socket.emit(event, log)
}

/** Marks the last call of `setGlobalSocket`. Older ones must not connect any more. */
let latestAttempt: symbol

/** Loads the socket's script only now, so that the first screen doesn't wait for it. */
async function open(address: string, attempt: symbol) {
  const { io } = await import('socket.io-client')
  if (attempt !== latestAttempt) return
  socket = io(address, { transports: ['websocket'], forceNew: true })
  socket.on('notifyUpdation', (key: unknown, value: unknown) => {
    logger(`notifyUpdation key ${String(key)} value`, value)
    if (!isEmpty(key) && !isEmpty(value)) report({ [String(key)]: value }, 'push')
  })
  socket.on('onConnectEvent', (values: unknown) => {
    logger('onConnectEvent res', values)
    if (isRecord(values)) report(values, 'connect')
  })
}

/** A socket on which the bank announces changed configuration, and receives the app's logs. */
export const ActivitySocket = {
  onChanges(handler: ChangeHandler) {
    report = handler
  },

  /** Connects to the current address, and closes an older connection. */
  setGlobalSocket() {
    socket?.disconnect()
    socket = undefined
    const address = getSocketURL()
    latestAttempt = Symbol(address)
    if (address) quietly('The socket to the bank is missing', open(address, latestAttempt))
  },

  validateRoute: (From: string, To: string) => void emit('AccessLog', { From, To, IsValid: true }),

  validateRouteStep({ cIndex = 0, pIndex = 0, oldTitle = '', newTitle = '', screenName = '' }: Step) {
    if (cIndex === 0 && pIndex <= 0) return
    ActivitySocket.validateRoute(`${oldTitle || screenName}_${pIndex}`, `${newTitle || screenName}_${cIndex}`)
  },

  logUserActivity: (Event: string, token?: string) => void emit('ActivityLog', { Event }, token),

  /** `Method` is the request's path, `Request` its log text, `body` the bank's answer. */
  logError: (Method: string, Request: string, body: unknown) =>
    void emit('ErrorLog', {
      Method,
      Request,
      Response: body === undefined ? undefined : JSON.stringify(body),
    }),
}
