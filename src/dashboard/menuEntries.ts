/** Where home leads, besides into a game. What is not open yet says when it will be. */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_CLANS, SCREEN_INVENTORY, SCREEN_ROLE_CARDS_HUB, SCREEN_SHOP} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {MODAL_CLANS_INTRO} from '~/clans/dialogIds'
import {isInClan} from '~/clans/state/clan'
import {ownInventory} from '~/inventory/state/inventory'
import {KEY_PLAYER, playerHasLevelForShop, playerHasLevelForStatsButton} from '~/core/state/ownPlayer'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * An entry is data for home's menu. `go` returns an operation rather than acting itself, so a
 * choice takes effect when that operation is dispatched. The optional fields carry the conditions;
 * `common_roles` leaves them all out.
 */
interface MenuEntry {
  readonly title: TextKey
  readonly icon: GlyphName
  readonly go: () => Operation<unknown>
  readonly isOpen?: Query<boolean>
  /** Stands below the name until it is open. */
  readonly opensWhen?: () => string
  /** False while the data that the screen needs is still loading. */
  readonly isReady?: Query<boolean>
  readonly introId?: string
}
/**
 * Three steps deep: `to(SCREEN_SHOP)` gives the `go` of an entry, `go()` gives the operation, and
 * the push happens when that runs. Building the list therefore navigates nowhere.
 */
const to = (screen: string) => () => () => NavigationService.push(screen)
/**
 * The text is put together when `opensWhen` is called, not when this module loads, so it uses the
 * strings as they are at that moment.
 */
const atLevel = (level: number) => () => strings.formatString(strings.level_label, level)
/**
 * Either sign is enough: the visited mark or some experience. While the player is not loaded,
 * `Number(undefined)` is NaN, and NaN > 0 is false, so the mark alone decides.
 */
const hasPlayed: Query<boolean> = state =>
  introWasVisited(introIds.PLAY_DASHBOARD_VISITED)(state) || Number(KEY_PLAYER(state)?.xpTotal) > 0

/** A player without a clan is told once what clans are. */
export const handleClickClan = (): Operation<unknown> => (dispatch, getState) => {
  const state = getState()
  // The clan state or the tag on the player's own record is enough, so a member goes straight to
  // the clans even if one of the two is not there.
  const hasClan = isInClan(state) || !!KEY_PLAYER(state)?.clanTag
  if (hasClan || introWasVisited(introIds.CLANS_INTRO_VISITED)(state)) return NavigationService.push(SCREEN_CLANS)
  // The mark is not waited for, so the modal opens without delay.
  void dispatch(markVisited(introIds.CLANS_INTRO_VISITED))
  return dispatch(showModal(MODAL_CLANS_INTRO))
}

export const menuEntries: readonly MenuEntry[] = [
  {
    title: 'common_inventory',
    icon: 'tshirt',
    go: to(SCREEN_INVENTORY),
    introId: introIds.INVENTORY_VISITED,
    isOpen: hasPlayed,
    opensWhen: () => strings.home_opens_after_game,
    isReady: state => !!ownInventory(state),
  },
  {
    title: 'loot_box_shop',
    icon: 'store',
    go: to(SCREEN_SHOP),
    introId: introIds.LOOT_BOX_VISITED,
    isOpen: playerHasLevelForShop,
    opensWhen: atLevel(config.minLevelForShop),
  },
  {
    title: 'common_clan',
    icon: 'shield-heart',
    go: handleClickClan,
    isOpen: playerHasLevelForStatsButton,
    opensWhen: atLevel(config.minLevelForStatisticsButton),
  },
  {
    title: 'common_roles',
    icon: 'theater-masks',
    go: to(SCREEN_ROLE_CARDS_HUB),
  },
]
