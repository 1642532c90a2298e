/** Each night douses up to two players, or ignites all who are doused. */
import {not, sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, seatAbility, buttonAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, killablePlayer, listedIn, livingPlayer, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

const MAX_PICKS = 2

const KEY_DOUSED_PLAYER_IDS = game.key('arsonist-doused-player-ids', NO_IDS, sameItems)
const KEY_IGNITE_USED_DAY = game.key<number>('arsonist-ignite-used-day')
const douseMode = switchOfDay('arsonist-douse-selected-day', 'ARSONIST_SET_DOUSE_SELECTED_DAY')
export const picks = severalPlayers('arsonist-douse-selected-target-ids', 'ARSONIST_SET_DOUSE_USED', {
  max: MAX_PICKS,
  // Picks show only by night, and only while both the own player and the picked one live.
  among: playerId => allOf(isNight, selfIsAlive, livingPlayer(playerId)),
})

const setState = game.sets('ARSONIST_SET_STATE', {
  dosed: KEY_DOUSED_PLAYER_IDS,
  selected: picks.KEY_PLAYER_IDS,
  day: KEY_IGNITE_USED_DAY,
})
/**
 * Writes the same key as the server's state, so the client can note an ignition ahead of the
 * answer.
 */
const setIgnited = game.sets('ARSONIST_SET_IGNITED', {day: KEY_IGNITE_USED_DAY})

/**
 * A doused player who dies drops out here, although the stored list still has the id. The last
 * test ignores the player and only asks whether the own one lives.
 */
export const playerIsDoused = matchingAll(listedIn(KEY_DOUSED_PLAYER_IDS), livingPlayer, () => selfIsAlive)
export const hasIgnited = isToday(KEY_IGNITE_USED_DAY)
/**
 * Once the fire is lit, dousing, taking back and igniting are all closed for that day.
 */
const canAct = allOf(canPerformNonVillagerKillingNightAction, not(hasIgnited))

/**
 * One command both douses and takes back, so the two abilities share the message, the sound and
 * the stored picks.
 */
const dousing = {
  choice: picks,
  send: ({playerId}: {readonly playerId: string}) => send('arsonist-douse', {playerId}),
  sound: SOUNDS.ROLE_ARSONIST_DOUSE,
  deselectSound: SOUNDS.ROLE_ARSONIST_DOUSE,
}

/**
 * Stays armed after the first pick, so the second needs no new press of the button. At two picks
 * `when` fails and no further seat is offered; `takeBack` has no such limit and can make room
 * again.
 */
export const douse = armedAbility({
  ...dousing,
  armed: douseMode,
  staysArmed: true,
  when: allOf(canAct, state => picks.selectedIds(state).length < MAX_PICKS),
  targets: matchingAll(killablePlayer, except(playerIsDoused)),
})

/** Needs no arming, and ends it. */
export const takeBack = seatAbility({
  ...dousing,
  when: canAct,
  targets: picks.playerIsSelected,
  onSent: () => douseMode.switched({day: undefined}),
})

/**
 * Dousing and igniting exclude each other within a night, so tonight's picks must be empty. At
 * least one doused player must still live: with `a` dead and `b` alive `b` is enough, with both
 * dead the button stays off.
 */
export const ignite = buttonAbility({
  when: allOf(
    canAct,
    state => picks.selectedIds(state).length === 0,
    state => KEY_DOUSED_PLAYER_IDS(state).some(id => playerIsDoused(id)(state)),
  ),
  question: state => ({
    title: strings.role_arsonist_ignite,
    msg: strings.role_arsonist_ignite_message,
    positiveBtnText: strings.role_arsonist_ignite,
    image: 'arsonist_ignite',
    ...(featureFlag('season36RoleQOLEnabled')(state) && {
      hintId: roleHintIds.ARSONIST_IGNITE,
      ignoresHintSetting: true,
    }),
  }),
  send: () => send('arsonist-ignite'),
  // Stores today at once, so `canAct` closes before the server answers and a second press cannot
  // send another fire.
  onSent: state => setIgnited({day: KEY_DAY(state)}),
  sound: SOUNDS.ARSONIST_IGNITE,
})

/**
 * Leftover picks would keep `ignite` shut in the next night and count towards its limit of two.
 * The doused players are a separate list from the server and stay.
 */
export const newPhaseStarted = () => picks.select([])

export const events = {
  'arsonist-state': setState,
} satisfies RoleState['events']
