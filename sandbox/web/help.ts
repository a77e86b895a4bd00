/*
 * Looks up a help page in a table of texts and turns it into HTML. The path is split into a
 * language and a page name, which lead to one entry of the table; its links become anchors, and
 * `webPage` adds the document around them. Nothing is stored between calls, so the same path gives
 * the same page.
 */
import { webPage } from './webPage.ts'

/**
 * `links` holds names of pages in the same language, since each one serves both as the end of an
 * address and as the key for the link's title. Title and text go into the HTML unescaped.
 */
type Page = { title: string; text: string; links: string[] }

/** Each language has three pages: the first links to the second, and that to the third. */
const pages: Readonly<Record<string, Readonly<Record<string, Page>>>> = {
  en: {
    '': {
      title: 'How can we help?',
      text: 'Read here what to do if something has gone wrong.',
      links: ['lost'],
    },
    lost: {
      title: 'My phone is lost',
      text: 'Call us at once, so that nobody can use your money. Your wallet stays yours: you log in again on your new phone.',
      links: ['pin'],
    },
    pin: {
      title: 'Choose a new PIN',
      text: 'Take six digits that nobody guesses, and tell them to nobody. The bank never asks for them.',
      links: [],
    },
  },
  mm: {
    '': {
      title: 'ဘာကူညီပေးရမလဲ။',
      text: 'တစ်ခုခု မှားယွင်းသွားပါက ဘာလုပ်ရမည်ကို ဤနေရာတွင် ဖတ်ပါ။',
      links: ['lost'],
    },
    lost: {
      title: 'ဖုန်းပျောက်သွားလျှင်',
      text: 'သင့်ငွေကို အခြားသူ မသုံးနိုင်အောင် ကျွန်ုပ်တို့ထံ ချက်ချင်း ဖုန်းဆက်ပါ။ ပိုက်ဆံအိတ်ကတော့ သင့်ဟာပဲ ဖြစ်ပါသည်။ ဖုန်းအသစ်ဖြင့် ပြန်ဝင်နိုင်ပါသည်။',
      links: ['pin'],
    },
    pin: {
      title: 'PIN အသစ် ရွေးပါ',
      text: 'အခြားသူ မခန့်မှန်းနိုင်သော ဂဏန်းခြောက်လုံးကို ရွေးပြီး မည်သူ့ကိုမျှ မပြောပါနှင့်။ ဘဏ်က ဘယ်တော့မှ မမေးပါ။',
      links: [],
    },
  },
  ar: {
    '': {
      title: 'كيف نساعدك؟',
      text: 'اقرأ هنا ما يجب فعله إذا حدث خطأ ما.',
      links: ['lost'],
    },
    lost: {
      title: 'فقدت هاتفي',
      text: 'اتصل بنا فورًا حتى لا يستخدم أحد أموالك. تبقى محفظتك لك، ويمكنك الدخول إليها من هاتفك الجديد.',
      links: ['pin'],
    },
    pin: {
      title: 'اختر رقمًا سريًا جديدًا',
      text: 'اختر ستة أرقام لا يخمنها أحد، ولا تخبر بها أحدًا. لا يسأل البنك عنها أبدًا.',
      links: [],
    },
  },
}

/**
 * Needs an entry for every language in `pages`, or the link to call would read "undefined".
 */
const call: Readonly<Record<string, string>> = { en: 'Call us', mm: 'ဖုန်းဆက်ရန်', ar: 'اتصل بنا' }

/** `path` is "en" or "en/lost". Returns `undefined` if there is no such page. */
export function helpPage(path: string) {
  // For "en", the name falls back to its default, the key of the language's first page. Parts
  // after the second are ignored, so "en/lost/x" shows the same page as "en/lost".
  const [language = '', name = ''] = path.split('/')
  const page = pages[language]?.[name]
  if (!page) return undefined
  // On "mm/lost", the link "pin" leads to /help/mm/pin and shows the Burmese title of that page.
  const links = page.links.map((link) => `<a href="/help/${language}/${link}">${pages[language]?.[link]?.title}</a>`)
  const body = `<p>${page.text}</p><nav>${links.join('')}<a href="tel:+951234567">${call[language]}</a></nav>`
  return webPage({ language, title: page.title, body })
}
