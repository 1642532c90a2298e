/*
 * Describes the inventory's screens and dialogs in chosen states as rows for a gallery: each names
 * a target, a title for the state and the steps that lead to it. The helpers at the top bundle
 * steps that recur, so that most rows read as a short path of player, category and presses. Steps
 * build on the ones before them, so their order within a row matters.
 */
import {showModal} from '~/base/modals'
import {
  SCREEN_CRAFT_TALISMAN,
  SCREEN_INVENTORY,
  SCREEN_LOADING_SCREEN_PREVIEW,
  SCREEN_SETTINGS,
  SCREEN_VOTING_GALLERY,
} from '~/base/screenIds'
import type {RootState} from '~/base/store'
import {loadNewItems} from '~/core/operations/catalogue'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {allow, as, filled, flags, press, push, row, run, see, step, type} from '~/gallery/steps'
import {MODAL_SWITCH_AVATAR} from '~/game/screen/dialogIds'
import {
  MODAL_AVATAR_ITEMS_TAGGING,
  MODAL_CLAIM_AVATAR_SLOT,
  MODAL_CLAIM_ITEM,
  MODAL_FAVOURITE_EMOJI,
  MODAL_INVENTORY_FILTER_AND_SORT,
  MODAL_PROFILE_ICON_COLOR_PICKER,
  MODAL_RANDOM_ITEMS_FILTER,
  MODAL_ROLE_ICON_INFO,
  MODAL_SHARE_AVATAR_CODE,
  MODAL_SHARE_AVATAR_IMAGE,
  MODAL_UPGRADE_TALISMAN,
} from '~/inventory/dialogIds'
import {getAvatarSlots, getSetSharedAvatarId} from '~/inventory/operations/slots'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import type {SubCategory} from '~/inventory/records/categories'
import {setCategory, setFavoriteItemModeActive, setSelectedRoleIcon, setShowNewOnly} from '~/inventory/state/dressing'
import {visibleRoleIconsForInventoryList} from '~/inventory/state/lists'
import {activeAvatar} from '~/inventory/state/outfit'
import {KEY_AVATAR_SLOTS} from '~/inventory/state/slots'
import {sacrificeCandidates, setTalismanToSacrifice} from '~/inventory/state/talismans'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'

/**
 * Steps are plain values, so this one is made once and shared by the rows and helpers that open
 * the inventory.
 */
const inventory = push(SCREEN_INVENTORY)
/**
 * Sets the category in the state before the screen is pushed, so the inventory opens on it, and
 * ends by looking for that category's mark, such as `category-HAT`. It gives an array, which `row`
 * takes among single steps.
 */
const inventoryAt = (category: SubCategory) => [run(setCategory(category)), inventory, see(`category-${category}`)]

/**
 * The player comes first, because the category and whatever follows are meant to act on that
 * player's state.
 */
const veteranAt = (category: SubCategory) => [as('veteran'), ...inventoryAt(category)]
/**
 * Depends on the order of the visible list and needs at least one icon in it: the `!` only quiets
 * the type checker, and an empty list would give undefined.
 */
const firstRoleIcon = (state: RootState) => visibleRoleIconsForInventoryList(state)[0]!
/**
 * The icon is looked up when the step runs, not when this module loads, so it comes from the state
 * that the row's earlier steps have produced.
 */
const selectRoleIcon = run((dispatch, getState) => dispatch(setSelectedRoleIcon(firstRoleIcon(getState()))))
/**
 * Opened without a player or slot, so the dialog falls back to the own worn slot and offers the
 * field for entering a code.
 */
const showShareCode = run(showModal(MODAL_SHARE_AVATAR_CODE))

/**
 * Needs the code dialog to be open already, since it types into that dialog's field, and at least
 * two saved outfits in the state. Pressing the look-up button is left to the row.
 */
