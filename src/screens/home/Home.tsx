import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { LogoMark } from '@/components/pictures/LogoMark'
import { SafeView } from '@/components/layout/SafeView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import { openKept } from '@/navigation/kept'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { getUserType } from '@/store/bindings'
import { renewSiteSettings } from '@/store/siteSettings'
import { useAppWindow } from '@/platform/screen/appWindow'
import { BalanceHeader } from '@/widgets/wallet/BalanceHeader'
import { BottomMenu } from './BottomMenu'
import { HomeBody } from './HomeBody'
import { HomeHeader } from './HomeHeader'
import { readSections } from './sections'
import { useCatalogue } from '@/widgets/services/useCatalogue'
import { useNotice } from './useNotice'
import { useWorkflowState } from './useWorkflowState'

const makeStyles = ({ uiColors, sheet }: Theme) =>
  StyleSheet.create({
    accent: { flex: 1, backgroundColor: uiColors.accentBackground, overflow: 'hidden' },
    balance: { backgroundColor: uiColors.accentBackground },
    sheet: { ...sheet, flex: 1, overflow: 'hidden' },
    straight: { borderTopStartRadius: 0, borderTopEndRadius: 0 },
  })

/** The first screen after the login. Each section loads by itself, so if one fails, the others still work. */
export function Home() {
  const styles = useStyles(makeStyles)
  const { status, answer, reason, reload } = useLoaded('GET_DASHBOARD_CONFIGURATION', Configuration.Dashboard)
  const catalogue = useCatalogue()
  const userType = getUserType()
  // The app loads them when it starts, which may be days ago, and before it knows the kind of agent.
  useEffect(() => void renewSiteSettings(), [userType])
  useEffect(() => void openKept(), [])
  useNotice()
  useWorkflowState()

  const sections = readSections(answer)
  const balance = <BalanceHeader isShown={status === 'loading' ? undefined : sections.loadNSendMoney} />
  // In a low window, a fixed balance would leave no space for the services.
  const scrollsBalance = useAppWindow().isFlat && status !== 'failed'
  return (
    <SafeView>
      <View style={styles.accent}>
        <LogoMark cut={37} />
        <HomeHeader searchData={catalogue.searchData} />
        {!scrollsBalance && balance}
        <View style={[styles.sheet, scrollsBalance && styles.straight]}>
          {status === 'loading' && <ListLoader isShowLoadingText={false} />}
          {status === 'failed' && <CouldNotLoad reason={reason} onRetry={reload} />}
          {status === 'ready' && (
            <HomeBody
              sections={sections}
              catalogue={catalogue}
              top={scrollsBalance && <View style={styles.balance}>{balance}</View>}
            />
          )}
        </View>
      </View>
      <BottomMenu searchData={catalogue.searchData} />
    </SafeView>
  )
}
