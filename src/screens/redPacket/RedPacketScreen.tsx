import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { PageFoot } from '@/components/layout/PageFoot'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { readPacketEntries } from '@/core/records/redPacket'
import { getValueUsingKey } from '@/core/values/paths'
import { useText } from '@/localisation/strings'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { navigate } from '@/navigation/navigator'
import { AppCache } from '@/store/preferences'
import { HowToSheet } from './HowToSheet'
import { PacketBanner } from './PacketBanner'
import { PacketList } from './PacketList'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    head: { paddingHorizontal: space(4), gap: space(2) },
    recent: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  })

/** The user's red packets (money gifts), and a button to create one. */
export function RedPacketScreen() {
  const styles = useStyles(makeStyles)
  const text = useText()
  const [isExplained, setExplained] = useState(false)
  const { status, answer, reason, reload } = useLoaded('GET_RED_PACKETS', {
    userIdentifier: AppCache.get('LOGINUSERNAME'),
  })
  // If the answer to a new packet was lost, the user sees here whether it was created.
  useRefresh('Key_RefreshRecentTransaction', reload)
  const data = useMemo(
    () =>
      status === 'ready' ? (readPacketEntries(getValueUsingKey('data.TransactionHistoryList', answer)) ?? []) : [],
    [status, answer],
  )
  const header = (
    <View style={styles.head}>
      <PacketBanner />
      <View style={styles.recent}>
        <TextView isWording role="heading" kind="heading" weight="bold">
          {text('common.redPacketRecentTitle')}
        </TextView>
        {data.length > 0 && (
          <TouchableButton
            label={text('common.redPacketViewMore')}
            onPress={() => navigate('RedPacketHistoryScreen', { data })}
          >
            <TextView isWording weight="semibold" color="accentText">
              {text('common.redPacketViewMore')}
            </TextView>
          </TouchableButton>
        )}
      </View>
    </View>
  )
  return (
    <SafeView>
      <CustomToolbar
        title={text('common.redPacketTitle')}
        isBack
        rightMenu={text('common.redPacketHowToCreateTitle')}
        rightIcon="ic_info"
        onRightMenuPress={() => setExplained(true)}
      />
      <PacketList
        data={data}
        header={header}
        state={
          (status === 'loading' && <ListLoader />) ||
          (status === 'failed' && <CouldNotLoad reason={reason} onRetry={reload} />)
        }
      />
      <PageFoot>
        <Button
          title={text('common.redPacketCreate')}
          onPress={() => navigate('ServiceScreenV2', { page_id: 'XZZ8R', previousRoute: 'RedPacketScreen' })}
        />
      </PageFoot>
      {isExplained && <HowToSheet onClose={() => setExplained(false)} />}
    </SafeView>
  )
}
