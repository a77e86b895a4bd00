import { Activity, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Drawer } from 'react-native-drawer-layout'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { closeDrawer, drawer } from '@/navigation/drawer'
import { openDrawer } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { overlays } from '@/navigation/overlays/overlayStack'
import { useValue } from '@/navigation/value'
import { announceDialog } from '@/platform/screen/readerFocus'
import { isRightToLeft } from '@/platform/screen/direction'
import { Layer } from '@/platform/screen/layer'
import { isMotionReduced } from '@/platform/screen/motion'
import { Home } from './Home'
import { SideMenu } from './menu/SideMenu'
import { useStatusAdvice } from './useStatusAdvice'

const makeStyles = ({ uiColors }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1, overflow: 'hidden' },
    /** As wide as the window, so no part of home is visible beside it. */
    menu: { width: '100%', backgroundColor: uiColors.accentBackground },
    none: { display: 'none' },
  })

/** If an overlay is open, the Escape key closes only that one. */
const escape = () => overlays.get().length === 0 && closeDrawer()

function Menu({ isOpen }: { isOpen: boolean }) {
  const styles = useStyles(makeStyles)
  const name = useText()('sidemenu.title')
  useBackPress(isOpen ? closeDrawer : undefined)
  useEffect(() => {
    if (isOpen) announceDialog(name)
  }, [isOpen, name])
  return (
    <Layer isDialog isCovered={!isOpen} onEscape={escape} style={styles.fill}>
      <View role="dialog" aria-label={name} style={styles.fill}>
        <SideMenu />
      </View>
    </Layer>
  )
}

/**
 * The home screen with the side menu. The menu is drawn hidden while home is idle, and sends no requests until it first
 * opens.
 */
export function DashboardScreen() {
  const styles = useStyles(makeStyles)
  const { lockMode = 'unlocked' } = useParams('DashboardScreen')
  const isOpen = useValue(drawer)
  const [wasOpen, setWasOpen] = useState(isOpen)
  const [isStill] = useState(isMotionReduced)
  if (isOpen && !wasOpen) setWasOpen(true)
  useEffect(() => closeDrawer, [])
  useStatusAdvice()

  const menu = (
    <Activity mode={wasOpen ? 'visible' : 'hidden'}>
      <Menu isOpen={isOpen} />
    </Activity>
  )
  const home = (
    <Layer isCovered={isOpen} style={styles.fill}>
      <Home />
    </Layer>
  )
  if (isStill) {
    return (
      <View style={styles.fill}>
        {home}
        <View style={[StyleSheet.absoluteFill, !isOpen && styles.none]}>{menu}</View>
      </View>
    )
  }
  return (
    <Drawer
      open={isOpen}
      onOpen={openDrawer}
      onClose={closeDrawer}
      onGestureStart={() => setWasOpen(true)}
      swipeEnabled={lockMode === 'unlocked'}
      drawerType="slide"
      direction={isRightToLeft() ? 'rtl' : 'ltr'}
      drawerStyle={styles.menu}
      overlayStyle={styles.none}
      style={styles.fill}
      renderDrawerContent={() => menu}
    >
      {home}
    </Drawer>
  )
}
