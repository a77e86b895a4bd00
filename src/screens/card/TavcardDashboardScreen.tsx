import { ScrollView, StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { PageFoot } from '@/components/layout/PageFoot'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { RetryRow } from '@/components/states/RetryRow'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { getTitle } from '@/localisation/localised'
import { openRoute } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { useAccount } from '@/store/account'
import { SendMoneyLoadMoneyWidget } from '@/widgets/wallet/SendMoneyLoadMoneyWidget'
import { CardPanel } from './CardPanel'
import { CardServices } from './CardServices'
import { cardView } from './cardLayout'
import type { Card, CardLayout } from './cardLayout'
import { useCard } from './useCard'

const makeStyles = ({ uiColors, sheet, space }: Theme) =>
  StyleSheet.create({
    accent: { flexGrow: 1, backgroundColor: uiColors.accentBackground },
    /** Separates the greeting from the card. */
    greeted: { marginTop: space(2) },
    services: { ...sheet, flexGrow: 1, marginTop: space(2), paddingVertical: space(4) },
  })

type Props = { layout: CardLayout; card: Card; balance: ReturnType<typeof useCard>['balance']; onBalance: () => void }

function LinkedCard({ layout, card, balance, onBalance }: Props) {
  const { cardConfig, viewBalance, tavcardService } = layout
  const { name } = useAccount()
  const styles = useStyles(makeStyles)
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.accent}>
      {cardConfig?.enabled && <CardPanel config={cardConfig} card={card} />}
      {viewBalance?.enabled && (
        <View style={viewBalance.showUserName && styles.greeted}>
          <SendMoneyLoadMoneyWidget
            configuration={layout}
            name={name}
            totalWallets={balance.amount}
            isLoading={balance.isLoading}
            onRefresh={onBalance}
          />
        </View>
      )}
      {balance.hasFailed && <RetryRow isOnAccent onRetry={onBalance} />}
      <View style={styles.services}>{tavcardService && <CardServices layout={layout} />}</View>
    </ScrollView>
  )
}

/** For a user without a card: a message, and a button to add a card. */
function NoCard({ noRecord, action }: CardLayout) {
  const { image, message } = noRecord ?? {}
  const { label, screen_name, page_id } = action?.add ?? {}
  return (
    <>
      {image?.enabled && (
        <ListEmptyComponent
          isHideEmptyMsg
          descriptions={getTitle(message)}
          iconName={image.default ? undefined : image.url}
        />
      )}
      <PageFoot>
        <Button title={getTitle(label)} allCaps={false} onPress={() => openRoute(screen_name, { page_id })} />
      </PageFoot>
    </>
  )
}

/** The user's plastic card, with its balance and services. */
export function TavcardDashboardScreen() {
  const { page_id = 'SAD6E' } = useParams('TavcardDashboardScreen')
  const { layout, card, failure, retry, balance, loadBalance } = useCard(page_id)
  const view = layout && cardView(layout, card)
  return (
    <SafeView>
      <CustomToolbar
        title={getTitle(layout?.page_title)}
        showsKnownTitle
        isBack
        isLogo={false}
        isCorner={view !== 'card'}
      />
      {failure !== undefined ? (
        <CouldNotLoad reason={failure} onRetry={retry} />
      ) : !layout ? (
        <ListLoader />
      ) : view === 'card' && card ? (
        <LinkedCard layout={layout} card={card} balance={balance} onBalance={() => void loadBalance(layout)} />
      ) : view === 'pairing' ? (
        <NoCard {...layout} />
      ) : (
        <ListEmptyComponent />
      )}
    </SafeView>
  )
}
