import {defaultFlags} from '../core/defaultFlags.ts'
import {Game, type GameOptions} from './engine/game.ts'
import {modesOf} from './modes/all.ts'
import {festivalGarland} from './modes/garland.ts'
import {cast, rules} from './roles/cast.ts'

type PlugIns = 'cast' | 'rules' | 'flags'
interface Options extends Omit<GameOptions, PlugIns>, Partial<Pick<GameOptions, PlugIns>> {
  /** The picture of the running festival, if it has one. */
  readonly garland?: string | undefined
}

/** A game with all roles, by default under the feature flags of a new world. */
export function createGame({garland, ...options}: Options) {
  const allRules = [...rules, ...modesOf(options.settings)]
  if (garland) allRules.push(festivalGarland(garland))
  return new Game({cast, rules: allRules, flags: defaultFlags(), ...options})
}
