import { useNavigation } from '@react-navigation/native'
import { isPending } from '@/banking/flow/runRules'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { agree } from '@/navigation/consent'
import { navigate } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { withProgress } from '@/navigation/overlays/progress'
import { validateResponse } from '@/navigation/session'
import { moneyMoved } from '@/store/moneyMoved'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'

type Link = Readonly<{ batchId: string; wishes: string }>

/** Claims a share of the packet by its password, and leads on to what became of it. */
export function useClaim({ batchId, wishes }: Link) {
  const { run } = useRun()
  const screen = useNavigation()
  return async (batchPassword: string) => {
    agree()
    const toUser = { userIdentifier: AppCache.get('LOGINUSERNAME') }
    const request = { toUser, batchUniqueId: batchId, batchPassword, remarks: wishes }
    const answer = await withProgress(run('CLAIM_RED_PACKET', request))
    if (!answer) return
    if (isPending(answer)) {
      moneyMoved()
      const serviceName = text('common.redPacketTitle')
      await showAlert({ description: text('receipt.transactionNotePending', { serviceName }) }, 'waits')
      // The login may have ended meanwhile.
      if (screen.isFocused()) navigate('RedPacketDetailsScreen', { batchId, isClaimed: true })
    } else if (validateResponse(answer)) {
      moneyMoved()
      const userClaimedAmount = readText(getValueUsingKey('data.itemAmount', answer)) ?? '0'
      navigate('RedPacketDetailsScreen', { batchId, isClaimed: true, userClaimedAmount })
    }
  }
}
