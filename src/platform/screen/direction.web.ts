import type * as phone from './direction'

const KEY = 'direction'
let rightToLeft: boolean | undefined

export const isRightToLeft: typeof phone.isRightToLeft = () => (rightToLeft ??= localStorage.getItem(KEY) === 'rtl')

export const turnLayout: typeof phone.turnLayout = (wanted) => localStorage.setItem(KEY, wanted ? 'rtl' : 'ltr')

export const markLanguage: typeof phone.markLanguage = (language) => {
  const root = document.documentElement
  root.lang = language === 'mm' ? 'my' : language // the bank's own code for Burmese
  root.dir = isRightToLeft() ? 'rtl' : 'ltr'
}
