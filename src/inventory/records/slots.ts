/**
 * Where an avatar wears its items: eleven kinds of place, each with a second layer above the first.
 * Everything that goes through the places reads this table.
 */
const rows = [
  // kind of item, its id as the server names it, its place in an avatar, number in the compact catalogue, and how far in front it is drawn
  {type: 'HAIR', id: 'avatarHairId', field: 'hair', number: 1, depth: 7},
  {type: 'CLOTHES_BODY', id: 'avatarClothesBodyId', field: 'clothesBody', number: 0, depth: 2},
  {type: 'GLASSES', id: 'avatarGlassesId', field: 'glasses', number: 3, depth: 9},
  {type: 'HAT', id: 'avatarHatId', field: 'hat', number: 2, depth: 10},
  {type: 'GRAVESTONE', id: 'gravestoneId', field: 'gravestone', number: 4, depth: undefined},
  {type: 'FRONT', id: 'avatarFrontId', field: 'front', number: 5, depth: 11},
  {type: 'BACK', id: 'avatarBackId', field: 'back', number: 6, depth: 0},
  {type: 'EYES', id: 'avatarEyesId', field: 'eyes', number: 7, depth: 6},
  {type: 'BADGE', id: 'avatarBadgeId', field: 'badge', number: 8, depth: 3},
  {type: 'MASK', id: 'avatarMaskId', field: 'mask', number: 9, depth: 8},
  {type: 'MOUTH', id: 'avatarMouthId', field: 'mouth', number: 10, depth: 5},
] as const
/** The body paint lies between the items: its body behind the clothes, its head behind the face. */
export const BODY_DEPTH = 1
export const HEAD_DEPTH = 4

type Row = (typeof rows)[number]
export type WornType = Row['type']
export type SlotType = WornType | `${WornType}_2`
type ItemIdField = Row['id'] | `${Row['id']}2`
export type SlotField = Row['field'] | `${Row['field']}2`
interface Slot {
  readonly slot: SlotType
  readonly type: WornType
  readonly id: ItemIdField
  readonly field: SlotField
  /** Nothing for what is not drawn on the figure. */
  readonly depth: number | undefined
}

/** In the order in which worn items are listed. */
export const SLOTS: readonly Slot[] = rows.flatMap(({type, id, field, depth}) => [
  {slot: type, type, id, field, depth},
  {
    slot: `${type}_2` as const,
    type,
    id: `${id}2` as const,
    field: `${field}2` as const,
    depth: depth === undefined ? undefined : depth + 0.5,
  },
])
const bySlot = new Map<string, Slot>(SLOTS.map(slot => [slot.slot, slot]))
/** Nothing for the body paint and for what is no place of an item. */
export const slotOf = (slot: string) => bySlot.get(slot)

/** The drawn places, from the back to the front. */
export const DRAWN_SLOTS = SLOTS.filter(slot => slot.depth !== undefined).toSorted((a, b) => a.depth! - b.depth!)

/** One value for each place, under the name that `key` tells. */
export const perSlot = <K extends 'id' | 'field', T>(key: K, value: (slot: Slot) => T) =>
  Object.fromEntries(SLOTS.map(slot => [slot[key], value(slot)])) as Record<Slot[K], T>

export const WORN_TYPES: readonly WornType[] = rows.toSorted((a, b) => a.number - b.number).map(row => row.type)
