/** Picks the layout for the window, between the drawers that slide over it. */
import {useRef} from 'react'
import {I18nManager} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RoleList} from '~/game/controls/roles/RoleList'
import {GameDayNightComponentLarge} from '~/game/screen/layouts/GameDayNightComponentLarge'
import {GameDayNightComponentSmall} from '~/game/screen/layouts/GameDayNightComponentSmall'
import {PlayerList} from '~/game/screen/playerList/PlayerList'
import {useCloseWhenCovered} from '~/game/screen/useCloseWhenCovered'
import {isWeb} from '~/platform/checks'
import {device} from '~/platform/current'
import {setting} from '~/settings/state'
import {DrawerLayout, type DrawerHandle} from '~/ui/layout/layout'
import {useIsWideLayout} from '~/game/screen/layouts/shape'

/** What both layouts are given. */
export interface GameLayoutProps {
  readonly handleShowPlayerMenu: () => void
  /** The wide layout mirrored left to right. */
  readonly webInverseLayout: boolean
}

/**
 * Nests two drawers around one layout: the player list outside, and on iOS the role list inside
 * it. Elsewhere the layout sits directly in the outer drawer.
 */
export function GameDayNightContainer() {
  const drawer = useRef<DrawerHandle>(null)
  const rolesDrawer = useRef<DrawerHandle>(null)
  const isLarge = useIsWideLayout()
  const webInverseLayout = useQuery(setting('webInverseLayout')) ?? false
  // The handle is null until the drawer has mounted; a call before that does nothing.
  const handleShowPlayerMenu = () => drawer.current?.openDrawer()
  const close = () => drawer.current?.closeDrawer()
  // Closes both drawers. Where the role drawer isn't rendered its ref stays empty, so the second
  // call is skipped.
  useCloseWhenCovered(() => {
    close()
    rolesDrawer.current?.closeDrawer()
  })
  // The two layouts are different component types, so crossing the width limit mounts the other
  // one anew and local state inside the old one is lost.
  const Layout = isLarge ? GameDayNightComponentLarge : GameDayNightComponentSmall
  const layout = <Layout handleShowPlayerMenu={handleShowPlayerMenu} webInverseLayout={webInverseLayout} />
  // The drawers take opposite edges and swap with the writing direction: players right and roles
  // left, or the reverse in right-to-left languages.
  return (
    <DrawerLayout
      ref={drawer}
      drawerWidth={300}
      drawerLabel={strings.common_players}
      drawerLockMode={isWeb() ? 'locked-closed' : 'unlocked'}
      drawerPosition={I18nManager.isRTL ? 'left' : 'right'}
      renderNavigationView={() => <PlayerList handleHidePlayerList={close} />}
    >
      {device.os === 'ios' ? (
        <DrawerLayout
          ref={rolesDrawer}
          drawerWidth={300}
          drawerLabel={strings.roles_in_game}
          drawerPosition={I18nManager.isRTL ? 'right' : 'left'}
          renderNavigationView={() => <RoleList />}
        >
          {layout}
        </DrawerLayout>
      ) : (
        layout
      )}
    </DrawerLayout>
  )
}
