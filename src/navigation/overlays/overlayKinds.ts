import type { ReactNode } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import type { dialogs } from '@/assets/images'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import type { FieldOptions } from '@/forms/page/types'
import type { TranslationKey } from '@/localisation/strings'
import type { WindowRect } from '@/platform/screen/appWindow'
import type { Value } from '../value'

export const DialogTypes = {
  Success: 0,
  Failure: 1,
  SessionExpire: 2,
  Info: 3,
  Logout: 4,
  NetworkError: 5,
  Delete: 6,
} as const
export type DialogType = (typeof DialogTypes)[keyof typeof DialogTypes]

export type AlertOptions = Readonly<{
  /** Info, unless given. Some types have a title, a text and a picture of their own. */
  dialogType?: DialogType
  title?: string
  description?: string
  descriptionStyle?: StyleProp<TextStyle>
  /** "common.ok", unless given. */
  positiveText?: string
  positiveDisabled?: boolean
  /** Without it there is one button only. */
  negativeText?: string
  image?: keyof typeof dialogs
}>

export type ActionSheetOptions = Readonly<{
  title?: string
  titleStyle?: StyleProp<TextStyle>
  /** A tap outside closes the sheet. */
  cancelable?: boolean
  /** `icon` is a name for `resolveIcon`. */
  actions: readonly Readonly<{ icon: string; text: string }>[]
}>

/** A notice of the bank's, in the user's language. */
export type InAppNotice = Readonly<{
  /** 0 or missing: a text; anything else: a picture. */
  contentType?: number | string
  title?: string
  /** HTML. */
  content?: string
  /** Address of the picture. */
  image?: string
  /** Where a tap on the picture leads: a route text. */
  redirect?: Readonly<{ enabled?: boolean; screenName?: string }>
}>

/** How far the update is. */
export type UpdateProgress = Readonly<{
  title: TranslationKey
  isDownloading: boolean
  /** Nothing more will happen, whether it went well or not. */
  isOver: boolean
  receivedBytes: number
  totalBytes: number
}>

export type PickOptions = Readonly<{
  /** Also for whoever doesn't see what the list belongs to. */
  title: string
  items: readonly ChoiceItem[]
  chosen?: ChoiceItem
  /** Where the list begins as long as nothing is chosen; else with its first item. */
  start?: ChoiceItem
  /** Whether there is a search; unless given, for lists that don't fit at a glance. */
  searchable?: boolean
  /** Members that are searched beside what the items show. */
  searchKeys?: FieldOptions['searchKeys']
  /** How the items look in a sheet. */
  card?: Readonly<{ isVoucher?: boolean; labelAlignment?: string; imageAlignment?: string }>
  /** How its field looks meanwhile. It is laid over the field, which needn't be drawn anew. */
  openField?: ReactNode
}>

/** What each kind of overlay is drawn from, and what it gives to whoever opened it. */
export type OverlayKinds = {
  alert: { shows: AlertOptions; gives: 'positive' | 'negative' }
  /** Gives the place of the chosen action. */
  actions: { shows: ActionSheetOptions; gives: number }
  pick: { shows: PickOptions & { place?: WindowRect }; gives: ChoiceItem }
  tip: { shows: Readonly<{ text: string; place: WindowRect }>; gives: void }
  /** Drawn by its owner, who also closes it. */
  panel: { shows: { content: Value<ReactNode>; requestClose: () => void }; gives: void }
  /** Covers the screen until all of the work has ended. */
  progress: { shows: Set<Promise<unknown>>; gives: void }
  /** A payment is on its way for so many seconds at most. Gives "over" after the last one. */
  countdown: { shows: { seconds: number }; gives: 'over' }
  banner: { shows: { picture: string }; gives: void }
  /** Gives "opened" if the user followed the picture. */
  notice: { shows: InAppNotice; gives: 'opened' }
  update: { shows: { description: string; progress: Value<UpdateProgress> }; gives: void }
}
export type OverlayKind = keyof OverlayKinds

type Rule = {
  /** What becomes of one that is opened while another of its kind is open. */
  second: 'dropped' | 'replaces' | 'stacked'
  /** What the phone's back button does to it. */
  back: 'ignored' | 'closes'
}

export const overlayRules: Readonly<Record<OverlayKind, Rule>> = {
  alert: { second: 'dropped', back: 'ignored' },
  actions: { second: 'replaces', back: 'ignored' },
  pick: { second: 'replaces', back: 'closes' },
  tip: { second: 'replaces', back: 'closes' },
  panel: { second: 'stacked', back: 'ignored' },
  progress: { second: 'stacked', back: 'ignored' },
  countdown: { second: 'dropped', back: 'ignored' },
  banner: { second: 'stacked', back: 'ignored' },
  notice: { second: 'replaces', back: 'closes' },
  update: { second: 'stacked', back: 'ignored' },
}
