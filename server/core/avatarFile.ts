/** The picture of a whole figure: its name tells what it wears, so that it can be drawn at any time. */
import {avatarCanvas, slotTypes, type Equipped} from '../../assets/avatars.ts'

const PLACES = ['bodyPaintId', ...Object.keys(slotTypes)] as (keyof Equipped)[]

export const avatarFile = (outfit: Equipped) => ({
  fileName: `${PLACES.map(place => outfit[place] ?? '').join('~')}.png`,
  width: Math.round(avatarCanvas.width / 3),
  height: Math.round(avatarCanvas.height / 3),
})
export const outfitOf = (name: string): Equipped =>
  Object.fromEntries(
    name
      .split('~')
      .map((id, at) => [PLACES[at], id])
      .filter(([place, id]) => place && id),
  )
