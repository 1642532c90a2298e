/** An outfit while it is put together: the items themselves, with the body paint and the background. */
import {ExpectedError} from '~/base/errors'
import {any, record} from '~/base/record'
import {lookUp, type ById} from '~/core/records/byId'
import type {Background} from '~/core/records/scenery'
import {Avatar, type EquippedItems} from '~/inventory/records/avatar'
import {AvatarItem, BodyPaint} from '~/inventory/records/avatarItem'
import {perSlot, slotOf, SLOTS, type SlotType} from '~/inventory/records/slots'

/** An id that the catalogue lacks stands for an item without pictures, so that it is saved again as it came. */
export const itemWithId = <T>(items: ById<T>, id: string | undefined, type: new (object: object) => T) =>
  lookUp(items, id) ?? (id ? new type({id}) : undefined)

export class FashionedAvatar extends record({
  bodyPaint: any<BodyPaint>(),
  ...perSlot('field', () => any<AvatarItem>()),
  background: any<Background>(),
}) {
  static createFromEquippedItems(equipped: EquippedItems, avatarItems: ById<AvatarItem>, bodyPaints: ById<BodyPaint>) {
    return new FashionedAvatar({
      bodyPaint: itemWithId(bodyPaints, equipped.bodyPaintId, BodyPaint),
      ...perSlot('field', ({id}) => itemWithId(avatarItems, equipped[id], AvatarItem)),
    })
  }

  /** Always a plain outfit: a saved one that is changed no longer fits its picture and share code. */
  private changed(changes: object) {
    return new FashionedAvatar({...this, ...changes})
  }
  withItem(item: AvatarItem | undefined, slot: string) {
    const place = slotOf(slot)
    return this.changed(place ? {[place.field]: item} : {})
  }
  removeItemForType(slot: string) {
    return this.withItem(undefined, slot)
  }
  withBodyPaint(bodyPaint: BodyPaint | undefined) {
    return this.changed({bodyPaint})
  }
  withBackground(background: Background | undefined) {
    return this.changed({background})
  }

  /** Of the own outfit only the eyes, the clothes and the body stay; `itemIds` are taken over from the other one. */
  withItemsOf(other: FashionedAvatar, itemIds: readonly string[], bodyPaint = this.bodyPaint) {
    const {eyes, clothesBody} = this
    let outfit = new FashionedAvatar({eyes, clothesBody, bodyPaint})
    for (const id of itemIds) {
      const layer = other.getAvatarItemTypeForInventoryForItemId(id)
      if (layer) outfit = outfit.withItem(other.getItemForAvatarItemTypeForInventory(layer), layer)
    }
    return outfit
  }

  getItemForAvatarItemTypeForInventory(slot: string): AvatarItem | undefined {
    const place = slotOf(slot)
    return place && this[place.field]
  }
  /** Where the item is worn; the clothes are looked at first. */
  getAvatarItemTypeForInventoryForItemId(id: string | undefined): SlotType | undefined {
    const places = SLOTS.filter(({field}) => id && this[field]?.id === id)
    return (places.find(({type}) => type === 'CLOTHES_BODY') ?? places[0])?.slot
  }
  hasItemEquipped(id: string | undefined) {
    return !!this.getAvatarItemTypeForInventoryForItemId(id)
  }
  items(): AvatarItem[] {
    return SLOTS.map(({field}) => this[field]).filter(item => item !== undefined)
  }
  itemIds() {
    return this.items().map(item => item.id)
  }

  /** With the large pictures. */
  asAvatar() {
    return new Avatar({...perSlot('field', ({field}) => this[field]?.avatarLargeImage), bodyPaint: this.bodyPaint})
  }

  /** The background does not count. */
  equals(other: FashionedAvatar | undefined) {
    return (
      !!other &&
      this.bodyPaint?.id === other.bodyPaint?.id &&
      SLOTS.every(({field}) => this[field]?.id === other[field]?.id)
    )
  }

  /** What the server is told to save; it refuses a figure without a body. */
  asEquippedItemsRequest() {
    if (!this.bodyPaint) throw new ExpectedError('An outfit without a body paint cannot be saved')
    return {...this.ids(), bodyPaintId: this.bodyPaint.id}
  }
  protected ids() {
    return {...perSlot('id', ({field}) => this[field]?.id), backgroundId: this.background?.id}
  }
}
