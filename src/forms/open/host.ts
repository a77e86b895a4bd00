import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import type { RequestMappingContext } from '../request/requestMapper'
import type { FormRequest, FormSubmitPayload, SavedData } from '../page/types'

/** All that the engine asks of the floors above it. Their functions have the same names. */
export type FormHost = Readonly<{
  /** Whether the answer may be used. If not, the user is told what concerns more than this field. */
  validateResponse(answer: ApiResponse, options: { isList: boolean }): boolean
  showMessage(kind: 'Success' | 'Failure', message: string): void
  showToast(message: string): void
  /** The lines of a list stand below each other. */
  confirm(question: Readonly<{ message: string; isList?: boolean; btnYes?: string; btnNo?: string }>): Promise<boolean>
  /** Waits until an open alert has been read. Gives whether there was one, and the user is still on the same screen. */
  untilRead(): Promise<boolean>
  /** Covers the screen until the work has ended. */
  withProgress<Result>(work: Promise<Result>): Promise<Result>
  /** The user sends what they see. */
  agree(): void
  /** A route text of the bank's, such as "FormScreenNew?page_id=AB12". */
  openRoute(route: string, params?: Readonly<Record<string, unknown>>): void
  changeLanguage(locale: string, isRTL: boolean): void
  /** Ends the login and opens the login page; on demand for another user. */
  leaveLogin(forgetsUser: boolean): void
}>

export type CallResult = Readonly<{ answer: ApiResponse | undefined; isAccepted: boolean }>

/** What a screen gives its form. */
export type FormOptions = Partial<FormHost> &
  Readonly<{
    savedData?: SavedData
    /** What the screen offers to paths that begin with "state" or "props". */
    classAlias?: RequestMappingContext['classAlias']
    /** The form takes no second submit until this has ended. */
    onSubmit?(payload: FormSubmitPayload): void | Promise<void>
    /**
     * What the user reads once more before the request counts, line by line. A page isn't sent if late answers have
     * changed what the user saw as they pressed, unless these lines say what stands there now.
     */
    readAgain?(payload: FormSubmitPayload): readonly string[]
    /** In place of the value "self"; else the login name. */
    userIdentifier?: string
    /** Texts take no typing. A press on one does this, and a picked contact submits. */
    onPressEditText?(): void
    /** Submits without checks. */
    isQRCode?: boolean
    /** The Return key of the last text submits, even if other fields follow. */
    isSubmitApiCall?: boolean
    /** The page opens the app. Only there may a browser or a phone fill in the login that it keeps. */
    isLogin?: boolean
    /** Each page that is sent asks for another captcha the next time. */
    renewsCaptcha?: boolean
    /** The Return key never submits. */
    showDeleteButton?: boolean
    /** The page comes back with what is known by now: a bound value that has changed replaces what was typed. */
    isBoundAnew?: boolean
    /** Parameters of the screen's own route, for the page that a radio field opens. */
    route?: Readonly<{ backCount?: number; responseBindFromObject?: Readonly<Record<string, unknown>> }>
    onChangeStep?(stepIndex: unknown): void
    onRedirectNextScreenClickOnListView?(request: FormRequest, screenName: string): void
    linkButtonAPICall?(url: string, method: string): void
    linkButtonAction?(screenName: string): void
    onBackPress?(): void
    /** Has another code sent, for a code field that has no way of its own. */
    onPressResend?(url: string, method: string): void | Promise<void>

    /** The bank sends a code when a link of the page asks it for something: the user hears so. */
    sendsCodesByLink?: boolean
    /** How to ask the bank. Not that of `useRun`, which gives only the newest answer of each path. */
    callAPI?(options: ApiCallOptions): Promise<ApiResponse | undefined>
    /** Lists and balances that the bank gave. The forms of one screen may share them. */
    answerCache?: Map<string, Promise<CallResult>>
  }>
