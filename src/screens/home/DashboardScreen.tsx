import { useEffect, useState } from 'react'
import { Drawer } from 'react-native-drawer-layout'
import { useBackPress } from '../../navigation/back'
import { closeDrawer, drawer, openDrawer } from '../../navigation/drawer'
import { overlays } from '../../navigation/overlays'
import { useValue } from '../../navigation/value'
import { isRightToLeft } from '../../platform/direction'
import { Layer } from '../../platform/layer'
import { Home } from './Home'
import { SideMenu } from './menu/SideMenu'
import { useStatusAdvice } from './useStatusAdvice'

/** The menu is as wide as the window, so nothing of the home screen is left to be dimmed or touched. */
const drawerStyle = { width: '100%' } as const
const overlayStyle = { display: 'none' } as const
const fill = { flex: 1 } as const

/** An overlay in front takes the Escape key for itself. */
const escape = () => overlays.get().length === 0 && closeDrawer()

function Menu({ isOpen }: { isOpen: boolean }) {
  useBackPress(isOpen ? closeDrawer : undefined)
  return (
    <Layer isDialog isCovered={!isOpen} onEscape={escape} style={fill}>
      <SideMenu />
    </Layer>
  )
}

/** The home screen, and beside it the side menu, which is made when it is first opened. */
export function DashboardScreen() {
  const isOpen = useValue(drawer)
  const [hasMenu, setHasMenu] = useState(isOpen)
  if (isOpen && !hasMenu) setHasMenu(true)
  useEffect(() => closeDrawer, [])
  useStatusAdvice()
  return (
    <Drawer
      open={isOpen}
      onOpen={openDrawer}
      onClose={closeDrawer}
      drawerType="slide"
      direction={isRightToLeft() ? 'rtl' : 'ltr'}
      drawerStyle={drawerStyle}
      overlayStyle={overlayStyle}
      style={{ overflow: 'hidden' }}
      renderDrawerContent={() => hasMenu && <Menu isOpen={isOpen} />}
    >
      <Layer isCovered={isOpen} style={fill}>
        <Home />
      </Layer>
    </Drawer>
  )
}
