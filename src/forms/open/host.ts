import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import type { RequestMappingContext } from '../request/requestMapper'
import type { FormRequest, FormSubmitPayload, SavedData } from '../page/types'

/** The functions that a form uses of higher floors. They have the same names there. */
export type FormHost = Readonly<{
  /** Returns whether the answer may be used. If not, it shows errors that concern more than this field. */
  validateResponse(answer: ApiResponse, options: { isList: boolean }): boolean
  showMessage(kind: 'Success' | 'Failure', message: string): void
  showToast(message: string): void
  /** `isList` shows the lines of the message below each other. */
  confirm(question: Readonly<{ message: string; isList?: boolean; btnYes?: string; btnNo?: string }>): Promise<boolean>
  /** Waits until the user closes an open alert. Returns whether there was one, and the screen is still the same. */
  untilAlertClosed(): Promise<boolean>
  /** Covers the screen until the work has ended. */
  withProgress<Result>(work: Promise<Result>): Promise<Result>
  /** Notes that the user has agreed to send what they see. */
  agree(): void
  /** A route text of the bank's, such as "FormScreenNew?page_id=AB12". */
  openRoute(route: string, params?: Readonly<Record<string, unknown>>): void
  changeLanguage(locale: string, isRTL: boolean): void
  /** Ends the login and opens the login page. `forgetsUser` lets another user log in there. */
  leaveLogin(forgetsUser: boolean): void
}>

export type CallResult = Readonly<{
  answer: ApiResponse | undefined
  isAccepted: boolean
  /** What lists and fields are filled from. A refusal is an answer without values; a lost answer gives `undefined`. */
  content: ApiResponse | undefined
}>

/** What a screen passes to its form. */
export type FormOptions = Partial<FormHost> &
  Readonly<{
    savedData?: SavedData
    /** Values for paths that begin with "state" or "props". */
    classAlias?: RequestMappingContext['classAlias']
    /** Until this has ended, the form ignores another submit. */
    onSubmit?(payload: FormSubmitPayload): void | Promise<void>
    /**
     * For pages that may send money. If a late answer changes the page after the press, it is sent only if these lines, which
     * the user reads on a confirmation, show the new value. Without a confirmation, there are none. If it gives nothing, the
     * page only looks something up.
     */
    confirmationLines?(payload: FormSubmitPayload): readonly string[] | undefined
    /** Replaces the value "self". Without it, the login name does. */
    userIdentifier?: string
    /** Makes texts read-only: a press on one calls this, and a chosen contact submits. */
    onPressEditText?(): void
    /** Submits without validation. */
    isQRCode?: boolean
    /** The Return key of the last text submits, even if other fields follow it. */
    isSubmitApiCall?: boolean
    /** The page is the login. Only there may the browser or the phone fill in a saved password. */
    isLogin?: boolean
    /** What the user had typed into the fields of these names before the app restarted. */
    typed?: Readonly<Record<string, string>>
    /** False lets the page's buttons pulse once when they appear. */
    isAlert?: boolean
    /** Shows a new captcha after each submit. */
    renewsCaptcha?: boolean
    /** The Return key never submits. */
    showDeleteButton?: boolean
    /** If a value at one of the page's paths changes, it replaces what the user typed. */
    boundValuesReplaceInput?: boolean
    /** The screen's route parameters, for the page that a radio field opens. */
    route?: Readonly<{ backCount?: number; responseBindFromObject?: Readonly<Record<string, unknown>> }>
    onChangeStep?(stepIndex: unknown): void
    onRedirectNextScreenClickOnListView?(request: FormRequest, screenName: string): void
    linkButtonAPICall?(url: string, method: string): void
    linkButtonAction?(screenName: string): void
    onBackPress?(): void
    /** Requests another OTP, for OTP fields without a request of their own. */
    onPressResend?(url: string, method: string): void | Promise<void>

    /** A link of the page makes the bank send an OTP, so the form shows a message about it. */
    sendsCodesByLink?: boolean
    /** Sends calls to the bank. Not the one of `useRun`, which returns only the newest answer of each path. */
    callAPI?(options: ApiCallOptions): Promise<ApiResponse | undefined>
  }>
