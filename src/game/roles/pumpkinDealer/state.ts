/** Offers a deal at night. The player who gets it, of any role, answers by day and may then hold a bullet. */
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_PUMPKIN_DEALER_DEAL_REQUEST} from '~/game/dialogIds'
import {armedAbility, type BarAbility} from '~/game/roles/kit/ability'
import {knownVillager} from '~/game/roles/kit/ask'
import {playerOfDay} from '~/game/roles/kit/choice'
import {eventCounter} from '~/game/roles/kit/events'
import {allOf, isOpenDay} from '~/game/roles/kit/gates'
import {heldItem} from '~/game/roles/kit/heldItem'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {hasId, killablePlayer, livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday} from '~/game/state/phase'
import {canPerformAction, canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isDay, isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Holds the day of the offer and not a flag, so a deal left unanswered lapses once that day has
 * passed.
 */
const KEY_DEAL_RECEIVED_DAY = game.key<number>('pumpkin-dealer-deal-received-day')
const setDealDay = game.sets('SET_PUMPKIN_DEALER_DEAL_RECEIVED', {day: KEY_DEAL_RECEIVED_DAY})
const clearDeal = () => setDealDay({})
export const dealAnimations = eventCounter('pumpkin-dealer-deal-animations', 'PUMPKIN_DEALER_DEAL_ANIMATION')

/**
 * Owning and having used the bullet are kept apart, so a spent bullet can still be told from one
 * never received.
 */
export const bullet = heldItem({
  ownsKey: 'pumpkin-dealer-player-owns-bullet',
  usedKey: 'pumpkin-dealer-player-owns-bullet-used',
  receivedAction: 'SET_PUMPKIN_DEALER_PLAYER_OWNS_BULLET',
  usedAction: 'SET_PUMPKIN_DEALER_PLAYER_OWNS_BULLET_USED',
})
/**
 * Writes both bullet keys from a snapshot, where `bullet` itself changes them one event at a time.
 */
const setBullet = game.sets('SET_PUMPKIN_DEALER_BULLET', {ownsBullet: bullet.KEY_OWNS, bulletUsed: bullet.KEY_USED})

export const partner = playerOfDay(
  'pumpkin-dealer-selected-player-id',
  'pumpkin-dealer-selection-day',
  'PUMPKIN_DEALER_SELECT_PLAYER',
  {among: playerId => allOf(isNight, selfIsAlive, livingPlayer(playerId))},
)
/**
 * Marks the chosen partner by day, as long as both the partner and the own player live. The last
 * test ignores the seat and looks at the game alone.
 */
export const playerHasDealToday = matchingAll(hasId(partner.targetId), livingPlayer, () => allOf(isDay, selfIsAlive))

export const offer = armedAbility({
  armed: lastingSwitch('pumpkin-dealer-selection-active-day', 'SET_PUMPKIN_DEALER_SELECTION_ACTIVE'),
  when: canPerformNightAction,
  targets: otherLivingPlayer,
  choice: partner,
  send: ({playerId}) => send('pumpkin-dealer-offer', {playerId}),
})

/**
 * A deal from day 2 counts during day 2 and not in the night or on day 3, even if nothing cleared
 * it.
 */
export const hasDealToday = allOf(isDay, isToday(KEY_DEAL_RECEIVED_DAY))

/** A blocked player may still answer. */
export const dealButton: BarAbility = {
  isEnabled: allOf(hasDealToday, isOpenDay, selfIsAlive),
  // The press is expected to return nothing, so `void` drops what dispatching the modal gives
  // back.
  press: () => dispatch => void dispatch(showModal(MODAL_PUMPKIN_DEALER_DEAL_REQUEST)),
}

export const answerDeal =
  (answer: 'accept' | 'decline'): Operation =>
  (dispatch, getState) => {
    // The dialog can outlast the day, so the button's condition is tested again before anything is
    // sent. The deal is cleared only after send returns a truthy value; if it does not, the deal
    // stays and can be answered again.
    if (dealButton.isEnabled(getState()) && send(`pumpkin-dealer-${answer}`)) dispatch(clearDeal())
  }

export const shoot = armedAbility({
  armed: lastingSwitch('pumpkin-dealer-use-bullet-active-day', 'SET_USE_BULLET_ACTIVE_DAY'),
  when: canPerformAction,
  uses: bullet.uses,
  targets: killablePlayer,
  // Gives a question when the target is a known villager and undefined for other targets, so the
  // warning is kept for that case.
  question({playerId}, state) {
    if (!knownVillager(playerId)(state)) return undefined
    return {title: strings.common_warning, msg: strings.gunner_role_known_hint, positiveBtnText: strings.common_kill}
  },
  send: ({playerId}) => send('pumpkin-dealer-use-bullet', {playerId}),
  // Marks the bullet as used as part of shooting, without waiting for an event from the server.
  onSent: () => bullet.setUsed({used: true}),
  sound: SOUNDS.ROLE_GUNNER_SHOOT,
})

/**
 * The two snapshots, 'pumpkin-dealer-state' and 'pumpkin-dealer-own-deal', restore data without
 * touching the animation counter, while a deal received or made raises it. In
 * 'pumpkin-dealer-own-deal' the deal's day is split off and what remains, ownsBullet and
 * bulletUsed, goes to the bullet's setter.
 */
export const events = {
  'pumpkin-dealer-state': ({selectedPlayerId, selectionDay}) =>
    partner.setState({targetPlayerId: selectedPlayerId, day: selectionDay}),
  'pumpkin-dealer-own-deal': ({dealDay, ...ownBullet}) => [setDealDay({day: dealDay}), setBullet(ownBullet)],
  'pumpkin-dealer-deal-received': ({day}) => [setDealDay({day}), dealAnimations.happened()],
  'pumpkin-dealer-deal-withdrawn': clearDeal,
  'pumpkin-dealer-deal-made': () => dealAnimations.happened(),
  'pumpkin-dealer-bullet-received': () => bullet.received(),
} satisfies RoleState['events']
