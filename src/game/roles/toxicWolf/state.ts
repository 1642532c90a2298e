/** Poisons a player, by day or (under the older rules) at night. The whole pack sees the poison during its night. */
import {sameItems, type Query} from '~/base/store'
import {armedAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf, either, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday} from '~/game/state/phase'
import {playerIsWerewolf} from '~/game/state/queries/bonds'
import {canPerformAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isDay, isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'

const KEY_ABILITY_USES_LEFT = game.key<number>('toxic-wolf-ability-uses-self')
const KEY_POISONED_PLAYER_IDS = game.key('toxic-wolf-poisoned-player-ids', NO_IDS, sameItems)
const KEY_POISON_DAY = game.key<number>('toxic-wolf-poison-day')

/**
 * True when the flag's list of reworked roles names this one. It moves the picking from night to
 * day.
 */
const picksByDay: Query<boolean> = state => reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.TOXIC_WOLF)
/**
 * Under the newer rules the whole day counts. Under the older ones it is the night, from the
 * second on, so night 1 offers no pick.
 */
const isPickPhase = either(picksByDay, isDay, allOf(isNight, fromNight(2)))

/**
 * The pick shows only in the phase in which it can be made, so it disappears from the seats once
 * that phase is over. The poisoned players are kept separately.
 */
const target = playerOfDay('toxic-wolf-selected-player-id', 'toxic-wolf-selection-day', 'TOXIC_WOLF_SELECT_PLAYER', {
  among: playerId => allOf(isPickPhase, selfIsAlive, livingPlayer(playerId)),
})

const setUsesLeft = game.sets('TOXIC_WOLF_SET_STATE', {remainingUses: KEY_ABILITY_USES_LEFT})
/**
 * Serves the full state of the role as well as the event that tells of the poisoning alone.
 */
const setPoisonedPlayers = game.sets('TOXIC_WOLF_SET_POISONED_PLAYERS', {
  targetPlayerIds: KEY_POISONED_PLAYER_IDS,
  day: KEY_POISON_DAY,
})

/** A choice that took the last use can still be moved or taken back. */
const hasPoison: Query<boolean> = state =>
  (KEY_ABILITY_USES_LEFT(state) ?? 0) > 0 || target.targetId(state) !== undefined

/**
 * The uses are added outside armedAbility, so they are there for the button to show but do not
 * reach the rules built inside. There `hasPoison` decides instead. With one use left and p3
 * picked, the count falls to 0, yet the known target keeps the ability open for moving the pick.
 * Passing the uses in would hand the count to those rules as well.
 */
export const poison = {
  ...armedAbility({
    armed: switchOfDay('toxic-wolf-selection-active-day', 'TOXIC_WOLF_SET_SELECTION_ACTIVE'),
    when: allOf(isPickPhase, hasPoison, canPerformAction),
    targets: matchingAll(otherLivingPlayer, except(playerIsWerewolf)),
    choice: target,
    send: ({playerId}) => send('toxic-wolf-poison', {playerId}),
  }),
  uses: KEY_ABILITY_USES_LEFT,
}

/**
 * Poison of an earlier day no longer counts, and by day nothing is shown even if the day matches.
 */
const isPoisonNight = allOf(isNight, isToday(KEY_POISON_DAY))
/** Only in the night of the poison. */
export const poisonedPlayerIds: Query<readonly string[]> = state =>
  isPoisonNight(state) ? KEY_POISONED_PLAYER_IDS(state) : NO_IDS

/**
 * One state from the server feeds three places. The pick arrives as a list, of which the first
 * entry is taken; a missing or empty list gives undefined, which means no pick. The same day dates
 * both the pick and the poisoning.
 */
export const events = {
  'toxic-wolf-state': ({day, selectionTargetPlayerIds, selectedTargetPlayerIds, remainingUses}) => [
    setUsesLeft({remainingUses}),
    target.setState({targetPlayerId: selectionTargetPlayerIds?.[0], day}),
    setPoisonedPlayers({targetPlayerIds: selectedTargetPlayerIds, day}),
  ],
  'toxic-wolf-poisoned': setPoisonedPlayers,
} satisfies RoleState['events']
