/** Hands out meat from the second night on. A fed player can be tapped again when no meat is left. */
import {update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {explain} from '~/game/roles/kit/explain'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'

const KEY_MEAT_COUNT = game.key<number>('butcher-meat-count')
/**
 * The choice itself has no upper limit, because the meat count is what bounds it. A fixed maximum
 * here would be a second limit to keep in step with the server.
 */
export const guests = severalPlayers('butcher-target-player-ids', 'BUTCHER_TARGETS_SELECTED', {
  max: Infinity,
  dayKey: 'butcher-key-selection-day',
  among: playerId => allOf(isNight, selfIsAlive, livingPlayer(playerId)),
})

/**
 * The guests and their day come from the server together, so that the choice is filed under the
 * right night.
 */
const setState = game.sets('BUTCHER_SET_STATE', {
  remainingMeat: KEY_MEAT_COUNT,
  targetPlayerIds: guests.KEY_PLAYER_IDS,
  day: guests.KEY_CHOSEN_DAY,
})

/**
 * A negative portion gives meat back: from 2, feeding somebody leaves 1, and taking it back makes
 * 1 - (-1) = 2. A count not yet told is taken as 0.
 */
const meatGiven = game.on<{portions: number}>('BUTCHER_MEAT_GIVEN', (state, {portions}) =>
  update(state, KEY_MEAT_COUNT, count => (count ?? 0) - portions),
)

export const canGiveMeat = allOf(isNight, fromNight(2), state => (KEY_MEAT_COUNT(state) ?? 0) > 0)

/**
 * The missing meat closes the targets but not the ability itself. If canGiveMeat stood in the
 * 'when' condition, the last portion would also stop the butcher from taking a fed player off
 * again.
 */
export const feed = seatAbility({
  when: allOf(canPerformNightAction, fromNight(2)),
  targets: matchingAll(otherLivingPlayer, () => canGiveMeat),
  choice: guests,
  send: ({playerId}) => send('butcher-give-meat', {playerId}),
  onSent: (_, {isDeselect}) => meatGiven({portions: isDeselect ? -1 : 1}),
})

export const meatButton: BarAbility = {
  isEnabled: canGiveMeat,
  uses: KEY_MEAT_COUNT,
  // The button gives nothing away. It only tells the player to tap a seat, where the feeding
  // happens.
  press: () => explain({msg: strings.role_doctor_select_target, image: 'butcher_action_button'}),
}

export const events = {'butcher-state': setState} satisfies RoleState['events']
