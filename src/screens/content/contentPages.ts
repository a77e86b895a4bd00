import type { PageKind } from '@/components/web/htmlPage'
import { Configuration } from '@/core/constants'
import type { TranslationKey } from '@/localisation/strings'
import type { RouteName } from '@/navigation/routes'
import { passwordExample, pinExample } from './examples'
import type { Example } from './examples'

type PageRow = Readonly<{
  /** Unless the route names another. */
  id: string
  /** In place of the page's own. */
  title?: TranslationKey
  kind?: PageKind
  /** Stands below the text. */
  example?: Example
  /** Then it may show a web page, too, which may be a mini app. */
  mayBeWebPage?: true
}>

/** Texts that the bank writes and shows to everybody, by route. */
const contentPages = {
  PasswordPolicyScreen: { id: Configuration.passwordPinPolicy, example: passwordExample },
  TransactionPINPolicyScreen: { id: Configuration.transactionPinPolicy, example: pinExample },
  PrivacyPolicyScreen: { id: Configuration.privacyPolicy },
  SupportScreen: { id: Configuration.support, title: 'common.contactUs', kind: 'support' },
  TermsAndConditionScreen: { id: Configuration.termsAndConditions, mayBeWebPage: true },
} as const satisfies Partial<Record<RouteName, PageRow>>

export type ContentRoute = keyof typeof contentPages

export const contentPageOf = (route: ContentRoute): PageRow => contentPages[route]
