/** Once a game, by day, reveals the role of a player who is no werewolf. */
import {pacifistReveal, revealablePlayer} from '~/game/roles/kit/revealing'
import type {RoleState} from '~/game/roles/kit/role'
import {except, matchingAll, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {playerIsWerewolf, sorcererMarkedPlayer} from '~/game/state/queries/bonds'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Either test is enough, so a player marked by the sorcerer can be a target even when the usual
 * test refuses.
 */
const revealableOrMarked: PlayerTest = playerId => state =>
  revealablePlayer(playerId)(state) || sorcererMarkedPlayer(playerId)(state)

/**
 * One call yields both the ability and the action for the server's state. The three target tests
 * apply together, so the mark does not open the way to a werewolf.
 */
export const {reveal, setRevealed} = pacifistReveal('wolf-pacifist', {
  when: canPerformDayAction,
  targets: matchingAll(otherLivingPlayer, except(playerIsWerewolf), revealableOrMarked),
  sound: SOUNDS.WOLF_PACIFIST_REVEAL,
})

export const events = {'wolf-pacifist-state': setRevealed} satisfies RoleState['events']
