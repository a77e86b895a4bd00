import { builtInTexts } from '../../src/localisation/tables.ts'
import {
  burmeseContent,
  burmeseForms,
  burmeseHome,
  burmesePackets,
  burmesePassbook,
  burmeseReceipts,
  burmeseRecords,
  burmeseScanner,
  burmeseShell,
  burmeseSpendings,
} from './burmese.ts'
import { burmeseMessages } from './burmeseMessages.ts'
import { english } from './english.ts'

type Texts = Record<string, string>
type Language = {
  locale: string
  name: string
  /** "true" for a language that is written from right to left. */
  rtlLayout: 'true' | 'false'
}

export const languages: Language[] = [
  { locale: 'en', name: 'English', rtlLayout: 'false' },
  { locale: 'mm', name: 'Burmese', rtlLayout: 'false' },
  { locale: 'ar', name: 'Arabic', rtlLayout: 'true' },
]

/** Each name is in its own language, for users who can't read the current one. */
const names: Texts = { 'locale.en': 'English', 'locale.mm': 'မြန်မာ', 'locale.ar': 'العربية' }

/** Texts that only the bank has. */
const bankTexts: Texts = {
  // The accounts in the QR codes of this bank's shops start with it.
  'common.mmqr.RIBinNumber': '990001',
  'passbookview.ATOM_1000': '1,000 Ks of air time',
  'passbookview.DATA_1GB': '1 GB data',
  'common.otpScreenDescription': 'Enter the code from our text message',
  'common.referenceNumber': 'Reference No.',
  'common.walletType': 'Wallet Type',
  'error.message.-160001': 'You have already claimed your share of this packet',
  'error.message.-160002': 'This packet is over: it has expired, or all its money is claimed',
  'configuration.error': 'This page is not available. Please try again later',
  'invite.email': 'Email',
  'pos.agentCopy': 'Agent Copy',
  'pos.batteryLow': 'The battery is too low to print',
  'pos.customerCopy': 'Customer Copy',
  'pos.deviceNotFound': 'No printer found',
  'pos.deviceNotSupported': 'This printer is not supported',
  'pos.deviceOverHeat': 'The printer is too hot. Please let it cool down',
  'pos.error': 'The receipt could not be printed',
  'pos.paperNotAvailable': 'The printer is out of paper',
  'pos.printLimitExceed': 'This receipt cannot be printed again',
  'pos.reuqestedPrintOptionNotSupport': 'The printer does not support this option',
  'service.cashback': 'Cashback',
  'wallet.COMMISSION': 'Commission',
  'wallet.POINTS': 'Points',
}

const arabic: Texts = {
  'lbl.welcomeBack': 'مرحبًا بعودتك',
  'lbl.back': 'رجوع',
  'login.loginRegister': 'سجّل الآن',
  'common.ok': 'موافق',
  'common.cancel': 'إلغاء',
  'common.yes': 'نعم',
  'common.no': 'لا',
  'common.tryAgain': 'حاول مرة أخرى',
  'common.submit': 'إرسال',
  'languages.changeLanguage': 'تغيير اللغة',
  'common.changeAppTheme': 'تغيير مظهر التطبيق',
  'common.light': 'فاتح',
  'common.dark': 'داكن',
  'common.accentColors': 'ألوان التمييز',
  'common.fileSizeValidation': 'يرجى التقاط الصورة مرة أخرى.',
  'error.message.serverError2': 'عذرًا، حدث خطأ ما. يرجى المحاولة مرة أخرى',
}

/** By language. Each table is complete, because it replaces the app's own. */
export const translations: Record<string, Texts> = {
  en: {
    ...builtInTexts.en,
    ...english,
    ...bankTexts,
    ...names,
  },
  mm: {
    ...builtInTexts.mm,
    ...bankTexts,
    ...burmeseHome,
    ...burmeseShell,
    ...burmeseForms,
    ...burmeseReceipts,
    ...burmeseRecords,
    ...burmeseScanner,
    ...burmesePassbook,
    ...burmeseContent,
    ...burmeseSpendings,
    ...burmesePackets,
    ...burmeseMessages,
    ...names,
  },
  ar: {
    ...builtInTexts.en,
    ...english,
    ...bankTexts,
    ...arabic,
    ...names,
  },
}
