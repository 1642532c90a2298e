/** Poisons a player at night. The poison shows on the next day and in the night after it, also to the victim. */
import type {Query} from '~/base/store'
import {foe, isRowWars} from '~/game/roles/juniorWerewolf/targets'
import {armedAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {hasId, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive, selfIsRecruit} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'

const KEY_CANDY_WOLF_ABILITY_USES = game.key<number>('candy-wolf-ability-uses')
const KEY_CANDY_WOLF_POISONED_PLAYER_ID = game.key<string>('candy-wolf-poisoned-playerId')
/**
 * The day on which the chosen victim shows as poisoned. The next key is separate because it
 * concerns this player's own poisoning, which can happen to somebody who is no candy wolf.
 */
const KEY_CANDY_WOLF_POISON_DAY = game.key<number>('candy-wolf-poison-day')
const KEY_CANDY_WOLF_SELF_POISON_DAY = game.key<number>('candy-wolf-self-poison-day')
/**
 * This choice is stored without a day, so it does not run out by itself. newPhaseStarted has to
 * empty it.
 */
const target = lastingPlayer('candy-wolf-selected-playerId', 'CANDY_WOLF_SET_SELECTED_PLAYER_ID', {
  among: livingPlayerWhile(selfIsAlive),
})

/** The number of this day, or at night of the day before. */
const latestDay: Query<number> = state => KEY_DAY(state) - (isNight(state) ? 1 : 0)

/**
 * A night has the same number as the day that follows it. With 3 stored, this holds in night 3 and
 * on day 3 through the first test, and in night 4 through the second, where latestDay is 4 - 1 =
 * 3. On day 4 both tests fail.
 */
export const isSelfPoisoned: Query<boolean> = state => {
  const day = KEY_CANDY_WOLF_SELF_POISON_DAY(state)
  return day === KEY_DAY(state) || day === latestDay(state)
}
/**
 * Stricter than isSelfPoisoned: with 3 stored, night 3 does not match yet, because latestDay is
 * still 2. The mark appears on day 3, lasts through night 4, and goes earlier if the player dies.
 */
export const candyWolfPlayerIsPoisoned = matchingAll(
  hasId(KEY_CANDY_WOLF_POISONED_PLAYER_ID),
  livingPlayerWhile(state => KEY_CANDY_WOLF_POISON_DAY(state) === latestDay(state)),
)

export const poison = armedAbility({
  armed: switchOfDay('candy-wolf-selection-day', 'CANDY_WOLF_SET_SELECTION_DAY'),
  when: allOf(canPerformNightAction, fromNight(2)),
  uses: KEY_CANDY_WOLF_ABILITY_USES,
  targets: foe(isRowWars, selfIsRecruit),
  choice: target,
  // Nothing is booked here after sending. The remaining uses and the poisoned player arrive with
  // 'candy-wolf-state'.
  send: ({playerId}) => send('candy-wolf-poison', {playerId}),
})

export const newPhaseStarted = () => target.select([])

export const events = {
  'candy-wolf-state': game.sets('CANDY_WOLF_SET_STATE', {
    selectedPlayerId: target.KEY_PLAYER_ID,
    poisonedPlayerId: KEY_CANDY_WOLF_POISONED_PLAYER_ID,
    abilityUses: KEY_CANDY_WOLF_ABILITY_USES,
    day: KEY_CANDY_WOLF_POISON_DAY,
  }),
  'candy-wolf-self-poisoned': game.sets('CANDY_WOLF_SET_POISONED', {day: KEY_CANDY_WOLF_SELF_POISON_DAY}),
} satisfies RoleState['events']
