/** The shield and the sword of a player who got one from a forger, whatever that player's role. */
import {not, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {showHintModal} from '~/game/operations/hints'
import {armedAbility, type BarAbility} from '~/game/roles/kit/ability'
import {playEffect} from '~/game/roles/kit/events'
import {allOf, anyOf} from '~/game/roles/kit/gates'
import {heldItem} from '~/game/roles/kit/heldItem'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {killablePlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformDayAction, selfIsBlockedByRoleAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {hintEnabled} from '~/intros/state'
import {SOUNDS} from '~assets/out/sounds'

export const shield = heldItem({
  ownsKey: 'forger-player-owns-shield',
  usedKey: 'forger-player-owns-shield-used',
  receivedAction: 'SET_FORGER_PLAYER_OWNS_SHIED',
  usedAction: 'SET_FORGER_PLAYER_OWNS_SHIED_USED',
})

export const sword = heldItem({
  ownsKey: 'forger-player-owns-sword',
  usedKey: 'forger-player-owns-sword-used',
  receivedAction: 'SET_FORGER_PLAYER_OWNS_SWORD',
  usedAction: 'SET_FORGER_PLAYER_OWNS_SWORD_USED',
})

/**
 * Writes the same four keys that the two held items expose, so one message sets ownership and use
 * of both shield and sword.
 */
const setOwnItems = game.sets('SET_FORGER_OWN_ITEMS', {
  shield: shield.KEY_OWNS,
  shieldUsed: shield.KEY_USED,
  sword: sword.KEY_OWNS,
  swordUsed: sword.KEY_USED,
})

/** The server uses the shield, so its button only explains it. */
export const shieldButton: BarAbility = {
  isEnabled: shield.isUsable,
  uses: shield.uses,
  press: () => showHintModal(strings.role_forger_name, strings.role_forger_info_given_shield),
}

/**
 * Arming the sword is separate from striking: the switch arms it, and a tap on a killable player
 * then leads to the question below.
 */
export const strike = armedAbility({
  armed: lastingSwitch('forger-use-sword-active-day', 'SET_USE_SWORD_ACTIVE_DAY'),
  when: canPerformDayAction,
  uses: sword.uses,
  targets: killablePlayer,
  question: ({playerName}) => ({
    title: strings.common_kill,
    msg: strings.formatString(strings.role_forger_info_given_sword, playerName),
    positiveBtnText: strings.common_kill,
    image: 'forger_given_sword',
    hintId: roleHintIds.FORGER_SWORD_GIVEN_PLAYER_HINT,
  }),
  villagerWarning: () => strings.gunner_role_known_hint,
  send: ({playerId}) => send('forger-use-sword', {playerId}),
  // Marks the sword as used as soon as the strike is sent. holderEvents has no message for a used
  // sword that would do it later.
  onSent: () => sword.setUsed({used: true}),
  sound: SOUNDS.FORGER_SWORD_USED,
})

const SPENT_HINT = roleHintIds.FORGER_SWORD_FORGE_HINT
/**
 * True while the sword is spent and its explanation has not been switched off. Once the hint is
 * disabled, a spent sword no longer enables the button.
 */
const explainsSpentSword: Query<boolean> = state => sword.KEY_USED(state) && hintEnabled(SPENT_HINT)(state)

/**
 * The strike ability with two members replaced, which is why the spread has to come first. The
 * button works for a strike that is possible, and also for a spent sword whose explanation is
 * still wanted, unless the player is blocked by a role action.
 */
export const swordButton: BarAbility = {
  ...strike,
  isEnabled: anyOf(strike.isEnabled, allOf(explainsSpentSword, not(selfIsBlockedByRoleAction))),
  press: () => (dispatch, getState) => {
    // The state is read at the moment of the press. An unused sword goes on to the normal strike;
    // a used one opens the explanation instead, with SPENT_HINT as the id that explainsSpentSword
    // checks.
    if (!sword.KEY_USED(getState())) return dispatch(strike.press())
    dispatch(showHintModal(strings.role_forger_name, strings.role_forger_chat_sword_killed, undefined, SPENT_HINT))
  },
}

/**
 * A shield message with used true gives two operations, the flag and the sound. With used false it
 * gives just the flag, so clearing it stays silent.
 */
export const holderEvents = {
  'forger-own-items': setOwnItems,
  'forger-shield-received': () => shield.received(),
  'forger-sword-received': () => sword.received(),
  'forger-shield-used': ({used}) => [shield.setUsed({used}), ...(used ? [playEffect(SOUNDS.FORGER_SHIELD_USED)] : [])],
} satisfies RoleState['events']
