import { accepted } from '../answer.ts'
import { languages, translations } from '../data/languages.ts'
import { pages } from '../data/pages.ts'
import { notification, siteSettings, userParameterBinding } from '../data/siteSettings.ts'
import { themes } from '../data/themes.ts'
import { lookUp } from '../records.ts'
import { unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

/** What the bank configures, for every build alike. */
export const configurationPaths: Rows = {
  'GET cms/v1/default_sitesetting_getSiteSettingBySiteId_1_*': {
    caller: 'build',
    answer: ({ bank, host }) =>
      accepted({
        siteSetting: siteSettings(bank.switches),
        app_notification: { layout_data: { notification: notification(bank.switches, `http://${host}`) } },
        drawer: {
          layout_data: { page_field_configuration: { header_field_configuration: { userParameterBinding } } },
        },
      }),
  },
  'GET cms/v1/default_languages_getActiveLanguages': {
    caller: 'build',
    answer: ({ bank }) => {
      const defaultlanguage = languages.find(({ locale }) => locale === bank.switches.defaultLanguage)
      return accepted({ language: languages, defaultlanguage })
    },
  },
  'GET cms/v1/default_languagedata_fetchLanguage_*': {
    caller: 'build',
    answer: ({ rest }) => {
      const texts = lookUp(translations, rest)
      if (!texts) throw unexpected('1080', 'language', `one of ${Object.keys(translations)}`, rest)
      return accepted(texts)
    },
  },
  'GET cms/v1/default_theme_getThemeByfilter': {
    caller: 'build',
    answer: ({ query }) => {
      const userType = query.get('userType')
      const themeList = lookUp(themes, userType)
      if (!themeList) throw unexpected('1049', 'userType', `one of ${Object.keys(themes)}`, userType)
      return accepted({ layout_data: { themeList } })
    },
  },
  'GET cms/v1/default_layout_*': {
    caller: 'build',
    answer: ({ rest }) => {
      const page = pages.find(({ page_id }) => page_id === rest)
      if (!page) throw unexpected('1039', 'page', `one of ${pages.map(({ page_id }) => page_id)}`, rest)
      return accepted({ layout_data: page })
    },
  },
}
