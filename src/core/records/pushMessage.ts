import { isRecord } from '../values/objects'
import { readAny, readRecord, readText } from '../values/readers'
import type { Reader } from '../values/readers'

/** A file that the app has saved. A tap on its notification opens it. */
type FileNotificationData = Readonly<{ location: string; fileContentType: string; openfile: boolean | 1 }>

export type PushMessage = Readonly<{
  messageId?: string
  notification?: Readonly<{ title?: string; body?: string; data?: FileNotificationData }>
  data?: Readonly<{
    /** The screen that a tap opens. Without it, that is the list of notifications. */
    screenName?: string
    /** JSON of the screen's parameters. */
    screenParams?: string
  }>
}>

const readFile: Reader<FileNotificationData> = (value) => {
  const { location, fileContentType = '', openfile } = readFileParts(value) ?? {}
  return location === undefined ? undefined : { location, fileContentType, openfile: Boolean(openfile) }
}
const readFileParts = readRecord({ location: readText, fileContentType: readText, openfile: readAny })

/** A message may come from any sender, so unknown members and wrong types are left out. */
export const readPushMessage: Reader<PushMessage> = readRecord({
  messageId: readText,
  notification: readRecord({ title: readText, body: readText, data: readFile }),
  data: readRecord({ screenName: readText, screenParams: readText }),
})

/** A notification, as the phone describes it. */
type PhoneNotification = Readonly<{
  identifier: string
  content: Readonly<{ title: string | null; body: string | null; data?: Readonly<Record<string, unknown>> }>
  /** On iOS, its `payload` is the data of the push. */
  trigger: unknown
}>

export const isPushed = ({ trigger }: PhoneNotification) => isRecord(trigger) && trigger.type === 'push'

/** A notification that the app itself has shown contains the whole message. */
export function messageOf(notification: PhoneNotification): PushMessage {
  const { identifier, content, trigger } = notification
  if (!isPushed(notification)) return (content.data ?? {}) as PushMessage
  const payload = isRecord(trigger) && isRecord(trigger.payload) ? trigger.payload : content.data
  return {
    messageId: identifier,
    notification: { title: content.title ?? '', body: content.body ?? '' },
    data: payload,
  }
}
