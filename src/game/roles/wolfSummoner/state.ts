/** Brings one dead werewolf back when the night ends. */
import type {Query} from '~/base/store'
import {killedCauses} from '~/game/protocol/ids'
import {armedAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {eventCounter} from '~/game/roles/kit/events'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {deadPlayer, except, listedIn, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {playerIsWerewolf} from '~/game/state/queries/bonds'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerById, playersAsArray} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {KEY_REVEALED_RECRUIT_IDS} from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * One revival is assumed until a state event brings the real count.
 */
const WOLF_SUMMONER_REVIVE_COUNT = game.key('wolf-summoner-revive-count', 1)
const setState = game.sets('WOLF_SUMMONER_SET_STATE', {reviveCount: WOLF_SUMMONER_REVIVE_COUNT})

/**
 * The choice is kept together with its day and is limited to dead players. This test is looser
 * than `revivable`, which decides who can be picked.
 */
export const summoned = playerOfDay(
  'wolf-summoner-target-player-id',
  'wolf-summoner-target-day',
  'WOLF_SUMMONER_TARGET_SELECTED',
  {among: deadPlayer},
)
export const revivals = eventCounter('wolf-summoner-revivals', 'WOLF_SUMMONER_REVIVED')

/**
 * Names those who cannot return although they may count as werewolves: the fan, and whoever died
 * by suicide. For an unknown id `player` is undefined and neither comparison matches, so the other
 * tests of `revivable` have to turn it down.
 */
const fanOrFled: PlayerTest = playerId => state => {
  const player = playerById(playerId)(state)
  return player?.role === Roles.WEREWOLF_FAN || player?.killedCause === killedCauses.SUICIDE
}
/**
 * A player must pass all four tests. A dead werewolf whose cause of death is suicide passes the
 * first two and fails the third; a revealed recruit fails the last.
 */
const revivable = matchingAll(
  deadPlayer,
  playerIsWerewolf,
  except(fanOrFled),
  except(listedIn(KEY_REVEALED_RECRUIT_IDS)),
)
/**
 * Entries without an id are skipped, since the tests need one to look a player up.
 */
const hasRevivable: Query<boolean> = state => playersAsArray(state).some(({id}) => !!id && revivable(id)(state))
/**
 * With the flag on, night 1 fails and night 2 passes. With it off, the number of the night does
 * not matter.
 */
const isLateEnough: Query<boolean> = state => !featureFlag('season36RoleQOLEnabled')(state) || fromNight(2)(state)

/**
 * `hasRevivable` is part of the condition so that the ability is not offered when no seat could be
 * chosen.
 */
export const revive = armedAbility({
  armed: lastingSwitch('wolf-summoner-select-active', 'WOLF_SUMMONER_SET_SELECT_ACTIVE'),
  when: allOf(canPerformNightAction, isLateEnough, hasRevivable),
  uses: WOLF_SUMMONER_REVIVE_COUNT,
  targets: revivable,
  choice: summoned,
  send: ({playerId}) => send('wolf-summoner-revive', {playerId}),
})

/**
 * The same snapshot feeds two setters, one for the remaining count and one for the chosen player.
 * A revival is counted only if the own player is alive; otherwise the empty list leaves the
 * counter, and with it the announcement, untouched.
 */
export const events = {
  'wolf-summoner-state': snapshot => [setState(snapshot), summoned.setState(snapshot)],
  'wolf-summoner-revived': (_, state) => (selfIsAlive(state) ? [revivals.happened()] : []),
} satisfies RoleState['events']
