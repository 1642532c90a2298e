import {defaultFlags} from '../core/defaultFlags.ts'
import {Game, type GameOptions} from './engine/game.ts'
import {modesOf} from './modes/all.ts'
import {cast, rules} from './roles/cast.ts'

type PlugIns = 'cast' | 'rules' | 'flags'

/** A game with all roles, by default under the feature flags of a new world. */
export const createGame = (options: Omit<GameOptions, PlugIns> & Partial<Pick<GameOptions, PlugIns>>) =>
  new Game({cast, rules: [...rules, ...modesOf(options.settings)], flags: defaultFlags(), ...options})
