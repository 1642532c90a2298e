import {createHash} from 'node:crypto'
import {arrange} from './music'
import type {Recipe} from './recipe'

const digest = (data: string | Uint8Array) => createHash('sha1').update(data).digest('hex').slice(0, 12)

/** Of what a recipe plays, however it is written: a sound whose fingerprint changes has to be rendered again. */
export function fingerprint(recipe: Recipe): string {
  const played = recipe.kind === 'music' ? {...recipe, track: arrange(recipe.track)} : recipe
  return digest(JSON.stringify(played, (_, value) => (typeof value === 'function' ? digest(new Uint8Array(value().buffer)) : value)))
}