const enterCodeOfAnotherOutfit = step(async stage => {
  const state = stage.getState()
  // Index 1 is the second saved outfit. Its code is asked for with the own player id, so the row
  // needs no code written down that would have to exist beforehand.
  const code = await stage.dispatch(getSetSharedAvatarId(KEY_AVATAR_SLOTS(state)![1]!, ownPlayerId(state)!))
  // `type` makes a step rather than typing at once, and the code is known only now, so the new
  // step is run by hand on the same stage. Awaiting it keeps the row's next press from coming
  // before the text is in.
  await type('share_avatar_enter_code', code!).run?.(stage)
})
/**
 * Picks the first candidate at the time it runs, with a count of 2. The crafting row uses this
 * step twice in succession, and the second run reads the candidates again from the state the first
 * one left.
 */
const chooseTalisman = run((dispatch, getState) =>
  dispatch(setTalismanToSacrifice({talismanId: sacrificeCandidates(getState())[0]!.id, count: 2})),
)

/**
 * A target may appear several times, told apart by the title, as the code dialog is for the own
 * code, another outfit and a friend's. The friend's row goes through a profile, so the dialog gets
 * its player from there instead of from the helper above. Steps that load data stand before those
 * that show it: the saved outfits are fetched before their dialog opens. Names given to `press`
 * are followed in turn, so in the talisman rows `common_edit` has to come before the button it
 * leads to.
 */
