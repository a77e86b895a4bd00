import type { PageKind } from '@/components/web/htmlPage'
import { Configuration } from '@/core/constants'
import type { TranslationKey } from '@/localisation/strings'
import type { RouteName } from '@/navigation/routes'
import { passwordExample, pinExample } from './examples'
import type { Example } from './examples'

type PageRow = Readonly<{
  /** The page's id, unless the route's parameters contain another one. */
  id: string
  /** Replaces the page's own title. */
  title?: TranslationKey
  kind?: PageKind
  /** Visible below the text. */
  example?: Example
  /** The bank may configure a web page instead of the text, such as a mini app, and hide the app's header. */
  mayBeWebPage?: true
}>

/** Pages with texts of the bank, by route. */
const contentPages = {
  PasswordPolicyScreen: { id: Configuration.passwordPinPolicy, example: passwordExample },
  TransactionPINPolicyScreen: { id: Configuration.transactionPinPolicy, example: pinExample },
  PrivacyPolicyScreen: { id: Configuration.privacyPolicy },
  SupportScreen: { id: Configuration.support, title: 'common.contactUs', kind: 'support' },
  TermsAndConditionScreen: { id: Configuration.termsAndConditions, mayBeWebPage: true },
} as const satisfies Partial<Record<RouteName, PageRow>>

export type ContentRoute = keyof typeof contentPages

export const contentPageOf = (route: ContentRoute): PageRow => contentPages[route]
