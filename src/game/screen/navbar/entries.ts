/** What the bar of a game offers beside the way out. */
import {showModal} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {type TextKey, strings} from '~/base/texts/strings'
import {MODAL_CHALLENGES} from '~/challenges/dialogIds'
import {getChallengesProgress} from '~/challenges/operations/load'
import {playerHasLevelToShare} from '~/core/state/ownPlayer'
import {MODAL_TALISMAN_GAME} from '~/game/controls/dialogIds'
import {MODAL_FAQ, MODAL_SWITCH_AVATAR} from '~/game/screen/dialogIds'
import {canHeroSearchWhileDead} from '~/game/state/queries/ownPlayer'
import {gameStatusIsLobbyOrIntro, hasVoice, isRanked} from '~/game/state/queries/status'
import {KEY_GAME_FINISHED_AWARD} from '~/game/state/results'
import {KEY_IS_TUTORIAL, captureScreenSet} from '~/game/state/status'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {isWeb} from '~/platform/checks'
import {MODAL_HERO_GAME} from '~/play/dialogIds'
import {featureFlag} from '~/settings/featureFlags/state'
import {MODAL_SETTINGS} from '~/settings/dialogIds'
import type {GlyphName} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'
import {changeAvatarSlotAvailable} from '~/inventory/state/slots'

/**
 * An entry is plain data, drawn as a row by `BurgerMenu` or as a button by the bar. `text` is a
 * key that is looked up when drawing, and it is also the React key of the row, so it must be
 * unique within `menu`. Give an entry an icon or an image; the row takes the icon if there are
 * both.
 */
export interface NavbarEntry {
  readonly text: TextKey
  readonly icon?: GlyphName
  readonly image?: PictureName
  /**
   * Left out, the entry is offered in any state.
   */
  readonly when?: Query<boolean>
  /**
   * Builds the operation at the press, so the texts it passes on are looked up then and not when
   * the module loads.
   */
  readonly run: () => Operation<unknown>
}
const isTutorial = KEY_IS_TUTORIAL
const isNoTutorial: Query<boolean> = state => !isTutorial(state)

export const help: NavbarEntry = {
  text: 'common_faq',
  icon: 'question-circle',
  run: () => showModal(MODAL_FAQ, {negativeBtnText: strings.common_ok, showFAQInGame: true}),
}
/**
 * Opens the same dialog as `help`; the parameter alone limits it to the rules.
 */
const rules: NavbarEntry = {
  text: 'rules_title',
  icon: 'file-lines',
  run: () => showModal(MODAL_FAQ, {negativeBtnText: strings.common_ok, showRulesOnly: true}),
}
const talismans: NavbarEntry = {
  text: 'common_talismans',
  image: 'inventory_tab_talismans',
  run: () => showModal(MODAL_TALISMAN_GAME),
}

/** Without the menu its entries are buttons of the settings' dialog. */
const showSettings = (): Operation => (dispatch, getState) => {
  // Read once on opening: the buttons and options of the dialog are settled at that moment.
  const state = getState()
  const ranked = isRanked(state)
  const hasMenu = featureFlag('season41QOLEnabled')(state)
  // With the menu these would be offered twice. Without it a ranked game gets help and rules, any
  // other game talismans as well. None of the three has a `when`, so no filter is needed.
  const others = hasMenu ? [] : [help, rules, ...(ranked ? [] : [talismans])]
  dispatch(
    showModal(MODAL_SETTINGS, {
      showAsInGame: true,
      hideSoundOptions: hasVoice(state),
      ...(ranked ? {negativeBtnText: strings.common_close} : {positiveBtnText: strings.common_ok}),
      buttons: others.map(({text, run}) => ({title: strings[text], onPress: () => dispatch(run())})),
    }),
  )
}
export const settings: NavbarEntry = {text: 'common_settings', icon: 'cog', run: showSettings}
export const share: NavbarEntry = {
  text: 'common_share',
  icon: 'share-alt',
  // The bar and the menu both ask this through `isOffered`, so the rule is kept in one place.
  when: state => !isWeb() && playerHasLevelToShare(state) && isNoTutorial(state),
  run: () => dispatch => {
    // Just sets the flag in the store; the capture itself is not done here. The mark after it has
    // the id of the hint on the share button, so sharing from the menu settles that hint too.
    dispatch(captureScreenSet({capture: true}))
    return dispatch(markVisited(introIds.SHARE_CAPTURE_GAME_VISITED))
  },
}

/**
 * The avatar can be changed in the lobby or the intro, and then just with a slot available.
 */
const showChangeAvatarOption: NavbarEntry['when'] = state =>
  gameStatusIsLobbyOrIntro(state) && changeAvatarSlotAvailable(state)

/**
 * The order here is the order on the screen. Entries whose condition fails are left out without
 * moving the others around.
 */
export const menu: readonly NavbarEntry[] = [
  settings,
  share,
  help,
  rules,
  {
    text: 'common_avatar',
    icon: 'tshirt',
    when: showChangeAvatarOption,
    run: () => showModal(MODAL_SWITCH_AVATAR),
  },
  talismans,
  {
    text: 'common_challenges',
    image: 'daily_challenges_icon_lobby',
    run: () => (dispatch, getState) => {
      dispatch(showModal(MODAL_CHALLENGES, {isInGame: true}))
      // Progress is fetched again when the award of a finished game is there. The dialog is
      // already open by then and does not wait for it.
      if (KEY_GAME_FINISHED_AWARD(getState())) void dispatch(getChallengesProgress())
    },
  },
  {
    text: 'common_hero',
    image: 'icon_hero',
    when: canHeroSearchWhileDead,
    run: () => showModal(MODAL_HERO_GAME),
  },
]
/**
 * Turns an entry into a query for `useQuery` or for a filter. Each call makes a new function.
 */
export const isOffered =
  ({when}: NavbarEntry): Query<boolean> =>
  state =>
    !when || when(state)
