import { latest } from '@/core/values/latest'
import { getValueUsingKey } from '@/core/values/paths'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import { BuildOptions } from '@/platform/app/build'
import { getUserType } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import { inTime } from './inTime'

/** The bank reports a change of its colours only once, so each start asks for them until they are loaded. */
export const reloadTheme = latest(async () => {
  AppCache.set({ KEY_IS_THEME_OLD: true })
  const query = new URLSearchParams({ moduleType: 'theme', accessChannel: 'app', userType: getUserType() })
  const answer = await callAPI({ url: `${ApiEndpoints.getThemeByfilter}?${query}` })
  if (!judge(answer, { isList: true }).accepted) return
  const themes = getValueUsingKey('data.layout_data.themeList', answer)
  AppCache.set({ KEY_THEME_JSON: Array.isArray(themes) ? themes : [], KEY_IS_THEME_OLD: false })
})

export async function loadTheme() {
  const isMissing = AppCache.get('KEY_THEME_JSON').length === 0 || AppCache.get('KEY_IS_THEME_OLD')
  if (BuildOptions.cmsThemeSupport && isMissing) await inTime(reloadTheme())
}
