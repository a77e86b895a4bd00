import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { RetryRow } from '@/components/states/RetryRow'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getValueUsingKey } from '@/core/values/paths'
import { nameService } from '@/core/records/serviceNames'
import type { HistoryRow, ServiceName } from '@/core/records/serviceNames'
import { isRecord } from '@/core/values/objects'
import { localiseData } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import type { ApiResponse } from '@/network/types'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { withProgress } from '@/navigation/overlays/progress'
import { useReceipt } from '@/navigation/loading/useReceipt'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { useWallets } from '@/navigation/loading/useWallets'
import { AppCache } from '@/store/preferences'
import { markOutdated } from '@/store/refreshCounters'
import { RecentTransactionItem } from './RecentTransactionItem'
import type { RecentTransactionLayout } from './recentLayout'

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(40),
      paddingStart: space(4),
      paddingEnd: space(2),
    },
    title: { flex: 1 },
    refresh: { justifyContent: 'center' },
    strip: { marginTop: -space(2) }, // makes up for the padding that the cards' shadows need
    waiting: { height: size(100) },
    list: { gap: space(2), paddingVertical: space(2), paddingHorizontal: space(4) },
    empty: { paddingVertical: 0 },
  })

/** Only rows of money. Fees and points have rows of their own. */
const readRows = (answer: ApiResponse | undefined): readonly HistoryRow[] => {
  const rows = getValueUsingKey('data.TransactionHistoryList', answer)
  return Array.isArray(rows) ? rows.filter((row) => isRecord(row) && row.Unit === 'EMONEY') : []
}

type ListProps = { page: RecentTransactionLayout; serviceNames: readonly ServiceName[] }

/** The last transactions side by side. */
export function TransactionList({ page, serviceNames }: ListProps) {
  const { paramList = {}, apiUrl: method = '', noOfRecordDispaly: Limit = 0 } = page
  const [userIdentifier] = useState(() => AppCache.get('LOGINUSERNAME'))
  const { status, answer, reload } = useLoaded('GET_RECENT_TRN_DATA', { request: { userIdentifier, Limit }, method })
  const openReceipt = useReceipt({ serviceNames })
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  useRefresh('Key_RefreshRecentTransaction', reload)
  const { answer: balance, hasFailed } = useWallets()
  const refresh = () => {
    reload()
    // A payment that has arrived also changes the balance, but users who haven't asked for that needn't load it. Without
    // a network, both fail, so one press repeats both.
    if (balance || hasFailed) markOutdated('Key_RefreshBalance')
  }

  const rows = readRows(answer)
  return (
    <View>
      <View style={styles.head}>
        <TextView isWording role="heading" kind="heading" weight="bold" testLabel="tvRecentTrn" style={styles.title}>
          {text('dashboard.recentTransaction')}
        </TextView>
        <ImageTextButton
          label={text('common.refresh')}
          icon="IC_REFRESH"
          iconSize={icon.row}
          onPress={refresh}
          testLabel="itbRefreshRecent"
          style={styles.refresh}
        />
      </View>
      {status === 'loading' && <ListLoader isShowLoadingText={false} style={styles.waiting} />}
      {status === 'failed' && <RetryRow onRetry={refresh} />}
      {status === 'ready' && rows.length === 0 && (
        <ListEmptyComponent descriptions="" titleLabel="tvNoDataFound" style={styles.empty} />
      )}
      {rows.length > 0 && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.strip}
          contentContainerStyle={styles.list}
        >
          {rows.map((row, index) => (
            <RecentTransactionItem
              key={index}
              row={nameService(localiseData(row), serviceNames)}
              names={paramList}
              index={index}
              onPress={() => void withProgress(openReceipt(row.TransactionId))}
            />
          ))}
        </ScrollView>
      )}
    </View>
  )
}
