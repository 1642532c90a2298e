/** Corrupts a player each night, and sees the corrupted on the day after. */
import {sameItems} from '~/base/store'
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {killablePlayer, listedIn, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday} from '~/game/state/phase'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

const KEY_CORRUPTED_PLAYER_IDS = game.key('corruptor-corrupted-player-ids', NO_IDS, sameItems)
/**
 * Dates the list of the corrupted. The list itself may stay in the store longer, but is shown only
 * while this day is today.
 */
const KEY_CORRUPTED_DAY = game.key<number>('corruptor-corrupted-day')
const setCorrupted = game.sets('CORRUPTOR_SET_STATE', {
  corruptedPlayerIds: KEY_CORRUPTED_PLAYER_IDS,
  day: KEY_CORRUPTED_DAY,
})

/**
 * The choice lapses with its day, and also when the chosen player or the corruptor dies.
 */
export const target = playerOfDay('corruptor-target-player-id', 'corruptor-target-day', 'CORRUPTOR_TARGET_SELECTED', {
  among: livingPlayerWhile(selfIsAlive),
})
/**
 * With day 3 stored, the corrupted are shown while the current number is 3 and vanish at 4,
 * without anybody emptying the list. A corruptor who has died no longer sees them.
 */
export const playerIsCorrupted = matchingAll(
  listedIn(KEY_CORRUPTED_PLAYER_IDS),
  livingPlayerWhile(allOf(selfIsAlive, isToday(KEY_CORRUPTED_DAY))),
)

/**
 * Taking the choice back plays the same sound as making it.
 */
export const corrupt = seatAbility({
  when: canPerformNonVillagerKillingNightAction,
  targets: killablePlayer,
  choice: target,
  send: ({playerId}) => send('corruptor-corrupt', {playerId}),
  sound: SOUNDS.CORRUPTOR_SELECT,
  deselectSound: SOUNDS.CORRUPTOR_SELECT,
})

/**
 * Both setters get the whole snapshot, so its one day dates the target as well as the list of the
 * corrupted. Renaming that field would break both.
 */
export const events = {
  'corruptor-state': snapshot => [target.setState(snapshot), setCorrupted(snapshot)],
} satisfies RoleState['events']
