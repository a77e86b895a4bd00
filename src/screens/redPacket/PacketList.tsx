import { memo } from 'react'
import type { ReactElement } from 'react'
import { FlatList } from 'react-native'
import { images } from '@/assets/images'
import { Separator } from '@/components/layout/Separator'
import { Picture } from '@/components/pictures/Picture'
import { Message } from '@/components/states/Message'
import { useTheme } from '@/components/theme'
import type { PacketEntry } from '@/core/records/redPacket'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { PacketRow } from './PacketRow'
import { amountText, timeText } from './packetTexts'

const Entry = memo(function Entry({ entry }: { entry: PacketEntry }) {
  const { TransactionId: batchId, TransactionType, TransactionTime, Amount } = entry
  const text = useText()
  const isGain = TransactionType === 'CR'
  return (
    <PacketRow
      title={text(TransactionType === 'DR' ? 'common.redPacketCreatePacket' : 'common.redPacketClaimPacket')}
      time={timeText(TransactionTime)}
      amount={`${isGain ? '+' : '-'} ${amountText(Amount)}`}
      amountColor={isGain ? 'moneyIn' : 'moneyOut'}
      onPress={() => navigate('RedPacketDetailsScreen', { batchId })}
    />
  )
})

function Line() {
  const { space } = useTheme()
  return <Separator style={{ marginHorizontal: space(4) }} />
}

function NoPacket() {
  const { size } = useTheme()
  const side = size(130)
  return (
    <Message
      background="background"
      title={useText()('common.redPacketEmptyTitle')}
      picture={<Picture source={images.ic_red_packet_empty_view} width={side} height={side} />}
    />
  )
}

type Props = {
  data: readonly PacketEntry[]
  header?: ReactElement
  /** Shown in place of the rows while they load, or if they couldn't be loaded. */
  state?: ReactElement | false
}

/** The packets that the user has created and claimed. As the page's scroll view, it draws only visible rows. */
export const PacketList = ({ data, header, state }: Props) => (
  <FlatList
    data={data}
    keyExtractor={({ TransactionId = '' }, index) => `${TransactionId} ${index}`}
    renderItem={({ item }) => <Entry entry={item} />}
    ItemSeparatorComponent={Line}
    ListHeaderComponent={header}
    ListEmptyComponent={state || <NoPacket />}
    showsVerticalScrollIndicator={false}
    contentContainerStyle={{ flexGrow: 1 }}
  />
)
