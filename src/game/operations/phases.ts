/** Night and day: the time that is left, what the roles do at the start, and the sound of it. */
import {config} from '~/base/config'
import {hideModal, KEY_OPEN_DIALOGS} from '~/base/modals'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {batch, type Operation, type RootState} from '~/base/store'
import {currentGame} from '~/game/connection/currentGame'
import type {Handler} from '~/game/connection/receive'
import {MODAL_GAME_PROFILE, MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import {countdown} from '~/game/operations/countdown'
import {nightMusic} from '~/game/operations/nightMusic'
import {roleImagesFrom} from '~/game/operations/roleImages'
import {roleRules} from '~/game/state/roleRules'
import {gamePhases, gameStatuses} from '~/game/protocol/ids'
import {ChatMessage, INFO_AUTHOR_ID} from '~/game/records/chatMessage'
import {mutedPlayerIdsSet, publicChatLineAdded} from '~/game/state/chats'
import {startGameDelayOverrideSet} from '~/game/state/ownRole'
import * as phase from '~/game/state/phase'
import {selfIsAlive, selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {isDayDiscussionOnly, isNight} from '~/game/state/queries/status'
import {cancelRosePick} from '~/game/state/roses'
import {KEY_GAME_SETTINGS, KEY_GAME_STATUS, gameStatusSet} from '~/game/state/status'
import {votingsCleared, votedToSkipSet} from '~/game/state/votes'
import {SOUNDS} from '~assets/out/sounds'

/** A role's confirmation is valid only for the day or night in which it was opened. Whoever had not answered yet reads that nothing has happened. */
const closeQuestion = (): Operation => (dispatch, getState) => {
  const id = MODAL_PHASE_TRANSITION_REMOVED
  const question = KEY_OPEN_DIALOGS(getState()).find(({modalId}) => modalId === id)
  if (!question) return
  dispatch(hideModal(id))
  // Only a dialog with something to answer counts as a question: a positive handler together with
  // its button text, or buttons of its own. A plain notice under the same id is closed without a
  // line in the chat.
  const wasAsked = (question.handlePositive && question.positiveBtnText) || question.buttons
  if (!wasAsked) return
  const msgArgs = {text: 'chat_question_expired', args: []}
  const line = new ChatMessage({authorId: INFO_AUTHOR_ID, msgKey: 'game-role-result', msgArgs})
  dispatch(publicChatLineAdded({chatMessage: line}))
}

/** Whoever is alive is needed at the seats. */
const closeProfile = (): Operation => (dispatch, getState) => {
  // The dead and those who only watch may go on reading a profile when the phase changes.
  if (selfIsAlive(getState())) dispatch(hideModal(MODAL_GAME_PROFILE))
}

/**
 * Holds the stop function of the one running countdown. It does nothing until the first timer is
 * set, so stopPhaseTimer can be called at any time.
 */
let stop = () => {}
export const stopPhaseTimer = () => stop()

const setTimerForPhase =
  (seconds: number): Operation =>
  (dispatch, getState) => {
    // The old countdown has to end first. Otherwise two would write the time in turn, and the
    // older one, on reaching zero, would mark the new phase as over.
    stop()
    dispatch(phase.phaseTimeUpdated({seconds, startTime: Date.now(), startSeconds: seconds}))
    stop = countdown(seconds, left => {
      // Asked at each tick with the state of that moment. When a mere discussion runs down to 0,
      // the time for actions does not count as over and an open question stays.
      const isOver = left === 0 && !isDayDiscussionOnly(getState())
      dispatch(
        batch(
          phase.phaseTimeUpdated({seconds: left}),
          ...(isOver ? [phase.phaseActionTimeIsOverSet({isOver: true})] : []),
        ),
      )
      if (isOver) dispatch(closeQuestion())
    })
  }

export const newDayStarted = (): Operation<unknown> => dispatch => dispatch(roleRules().newDayStarted())

/**
 * A missing duration counts as 0, and 30000 gives 30.
 */
const seconds = (ms: number | undefined) => (ms ?? 0) / 1000
/** Music has the length of the usual phases; in longer ones it starts anew. */
type Durations = {
  readonly [name in 'nightDurationInMs' | 'dayDiscussionDurationInMs' | 'dayVotingDurationInMs']?: number | undefined
}
/**
 * Any difference from the default length makes the music loop, shorter or longer. By day the sum
 * of discussion and voting is compared, so moving 10 seconds from one to the other changes
 * nothing. Without settings there is no loop.
 */
const loops = (state: RootState, length: (durations: Durations) => number) => {
  const settings = KEY_GAME_SETTINGS(state)
  return !!settings && length(settings) !== length(config.defaultGameSettings)
}

export const nightStarted: Handler<'game-night-started'> = ({transition, day}, state) => {
  const settings = KEY_GAME_SETTINGS(state)
  const isAlive = selfIsAlive(state)
  const music = (): Operation => (_, getState) => {
    const isLoop = loops(state, ({nightDurationInMs = 0}) => nightDurationInMs)
    void SoundEffectsManager.playEffect(SOUNDS.WEREWOLF)
    // The living wait 300 ms, and the track is chosen only then from the current state, so a
    // jailing that becomes known in between still counts. For the jailer nightMusic gives nothing,
    // and no track is started here.
    if (isAlive)
      currentGame().after(300, () => {
        const track = nightMusic(getState())
        if (track) void SoundEffectsManager.startMusic(track, isLoop)
      })
    else if (selfIsSpectator(state)) void SoundEffectsManager.startMusic(SOUNDS.MUSIC_NIGHT_GOOD, isLoop)
    else void SoundEffectsManager.startMusic(SOUNDS.MUSIC_GAME_SELF_DEAD)
  }
  // The question is closed before the roles begin their night, so that a dialog which a role opens
  // under the same id is not closed with it. The flag for the end of the time is reset before the
  // new timer starts.
  return [
    closeQuestion(),
    closeProfile(),
    phase.transitionSet({transition}),
    phase.phaseChanged({phase: gamePhases.NIGHT, day, isAlive}),
    phase.phaseActionTimeIsOverSet({isOver: false}),
    mutedPlayerIdsSet({playerIds: []}),
    ...(settings ? [setTimerForPhase(seconds(settings.nightDurationInMs))] : []),
    roleRules().newNightStarted(),
    music(),
  ]
}

export const dayStarted: Handler<'game-day-started'> = ({transition, day}, state) => {
  const settings = KEY_GAME_SETTINGS(state)
  const isAlive = selfIsAlive(state)
  // A discussion of 0 or none at all means that the day opens with the voting.
  const discusses = !!settings?.dayDiscussionDurationInMs
  const music = (): Operation => () => {
    void SoundEffectsManager.playEffect(SOUNDS.ROOSTER)
    if (isAlive || selfIsSpectator(state)) {
      void SoundEffectsManager.startMusic(
        SOUNDS.MUSIC_DAY,
        loops(
          state,
          ({dayVotingDurationInMs = 0, dayDiscussionDurationInMs = 0}) =>
            dayVotingDurationInMs + dayDiscussionDurationInMs,
        ),
      )
    } else void SoundEffectsManager.startMusic(SOUNDS.MUSIC_GAME_SELF_DEAD)
  }
  // The roles start their day first, while the phase and the votes are still those from before.
  // The discussion timer is one second short: 60000 ms gives 59, whereas a voting of 30000 ms
  // gives the full 30.
  return [
    newDayStarted(),
    votingsCleared(),
    votedToSkipSet({voted: false}),
    closeQuestion(),
    closeProfile(),
    phase.transitionSet({transition}),
    phase.phaseChanged({phase: discusses ? gamePhases.DAY_DISCUSSION : gamePhases.DAY_VOTING, day, isAlive}),
    phase.phaseActionTimeIsOverSet({isOver: false}),
    ...(settings
      ? [
          setTimerForPhase(
            discusses ? seconds(settings.dayDiscussionDurationInMs) - 1 : seconds(settings.dayVotingDurationInMs),
          ),
        ]
      : []),
    music(),
  ]
}

const stopMainMusic = (): Operation => () => {
  if (SoundEffectsManager.isPlayingMainMusic()) SoundEffectsManager.stopMusic()
}

/** The server's own view of where the game stands, also after a rejoin. The app may have slept through the start of the day. */
export const stateUpdated: Handler<'game-state-update'> = (
  {gameStatus, gamePhase, day, timeLeft, roleToRoleIconIdMap},
  state,
) => {
  // True when the server is already in the day but the state still says night. The roles' start of
  // day is then made up for here, before the phase changes. Afterwards the state no longer says
  // night, so the next update does not repeat it.
  const isNewDay = gameStatus === gameStatuses.RUNNING && gamePhase !== gamePhases.NIGHT && isNight(state)
  // Going from discussion to voting on the same day is no missed change, so an open question
  // survives it. From night 2 to night 3 is one, because the day number differs.
  const missedPhaseChange = day !== phase.KEY_DAY(state) || (gamePhase === gamePhases.NIGHT) !== isNight(state)
  const images = roleImagesFrom(state, roleToRoleIconIdMap)
  // With -1 left in night 0, status, phase and timer stay untouched; from 0 on they are taken
  // over.
  const hasNotBegun = timeLeft <= -1 && gamePhase === gamePhases.NIGHT && day === 0
  // On day 0 of a running game the time left becomes the start delay in milliseconds: 5 gives
  // 5000.
  const isRevealing = gameStatus === gameStatuses.RUNNING && day === 0 && timeLeft >= 0
  return [
    ...(isNewDay ? [newDayStarted()] : []),
    ...(missedPhaseChange ? [closeQuestion()] : []),
    ...(gamePhase === phase.KEY_PHASE(state) ? [] : [closeProfile()]),
    ...images,
    ...(gameStatus === KEY_GAME_STATUS(state) ? [] : [cancelRosePick()]),
    ...(isRevealing ? [startGameDelayOverrideSet({override: timeLeft * 1000})] : []),
    ...(hasNotBegun
      ? []
      : [
          gameStatusSet({status: gameStatus}),
          phase.phaseChanged({phase: gamePhase, day}),
          phase.phaseActionTimeIsOverSet({isOver: timeLeft <= 1}),
          setTimerForPhase(timeLeft),
          stopMainMusic(),
        ]),
  ]
}
