import { StyleSheet, View } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { drawer } from '@/navigation/drawer'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { useValue } from '@/navigation/value'
import { AppCache } from '@/store/preferences'
import { BalanceText } from '@/widgets/wallet/balance'
import { readWalletConfiguration, walletRows } from './walletRows'
import type { WalletConfiguration } from './walletRows'

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    list: { paddingHorizontal: space(4) },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(2),
      minHeight: size(40),
      paddingHorizontal: space(2),
    },
    line: { borderTopWidth: 1, borderColor: uiColors.divider },
    total: { marginTop: space(1), borderRadius: radius.field, backgroundColor: uiColors.surfaceMuted },
    name: { flex: 1 },
  })

function Wallets({ configuration }: { configuration: WalletConfiguration }) {
  const styles = useStyles(makeStyles)
  const { apiUrlNew: method = '' } = configuration
  const payload = { userIdentifier: AppCache.get('LOGINUSERNAME') }
  const { status, answer, reason, reload } = useLoaded('GET_SIDEMENU_WALLET', payload, { method })
  useRefresh('Key_RefreshBalance', reload, useValue(drawer))

  if (status === 'loading') return <ListLoader />
  if (status === 'failed' || !answer) return <CouldNotLoad reason={reason} onRetry={reload} />
  const rows = walletRows(answer, configuration)
  if (rows.length === 0) return <ListEmptyComponent />
  return (
    <View style={styles.list}>
      {rows.map(({ name, amount, currency, isTotal }, index) => (
        <View key={index} style={[styles.row, isTotal && styles.total, index > 0 && !isTotal && styles.line]}>
          <TextView weight="semibold" testLabel={`tv${name}`} style={styles.name}>
            {name}
          </TextView>
          <BalanceText
            amount={amount}
            currency={currency}
            color={isTotal ? 'accentText' : 'text'}
            weight={isTotal ? 'bold' : 'semibold'}
            testLabel="tvBalance"
          />
        </View>
      ))}
    </View>
  )
}

/** The user's wallets. */
export function SideMenuWalletList({ content }: { content: unknown }) {
  const configuration = readWalletConfiguration(content)
  return configuration?.component_type === 'wallets' ? <Wallets configuration={configuration} /> : null
}
