/** Locks up two players for a night, listens to them and may hand them a weapon. The prisoners and their team use this state too. */
import {get, not, sameItems, set, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {addTeamChat} from '~/game/chat/state'
import {armedAbility, buttonAbility} from '~/game/roles/kit/ability'
import {roleChat} from '~/game/roles/kit/chat'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, listedIn, livingPlayer, matchingAll, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday, KEY_DAY, KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {canPerformNightAction, isNewMoon, selfIsJailedByWarden} from '~/game/state/queries/effects'
import {selfIsAlive, selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, isDay, isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * Serves both as the limit on picks and as the size of a full cell. The rest is built for two as
 * well: a prisoner stores a single cellmate, so raising this number alone is not enough.
 */
const CELL_SIZE = 2

const KEY_JAILED_PLAYER_IDS = game.key('warden-jailed-ids', NO_IDS, sameItems)
/** The number of the night in jail, which the day after it shares. */
const KEY_JAILED_DAY = game.key<number>('warden-jailed-day')
const KEY_WEAPONS_LEFT = game.key('warden-weapons-left', 1)
const KEY_GAVE_WEAPON_DAY = game.key<number>('game-weapon-night')
// A prisoner's.
const KEY_OTHER_PLAYER_JAILED_BY_WARDEN = game.key<string>('warden-other-jailed-player')
const KEY_WEAPON_GIVEN_DAY = game.key<number>('warden-weapon-given-day')
// A prisoner's team's.
const KEY_TEAM_MEMBERS_JAILED_DAY = game.key<number>('warden_team_members_jailed_day')
const KEY_TEAM_MEMBER_JAILED_PLAYER_IDS = game.key('warden_team_member_jailed_player_ids', NO_IDS, sameItems)

const selection = switchOfDay('warden-jail-select-day', 'SET_WARDEN_JAIL_SELECTION_DAY')
const picks = severalPlayers('warden-selected-ids', 'SET_WARDEN_SELECTED_PLAYERS', {
  max: CELL_SIZE,
  among: playerId => allOf(isDay, livingPlayer(playerId)),
})
// Disarms the jail button once the cell is filled. The ability stays armed after a pick, so the
// first pick leaves the list at 1 and the switch on, and the second brings it to 2 and clears the
// switch. Being tied to picks.setState, this also runs when the server's state restores two picks.
game.also(picks.setState, state =>
  get(state, picks.KEY_PLAYER_IDS).length >= CELL_SIZE ? set(state, selection.key, undefined) : state,
)
const chat = roleChat('warden-chat', 'SET_WARDEN_CHAT', 'game-chat-warden-msg')

const setJailedPlayerIds = game.sets('SET_WARDEN_JAILED_PLAYERS', {
  targetPlayerIds: KEY_JAILED_PLAYER_IDS,
  day: KEY_JAILED_DAY,
})
const setWeapon = game.sets('SET_WARDEN_STATE', {weaponsLeft: KEY_WEAPONS_LEFT, gaveWeaponDay: KEY_GAVE_WEAPON_DAY})
/**
 * Giving the weapon records only the day. The count drops to 0 through weaponUsed, when the
 * prisoner has actually used it.
 */
const setGaveWeapon = game.sets('SET_WARDEN_WEAPON_GIVEN', {day: KEY_GAVE_WEAPON_DAY})
const weaponUsed = game.on('SET_WARDEN_WEAPON_USED', state => set(state, KEY_WEAPONS_LEFT, 0))
const setOtherJailedPlayer = game.sets('SET_WARDEN_OTHER_JAILED_PLAYER', {
  otherPlayerId: KEY_OTHER_PLAYER_JAILED_BY_WARDEN,
})
const weaponGiven = game.sets('SET_WARDEN_HAS_WEAPON', {day: KEY_WEAPON_GIVEN_DAY})
const setTeamMembersJailed = game.sets('SET_WARDEN_TEAM_MEMBERS_JAILED', {
  targetPlayerIds: KEY_TEAM_MEMBER_JAILED_PLAYER_IDS,
  day: KEY_TEAM_MEMBERS_JAILED_DAY,
})

/**
 * Lists are checked against their day when read, so prisoners of an earlier night disappear
 * without anyone clearing them.
 */
const jailedToday = isToday(KEY_JAILED_DAY)
const teamJailedToday = isToday(KEY_TEAM_MEMBERS_JAILED_DAY)
/** Tonight's prisoners, and by day last night's. */
export const prisonerIds: Query<readonly string[]> = state =>
  jailedToday(state) ? KEY_JAILED_PLAYER_IDS(state) : NO_IDS
const teamPrisonerIds: Query<readonly string[]> = state =>
  teamJailedToday(state) ? KEY_TEAM_MEMBER_JAILED_PLAYER_IDS(state) : NO_IDS

const isRunningNight = allOf(isNight, gameIsRunning)
export const selfIsPrisoner = allOf(isRunningNight, selfIsJailedByWarden, selfIsAlive)
/**
 * One prisoner is not enough: with fewer than two, the warden gets neither the chat nor the option
 * to give a weapon.
 */
const guardsFullCell = allOf(isRunningNight, selfIsAlive, state => prisonerIds(state).length >= CELL_SIZE)
const showWardenChat: Query<boolean> = state => selfIsPrisoner(state) || guardsFullCell(state)

/** Also on the day after, so that the bars stay mounted while they slide away. */
export const knowsOfCell: Query<boolean> = state =>
  selfIsJailedByWarden(state) || prisonerIds(state).length > 0 || teamPrisonerIds(state).length > 0

/** A prisoner sees bars on every seat. */
export const isBehindBars: PlayerTest = playerId => state =>
  selfIsPrisoner(state) ||
  (isRunningNight(state) && (prisonerIds(state).includes(playerId) || teamPrisonerIds(state).includes(playerId)))

/**
 * The viewer's own seat stays lit. A warden with a full cell sees everyone dark except the two
 * prisoners, and a prisoner sees everyone dark except the cellmate. Teammates of a prisoner get no
 * darkness from this, because guardsFullCell looks only at the warden's own list.
 */
export const darkenPlayer: PlayerTest = playerId => state => {
  if (playerId === ownPlayerId(state)) return false
  if (!selfIsPrisoner(state)) return guardsFullCell(state) && !prisonerIds(state).includes(playerId)
  const cellmateId = KEY_OTHER_PLAYER_JAILED_BY_WARDEN(state)
  // Until the cellmate is known no seat is darkened; otherwise the cellmate would be hidden as
  // well.
  return cellmateId !== undefined && playerId !== cellmateId
}

/**
 * Works because the day after shares the night's number, so prisonerIds still returns last night's
 * pair. The isDay test keeps tonight's prisoners from matching.
 */
export const wasJailedLastNight = matchingAll(() => isDay, listedIn(prisonerIds))

const pick = armedAbility({
  armed: selection,
  when: canPerformVillageDayAction,
  targets: matchingAll(otherLivingPlayer, except(wasJailedLastNight)),
  choice: picks,
  staysArmed: true,
  send: ({playerId}) => send('warden-select', {playerId}),
})

const pressJail = (): Operation => (dispatch, getState) => {
  const state = getState()
  // With the feature on, pressing jail while players are picked starts the choice again. An empty
  // warden-select withdraws the picks on the server, and the local list is emptied only if that
  // was sent, so the two do not drift apart. The ordinary press follows in either case.
  const startsOver = featureFlag('season36RoleQOLEnabled')(state) && picks.selectedIds(state).length > 0
  if (startsOver && pick.isEnabled(state) && send('warden-select', {})) dispatch(picks.select(NO_IDS))
  dispatch(pick.press())
}
export const jail = {...pick, press: pressJail}
/**
 * The mark appears only once choosing has ended, so it does not compete with the targets shown
 * while jail is armed.
 */
export const isPickedForTonight = matchingAll(picks.playerIsSelected, () => not(pick.isActive))

/**
 * The night test is needed because the following day has the same number and would still count as
 * today.
 */
const gaveWeaponThisNight = allOf(isNight, isToday(KEY_GAVE_WEAPON_DAY))
/**
 * True for an empty cell too, so giveWeapon pairs it with guardsFullCell.
 */
const prisonersLive: Query<boolean> = state => prisonerIds(state).every(id => livingPlayer(id)(state))

/**
 * The weapon count is still 1 after giving, so gaveWeaponThisNight is what stops a second gift
 * that night. It also replaces isActive, after the spread, to show the button as active until the
 * night ends.
 */
export const giveWeapon = {
  ...buttonAbility({
    when: allOf(canPerformNightAction, guardsFullCell, prisonersLive, not(gaveWeaponThisNight)),
    uses: KEY_WEAPONS_LEFT,
    question: () => ({
      title: strings.role_warden_give_weapon,
      msg: strings.role_warden_give_weapon_msg,
      positiveBtnText: strings.common_ok,
      image: 'icon_warden_giveweapon',
    }),
    send: () => send('warden-give-weapon'),
    onSent: state => setGaveWeapon({day: KEY_DAY(state)}),
  }),
  isActive: gaveWeaponThisNight,
}

export const hasWeapon = allOf(isNight, isToday(KEY_WEAPON_GIVEN_DAY))

/** A prisoner is blocked, so the usual gate of the night does not apply. */
export const wieldWeapon = buttonAbility({
  when: allOf(hasWeapon, selfIsAlive, not(KEY_PHASE_ACTION_TIME_IS_OVER), not(allOf(selfIsWerewolf, isNewMoon))),
  question: state => ({
    positiveBtnText: strings.common_kill,
    ...(selfIsWerewolf(state)
      ? {
          title: strings.role_warden_kill_title_werewolf,
          msg: strings.role_warden_kill_msg_werewolf,
          image: 'icon_warden_breakjail',
        }
      : {title: strings.role_warden_kill_title, msg: strings.role_warden_kill_msg, image: 'icon_warden_weaponshoot'}),
  }),
  send: () => send('warden-use-weapon'),
  // Day 0 means no weapon, as it does for gaveWeaponDay in the warden-state event, so hasWeapon
  // turns false without waiting for the server.
  onSent: () => weaponGiven({day: 0}),
})

// Warden and prisoners share this one chat store; showWardenChat opens it for either side.
addTeamChat('WARDEN', {chat: chat.KEY_CHAT, isShown: showWardenChat, say: chat.say})

/**
 * In warden-state, targetPlayerIds changes meaning with the phase. By day they are picks for the
 * coming night, and the prisoners come from previousJailedPlayerIds; at night they are the
 * prisoners and the picks are emptied. On day 3 with targets A and B and previous prisoner C, the
 * picks become A and B while C is stored as jailed for day 3. The jailing events clear the chat,
 * so that a new cell does not open with old lines.
 */
export const events = {
  'warden-state': ({targetPlayerIds, previousJailedPlayerIds, isDay: byDay, day, ...rest}) => [
    picks.setState({targetPlayerIds: byDay ? targetPlayerIds : NO_IDS, day}),
    setJailedPlayerIds({targetPlayerIds: byDay ? previousJailedPlayerIds : targetPlayerIds, day}),
    setWeapon({weaponsLeft: rest.weaponsLeft, gaveWeaponDay: rest.gaveWeapon ? day : 0}),
    chat.setChat(rest.chatMessages),
  ],
  'warden-prisoner-state': ({otherTargetId, day, canKill, chatMessages}) => [
    setOtherJailedPlayer({otherPlayerId: otherTargetId}),
    weaponGiven({day: canKill ? day : undefined}),
    chat.setChat(chatMessages),
  ],
  'warden-jailed': jailed => [setJailedPlayerIds(jailed), picks.select(NO_IDS), chat.clearChat()],
  'warden-jailed-with': cellmate => [setOtherJailedPlayer(cellmate), chat.clearChat()],
  'warden-jailed-team-members': setTeamMembersJailed,
  'warden-weapon-given': weaponGiven,
  'warden-weapon-used': () => weaponUsed(),
  'warden-chat-line': chat.newLine,
} satisfies RoleState['events']
