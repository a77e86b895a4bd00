import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { claimShare } from '@/banking/payment/claimShare'
import type { PacketLink } from '@/banking/payment/claimShare'
import { createTurn } from '@/core/values/createTurn'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { agree } from '@/navigation/consent'
import { navigate } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { withProgress } from '@/navigation/overlays/progress'
import { tellIfUnseen } from '@/navigation/phone/tellIfUnseen'
import { validateResponse } from '@/navigation/session'
import { isRefused } from '@/network/judge'
import { AppCache } from '@/store/preferences'
import { alertPaymentStatus } from '@/widgets/receipt/alertPaymentStatus'

/**
 * Claims a share of the packet with its password, and opens the packet's details. If the bank refuses that,
 * `clearPassword` empties the field.
 */
export function useClaim(link: PacketLink, clearPassword: () => void) {
  const screen = useNavigation()
  const [{ alone }] = useState(createTurn)

  async function claim(password: string) {
    agree()
    const owner = AppCache.get('LOGINUSERNAME')
    const { answer, status } = await withProgress(claimShare(link, password))
    const { batchId } = link
    const serviceName = text('common.redPacketTitle')
    const alertOwner = () => {
      // Another user may have logged in since, and must not see this.
      if (AppCache.get('LOGINUSERNAME') === owner) alertPaymentStatus(status, serviceName)
    }
    if (isRefused(answer)) clearPassword()
    // The session has ended, and the login page is in front.
    if (!screen.isFocused()) return alertOwner()
    void tellIfUnseen(alertOwner)
    if (status === 'pending') {
      await showAlert({ description: text('receipt.transactionNotePending', { serviceName }) }, 'waits')
      if (screen.isFocused()) navigate('RedPacketDetailsScreen', { batchId, isClaimed: true })
    } else if (validateResponse(answer)) {
      const userClaimedAmount = readText(getValueUsingKey('data.itemAmount', answer)) ?? '0'
      navigate('RedPacketDetailsScreen', { batchId, isClaimed: true, userClaimedAmount })
    }
  }
  return (password: string) => alone(() => claim(password))
}
