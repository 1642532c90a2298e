import type {RoleId} from '~/game/protocol/kit'
import type {Death} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'

/** Explains a kill that `role` has prevented. By day everybody has seen the attempt; at night only the two involved. */
export function reportSurvival(game: Game, role: RoleId, {target, by}: Death) {
  game.report(game.isNight ? game.seatsOf([target.id, by?.id]) : 'all', role, 'role_attack_survived', target)
}
