/** Lends out rain sticks at night, and can take back those that are not broken. */
import {get, set, update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, seatAbility, type SeatAbility, type Tap} from '~/game/roles/kit/ability'
import {eventCounter} from '~/game/roles/kit/events'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, livingPlayer, matchingAll, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {sameValues} from '~/game/state/lists'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * Has no default, so it can be undefined, and the two updates below each bring their own fallback.
 */
export const KEY_ABILITY_USES_LEFT = game.key<number>('rainmaker-ability-uses-left')
/** By holder: whether the stick is broken. */
export const KEY_USED_STICK_PLAYER_MAP = game.key<Readonly<Record<string, boolean>>>(
  'rainmaker-used-stick-player-map',
  {},
  sameValues,
)

const setState = game.sets('SET_RAINMAKER_STATE', {
  abilityUses: KEY_ABILITY_USES_LEFT,
  usedStickPlayerMap: KEY_USED_STICK_PLAYER_MAP,
})
const showers = eventCounter('rainmaker-rain-count', 'SET_RAINMAKER_RAIN_ACTIVE')

const selection = switchOfDay('rainmaker-selection-day', 'SET_RAINMAKER_SELECTION_DAY')
/**
 * Books the gift without waiting for the server's next state: one use less, and an intact stick
 * for the holder. An unset count is taken as 1 and becomes 0, so it never turns negative that way.
 */
const stickGiven = game.on<{playerId: string}>('RAINMAKER_STICK_GIVEN', (state, {playerId}) => {
  const spent = update(state, KEY_ABILITY_USES_LEFT, (count = 1) => count - 1)
  return update(spent, KEY_USED_STICK_PLAYER_MAP, sticks => ({...sticks, [playerId]: false}))
})
/**
 * Undoes stickGiven: an unset count is taken as 0 and becomes 1. It also writes today into the
 * selection key, which arms the button for passing the stick on.
 */
const stickTakenBack = game.on<{playerId: string}>('RAINMAKER_STICK_TAKEN_BACK', (state, {playerId}) => {
  const refunded = update(state, KEY_ABILITY_USES_LEFT, (count = 0) => count + 1)
  const armed = set(refunded, selection.key, get(state, KEY_DAY))
  // Drops the holder from the copied map. Writing false instead would leave them with an intact
  // stick, and true with a broken one.
  return update(armed, KEY_USED_STICK_PLAYER_MAP, ({[playerId]: _, ...others}) => others)
})

/**
 * The map has three answers: true is broken, false is intact, and a missing entry means no stick.
 * The strict comparisons here and below keep undefined out of both tests; a plain negation would
 * make everybody without a stick a holder.
 */
export const playerUsedStick: PlayerTest = playerId => state => KEY_USED_STICK_PLAYER_MAP(state)[playerId] === true
export const holdsIntactStick: PlayerTest = playerId => state => KEY_USED_STICK_PLAYER_MAP(state)[playerId] === false

/**
 * Shared by giving and taking back, so both send the same command with just the player's id. What
 * differs is which seats are open and how the local state is booked afterwards.
 */
const handling = {
  when: allOf(canPerformNightAction, fromNight(2)),
  question: () =>
    ({
      title: strings.role_rainmaker_give_stick_hint_title,
      msg: strings.role_rainmaker_give_stick_hint_msg,
      positiveBtnText: strings.common_ok,
      image: 'rainmaker_stick',
      hintId: roleHintIds.RAINMAKER_SELECTION_HINT,
    }) as const,
  send: ({playerId}: Tap) => send('rainmaker-give-stick', {playerId}),
}

/**
 * Leaves out holders of intact sticks, whom takeStickBack requires, so no seat is a target of both
 * abilities.
 */
export const giveStick = armedAbility({
  ...handling,
  armed: selection,
  uses: KEY_ABILITY_USES_LEFT,
  targets: matchingAll(otherLivingPlayer, except(holdsIntactStick), except(playerUsedStick)),
  staysArmed: true,
  onSent: (_, {playerId}) => stickGiven({playerId}),
})

/** Needs neither the button nor a stick in hand, and arms the button, so that the next tap passes the stick on. */
export const takeStickBack: SeatAbility = {
  ...seatAbility({
    ...handling,
    targets: matchingAll(livingPlayer, holdsIntactStick),
    onSent: (_, {playerId}) => stickTakenBack({playerId}),
  }),
  playerIsSelected: matchingAll(() => isNight, holdsIntactStick),
}

/**
 * A count of 0 becomes undefined, so there is no latest shower before the first one.
 */
export const rules: RoleState['rules'] = {latestShower: state => showers.count(state) || undefined}

export const events = {
  'rainmaker-state': setState,
  'rainmaker-rain-started': () => showers.happened(),
} satisfies RoleState['events']
