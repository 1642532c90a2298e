/** Eats as many players in a night as its hunger allows. */
import {strings} from '~/base/texts/strings'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {explain} from '~/game/roles/kit/explain'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {killablePlayer, livingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Starts at 1, so one player can be eaten even before the server has told the hunger.
 */
export const KEY_CANNIBAL_EAT_COUNT = game.key('cannibal-eat-count', 1)
/**
 * The maximum is the key itself, not a number read once, so the limit follows when the server
 * changes the hunger.
 */
const meal = severalPlayers('cannibal-targets', 'CANNIBAL_TARGETS_SELECTED', {
  max: KEY_CANNIBAL_EAT_COUNT,
  among: playerId => allOf(isNight, selfIsAlive, livingPlayer(playerId)),
})

const setState = game.sets('CANNIBAL_SET_STATE', {eatCount: KEY_CANNIBAL_EAT_COUNT, targets: meal.KEY_PLAYER_IDS})

/**
 * Eating does not lower the hunger here, since the count is the cap on the whole choice and not
 * what is left of it. With a hunger of 3 and two players chosen, the key still says 3 and one more
 * fits.
 */
export const eat = seatAbility({
  when: canPerformNonVillagerKillingNightAction,
  targets: killablePlayer,
  choice: meal,
  send: ({playerId}) => send('cannibal-eat', {playerId}),
  sound: SOUNDS.CANNIBAL_EAT,
})

/**
 * Stays enabled through the night even when the choice is full, because pressing it merely
 * explains what to do on the seats.
 */
export const hungerButton: BarAbility = {
  isEnabled: allOf(isNight, state => KEY_CANNIBAL_EAT_COUNT(state) > 0),
  uses: KEY_CANNIBAL_EAT_COUNT,
  press: () =>
    explain({title: strings.role_cannibal_name, msg: strings.role_cannibal_select_target_hint, image: 'cannibal_eat'}),
}

/** A player who has survived must not use up the next night's hunger. */
export const newNightStarted = () => meal.select([])

export const events = {'cannibal-state': setState} satisfies RoleState['events']
