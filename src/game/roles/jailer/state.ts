/** Chooses a prisoner by day, questions them at night and may execute them. The prisoner and their team use this state too. */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {batch, get, not, set, UNCHANGED, update, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {addTeamChat} from '~/game/chat/state'
import {currentGame} from '~/game/connection/currentGame'
import {JAILER_AUTHOR_ID} from '~/game/records/chatMessage'
import {armedAbility, buttonAbility} from '~/game/roles/kit/ability'
import {roleChat} from '~/game/roles/kit/chat'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {killablePlayer, livingPlayer, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction, selfIsJailedByJailer} from '~/game/state/queries/effects'
import {selfIsAlive, selfIsVillager} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'
import {gameIsRunning, isDay, isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

const KEY_KILLINGS_LEFT = game.key('jailer-killings-left', 1)
const KEY_KILLED_TARGET_NIGHT = game.key<number>('jailer-killed-target-night')
/**
 * Holds the number of the night and not a flag, so an old request lapses by itself when the day
 * number moves on.
 */
const KEY_KILL_THIS_NIGHT_SELECTED = game.key<number>('jailer-kill-this-night-selected')
const KEY_JAILED_PLAYER_ID = game.key<string>('jailer-jailed-player-id')
const KEY_TEAM_MEMBER_JAILED_DAY = game.key<number>('jailer-team-member-jailed-day')
export const KEY_TEAM_MEMBER_JAILED_ID = game.key<string>('jailer-team-member-jailed-player-id')

/**
 * This is only the jailer's wish. The confirmed prisoner is kept apart in `KEY_JAILED_PLAYER_ID`.
 */
const attempt = playerOfDay('jailer-jail-attempt-player-id', 'jailer-jailed-day', 'SET_JAIL_ATTEMPT_PLAYER_ID', {
  among: playerId => allOf(isDay, selfIsAlive, livingPlayer(playerId)),
})
/** The day of the choice. The night in jail has the next number. */
const KEY_JAILED_DAY = attempt.KEY_CHOSEN_DAY
/**
 * `prisonerId` is declared further down, so this function must not run while the module is still
 * loading.
 */
const chat = roleChat('jailer-chat', 'SET_JAILER_CHAT', 'game-chat-jailer', state =>
  prisonerId(state) ? JAILER_AUTHOR_ID : undefined,
)

const setState = game.sets('JAILER_SET_STATE', {
  shotsRemaining: KEY_KILLINGS_LEFT,
  jailAttemptPlayerId: attempt.KEY_PLAYER_ID,
  jailedPlayerId: KEY_JAILED_PLAYER_ID,
  day: KEY_JAILED_DAY,
  executionDay: KEY_KILLED_TARGET_NIGHT,
})
const successfulJailed = game.sets('SET_JAILED_PLAYER_ID', {playerId: KEY_JAILED_PLAYER_ID})
const forgetPrisoner = () => successfulJailed({})
const jailedTeamMember = game.sets('SET_TEAM_MEMBER_JAILED_BY_JAILER', {
  playerId: KEY_TEAM_MEMBER_JAILED_ID,
  day: KEY_TEAM_MEMBER_JAILED_DAY,
})
const selectKill = game.sets('SET_KILL_THIS_NIGHT_SELECTED', {night: KEY_KILL_THIS_NIGHT_SELECTED})
/**
 * Books a used execution. The count goes from 1 to 0 and stays at 0 if the event is repeated. The
 * pending request is dropped and tonight's number is stored in the same operation, so
 * `killedThisNight` takes over from `killIsRequested` without a gap in which the button could be
 * used again.
 */
const removeKilling = game.on('JAILER_REMOVE_KILLING', state => {
  const spent = update(state, KEY_KILLINGS_LEFT, count => Math.max(0, count - 1))
  const deselected = set(spent, KEY_KILL_THIS_NIGHT_SELECTED, undefined)
  return set(deselected, KEY_KILLED_TARGET_NIGHT, get(state, KEY_DAY))
})

export const killedThisNight = isToday(KEY_KILLED_TARGET_NIGHT)

/** Tonight's living prisoner, as confirmed by the server. */
export const prisonerId: Query<string | undefined> = state => {
  const id = KEY_JAILED_PLAYER_ID(state)
  // A choice made on day 3 is valid in night 4, because 3 equals 4 - 1. Without a stored day the
  // comparison fails, so there is no prisoner.
  const isTonight = isNight(state) && gameIsRunning(state) && KEY_JAILED_DAY(state) === KEY_DAY(state) - 1
  // The death of the jailer or of the prisoner gives undefined as well. The seat bars, the chat
  // author and the execution all depend on this one answer, so they end together.
  return id !== undefined && isTonight && selfIsAlive(state) && livingPlayer(id)(state) ? id : undefined
}

export const selfIsPrisoner = allOf(selfIsJailedByJailer, selfIsAlive)
/**
 * True on both sides of the bars: for the prisoner, and for a jailer who holds one.
 */
const isJailNight: Query<boolean> = state => selfIsPrisoner(state) || prisonerId(state) !== undefined

/**
 * Compares with the current number, not the one before as `prisonerId` does, because the event for
 * team members stores the day on which it arrives.
 */
export const isJailedTeamMember: PlayerTest = playerId => state =>
  isNight(state) &&
  KEY_TEAM_MEMBER_JAILED_DAY(state) === KEY_DAY(state) &&
  KEY_TEAM_MEMBER_JAILED_ID(state) === playerId

export const darkensSeats = allOf(featureFlag('jailerDarkenActive'), isJailNight)
/** Empty seats too. The prisoner sees the jailer's seat darkened like all others, or it would give the jailer away. */
export const darkenPlayer =
  (playerId: string | undefined): Query<boolean> =>
  state =>
    darkensSeats(state) &&
    (playerId === undefined || (playerId !== ownPlayerId(state) && playerId !== prisonerId(state)))

export const jail = armedAbility({
  armed: switchOfDay('jailer-select-target-day', 'JAILER_SELECT_TARGET_DAY'),
  when: canPerformVillageDayAction,
  targets: otherLivingPlayer,
  choice: attempt,
  armingDeselects: () => true,
  send: ({playerId}) => send('jailer-select', {playerId}),
  // Forgets the previous prisoner and empties the chat without waiting for the answer. The new
  // prisoner is set later by `jailer-jailed`.
  onSent: () => batch(forgetPrisoner(), chat.clearChat()),
  sound: SOUNDS.JAILER_SELECT,
})

const killIsRequested = isToday(KEY_KILL_THIS_NIGHT_SELECTED)
/**
 * A living prisoner may still not be killable. The bars then stay closed while the execution is
 * not offered.
 */
const prisonerIsKillable: Query<boolean> = state => {
  const id = prisonerId(state)
  return id !== undefined && killablePlayer(id)(state)
}

/**
 * Two marks block a second execution in the same night: `killIsRequested` from the moment of
 * sending, and `killedThisNight` once the server reports the use. `isActive` stands after the
 * spread so that it wins over a field of that name from `buttonAbility`.
 */
export const execute = {
  ...buttonAbility({
    when: allOf(canPerformNightAction, prisonerIsKillable, not(killedThisNight), not(killIsRequested)),
    uses: KEY_KILLINGS_LEFT,
    question: state => ({
      title: strings.formatString(
        strings.role_jailer_execute_title,
        playerById(prisonerId(state))(state)?.getUsernameWithGridIndex(),
      ),
      msg: strings.role_jailer_execute_msg,
      positiveBtnText: strings.role_jailer_execute,
      image: 'jailer_shoot',
    }),
    send: () => send('jailer-execute'),
    onSent: state => selectKill({night: KEY_DAY(state)}),
  }),
  isActive: killIsRequested,
}

// Registers the chat as a side effect of loading this module. Since `isJailNight` covers both
// sides, jailer and prisoner are shown it under the same rule.
addTeamChat('JAILER', {chat: chat.KEY_CHAT, isShown: isJailNight, say: chat.say})

/** The jailer's music depends on the prisoner, whom the server confirms just after the night has started. */
export const newNightStarted = (): Operation => (_, getState) => {
  // Reads the state anew after 300 through `getState`, since the state at the start of the night
  // may not have the prisoner yet. With a prisoner the music starts another 1800 later, 2100 in
  // all. A living villager without one gets the usual night music right away, and for others
  // nothing is started here.
  currentGame().after(300, () => {
    const state = getState()
    if (prisonerId(state))
      currentGame().after(1800, () => SoundEffectsManager.startMusic(SOUNDS.MUSIC_NIGHT_JAILER, false))
    else if (selfIsAlive(state) && selfIsVillager(state))
      void SoundEffectsManager.startMusic(SOUNDS.MUSIC_NIGHT_GOOD, false)
  })
}

export const events = {
  'jailer-state': ({chatMessages, day, jailedTeamMemberId, ...jailState}) => {
    // At night the server sends that night's number, but the day of the choice is stored.
    const choiceDay = day === undefined || jailState.jailAttemptPlayerId ? day : day - 1
    // A released team member's id is kept, so that the bars stay mounted while they rise.
    const hasTeamMember = jailedTeamMemberId !== UNCHANGED
    // For `day` 4 without an attempt id, 3 is stored, which is what `prisonerId` expects in night
    // 4. `UNCHANGED` for the team member or the chat leaves out that step altogether. A null team
    // member id keeps the stored id but clears its day, so `isJailedTeamMember` turns false.
    return [
      setState({...jailState, day: choiceDay}),
      selectKill({}),
      ...(hasTeamMember
        ? [jailedTeamMember({playerId: jailedTeamMemberId ?? UNCHANGED, day: jailedTeamMemberId ? day : undefined})]
        : []),
      ...(chatMessages === UNCHANGED ? [] : [chat.setChat(chatMessages)]),
    ]
  },
  'jailer-jailed': successfulJailed,
  'jailer-jailed-team-member': ({playerId}, state) => jailedTeamMember({playerId, day: KEY_DAY(state)}),
  'jailer-execution-used': () => removeKilling(),
  'jailer-chat-reset': () => chat.clearChat(),
  'jailer-chat-line': chat.newLine,
} satisfies RoleState['events']
