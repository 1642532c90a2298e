/** Putting outfits together from lists of items. */
import type {ById} from '~/core/records/byId'
import type {AvatarItem, Gender} from '~/inventory/records/avatarItem'
import {slotOf, type SlotField, type WornType} from '~/inventory/records/slots'

type Layers = Partial<Record<SlotField, AvatarItem>>

/** Each first layer gets the first item that suits the gender. Where a list has both genders, the other one is left out. */
export function createAvatarObjectFromItems(
  items: readonly AvatarItem[],
  defaultEyes: AvatarItem | undefined,
  defaultGravestone: AvatarItem | undefined,
  gender: Gender = 'MALE',
): Layers {
  const ofGender = (wanted: Gender | undefined) => items.filter(item => item.gender === wanted)
  const isMixed = ofGender('MALE').length > 0 && ofGender('FEMALE').length > 0
  const clothes = [...ofGender(undefined), ...ofGender('MALE'), ...ofGender('FEMALE')].filter(
    ({type}) => type === 'CLOTHES_BODY',
  )
  const rest = isMixed ? ofGender(undefined) : items

  const layers: Layers = {}
  for (const item of [...ofGender(gender), ...clothes, ...rest, defaultEyes, defaultGravestone]) {
    const field = slotOf(item?.type ?? '')?.field
    if (field) layers[field] ??= item
  }
  return layers
}

export const pickRandom = <T>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)]

/** Prefers items of the gender, then neutral ones. `mayBeEmpty` gives nothing every second time. */
export function getRandomItem(
  type: WornType,
  mayBeEmpty: boolean,
  catalogue: ById<AvatarItem>,
  pool: readonly string[],
  gender?: Gender,
) {
  if (mayBeEmpty && Math.random() <= 0.5) return undefined
  const ofType = pool.map(id => catalogue.get(id)).filter((item): item is AvatarItem => item?.type === type)
  if (!gender) return pickRandom(ofType)
  return pickRandom(ofType.filter(item => item.gender === gender)) ?? pickRandom(ofType.filter(item => !item.gender))
}
