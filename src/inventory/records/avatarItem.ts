/** What an avatar wears, and the paint of its body. */
import {number, oneOf, or, record, text} from '~/base/record'
import {strings} from '~/base/texts/strings'
import {picture} from '~/core/records/imageInfo'
import {pricedInRoses, Purchasable} from '~/core/records/purchasable'
import {WORN_TYPES, type WornType} from '~/inventory/records/slots'

export type AvatarItemType = WornType | 'BODY_PAINT' | 'ITEM_SET'
/**
 * The position in this list is the number of a type, used by `getTypeByNumber` and
 * `getNumberByType`. The eleven worn types take 0 to 10 and `BODY_PAINT` takes 11, so a new or
 * moved entry renumbers what follows it.
 */
const ALL: readonly AvatarItemType[] = [...WORN_TYPES, 'BODY_PAINT']

const names = {
  CLOTHES_BODY: 'common_avatar_item_shirt',
  HAIR: 'common_avatar_item_hair',
  HAT: 'common_avatar_item_hat',
  GLASSES: 'common_avatar_item_glasses',
  GRAVESTONE: 'common_avatar_item_gravestone',
  FRONT: 'common_avatar_item_front',
  BACK: 'common_avatar_item_back',
  EYES: 'common_avatar_item_eyes',
  BADGE: 'common_avatar_item_badge',
  MASK: 'common_avatar_item_mask',
  MOUTH: 'common_avatar_item_mouth',
  BODY_PAINT: 'common_avatar_item_body_paint',
} as const

export const AvatarItemType = {
  /** Without item sets, which are worn in several places. */
  ALL,
  getTypeByNumber: (number: number): AvatarItemType | undefined => ALL[number],
  // Gives -1 for undefined, for `ITEM_SET` and for a type that is not listed; `getTypeByNumber`
  // turns -1 back into undefined.
  getNumberByType: (type: string | undefined) => ALL.indexOf(type as AvatarItemType),
  // `ITEM_SET` has no entry in `names`, so it gives an empty text, as an unknown type does.
  typeToString: (type: string): string => (type in names ? strings[names[type as keyof typeof names]] : ''),
}

const GENDERS = ['MALE', 'FEMALE'] as const
export type Gender = (typeof GENDERS)[number]
export const Gender = {
  ALL: GENDERS,
  getGenderByNumber: (number: number): Gender | undefined => GENDERS[number],
  // `MALE` is 0 and `FEMALE` is 1; an item without a gender gives -1.
  getNumberByGender: (gender: string | undefined) => GENDERS.indexOf(gender as Gender),
}

/**
 * `ITEM_SET` is added back to the accepted types here, because `ALL` lacks it.
 */
export class AvatarItem extends record(
  {
    storeImage: picture('avatarItems'),
    avatarSmallImage: picture('avatarItems'),
    avatarLargeImage: picture('avatarItems'),
    type: oneOf<AvatarItemType>([...ALL, 'ITEM_SET']),
    costInGems: number,
    minLevel: or(number, 0),
    gender: oneOf(GENDERS),
    ...pricedInRoses,
  },
  Purchasable,
) {}

const paint = picture('bodyPaints')
export class BodyPaint extends record(
  {
    name: text,
    storeImage: paint,
    bodyImageSmall: paint,
    bodyImageLarge: paint,
    headImageSmall: paint,
    headImageLarge: paint,
    mouthImageSmall: paint,
    mouthImageLarge: paint,
    handImage: paint,
  },
  Purchasable,
) {}
