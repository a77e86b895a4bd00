import { StyleSheet, View } from 'react-native'
import { CouldNotLoad } from '../../../components/CouldNotLoad'
import { ListEmptyComponent } from '../../../components/ListEmptyComponent'
import { ListLoader } from '../../../components/ListLoader'
import { TextView } from '../../../components/TextView'
import { useStyles } from '../../../components/theme'
import type { Theme } from '../../../components/theme'
import { useLoaded } from '../../../navigation/useLoaded'
import { AppCache } from '../../../store/preferences'
import { BalanceText } from '../../../widgets/balance'
import { readWalletConfiguration, walletRows } from './walletRows'
import type { WalletConfiguration } from './walletRows'

const makeStyles = ({ inks, radius, size, space }: Theme) =>
  StyleSheet.create({
    list: { paddingHorizontal: space(4) },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(2),
      minHeight: size(40),
      paddingHorizontal: space(2),
    },
    line: { borderBottomWidth: 1, borderColor: inks.line },
    total: { marginTop: space(1), borderRadius: radius.field, backgroundColor: inks.pale },
    name: { flex: 1 },
  })

function Wallets({ configuration }: { configuration: WalletConfiguration }) {
  const styles = useStyles(makeStyles)
  const { apiUrlNew: method = '', currencySymbol } = configuration
  const payload = { userIdentifier: AppCache.get('LOGINUSERNAME') }
  const { status, answer, reload } = useLoaded('GET_SIDEMENU_WALLET', payload, { method })

  if (status === 'loading') return <ListLoader />
  if (status === 'failed' || !answer) return <CouldNotLoad onRetry={reload} />
  const rows = walletRows(answer, configuration)
  if (rows.length === 0) return <ListEmptyComponent />
  return (
    <View style={styles.list}>
      {rows.map(({ name, amount, isTotal }, index) => (
        <View
          key={index}
          style={[styles.row, isTotal ? styles.total : !rows[index + 1]?.isTotal && rows[index + 1] && styles.line]}
        >
          <TextView weight="semibold" testLabel={`tv${name}`} style={styles.name}>
            {name}
          </TextView>
          <BalanceText
            amount={amount}
            currency={currencySymbol}
            ink={isTotal ? 'tone' : 'ink'}
            weight={isTotal ? 'bold' : 'semibold'}
            testLabel="tvBalance"
          />
        </View>
      ))}
    </View>
  )
}

/** The user's wallets, asked for anew whenever their tab is opened. */
export function SideMenuWalletList({ content }: { content: unknown }) {
  const configuration = readWalletConfiguration(content)
  return configuration?.component_type === 'wallets' ? <Wallets configuration={configuration} /> : null
}
