/** Places one trap a night, up to three, and activates them all at once. */
import {not, sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, buttonAbility, seatAbility} from '~/game/roles/kit/ability'
import {ask, type Question} from '~/game/roles/kit/ask'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, listedIn, livingPlayer, matchingAll, livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'

/**
 * Limits the traps that are placed but not yet activated.
 */
export const MAX_TRAPS = 3
const showsTrap = livingPlayerWhile(selfIsAlive)

/**
 * Tonight's trap, at most one. It is kept apart from the traps of earlier nights, because only
 * this one can be taken back with a tap.
 */
export const chosen = severalPlayers('trapper-trap-selected-target-id', 'TRAPPER_TRAP_SELECTED', {
  max: 1,
  among: showsTrap,
})
/**
 * Traps lying in wait. Once activated they are listed under the next key, and the two lists are
 * shown and checked separately.
 */
export const KEY_TRAPPED_PLAYER_IDS = game.key('trapper-trapped-player-ids', NO_IDS, sameItems)
export const KEY_ACTIVATED_PLAYER_IDS = game.key('trapper-activated-player-ids', NO_IDS, sameItems)
const KEY_ACTIVATE_USED_DAY = game.key<number>('trapper-activate-used-day')
const placing = switchOfDay('trapper-trap-selected-day', 'TRAPPER_SET_TRAP_SELECTED_DAY')

const setActivated = game.sets('TRAPPER_SET_ACTIVATED', {day: KEY_ACTIVATE_USED_DAY})
const setState = game.sets('TRAPPER_SET_STATE', {
  trappedSelected: chosen.KEY_PLAYER_IDS,
  trapsPlaced: KEY_TRAPPED_PLAYER_IDS,
  trapsActivated: KEY_ACTIVATED_PLAYER_IDS,
  activatedOnDay: KEY_ACTIVATE_USED_DAY,
})
/**
 * Empties only tonight's pick. The placed and the activated traps stay, as they last beyond the
 * phase.
 */
export const newPhaseStarted = () => chosen.select(NO_IDS)

export const usedActivateToday = isToday(KEY_ACTIVATE_USED_DAY)
export const playerIsTrapped = matchingAll(showsTrap, listedIn(KEY_TRAPPED_PLAYER_IDS))
export const playerIsTrappedActivated = matchingAll(showsTrap, listedIn(KEY_ACTIVATED_PLAYER_IDS))
/**
 * Activating ends all work with traps for the day: placing, taking back and a second activation
 * are closed together.
 */
const canUseTraps = allOf(canPerformNightAction, not(usedActivateToday))

const replaceWarning = (): Question => ({
  title: strings.common_warning,
  msg: strings.role_trapper_replace_traps_warning,
})

/**
 * Has no `choice` of its own, since taking back is left to `takeBack`. With two traps placed
 * another one is possible, with three it is not. A seat that already has a trap of any kind,
 * tonight's included, is no target.
 */
export const placeTrap = armedAbility({
  armed: placing,
  when: allOf(canUseTraps, state => KEY_TRAPPED_PLAYER_IDS(state).length < MAX_TRAPS),
  targets: matchingAll(
    livingPlayer,
    except(playerIsTrapped),
    except(playerIsTrappedActivated),
    except(chosen.playerIsSelected),
  ),
  // Warns only if activated traps are there to be replaced. Otherwise it returns undefined, and
  // the trap is placed without a question.
  question: (_, state) => (KEY_ACTIVATED_PLAYER_IDS(state).length ? replaceWarning() : undefined),
  send: ({playerId}) => send('trapper-set-trap', {playerId}),
})

/** Tonight's trap is taken back with a tap, armed or not. */
export const takeBack = seatAbility({
  when: canUseTraps,
  targets: chosen.playerIsSelected,
  choice: chosen,
  // The same message as for placing. The two abilities never compete for a seat, because placeTrap
  // leaves out the very seat that this one accepts.
  send: ({playerId}) => send('trapper-set-trap', {playerId}),
})

/**
 * Needs at least one trap on a living player. If p3 and p4 are trapped and p3 is dead, p4 is
 * enough; with both dead there is nothing to activate.
 */
export const activate = buttonAbility({
  when: allOf(canUseTraps, state => KEY_TRAPPED_PLAYER_IDS(state).some(id => livingPlayer(id)(state))),
  question: () => ({
    title: strings.role_trapper_activate,
    msg: strings.role_trapper_activate_message,
    positiveBtnText: strings.role_trapper_activate,
    image: 'trapper_trap_active',
  }),
  send: () => send('trapper-activate-traps'),
  // Notes today as the day of use right after sending, which closes `canUseTraps` before the
  // server answers.
  onSent: state => setActivated({day: KEY_DAY(state)}),
})

/**
 * Removes a single trap after a question, waiting or activated. It asks only whether the player
 * still has one, not for the night or for an unused activation.
 */
export const removeTrap = (playerId: string) =>
  ask({
    title: strings.common_warning,
    msg: strings.role_trapper_remove_trap_confirmation,
    can: state => playerIsTrapped(playerId)(state) || playerIsTrappedActivated(playerId)(state),
    act: () => send('trapper-remove-trap', {playerId}),
  })

/**
 * Each state from the server also ends the placing mode, so after a trap is confirmed the next tap
 * on a seat does not place another. The button has to arm it again.
 */
export const events = {
  'trapper-state': snapshot => [setState(snapshot), placing.set(false)],
} satisfies RoleState['events']
