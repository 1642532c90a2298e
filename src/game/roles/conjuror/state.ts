/** Takes the role of a dead villager. The server says who may, since the ability stays with the borrowed role. */
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {addTeamChat} from '~/game/chat/state'
import {CONJUROR_AUTHOR_ID} from '~/game/records/chatMessage'
import {armedAbility} from '~/game/roles/kit/ability'
import {roleChat} from '~/game/roles/kit/chat'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {deadPlayer, except, listedIn, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {KEY_DAY} from '~/game/state/phase'
import {showConjurorChat} from '~/game/state/queries/chat'
import {playerById} from '~/game/state/queries/people'
import {isDayDiscussionOnly} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {KEY_CONJUROR_CAN_TAKE_ROLE, KEY_REVEALED_RECRUIT_IDS} from '~/game/state/teams'
import {roleHintIds} from '~/intros/ids'
import {Roles} from '~/roles/records/roles'
import {Team} from '~/roles/records/team'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Players in this list cannot be taken again, and their seats are marked through playerInHistory.
 */
const KEY_CONJUROR_HISTORY = game.key('conjuror-history', NO_IDS, sameItems)
const setState = game.sets('SET_CONJUROR_STATE', {history: KEY_CONJUROR_HISTORY})
const chat = roleChat('conjuror-chat', 'SET_CONJUROR_CHAT', 'game-conjuror-chat', () => CONJUROR_AUTHOR_ID)

/**
 * Asks for the server's permission and not for the conjuror role, because the player has a
 * different role after borrowing one. The ability and the stored choice share this condition, so
 * both end when the discussion does.
 */
const canTakeRole = allOf(KEY_CONJUROR_CAN_TAKE_ROLE, canPerformVillageDayAction, isDayDiscussionOnly)
const lender = playerOfDay('conjuror-target-id', 'conjuror-target-day', 'SET_CONJUROR_TARGET', {
  among: matchingAll(deadPlayer, () => canTakeRole),
})

export const playerInHistory = listedIn(KEY_CONJUROR_HISTORY)

/**
 * The cursed human is left out although it belongs to the village team. A player who is not found,
 * or whose role is not known, has no team to compare and fails the test.
 */
const hasVillageRole: PlayerTest = playerId => state => {
  const role = playerById(playerId)(state)?.role
  return role?.team === Team.VILLAGER && role !== Roles.CURSED_HUMAN
}

/**
 * A target must pass all four tests: dead, of a village role, not taken before, and not revealed
 * as a recruit. Leaving one out would offer a seat that is meant to be closed.
 */
export const takeRole = armedAbility({
  armed: switchOfDay('conjuror-selection-active', 'SET_CONJUROR_SELECTION_ACTIVE'),
  when: canTakeRole,
  targets: matchingAll(deadPlayer, hasVillageRole, except(playerInHistory), except(listedIn(KEY_REVEALED_RECRUIT_IDS))),
  choice: lender,
  deselectsUnarmed: true,
  // A new choice goes through without a question, and only taking one back asks. The positive
  // button is the one that deselects, so the other button, labelled OK, keeps the choice.
  question({isDeselect}) {
    if (!isDeselect) return undefined
    return {
      title: strings.role_conjuror_name,
      msg: strings.role_conjuror_select_player,
      positiveBtnText: strings.common_deselect,
      negativeBtnText: strings.common_ok,
      image: 'conjuror_grid_overlay',
      hintId: roleHintIds.CONJUROR_SELECTED_HINT,
    }
  },
  // The message is the same for choosing and for taking back, and carries nothing but the player.
  send: ({playerId}) => send('conjuror-select', {playerId}),
  sound: SOUNDS.ACCOMPLICE_SELECT,
})

// Runs when this module is loaded, so the chat exists only once something has imported this state.
addTeamChat('CONJUROR', {chat: chat.KEY_CHAT, isShown: showConjurorChat, say: chat.say})

/**
 * One message fills three parts of the store. The target is filed under the day the store holds on
 * arrival, since a choice made by playerOfDay needs a day to count. The handler therefore depends
 * on the current day being set already.
 */
export const events = {
  'conjuror-state': ({targetPlayerId, history, msgs}, state) => [
    setState({history}),
    lender.setState({targetPlayerId, day: KEY_DAY(state)}),
    chat.setChat(msgs),
  ],
  'conjuror-chat-line': chat.newLine,
} satisfies RoleState['events']
