import { judge } from '@/network/judge'
import { loadSiteSettings } from '@/store/siteSettings'

/** What the bank says of itself. The app can't go on without it. */
export async function siteSettings() {
  const answer = await loadSiteSettings()
  if (!judge(answer, { isList: true }).accepted) throw new Error('The site settings were refused')
}
