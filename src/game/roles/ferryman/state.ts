/** Takes passengers at night, one for each crossing left. Every player sees who got away wounded. */
import {pictureSource} from '~/base/pictures'
import {sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {addTeamChat} from '~/game/chat/state'
import {showHintModal} from '~/game/operations/hints'
import {FERRYMAN_AUTHOR_ID} from '~/game/records/chatMessage'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {roleChat} from '~/game/roles/kit/chat'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {listedIn, livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday} from '~/game/state/phase'
import {showFerrymanChat} from '~/game/state/queries/chat'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'

/**
 * Serves as the limit of `passengers`, as the uses of `takeAboard` and as the number on the
 * button, so one update from the server moves all three.
 */
const KEY_ABILITY_USES = game.key('ferryman-ability-uses', 0)
const KEY_WOUNDED_PLAYER_IDS = game.key('ferryman-wounded-player-ids', NO_IDS, sameItems)
const KEY_WOUNDED_DAY = game.key<number>('ferryman-wounded-day')
const setState = game.sets('SET_FERRYMAN_STATE', {abilityUses: KEY_ABILITY_USES})
const setWoundedPlayerIds = game.sets('SET_FERRYMAN_WOUNDED_PLAYERS', {
  woundedPlayerIds: KEY_WOUNDED_PLAYER_IDS,
  day: KEY_WOUNDED_DAY,
})
const chat = roleChat('ferryman-chat', 'SET_FERRYMAN_CHAT', 'game-ferryman-chat', () => FERRYMAN_AUTHOR_ID)

/**
 * Wounds count only on the day they were reported. The ids may stay stored after that without
 * showing.
 */
export const hasWounded = allOf(isToday(KEY_WOUNDED_DAY), state => KEY_WOUNDED_PLAYER_IDS(state).length > 0)
/**
 * `hasWounded` does not depend on a player, so it is wrapped in a function to fit among the player
 * tests. Without it, yesterday's ids would still mark seats.
 */
export const playerIsWounded = matchingAll(() => hasWounded, listedIn(KEY_WOUNDED_PLAYER_IDS), livingPlayer)
export const selfIsWounded: Query<boolean> = state => playerIsWounded(ownPlayerId(state) ?? '')(state)

/**
 * The limit is the key itself and not a number, so it is read from the state: with 2 crossings
 * left 2 passengers fit, and with 0 none.
 */
const passengers = severalPlayers('ferryman-selected-players', 'SET_FERRYMAN_TARGET_PLAYER_IDS', {
  max: KEY_ABILITY_USES,
  // Looser than the `when` of `takeAboard`: it asks for the night and two living players, but not
  // for `canPerformNightAction`.
  among: playerId => allOf(isNight, selfIsAlive, livingPlayer(playerId)),
})

export const takeAboard = seatAbility({
  when: canPerformNightAction,
  uses: KEY_ABILITY_USES,
  targets: otherLivingPlayer,
  choice: passengers,
  send: ({playerId}) => send('ferryman-select', {playerId}),
})

/** The seats are tapped directly, so the button only counts and explains. */
export const crossingsButton: BarAbility = {
  isEnabled: takeAboard.isEnabled,
  // Turns 0 into undefined, so the button gets no number at all once the crossings are used up.
  uses: state => KEY_ABILITY_USES(state) || undefined,
  // Opens the explanation and sends nothing; `takeAboard` does the sending from the seats.
  press: () =>
    showHintModal(
      strings.role_ferryman_ability_hint_title,
      strings.role_ferryman_ability_hint,
      pictureSource('ferryman_icon_action_button'),
    ),
}

// Runs when this module is loaded. The ferryman chat is therefore registered only after something
// has imported this module.
addTeamChat('FERRYMAN', {chat: chat.KEY_CHAT, isShown: showFerrymanChat, say: chat.say})

/**
 * One snapshot is split over four parts of the state. Its single `day` dates both the passengers
 * and the wounded; leaving it out for the wounded would make `hasWounded` fail. Later messages
 * update the wounded or the chat alone.
 */
export const events = {
  'ferryman-state': ({abilityUses, targetPlayerIds, woundedPlayerIds, day, messages}) => [
    setState({abilityUses}),
    passengers.setState({targetPlayerIds, day}),
    setWoundedPlayerIds({woundedPlayerIds, day}),
    chat.setChat(messages),
  ],
  'ferryman-wounded': setWoundedPlayerIds,
  'ferryman-chat-line': chat.newLine,
} satisfies RoleState['events']
