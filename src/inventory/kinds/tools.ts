/** The buttons over the preview. A kind names those that it wants; `COMMON_TOOLS` come with every kind. */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_LOADING_SCREEN_PREVIEW} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {ownLevel, playerHasLevelToShare} from '~/core/state/ownPlayer'
import {appHintIds, hintIds} from '~/intros/ids'
import {showHintAlert} from '~/intros/operations'
import {MODAL_INVENTORY_FILTER_AND_SORT} from '~/inventory/dialogIds'
import {canSwitchPreviewGender, switchPreviewGender} from '~/inventory/operations/previews'
import {resetAvatarSlot} from '~/inventory/operations/slots'
import {resetPreview, shareAvatar, togglePreviewMode, toggleShuffleLoadingScreens} from '~/inventory/operations/visit'
import * as dressing from '~/inventory/state/dressing'
import {activeLoadingScreen} from '~/inventory/state/outfit'
import {showResetAvatarSlotButton} from '~/inventory/state/slots'
import {isWeb} from '~/platform/checks'
import {featureFlag} from '~/settings/featureFlags/state'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * The run function only builds an operation, and nothing happens until that is dispatched. It is
 * handed the state the switch has now, not the one that is wanted, so a tool that sets a value has
 * to pass on the opposite, as avatarOnBackground does with !isOn.
 */
export interface Tool {
  readonly label: TextKey
  readonly icon: GlyphName
  /**
   * Left out where a tool has no condition of its own, as with previewMode.
   */
  readonly when?: Query<boolean>
  /** For a switch: whether it is on, and its icon then. */
  readonly isOn?: Query<boolean>
  /**
   * Optional even beside isOn: avatarOnBackground is a switch that names a single icon.
   */
  readonly iconWhileOn?: GlyphName
  readonly run: (isOn: boolean) => Operation<unknown>
}

/** Explains itself first, until the player has switched that hint off. */
const explained =
  (
    hintId: string,
    title: TextKey,
    msg: TextKey,
    run: Operation<unknown>,
    [yes, no]: readonly [TextKey, TextKey] = ['common_ok', 'common_cancel'],
  ): Operation =>
  dispatch =>
    dispatch(
      showHintAlert(
        {title: strings[title], msg: strings[msg], positiveBtnText: strings[yes], negativeBtnText: strings[no]},
        hintId,
        () => dispatch(run),
      ),
    )

/**
 * The minimum itself is enough: with a minimum of 10, level 10 passes and level 9 does not.
 */
const mayFilter: Query<boolean> = state => ownLevel(state) >= config.minLevelForInventorySortingAndFilter
/**
 * The first call fixes the flag while the table is built. The function it returns is the tool's
 * run, which has no use for isOn and opens the dialog anew at each press.
 */
const showFilter = (isRoleIcons: boolean) => () => showModal(MODAL_INVENTORY_FILTER_AND_SORT, {isRoleIcons})

/**
 * Checked with satisfies rather than annotated, because an annotation as Record<string, Tool>
 * would widen the keys to string, and ToolId could no longer tell a misspelt tool from a real one.
 */