export const rows = [
  row(SCREEN_VOTING_GALLERY, 'invitation', push(SCREEN_VOTING_GALLERY)),
  row(SCREEN_INVENTORY, 'hats', inventory, see('category-HAT')),
  row(SCREEN_INVENTORY, 'skin colours', as('veteran'), inventoryAt('CLOTHES_BODY'), press('inventory_skin_color')),
  row(
    SCREEN_INVENTORY,
    'fewest features',
    flags({
      additionalAvatarItemLayersEnabled: false,
      avatarBackgroundsEnabled: false,
      bodyPaintsEnabled: false,
      season32InventoryChangesEnabled: false,
      shareAvatarActive: false,
    }),
    inventoryAt('HAIR'),
  ),
  row(
    SCREEN_INVENTORY,
    'trying on',
    run(setPreviewAndNavigateToInventory({avatarItemIds: ['ge49', 'quf']})),
    see('inventory_exit_preview_mode'),
  ),
  row(
    SCREEN_INVENTORY,
    'marking favourites',
    as('veteran'),
    inventoryAt('GRAVESTONE'),
    run(setFavoriteItemModeActive(true)),
  ),
  row(
    SCREEN_INVENTORY,
    'backgrounds',
    as('veteran'),
    inventoryAt('SUB_BACKGROUNDS'),
    press('inventory_background_show_avatar'),
  ),
  row(SCREEN_INVENTORY, 'roses', as('veteran'), inventoryAt('SUB_ROSES')),
  row(SCREEN_INVENTORY, 'sets', veteranAt('ITEM_SET'), press('tap-?')),
  row(SCREEN_INVENTORY, 'body paints', veteranAt('BODY_PAINT')),
  row(SCREEN_INVENTORY, 'talismans', inventoryAt('SUB_TALISMANS')),
  row(SCREEN_INVENTORY, 'boosters', inventoryAt('SUB_XP_BOOSTERS'), see('common_activate')),
  row(SCREEN_INVENTORY, 'profile icons', inventoryAt('SUB_PROFILE_ICONS')),
  row(SCREEN_INVENTORY, 'icon frames', veteranAt('SUB_PROFILE_ICON_BORDERS'), press('tap-b01')),
  row(SCREEN_INVENTORY, 'role icons', veteranAt('SUB_ROLE_ICONS'), selectRoleIcon, press('role_card_equip')),
  row(
    SCREEN_INVENTORY,
    'new role icons',
    inventoryAt('SUB_ROLE_ICONS'),
    run(loadNewItems(14 * 24)),
    run(setShowNewOnly(true)),
  ),
  row(SCREEN_INVENTORY, 'emojis', inventoryAt('SUB_EMOJIS'), press('tap-e00')),
  row(SCREEN_INVENTORY, 'loading screens', veteranAt('SUB_LOADING_SCREENS')),
  row(SCREEN_LOADING_SCREEN_PREVIEW, 'the own', inventoryAt('SUB_LOADING_SCREENS'), press('inventory_full_screen')),
  row(
    SCREEN_CRAFT_TALISMAN,
    'two chosen',
    veteranAt('SUB_TALISMANS'),
    press('common_edit', 'talisman_crafting_confirmation_craft'),
    chooseTalisman,
    chooseTalisman,
  ),
  row(MODAL_UPGRADE_TALISMAN, 'one step', veteranAt('SUB_TALISMANS'), press('common_edit', 'common_upgrade')),
  row(
    MODAL_FAVOURITE_EMOJI,
    'choosing',
    inventoryAt('SUB_EMOJIS'),
    press('common_favourites', 'common_edit', 'winking face'),
  ),
  row(
    MODAL_PROFILE_ICON_COLOR_PICKER,
    'blended',
    veteranAt('SUB_PROFILE_ICONS'),
    press('profile_icon_colors', 'profile_icon_gradient'),
  ),
  row(MODAL_ROLE_ICON_INFO, 'owned and locked', inventoryAt('SUB_ROLE_ICONS'), selectRoleIcon, press('role_icons_all')),
  row(
    MODAL_ROLE_DETAILS,
    'with icons',
    as('veteran'),
    run((dispatch, getState) => dispatch(showModal(MODAL_ROLE_DETAILS, {role: firstRoleIcon(getState()).role!}))),
  ),
  row(
    MODAL_RANDOM_ITEMS_FILTER,
    'trying on',
    inventoryAt('ITEM_SET'),
    press('inventory_preview_mode', 'inventory_random_filter', 'filter_only_inventory'),
  ),
  row(
    MODAL_INVENTORY_FILTER_AND_SORT,
    'items',
    inventoryAt('HAT'),
    press('inventory_filter_and_sort_title', 'inventory_new'),
  ),
  row(
    MODAL_AVATAR_ITEMS_TAGGING,
    'all items',
    as('veteran'),
    push(SCREEN_SETTINGS),
    press('common_avatar_items_tagging'),
    allow('text', 'editors see the names of files'),
  ),
  row(MODAL_SHARE_AVATAR_CODE, 'the own code', inventoryAt('HAT'), showShareCode, see('share-code')),
  row(
    MODAL_SHARE_AVATAR_CODE,
    'another outfit',
    veteranAt('HAT'),
    showShareCode,
    enterCodeOfAnotherOutfit,
    press('share_avatar_look_up'),
    see('share_avatar_equip'),
  ),
  row(
    MODAL_SHARE_AVATAR_CODE,
    "a friend's outfit",
    run(showModal(MODAL_PROFILE, {playerId: 'resident-2'})),
    press(filled('share_avatar_code_of_slot', 2)),
    see('share-code'),
  ),
  row(
    MODAL_SHARE_AVATAR_IMAGE,
    'composing',
    inventoryAt('HAT'),
    run((dispatch, getState) => dispatch(showModal(MODAL_SHARE_AVATAR_IMAGE, {avatar: activeAvatar(getState())}))),
  ),
  row(MODAL_CLAIM_ITEM, 'a gravestone', inventoryAt('GRAVESTONE'), press('tap-lpgv')),
  row(MODAL_CLAIM_ITEM, 'several roses', inventoryAt('SUB_ROSES'), press('tap-package rose-single')),
  row(MODAL_CLAIM_AVATAR_SLOT, 'one more', inventory, see('category-HAT'), run(showModal(MODAL_CLAIM_AVATAR_SLOT))),
  row(
    MODAL_SWITCH_AVATAR,
    'saved outfits',
    as('veteran'),
    run(getAvatarSlots()),
    run(showModal(MODAL_SWITCH_AVATAR)),
    see(filled('inventory_avatar_slot', 2)),
  ),
]
