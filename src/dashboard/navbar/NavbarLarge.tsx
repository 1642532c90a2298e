/*
 * Lays out the wide bar: an optional way back on the left, and on the right the bell, the hero
 * game, the currencies, the clan, the people, settings and help. Props adapt it to the screen it
 * stands on, while store queries decide on the hero and clan buttons. Presses either push a screen
 * or dispatch an operation that opens a modal or the friends drawer.
 */
import {Suspense, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HELP, SCREEN_SETTINGS, SCREEN_SHOP, SCREEN_WHEEL_OF_FORTUNE_GOLD} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {isInClan} from '~/clans/state/clan'
import {KEY_HERO_MODES_TO_QUERY} from '~/play/state/modes'
import {BarBox, BarButton} from '~/dashboard/navbar/BarButton'
import {Bell} from '~/dashboard/navbar/Bell'
import {NavbarFriendsIcon, NavbarFullscreenIcon, NavbarMessagesIcon} from '~/dashboard/navbar/icons'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {PlatformUtils} from '~/platform/checks'
import {device} from '~/platform/current'
import {MODAL_HERO_GAME} from '~/play/dialogIds'
import {Boundary} from '~/ui/Boundary'
import {later} from '~/ui/later'
import {Currencies} from '~/ui/indicators/Currencies'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {largeNavbarStyles} from '~/ui/layout/largeNavbar'
import {Picture} from '~/ui/pictures/Picture'
import {SteamExitButton} from '~/ui/buttons/SteamExitButton'

/**
 * The dynamic import keeps the clan buttons out of this module's static imports. They are rendered
 * for clan members alone, inside a `Suspense` without a fallback, so their place is empty until
 * the code has arrived.
 */
const ClanBarButtons = later(() => import('~/dashboard/navbar/ClanBarButtons').then(file => file.ClanBarButtons))

/**
 * Returns a handler, so `push(SCREEN_HELP)` can be given to `onPress` without navigating during
 * render. `void` drops the result of the push.
 */
const push = (screen: string) => () => void NavigationService.push(screen)

/**
 * All props are optional. With none given, the bar shows the back button, has no bell, and gives
 * the roses no press handler.
 */
interface NavbarLargeProps {
  /** In place of going back one screen. */
  handleBackPressed?: () => void
  /** Home has nowhere to go back to. */
  hideBackButton?: boolean
  /** There a tap on the roses opens the golden wheel. */
  inInventory?: boolean
  /** What the bell opens; without it there is no bell. */
  renderSecondaryButtons?: () => ReactNode
}

/** The bar at the top of wide windows. */
export function NavbarLarge({
  handleBackPressed = NavigationService.back,
  hideBackButton,
  inInventory,
  renderSecondaryButtons,
}: NavbarLargeProps) {
  const dispatch = useDispatch()
  // Reduced to a boolean: going from one mode to two leaves the answer the same, and an empty list
  // hides the button.
  const searchesHeroGame = useQuery(state => KEY_HERO_MODES_TO_QUERY(state).length > 0)
  const hasClan = useQuery(isInClan)
  // Shared by the friends and the messages icon. It names no tab, unlike the clan chat button,
  // which asks for `CLAN_CHAT`.
  const openFriends = () => dispatch(openFriendsDrawer())
  // The fullscreen condition repeats the one inside `NavbarFullscreenIcon` on purpose: that icon
  // renders null by itself, but its `BarBox` would remain as an empty tile. The box for people
  // needs no such check, because the friends icon is always in it even when the messages icon is
  // not.
  return (
    <View style={largeNavbarStyles.container}>
      {!hideBackButton && (
        <View style={styles.left}>
          <BarButton label={strings.glyph_arrow_left} onPress={handleBackPressed}>
            <ThemedIcon name="arrow-left" size={26} />
          </BarButton>
        </View>
      )}
      <View style={largeNavbarStyles.containerRight}>
        {renderSecondaryButtons && <Bell render={renderSecondaryButtons} />}
        {searchesHeroGame && (
          <BarButton
            label={strings.join_hero_game_title}
            enters="fadeInDown"
            hover="swing"
            onPress={() => dispatch(showModal(MODAL_HERO_GAME))}
          >
            <Picture name="icon_hero" size={26} />
          </BarButton>
        )}
        <View style={styles.purse}>
          <Currencies
            handleGemsPressed={() => void NavigationService.push(SCREEN_SHOP, {section: 'gems'})}
            handleBuyGold={() => void NavigationService.push(SCREEN_SHOP, {section: 'gold'})}
            handleRosesPressed={inInventory ? push(SCREEN_WHEEL_OF_FORTUNE_GOLD) : undefined}
          />
        </View>
        {hasClan && (
          <Boundary recovers>
            <Suspense>
              <ClanBarButtons />
            </Suspense>
          </Boundary>
        )}
        {device.fullscreen && !PlatformUtils.isSteam() && (
          <BarBox style={styles.icons}>
            <NavbarFullscreenIcon />
          </BarBox>
        )}
        <BarBox style={styles.icons}>
          <NavbarFriendsIcon onPress={openFriends} />
          <NavbarMessagesIcon onPress={openFriends} />
        </BarBox>
        <BarButton label={strings.glyph_cog} hover="spin" onPress={push(SCREEN_SETTINGS)}>
          <ThemedIcon name="gear" size={26} />
        </BarButton>
        <BarButton label={strings.glyph_question_circle} hover="pulse" onPress={push(SCREEN_HELP)}>
          <ThemedIcon name="question" size={26} />
        </BarButton>
        <SteamExitButton />
      </View>
    </View>
  )
}
/**
 * `icons` sets a row because a `BarBox` can hold two icons side by side.
 */
const styles = StyleSheet.create({
  left: {paddingLeft: 16},
  purse: {marginRight: 8},
  icons: {flexDirection: 'row', paddingHorizontal: 8},
})
