/** What the player can choose from on the play screen, in its order. */
import {config} from '~/base/config'
import {isDevelopmentHost} from '~/base/developmentHost'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {activeGameModes} from '~/play/state/modes'
import {ownLevel, playerHasLevelForRankedGamesButton} from '~/core/state/ownPlayer'
import {featureHooks} from '~/game/operations/featureHooks'
import {introIds} from '~/intros/ids'
import {MODAL_HERO_GAME} from '~/play/dialogIds'
import {handlePlayPressed} from '~/play/operations/lastGame'
import * as click from '~/play/operations/enterGame'
import type {ActiveGameMode} from '~/play/records/activeGameModes'
import {GameModeCategory} from '~/play/records/gameModes'
import {canPlayAdvanced, canPlayRanked, canPlaySandbox, KEY_TOTAL_WIN_COUNT} from '~/profile/state/stats'
import type {GlyphName} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

const {QUICK, ADVANCED, RANKED, SANDBOX, SANDBOX_2, CUSTOM, CRAZY_FUN} = GameModeCategory

/**
 * One entry of the list below. Texts and conditions are functions, so that they are read when
 * needed and not when this module loads.
 */
export interface PlayOption {
  readonly id: string
  /** Its games are played in several languages. */
  readonly category?: string
  /**
   * Left out where no condition applies, as for playing with friends.
   */
  readonly isShown?: Query<boolean>
  /**
   * Gets the active mode, or undefined if there is none; a title has to cope with both.
   */
  readonly title: (mode: ActiveGameMode | undefined) => string
  /** What kind of game it is, in a few words. */
  readonly about: () => string
  readonly icon?: GlyphName
  readonly picture?: PictureName
  /**
   * Only makes the operation; nothing starts until it is dispatched.
   */
  readonly play: (mode: ActiveGameMode | undefined) => Operation<unknown>
  readonly introId?: string
  /** Whether the player has the wins for it. Those who lack them see how many it takes. */
  readonly hasWins?: Query<boolean>
}
/**
 * Looks for the key alone: a category counts as active as soon as it has an entry, whatever that
 * holds.
 */
const isActive =
  (category: string): Query<boolean> =>
  state =>
    category in activeGameModes(state)
/** Newcomers are offered the plain game only. */
const forExperienced =
  (category: string): Query<boolean> =>
  state =>
    playerHasLevelForRankedGamesButton(state) && isActive(category)(state)
/**
 * The level must be above the configured one, not equal to it: with a minimum of 5 the option
 * appears at level 6. Besides, at least one active mode must accept the player's number of wins.
 * The level comes first, so the modes are not searched for those below it.
 */
const canHeroJoin: Query<boolean> = state =>
  ownLevel(state) > config.minLevelForHeroJoinButton &&
  Object.values(activeGameModes(state)).some(mode => mode.canHeroJoin(KEY_TOTAL_WIN_COUNT(state)))

/**
 * Starts a quick game, with an advertisement before it when one is due. Without one, the click
 * goes through `handlePlayPressed`; after one, it is dispatched directly.
 */
const playQuickGame = (): Operation<Promise<unknown>> => async (dispatch, getState) => {
  // Asked for at each press and not on loading, so it finds the hooks as they are by then.
  const {ads} = featureHooks()
  if (!ads.isDue(getState())) return dispatch(handlePlayPressed(click.clickPlayQuickGame()))
  // Has to be remembered before the advertisement, since the player may move to another place
  // while it is shown.
  const isStillHere = NavigationService.rememberPlace()
  await dispatch(ads.showBeforeGame())
  // Gives false without starting a game when the player is no longer at the remembered place.
  return isStillHere() && dispatch(click.clickPlayQuickGame())
}

export const playOptions: readonly PlayOption[] = [
  {
    id: QUICK,
    category: QUICK,
    isShown: isActive(QUICK),
    title: () => strings.dashboard_quick_game,
    about: () => strings.play_about_quick,
    introId: introIds.PLAY_GAME_VISITED,
    play: playQuickGame,
  },
  {
    id: CRAZY_FUN,
    category: CRAZY_FUN,
    isShown: forExperienced(CRAZY_FUN),
    // The mode brings its own name; the fixed text serves while there is no mode or it has no
    // name.
    title: mode => mode?.gameModeName ?? strings.game_mode_fun_crazy,
    about: () => strings.play_about_crazy,
    // Counts on `isShown`: the option appears only while its category is active, and whoever calls
    // this must hand over that mode. Without it undefined would be passed on.
    play: mode => handlePlayPressed(click.clickPlayCrazyFunGameMode(mode!)),
  },
  {
    id: ADVANCED,
    category: ADVANCED,
    isShown: forExperienced(ADVANCED),
    title: () => strings.dashboard_advanced_game,
    about: () => strings.play_about_advanced,
    icon: 'moon',
    introId: introIds.PLAY_ADVANCED_GAME_VISITED,
    hasWins: canPlayAdvanced,
    play: () => handlePlayPressed(click.clickPlayAdvancedGame()),
  },
  {
    id: 'friends',
    // Neither level, wins nor active modes matter here, so newcomers see this option as well.
    title: () => strings.dashboard_play_with_friends,
    about: () => strings.play_about_friends,
    icon: 'users',
    play: () => handlePlayPressed(click.clickPlayWithFriends()),
  },
  {
    id: RANKED,
    // Hidden on a development host whatever the player's level; elsewhere the level and the active
    // mode decide.
    isShown: state => !isDevelopmentHost() && forExperienced(RANKED)(state),
    title: () => strings.common_ranked_games,
    about: () => strings.play_about_ranked,
    icon: 'trophy',
    introId: introIds.PLAY_RANKED_GAME_VISITED,
    hasWins: canPlayRanked,
    // Dispatched without `handlePlayPressed`, unlike the other games entered from this list by a
    // plain click.
    play: () => click.clickPlayRankedGames(),
  },
  {
    id: CUSTOM,
    isShown: forExperienced(CUSTOM),
    title: () => strings.common_custom_games,
    about: () => strings.play_about_custom,
    icon: 'rocket',
    introId: introIds.PLAY_CUSTOM_GAME_VISITED,
    play: () => handlePlayPressed(click.clickPlayCustomGames()),
  },
  {
    id: SANDBOX_2,
    category: SANDBOX_2,
    isShown: forExperienced(SANDBOX_2),
    title: () => strings.dashboard_sandbox_mode,
    about: () => strings.play_about_sandbox,
    hasWins: canPlaySandbox,
    // Needs the active mode just as the crazy game does, and relies on the same condition for it.
    play: mode => handlePlayPressed(click.clickPlaySandboxMode(mode!)),
  },
  {
    id: SANDBOX,
    // Needs the build's setting and an active mode, but not the level asked of the other sandbox.
    isShown: state => config.enableEarlyBirdBuild && isActive(SANDBOX)(state),
    // Fixed text, the same in every language.
    title: () => 'Early bird',
    about: () => strings.play_about_sandbox,
    icon: 'plane-departure',
    play: () => handlePlayPressed(click.clickPlayEarlyBird()),
  },
  {
    id: 'hero',
    isShown: canHeroJoin,
    title: () => strings.join_hero_game_title,
    about: () => strings.play_about_hero,
    picture: 'icon_hero',
    // Opens a dialog instead of entering a game, so a press alone takes no seat.
    play: () => showModal(MODAL_HERO_GAME),
  },
]