const table = {
  filterAndSort: {label: 'inventory_filter_and_sort_title', icon: 'gear', when: mayFilter, run: showFilter(false)},
  sortRoleIcons: {
    label: 'inventory_filter_and_sort_title',
    icon: 'gear',
    // The feature flag comes on top of the level, so a player below the minimum does not get this
    // tool even with the flag on.
    when: state => mayFilter(state) && featureFlag('season34QOLEnabled')(state),
    run: showFilter(true),
  },
  previewMode: {
    label: 'inventory_preview_mode',
    icon: 'eye',
    iconWhileOn: 'eye-slash',
    isOn: dressing.KEY_PREVIEW_MODE,
    run: togglePreviewMode,
  },
  resetPreview: {
    label: 'inventory_reset_preview',
    icon: 'trash-undo-alt',
    // Both are needed: changes left over while the preview is off do not bring the button up.
    when: state => dressing.KEY_PREVIEW_MODE(state) && dressing.KEY_PREVIEW_HAS_CHANGES(state),
    run: resetPreview,
  },
  previewGender: {
    label: 'inventory_switch_gender',
    icon: 'venus-mars',
    when: canSwitchPreviewGender,
    // Calling switchPreviewGender here only makes the operation; explained dispatches it from the
    // alert's callback, so declining the hint leaves the preview alone.
    run: () =>
      explained(
        hintIds.INVENTORY_PREVIEW_GENDER_SELECTION,
        'common_preview',
        'avatar_preview_multiple_genders_switch_msg',
        switchPreviewGender(),
      ),
  },
  undoSlot: {
    label: 'common_undo',
    icon: 'history',
    when: showResetAvatarSlotButton,
    // Replaces the default pair of OK and Cancel, since this hint is answered with yes or no.
    run: () =>
      explained(
        appHintIds.INVENTORY_RESET_AVATAR_SLOT_HINT,
        'common_undo',
        'inventory_undo_avatar_slot',
        resetAvatarSlot(),
        ['common_yes', 'common_no'],
      ),
  },
  share: {
    label: 'common_share',
    icon: 'share-alt',
    // Not offered in preview mode, whatever the flag and the level say.
    when: state =>
      featureFlag('shareAvatarActive')(state) && playerHasLevelToShare(state) && !dressing.KEY_PREVIEW_MODE(state),
    run: shareAvatar,
  },
  onlyEquipped: {
    label: 'inventory_show_only_active_title',
    icon: 'toggle-off',
    iconWhileOn: 'toggle-on',
    isOn: dressing.KEY_SHOW_ONLY_EQUIPPED,
    // Only switching on is explained. With isOn false the toggle sets true after the hint; with
    // isOn true it sets false straight away.
    run(isOn) {
      const toggle: Operation<unknown> = dispatch => dispatch(dressing.setShowOnlyEquippedItems(!isOn))
      return isOn
        ? toggle
        : explained(
            appHintIds.INVENTORY_SHOW_ONLY_EQUIPPED_ITEMS_HINT,
            'inventory_show_only_active_title',
            'inventory_show_only_active_msg',
            toggle,
          )
    },
  },
  autoplay: {
    label: 'inventory_autoplay_backgrounds_title',
    icon: 'play-circle',
    iconWhileOn: 'pause-circle',
    // Outside the web the flag is not even read; on the web the tool depends on it.
    when: state => !isWeb() || featureFlag('inventoryLargeBackgroundAutoPlayActive')(state),
    isOn: dressing.KEY_AUTOPLAY_BACKGROUNDS,
    // Unlike onlyEquipped, this goes through the hint in both directions.
    run: isOn =>
      explained(
        appHintIds.INVENTORY_AUTOPLAY_BACKGROUNDS_HINT,
        'inventory_autoplay_backgrounds_title',
        'inventory_autoplay_backgrounds_msg',
        dispatch => dispatch(dressing.setAutoplayBackgrounds(!isOn)),
      ),
  },
  avatarOnBackground: {
    label: 'inventory_background_show_avatar',
    icon: 'user-tie',
    isOn: dressing.KEY_BACKGROUND_SHOW_AVATAR,
    // Takes effect at once, with no hint in between.
    run: isOn => dispatch => dispatch(dressing.setBackgroundShowAvatar(!isOn)),
  },
  shuffleLoadingScreens: {
    label: 'inventory_random_loading_screen_title',
    icon: 'random',
    iconWhileOn: 'long-arrow-alt-right',
    isOn: dressing.KEY_SHUFFLE_LOADING_SCREENS,
    // The toggle gets no target value, so isOn is not passed on here.
    run: () =>
      explained(
        appHintIds.INVENTORY_SHUFFLE_LOADING_SCREENS_HINT,
        'inventory_random_loading_screen_title',
        'inventory_random_loading_screen_msg',
        toggleShuffleLoadingScreens(),
      ),
  },
  wholeLoadingScreen: {
    label: 'inventory_full_screen',
    icon: 'expand',
    // The state is read when the operation is dispatched, so the screen that opens is the one
    // active at the press and not at drawing time.
    run: () => (_, getState) =>
      void NavigationService.push(SCREEN_LOADING_SCREEN_PREVIEW, {loadingScreen: activeLoadingScreen(getState())}),
  },
  leaveNewOnly: {
    label: 'inventory_show_all_items',
    icon: 'sparkles',
    when: dressing.KEY_SHOW_NEW_ONLY,
    isOn: dressing.KEY_SHOW_NEW_ONLY,
    // Can set a fixed false, because the same query decides whether the button is there: it shows
    // only while the filter is on.
    run: () => dispatch => dispatch(dressing.setShowNewOnly(false)),
  },
} satisfies Record<string, Tool>

export type ToolId = keyof typeof table
/**
 * Seen through Tool, each entry has the optional members too. The narrower type of the table would
 * not let a caller read when on a tool picked by a variable id.
 */
export const tools: Readonly<Record<ToolId, Tool>> = table
/**
 * Adds no button in the ordinary case, as leaveNewOnly has a condition of its own.
 */
export const COMMON_TOOLS: readonly ToolId[] = ['leaveNewOnly']
/** For the kinds that are worn on the avatar. */
export const AVATAR_TOOLS: readonly ToolId[] = [
  'filterAndSort',
  'previewMode',
  'resetPreview',
  'previewGender',
  'undoSlot',
  'share',
]
