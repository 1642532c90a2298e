/** Gives two potions each night. The "green" one is drawn black and kills; the red one kills whoever has had one before. */
import {sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {lastingPlayer, type Choice} from '~/game/roles/kit/choice'
import {eventCounter} from '~/game/roles/kit/events'
import type {RoleState} from '~/game/roles/kit/role'
import {mutuallyExclusive, switchOfDay} from '~/game/roles/kit/switches'
import {except, killablePlayer, listedIn, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The only condition besides a living target is that the own player lives. There is no gate for
 * the night, so a potion given stays visible by day.
 */
const among = livingPlayerWhile(selfIsAlive)
export const greenTarget = lastingPlayer('alchemist-green-target', 'ALCHEMIST_SET_GREEN_TARGET', {among})
export const redTarget = lastingPlayer('alchemist-red-target', 'ALCHEMIST_SET_RED_TARGET', {among})
const KEY_RED_OWNERS = game.key('alchemist-red-owners', NO_IDS, sameItems)
const setRedOwners = game.sets('SET_ALCHEMIST_STATE', {redOwners: KEY_RED_OWNERS})
export const potionReceived = eventCounter('alchemist-potions-received', 'ALCHEMIST_POTION_RECEIVED')

/**
 * There is one potion of each colour: with nobody selected 1 is left, with one player selected 0.
 * The number is derived from the choice and not counted down, so moving a potion keeps it at 0 and
 * taking it back restores 1.
 */
const potionsLeft =
  (target: Choice): Query<number> =>
  state =>
    1 - target.selectedIds(state).length
export const greenPotionsLeft = potionsLeft(greenTarget)
export const redPotionsLeft = potionsLeft(redTarget)
/**
 * Looks only at the owners the server has listed, not at the potion being given now, which is in
 * `redTarget`. Whoever asks whether a red potion kills relies on the two being kept apart.
 */
export const holdsRedPotion = matchingAll(among, listedIn(KEY_RED_OWNERS))

const greenSwitch = switchOfDay('alchemist-green-selected-day', 'ALCHEMIST_SET_GREEN_SELECTED_DAY')
const redSwitch = switchOfDay('alchemist-red-selected-day', 'ALCHEMIST_SET_RED_SELECTED_DAY')
// Only one potion may be armed at a time, or a tap on a seat could mean either of them.
mutuallyExclusive(greenSwitch, redSwitch)

// Neither has `uses`: a potion that is given can still be moved to another player.
export const giveGreen = armedAbility({
  armed: greenSwitch,
  when: canPerformNonVillagerKillingNightAction,
  targets: matchingAll(killablePlayer, except(redTarget.playerIsSelected)),
  choice: greenTarget,
  // Only giving needs a confirmation. Taking the potion back yields undefined, so there is nothing
  // to ask.
  question: ({isDeselect}) =>
    isDeselect
      ? undefined
      : {
          title: strings.role_alchemist_green_potion_title,
          msg: strings.role_alchemist_green_potion_message,
          positiveBtnText: strings.common_kill,
          image: 'alchemist_black_potion',
          hintId: roleHintIds.ALCHEMIST_GREEN_VISITED,
        },
  send: ({playerId}) => send('alchemist-give-green-potion', {playerId}),
  sound: SOUNDS.ROLE_WITCH_POTION_BAD,
})

/**
 * Mirrors `giveGreen`: each excludes the player whom the other has chosen, so nobody is given both
 * colours at once. To swap the two, one potion has to leave its player first.
 */
export const giveRed = armedAbility({
  armed: redSwitch,
  when: canPerformNonVillagerKillingNightAction,
  targets: matchingAll(killablePlayer, except(greenTarget.playerIsSelected)),
  choice: redTarget,
  // The warning depends on the player tapped, so it is worked out when the question is put. With
  // `a` among the red owners, a tap on `a` brings the killing text and picture, a tap on `b` those
  // of a first red potion.
  question: ({playerId, isDeselect}, state) => {
    if (isDeselect) return undefined
    const kills = holdsRedPotion(playerId)(state)
    return {
      title: strings.role_alchemist_red_potion_title,
      msg: kills ? strings.role_alchemist_green_potion_message : strings.role_alchemist_red_potion_message_2,
      positiveBtnText: strings.common_ok,
      image: kills ? 'alchemist_red_kill_potion' : 'alchemist_red_potion',
      hintId: roleHintIds.ALCHEMIST_RED_VISITED,
    }
  },
  send: ({playerId}) => send('alchemist-give-red-potion', {playerId}),
  sound: SOUNDS.ROLE_WITCH_POTION_BAD,
})

/**
 * One server event fills three stores, hence the list of actions. The ids are wrapped as
 * `targetPlayerId`, the field under which each target's own setter takes them. A received potion
 * only raises a counter; nothing is read from its event.
 */
export const events = {
  'alchemist-state': ({greenTargetId, redTargetId, redOwners}) => [
    greenTarget.setState({targetPlayerId: greenTargetId}),
    redTarget.setState({targetPlayerId: redTargetId}),
    setRedOwners({redOwners}),
  ],
  'alchemist-potion-received': () => potionReceived.happened(),
} satisfies RoleState['events']
