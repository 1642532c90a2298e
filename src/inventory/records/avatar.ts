/** An avatar as the server tells it, by the ids of what it wears, and as it is drawn, by pictures. */
import {any, one, record, text} from '~/base/record'
import {lookUp, type ById} from '~/core/records/byId'
import {picture, type ImageInfo} from '~/core/records/imageInfo'
import {ProfileIconInfo} from '~/core/records/profileIcons'
import type {AvatarItem, BodyPaint} from '~/inventory/records/avatarItem'
import {BODY_DEPTH, DRAWN_SLOTS, HEAD_DEPTH, perSlot, SLOTS} from '~/inventory/records/slots'

export class Avatar extends record({
  ...perSlot('field', () => any<ImageInfo>()),
  bodyPaint: any<BodyPaint>(),
  renderedAvatarImage: any<ImageInfo>(),
}) {
  /** Whether both look alike; the server's picture of the figure does not count, since it may come later. */
  equals(other: Avatar | undefined) {
    return (
      !!other && SLOTS.every(({field}) => this[field] === other[field]) && this.bodyPaint?.id === other.bodyPaint?.id
    )
  }

  /** What is drawn, from the back to the front. `isLarge` chooses the size of the body paint and has to suit the items' pictures. */
  layers(isLarge: boolean): readonly ImageInfo[] {
    if (this.renderedAvatarImage) return [this.renderedAvatarImage]
    const {bodyPaint: paint, mouth, mouth2} = this
    const ofPaint = isLarge
      ? [paint?.bodyImageLarge, paint?.headImageLarge, paint?.mouthImageLarge]
      : [paint?.bodyImageSmall, paint?.headImageSmall, paint?.mouthImageSmall]
    const [body, head, ownMouth] = ofPaint
    const items = (from: number, to: number) =>
      DRAWN_SLOTS.filter(({depth}) => depth! > from && depth! < to).map(({field}) => this[field])
    const face = mouth || mouth2 ? undefined : ownMouth
    return [
      ...items(-1, BODY_DEPTH),
      body,
      ...items(BODY_DEPTH, HEAD_DEPTH),
      head,
      face,
      ...items(HEAD_DEPTH, Infinity),
    ].filter(layer => layer !== undefined)
  }
}

export class EquippedItems extends record({
  ...perSlot('id', () => text),
  profileIconInfo: one(ProfileIconInfo),
  bodyPaintId: text,
  roseSkinId: text,
  renderedAvatarImage: picture('avatars'),
}) {
  /** With the small pictures: other players are drawn in seats and lists. */
  asAvatar(avatarItems: ById<AvatarItem> | undefined, bodyPaints: ById<BodyPaint> | undefined) {
    return new Avatar({
      ...perSlot('field', ({id}) => lookUp(avatarItems, this[id])?.avatarSmallImage),
      bodyPaint: lookUp(bodyPaints, this.bodyPaintId),
      renderedAvatarImage: this.renderedAvatarImage,
    })
  }
}
