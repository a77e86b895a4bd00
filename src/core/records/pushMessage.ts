import { isRecord } from '../values/objects'
import { readAny, readRecord, readText } from '../values/readers'
import type { Reader } from '../values/readers'

/** A file that the app has saved, as its notice names it. */
type FileNotificationData = Readonly<{ location: string; fileContentType: string; openfile: boolean | 1 }>

export type PushMessage = Readonly<{
  messageId?: string
  notification?: Readonly<{ title?: string; body?: string; data?: FileNotificationData }>
  data?: Readonly<{
    /** Where a tap leads: to the list of notifications, if it is missing. */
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

/** Anybody may have written it. */
export const readPushMessage: Reader<PushMessage> = readRecord({
  messageId: readText,
  notification: readRecord({ title: readText, body: readText, data: readFile }),
  data: readRecord({ screenName: readText, screenParams: readText }),
})

/** A notice as the phone describes it. */
type Notice = Readonly<{
  identifier: string
  content: Readonly<{ title: string | null; body: string | null; data?: Readonly<Record<string, unknown>> }>
  /** `payload` is all that came, on iOS. */
  trigger: unknown
}>

export const isPushed = ({ trigger }: Notice) => isRecord(trigger) && trigger.type === 'push'

/** A notice that the app itself has shown carries its whole message. */
export function messageOf(notice: Notice): PushMessage {
  const { identifier, content, trigger } = notice
  if (!isPushed(notice)) return (content.data ?? {}) as PushMessage
  const payload = isRecord(trigger) && isRecord(trigger.payload) ? trigger.payload : content.data
  return {
    messageId: identifier,
    notification: { title: content.title ?? '', body: content.body ?? '' },
    data: payload,
  }
}
