/**
 * The villagers: everything they can wear, and how it is drawn. All layers share one canvas, so
 * pictures stacked in `layerOrder` give exactly what `composeAvatar` draws at once.
 */
export type {AvatarItem, BodyPaintItem, PictureFile} from './avatars/items'
export type {Equipped, Look, Slot} from './avatars/compose'
export {avatarItems, bodyPaints, earnedItemIds} from './avatars/items'
export {
  avatarItemPicture,
  avatarLayers,
  avatarPictures,
  composeAvatar,
  composeGravestone,
  defaultAvatars,
  defaultBodyPaintId,
  defaultEyesId,
  defaultGravestoneId,
  layerOrder,
  slotTypes,
} from './avatars/compose'
export {outfits} from './avatars/outfits'
export {randomAvatar, smilingAvatar} from './avatars/random'
export {canvas as avatarCanvas} from './avatars/design'
