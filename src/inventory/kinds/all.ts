/** The table of item kinds: a row for each category of the inventory. A category without a row is not offered. */
import {avatarItemKind} from '~/inventory/kinds/avatarItems'
import {backgrounds} from '~/inventory/kinds/backgrounds'
import type {ItemKind} from '~/inventory/kinds/kind'
import {roses} from '~/inventory/kinds/roses'
import {CLOTHING_SLOTS, type SubCategory} from '~/inventory/records/categories'

export const itemKinds: {readonly [C in SubCategory]?: ItemKind} = {
  ...Object.fromEntries(CLOTHING_SLOTS.map(slot => [slot, avatarItemKind(slot)])),
  SUB_ROSES: roses,
  SUB_BACKGROUNDS: backgrounds,
}
