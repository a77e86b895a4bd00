import { judge } from '@/network/judge'
import { loadSiteSettings } from '@/store/siteSettings'

/** Loads the bank's general settings, without which the app can't start. */
export async function siteSettings() {
  const answer = await loadSiteSettings()
  if (!judge(answer, { isList: true }).accepted) throw new Error('The site settings were refused')
}
