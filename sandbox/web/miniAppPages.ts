const entry = (bank: string, title: string) => ({
  title,
  content: '',
  webViewUrl: `${bank}/miniapp?lang={UserAccount.0.Param2}`,
})

/** Pages of the content store that show a web page instead of their text. `bank` is the bank's address. */
export function miniAppPages(bank: string) {
  const page = { isWebView: 1, locale: { en: entry(bank, 'Coupon shop'), mm: entry(bank, 'ကူပွန်ဆိုင်') } }
  return { APP01: page, APP02: { ...page, isFullScreen: true } }
}
