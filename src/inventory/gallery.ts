import {modalActionCreators} from '~/base/modals'
import {SCREEN_INVENTORY} from '~/base/screenIds'
import {as, press, push, row, run, see} from '~/gallery/steps'
import {MODAL_SWITCH_AVATAR} from '~/game/screen/dialogIds'
import {MODAL_CLAIM_AVATAR_SLOT, MODAL_CLAIM_ITEM} from '~/inventory/dialogIds'
import {getAvatarSlots} from '~/inventory/operations/slots'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import type {SubCategory} from '~/inventory/records/categories'
import {setCategory, setFavoriteItemModeActive} from '~/inventory/state/dressing'

const inventory = push(SCREEN_INVENTORY)
export const inventoryAt = (category: SubCategory) => [
  run(setCategory(category)),
  inventory,
  see(`category-${category}`),
]

export const rows = [
  row(SCREEN_INVENTORY, 'hats', inventory, see('category-HAT')),
  row(SCREEN_INVENTORY, 'skin colours', as('veteran'), inventoryAt('CLOTHES_BODY'), press('inventory_skin_color')),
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
  row(MODAL_CLAIM_ITEM, 'a gravestone', inventoryAt('GRAVESTONE'), press('item-bizv')),
  row(MODAL_CLAIM_ITEM, 'several roses', inventoryAt('SUB_ROSES'), press('item-package rose-single')),
  row(
    MODAL_CLAIM_AVATAR_SLOT,
    'one more',
    inventory,
    see('category-HAT'),
    run(modalActionCreators.showModalDeprecated({modalId: MODAL_CLAIM_AVATAR_SLOT})),
  ),
  row(
    MODAL_SWITCH_AVATAR,
    'saved outfits',
    as('veteran'),
    run(getAvatarSlots()),
    run(modalActionCreators.showModal(MODAL_SWITCH_AVATAR)),
    see('Outfit 2'),
  ),
]
