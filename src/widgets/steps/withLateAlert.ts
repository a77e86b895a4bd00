import { withProgress } from '@/navigation/overlays/progress'
import { tellIfUnseen } from '@/navigation/phone/tellIfUnseen'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { alertLateAnswer } from './outcomeAlerts'

/**
 * Waits for the answer to a change. If the session has ended meanwhile, the screen has closed and gets no answer, but an
 * alert tells the user how the change has ended.
 */
export async function withLateAlert(
  request: Promise<ApiResponse>,
  isOpen: () => boolean,
  doneText: (answer: ApiResponse) => string,
) {
  const owner = AppCache.get('LOGINUSERNAME')
  const answer = await withProgress(request)
  const alertOwner = () => {
    // Another user may have logged in since, and must not see this.
    if (AppCache.get('LOGINUSERNAME') === owner) alertLateAnswer(answer, doneText(answer))
  }
  if (isOpen()) {
    void tellIfUnseen(alertOwner)
    return answer
  }
  alertOwner()
  return undefined
}
