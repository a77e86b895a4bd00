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
  /** Info by default. Some types have a default title, text and picture. */
  dialogType?: DialogType
  title?: string
  description?: string
  descriptionStyle?: StyleProp<TextStyle>
  /** The name of the record that the question is about. Data, so markup in it isn't read. */
  item?: string
  /** "common.ok" by default. */
  positiveText?: string
  positiveDisabled?: boolean
  /** Without it, there is only one button. */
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

/** A notice of the bank, in the user's language. */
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

/** The progress of an update. */
export type UpdateProgress = Readonly<{
  title: TranslationKey
  isDownloading: boolean
  /** The update has ended, successfully or not. */
  isOver: boolean
  receivedBytes: number
  totalBytes: number
}>

export type PickOptions = Readonly<{
  /** Also names the list for screen readers. */
  title: string
  items: readonly ChoiceItem[]
  chosen?: ChoiceItem
  /** The first visible item while nothing is chosen; the list's first one by default. */
  start?: ChoiceItem
  /** Whether the list has a search; by default, only long lists have one. */
  searchable?: boolean
  /** Stands in the empty search; "common.searchHere" by default. */
  searchHint?: string
  /** Keys of the items that are searched besides their visible text. */
  searchKeys?: FieldOptions['searchKeys']
  /** How the items look in a sheet. */
  card?: Readonly<{ isMenu?: boolean; isVoucher?: boolean; labelAlignment?: string; imageAlignment?: string }>
  /** The look of the field while the list is open. It covers the field, which then needn't be redrawn. */
  openField?: ReactNode
}>

/** For each kind of overlay, what it shows, and what it returns to its caller. */
export type OverlayKinds = {
  alert: { shows: AlertOptions; gives: 'positive' | 'negative' }
  /** Gives the position of the chosen action. */
  actions: { shows: ActionSheetOptions; gives: number }
  pick: { shows: PickOptions & { place?: WindowRect }; gives: ChoiceItem }
  tip: { shows: Readonly<{ text: string; place: WindowRect }>; gives: void }
  /** The component that opens a panel also draws and closes it. */
  panel: { shows: { content: Value<ReactNode>; requestClose: () => void }; gives: void }
  /** Covers the screen until all of the work has ended. */
  progress: { shows: Set<Promise<unknown>>; gives: void }
  /** Counts the seconds that the user waits for a payment at most. Gives "over" after the last one. */
  countdown: { shows: { seconds: number }; gives: 'over' }
  banner: { shows: { picture: string }; gives: void }
  /** Gives "opened" if the user has pressed the picture. */
  notice: { shows: InAppNotice; gives: 'opened' }
  update: { shows: { description: string; progress: Value<UpdateProgress> }; gives: void }
}
export type OverlayKind = keyof OverlayKinds

type Rule = {
  /** What happens to a new overlay while another one of its kind is open. */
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
