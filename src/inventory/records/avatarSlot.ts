/** A saved outfit of a player. */
import {isPlain, number, or, record, text} from '~/base/record'
import type {ById} from '~/core/records/byId'
import {picture} from '~/core/records/imageInfo'
import {Background} from '~/core/records/scenery'
import {Avatar, EquippedItems} from '~/inventory/records/avatar'
import type {AvatarItem, BodyPaint} from '~/inventory/records/avatarItem'
import {FashionedAvatar, itemWithId} from '~/inventory/records/fashionedAvatar'
import {perSlot} from '~/inventory/records/slots'

/** As the server sends it, by the ids of what is worn. */
class SlotIds extends record(
  {slot: number, visibility: text, backgroundId: text, sharedAvatarId: text},
  EquippedItems,
) {}

export class AvatarSlot extends record(
  {
    /** From 0, in the player's order. */
    slot: or(number, 0),
    visibility: text,
    renderedAvatarImage: picture('avatars'),
    sharedAvatarId: text,
  },
  FashionedAvatar,
) {
  /**
   * The ids are read through `SlotIds` first and then exchanged for items of the catalogues. An id
   * that its catalogue lacks becomes an item with nothing but that id, so `forServerUpdate` can
   * still send it back.
   */
  static fromAvatarItemIds(
    object: unknown,
    avatarItems: ById<AvatarItem>,
    backgrounds: ById<Background>,
    bodyPaints: ById<BodyPaint>,
  ) {
    if (!isPlain(object)) return undefined
    const sent = new SlotIds(object)
    // `createFromEquippedItems` fills in only the body paint and the worn items, so the background
    // has to be looked up here.
    return new AvatarSlot({
      ...FashionedAvatar.createFromEquippedItems(sent, avatarItems, bodyPaints),
      background: itemWithId(backgrounds, sent.backgroundId, Background),
      slot: sent.slot,
      visibility: sent.visibility,
      renderedAvatarImage: sent.renderedAvatarImage,
      sharedAvatarId: sent.sharedAvatarId || undefined,
    })
  }
  /**
   * Entries that are not plain objects are dropped, so a position in the result can differ from
   * the one in the answer; `slot` tells which outfit it is.
   */
  static fromAvatarItemIdsObjectArray(
    objects: unknown,
    ...catalogue: [ById<AvatarItem>, ById<Background>, ById<BodyPaint>]
  ): AvatarSlot[] {
    return Array.isArray(objects)
      ? objects.map(object => AvatarSlot.fromAvatarItemIds(object, ...catalogue)).filter(slot => slot !== undefined)
      : []
  }

  /**
   * Unlike `asEquippedItemsRequest`, this does not throw without a body paint: `bodyPaintId` is
   * then undefined.
   */
  forServerUpdate() {
    return {slot: this.slot, visibility: this.visibility, bodyPaintId: this.bodyPaint?.id, ...this.ids()}
  }
  /** For lists of outfits. */
  asSmallAvatar() {
    return new Avatar({
      ...perSlot('field', ({field}) => this[field]?.avatarSmallImage),
      bodyPaint: this.bodyPaint,
      renderedAvatarImage: this.renderedAvatarImage,
    })
  }
}
