/** The avatar's skin. */
import {strings} from '~/base/texts/strings'
import {AvatarPreview} from '~/inventory/components/AvatarPreview'
import {BodyPaintImagePreview} from '~/inventory/components/BodyPaintImagePreview'
import {ownershipMarks, type ItemKind} from '~/inventory/kinds/kind'
import {AVATAR_TOOLS} from '~/inventory/kinds/tools'
import {bodyPaintChanged} from '~/inventory/operations/outfit'
import {handleShop} from '~/inventory/operations/shopRoutes'
import type {BodyPaint} from '~/inventory/records/avatarItem'
import {KEY_PREVIEW_MODE} from '~/inventory/state/dressing'
import {ownedBodyPaintIds} from '~/inventory/state/inventory'
import {visibleBodyPaintsAsArray} from '~/inventory/state/lists'
import {activeFashionedAvatar} from '~/inventory/state/outfit'
import {featureFlag} from '~/settings/featureFlags/state'

export const bodyPaints: ItemKind<BodyPaint> = {
  title: () => strings.common_avatar_item_body_paint,
  isOffered: featureFlag('bodyPaintsEnabled'),
  canBeTriedOn: true,
  items: visibleBodyPaintsAsArray,
  keyOf: ({id}) => id,
  // A paint without a name is read out under the category's title, so the cell always has an
  // accessible name.
  label: ({name}) => name ?? strings.common_avatar_item_body_paint,
  // The selection follows the outfit that is active at the moment. With no outfit, or an outfit
  // without a paint, the left side is undefined and no cell is selected.
  marks: paint => state => ({
    ...ownershipMarks(paint, ownedBodyPaintIds(state).has(paint.id)),
    isSelected: activeFashionedAvatar(state)?.bodyPaint?.id === paint.id,
  }),
  Picture: ({item}) => <BodyPaintImagePreview bodyPaint={item} />,
  tap: paint => (dispatch, getState) => {
    // Trying on and wearing share one operation, `bodyPaintChanged`, unlike backgrounds, which use
    // a separate action for each. Ownership therefore matters only outside preview mode, where a
    // lacking paint leads to the shop.
    const mayWear = KEY_PREVIEW_MODE(getState()) || ownedBodyPaintIds(getState()).has(paint.id)
    dispatch(mayWear ? bodyPaintChanged(paint) : handleShop('bodyPaints', paint.id))
  },
  Preview: AvatarPreview,
  showsAvatar: () => true,
  tools: AVATAR_TOOLS,
}
