import { getValueUsingKey } from '@/core/values/paths'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import { BuildOptions } from '@/platform/app/build'
import { getUserType } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import { inTime } from './inTime'

export async function reloadTheme() {
  const query = new URLSearchParams({ moduleType: 'theme', accessChannel: 'app', userType: getUserType() })
  const answer = await callAPI({ url: `${ApiEndpoints.getThemeByfilter}?${query}` })
  if (!judge(answer, { isList: true }).accepted) return
  const themes = getValueUsingKey('data.layout_data.themeList', answer)
  AppCache.set({ KEY_THEME_JSON: Array.isArray(themes) ? themes : [] })
}

/** The bank's colours are asked for once; the bank tells when they change. */
export async function loadTheme() {
  if (BuildOptions.cmsThemeSupport && AppCache.get('KEY_THEME_JSON').length === 0) await inTime(reloadTheme())
}
