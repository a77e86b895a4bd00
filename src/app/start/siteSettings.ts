import { judge } from '../../network/judge'
import { getUserType } from '../../store/bindings'
import { run } from '../../store/run'

/** What the bank says of itself. The app can't go on without it. */
export async function siteSettings() {
  const answer = await run('GET_SITE_SETTING', { userType: getUserType() })
  if (!judge(answer, { isList: true }).accepted) throw new Error('The site settings were refused')
  return answer.data
}
