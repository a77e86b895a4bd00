import { SafeView } from '@/components/layout/SafeView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { useText } from '@/localisation/strings'
import { useParams } from '@/navigation/params'
import { PacketList } from './PacketList'

/** All packets that the user has created and claimed. */
export function RedPacketHistoryScreen() {
  const { data = [] } = useParams('RedPacketHistoryScreen')
  return (
    <SafeView>
      <CustomToolbar title={useText()('common.redPacketPacketHistory')} isBack />
      <PacketList data={data} />
    </SafeView>
  )
}
