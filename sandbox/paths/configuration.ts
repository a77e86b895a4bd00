import { defaultLanguage, languages, translations } from '../data/languages.ts'
import { pages } from '../data/pages.ts'
import { siteSetting } from '../data/siteSettings.ts'
import { themes } from '../data/themes.ts'
import { Refusal } from '../refusal.ts'
import { accepted } from '../row.ts'
import type { Rows } from '../row.ts'

/** What the bank configures, for every build alike. */
export const configurationPaths: Rows = {
  'GET cms/v1/default_sitesetting_getSiteSettingBySiteId_1_*': {
    caller: 'build',
    answer: () => accepted({ siteSetting }),
  },
  'GET cms/v1/default_languages_getActiveLanguages': {
    caller: 'build',
    answer: () => accepted({ language: languages, defaultlanguage: defaultLanguage }),
  },
  'GET cms/v1/default_languagedata_fetchLanguage_*': {
    caller: 'build',
    answer: ({ rest }) => {
      const texts = translations[rest]
      if (!texts) throw new Refusal('1080', `expected one of the languages ${Object.keys(translations)}, came ${rest}`)
      return accepted(texts)
    },
  },
  'GET cms/v1/default_theme_getThemeByfilter': {
    caller: 'build',
    answer: ({ query }) => {
      const userType = query.get('userType') ?? ''
      const themeList = themes[userType]
      if (!themeList) throw new Refusal('1049', `expected one of the user types ${Object.keys(themes)}, came ${userType}`)
      return accepted({ layout_data: { themeList } })
    },
  },
  'GET cms/v1/default_layout_*': {
    caller: 'build',
    answer: ({ rest }) => {
      const page = pages.find(({ page_id }) => page_id === rest)
      if (!page) throw new Refusal('1039', `expected one of the pages ${pages.map(({ page_id }) => page_id)}, came ${rest}`)
      return accepted({ layout_data: page })
    },
  },
}
