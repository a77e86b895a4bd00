import { accepted } from '../answer.ts'
import { allServices } from '../data/allServices.ts'
import { bottomMenu, kindOf, serviceCategory } from '../data/catalogue.ts'
import { languages, translations } from '../data/languages.ts'
import { findLayout } from '../pages/findLayout.ts'
import { sideMenu } from '../data/sideMenu.ts'
import { notification, siteSettings } from '../data/siteSettings.ts'
import { themesFor } from '../data/themes.ts'
import { lookUp } from '../records.ts'
import { unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

/** What the bank configures in the app. */
export const configurationPaths: Rows = {
  'GET cms/v1/default_sitesetting_getSiteSettingBySiteId_1_*': {
    caller: 'build',
    answer: ({ bank, host, rest }) => {
      const kind = kindOf(rest.split('_')[0] ?? '')
      const address = `http://${host}`
      const services = { layout_data: { serviceCategory: serviceCategory(kind, bank.switches, address) } }
      return accepted({
        siteSetting: siteSettings(bank.switches),
        app_notification: { layout_data: { notification: notification(bank.switches, address) } },
        service: services,
        allservices: { layout_data: { serviceCategory: allServices(kind, bank.switches, address) } },
        footer: { layout_data: { menu: bottomMenu(kind) } },
        drawer: { layout_data: { page_field_configuration: sideMenu(kind, address) } },
      })
    },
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
    answer: ({ host, rest }) => {
      const texts = lookUp(translations, rest)
      if (!texts) throw unexpected('1080', 'language', `one of ${Object.keys(translations)}`, rest)
      return accepted({ ...texts, 'common.mmqr.termsandconditionurl': `http://${host}/scheme/terms/${rest}` })
    },
  },
  'GET cms/v1/default_theme_getThemeByfilter': {
    caller: 'build',
    answer: ({ bank, query }) =>
      accepted({ layout_data: { themeList: themesFor(query.get('userType'), bank.switches) } }),
  },
  'GET cms/v1/default_layout_*': {
    caller: 'build',
    answer: ({ bank, rest }) => accepted({ layout_data: findLayout(rest, bank.switches) }),
  },
}
