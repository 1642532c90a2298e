/**
 * The tutorial: a game of four that the app plays by itself, with the actions that server events would cause.
 * The player is the seer. Whoever is checked first is the doctor, the second a villager, the last one the werewolf.
 */
import {forAccount, succeeds} from '~/base/answers'
import {timeout} from '~/base/loads'
import {config} from '~/base/config'
import {Logger} from '~/base/logger'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {batch, type Action, type Dispatch, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {PlayerUtils} from '~/core/records/playerUtils'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import {currentGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import {clearGameState} from '~/game/operations/leave'
import {newDayStarted} from '~/game/operations/phases'
import {gamePhases, gameStatuses, votingIds, type GamePhase} from '~/game/protocol/ids'
import type {SystemLine, SystemLines} from '~/game/protocol/systemLines'
import {ChatMessage, SYSTEM_AUTHOR_ID, type ChatButton} from '~/game/records/chatMessage'
import {WON_BY_VILLAGE} from '~/game/records/endings'
import {GameResult} from '~/game/records/results'
import {Victim} from '~/game/records/victim'
import {loadRoles} from '~/game/roles/load'
import {playWithoutServer} from '~/game/send'
import * as chats from '~/game/state/chats'
import {chatShownSet} from '~/game/state/chatView'
import {victimsAdded} from '~/game/state/deaths'
import {gameStartSet} from '~/game/state/ownRole'
import {KEY_DAY, phaseActionTimeIsOverSet, phaseChanged} from '~/game/state/phase'
import {KEY_PLAYERS, playerSet, playersSet} from '~/game/state/players'
import {playerById} from '~/game/state/queries/people'
import {gameIsRunning} from '~/game/state/queries/status'
import {gameResultsSet} from '~/game/state/results'
import * as status from '~/game/state/status'
import {votingChanged, votingsCleared, KEY_VOTINGS} from '~/game/state/votes'
import {BOT_IDS, COACH_ID, seatNumberOf, tutorialSeats, tutorialSetPlayers} from '~/game/tutorial/table'
import {introIds} from '~/intros/ids'
import {countVisit} from '~/intros/operations'
import {claimTutorialHat} from '~/inventory/operations/inventory'
import {roles} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {SOUNDS} from '~assets/out/sounds'

const STEP_DELAY_MS = 1200
/** The result has been seen. */
const REWARD_DELAY_MS = 6000
const COUNTDOWN_SECONDS = 5
/**
 * Indexed by a bot's place in `checked`, not by seat: roles follow the order of the player's
 * checks. Checking 'b' and then 'a' makes 'b' the doctor and 'a' the villager.
 */
const ROLES_BY_CHECK = [roles.DOCTOR, roles.VILLAGER, roles.WEREWOLF]
const START = '1'
const CHECK_AGAIN = 'check-again'

type Step = Action | Operation<unknown>
/**
 * Both branches make the same call; the test only narrows the union, so that the matching
 * signature of `dispatch` is chosen.
 */
const run = (dispatch: Dispatch, step: Step) => void (typeof step === 'function' ? dispatch(step) : dispatch(step))

/** Numbers are pauses in milliseconds. What has not run when the game is left never does. */
const script =
  (...steps: readonly (Step | number)[]): Operation<Promise<void>> =>
  async dispatch => {
    // Taken once at the start, so all pauses belong to the game in which the script began, even if
    // another is entered meanwhile. Steps are not awaited: a script given as a step only starts,
    // and the next step would run beside it. That is why nested scripts stand last here.
    const game = currentGame()
    for (const step of steps) {
      if (typeof step !== 'number') run(dispatch, step)
      else if (!(await game.wait(step))) return
    }
  }

/** Into the lobby's chat before the game, into the public one after its start. */
const addLine =
  (line: object): Operation =>
  (dispatch, getState) => {
    // Days count from 1, so a day that is set is truthy. The countdown lines still go to the
    // lobby, since `startNight(1)` sets the first day after them.
    const append = KEY_DAY(getState()) ? chats.publicChatLineAdded : chats.lobbyChatLineAdded
    dispatch(append({chatMessage: new ChatMessage(line)}))
  }
const say = (authorId: string, text: string, ...values: (string | number | undefined)[]) =>
  addLine({authorId, authorAlive: true, msg: strings.formatString(text, ...values)})
/**
 * The type parameter ties the arguments to the key, so a line with the arguments of another key
 * does not compile.
 */
const announce = <L extends SystemLine>(msgKey: L, msgArgs: SystemLines[L]) =>
  addLine({authorId: SYSTEM_AUTHOR_ID, msgKey, msgArgs})
/**
 * A line with neither author nor text. `tutorialChatButtonPressed` accepts a press only while this
 * line is the last of its chat.
 */
const offer = (...buttons: ChatButton[]) => addLine({buttons})

const progress: Query<status.TutorialData> = state => status.KEY_TUTORIAL_DATA(state) ?? {checked: []}
/**
 * The merge is shallow: a new `checked` replaces the whole list, while fields left out keep their
 * values.
 */
const remember =
  (changes: Partial<status.TutorialData>): Operation =>
  (dispatch, getState) =>
    void dispatch(status.tutorialDataSet({tutorial: {...progress(getState()), ...changes}}))
const ownName: Query<string | undefined> = state => KEY_PLAYER(state)?.username
const dayVoting = (state: Parameters<Query<unknown>>[0]) => KEY_VOTINGS(state)[votingIds.VOTING_DAY_VILLAGE]
/**
 * The bot missing from the first two checks. ['b', 'a'] gives 'c'; ['c', 'b', 'a'] gives 'a',
 * since the third check is cut off and names the same bot anyway. With fewer than two checks it is
 * simply the first unchecked bot.
 */
const werewolfId = ({checked}: status.TutorialData) => BOT_IDS.find(id => !checked.slice(0, 2).includes(id))!

/**
 * Opening a phase also takes back the end of action time, which `evaluateFinishTutorial` sets once
 * the vote is decided.
 */
const openPhase = (phase: GamePhase, day: number) =>
  batch(phaseChanged({phase, day, isAlive: true}), phaseActionTimeIsOverSet({isOver: false}))

/**
 * Clears the previous game first and stops if the game it gets back has ended during that wait.
 * The promise then lasts until the first button is offered, 1200 + 1200 + 2500 = 4900 ms after
 * entering, or until the game is left.
 */
export const initTutorial = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const game = await dispatch(clearGameState())
  if (game.isOver) return
  void loadRoles().catch(Logger.logError)
  dispatch(
    batch(
      status.gameEntered(),
      status.tutorialEntered(),
      status.connectedSet({connected: true}),
      status.gameSettingsSet({gameSettings: GameSettings.gameSettingsTutorial()}),
    ),
  )
  // From here on these two messages are answered by local handlers. A check starts the script of
  // the following day; a vote is counted after a pause of zero, because at the time of the call
  // the store does not hold it yet.
  playWithoutServer({
    'seer-check': ({playerId}) => dispatch(getRoleForSeerTutorial(playerId)),
    // The vote is stored once it has been sent.
    'game-vote': () => dispatch(script(0, evaluateFinishTutorial())),
  })
  await dispatch(
    script(
      tutorialSetPlayers(1),
      STEP_DELAY_MS,
      tutorialSetPlayers(2),
      STEP_DELAY_MS,
      say(COACH_ID, strings.tutorial_v2_coach_hello, ownName(getState()), 'Brindlemoor'),
      2500,
      offer({key: START, text: strings.tutorial_v2_player_lets_go}),
    ),
  )
}

function gatherAndStart() {
  // Pairs of a pause and a line, flattened into the script below: 5 seconds remaining is announced
  // after the first second, 1 after the fifth.
  const countdown = Array.from({length: COUNTDOWN_SECONDS}, (_, passed) => [
    1000,
    announce('game-start-countdown', {
      'remaining-seconds': COUNTDOWN_SECONDS - passed,
      'total-seconds': COUNTDOWN_SECONDS,
    }),
  ])
  // Up to the dealing of roles this takes 1200 + 2500 + 1000 + 5 × 1000 + 1000 = 10700 ms. The
  // seats fill before the countdown, and the night waits for the configured start delay plus half
  // a second.
  return script(
    STEP_DELAY_MS,
    say(COACH_ID, strings.tutorial_v2_coach_lets_play, 2),
    // Whoever hears the game has heard this before the countdown.
    2500,
    tutorialSetPlayers(3),
    1000,
    tutorialSetPlayers(4),
    ...countdown.flat(),
    1000,
    dealRoles(),
    config.defaultGameSettings.startGameDelayInMs + 500,
    startNight(1),
  )
}

/**
 * Only the player's role is handed over here. The bots get theirs one by one from `rememberRole`,
 * which takes a bot with a role as already revealed.
 */
const dealRoles = (): Operation => (dispatch, getState) => {
  const players = PlayerUtils.fromObjectArray(tutorialSeats(getState()), ownPlayerId(getState()) ?? '', roles.SEER)
  dispatch(batch(chatShownSet({show: false}), gameStartSet({status: gameStatuses.RUNNING}), playersSet({players})))
}

/**
 * A night and the day after it share one number: night 1, day 1, night 2. The votes are cleared in
 * the same batch, so the new phase is not shown with old ones.
 */
const startNight =
  (day: number): Operation =>
  dispatch => {
    void SoundEffectsManager.playEffect(SOUNDS.WEREWOLF)
    dispatch(batch(chatShownSet({show: false}), votingsCleared(), openPhase(gamePhases.NIGHT, day)))
    void SoundEffectsManager.startMusic(SOUNDS.MUSIC_NIGHT_GOOD, true)
  }

/**
 * The number of the coming night is fixed when the script is built, not when its six seconds have
 * passed.
 */
const tutorialStartNextNight = (endingDay: number) =>
  script(2000, say(COACH_ID, strings.tutorial_v2_coach_night_starts), 4000, startNight(endingDay + 1))

/** What the seer found stays on the seat and in the chat. */
const rememberRole =
  (botId: string, role: Role): Operation =>
  (dispatch, getState) => {
    const player = playerById(botId)(getState())
    // A repeated check ends here, so the chat holds one result for each bot. An id without a
    // player is skipped too.
    if (!player || player.role) return
    dispatch(playerSet({player: player.copy({role})}))
    dispatch(
      announce('game-seer-result', {
        'player-id': botId,
        'player-username': player.getUsernameWithGridIndex(),
        'player-role': role.id,
      }),
    )
  }

/**
 * The handler of a seer check. It stores the check, answers as the server would, and leaves the
 * day and the talk to a script, so the caller does not wait for them.
 */
const getRoleForSeerTutorial =
  (botId: string): Operation =>
  (dispatch, getState) => {
    const before = progress(getState()).checked
    const isRepeated = before.includes(botId)
    // A bot checked twice is not added again, so its index and role stay the same. After 'b', 'b',
    // 'a' the list is ['b', 'a']: 'b' is still the doctor and 'a' becomes the villager.
    const checked = isRepeated ? before : [...before, botId]
    dispatch(remember({checked}))
    const role = ROLES_BY_CHECK[checked.indexOf(botId)]!
    // Goes the way of a server message, so the result reaches the state as in a real game. The
    // seat and the chat line are added separately by `rememberRole`.
    receive({dispatch, getState}, 'seer-result', {roleId: role.id})
    dispatch(rememberRole(botId, role))

    const day = KEY_DAY(getState()) ?? 1
    // A repeated check brings nothing new to say, so the coach remarks on it and the next night
    // follows without an answer. Otherwise the buttons come 1.5 seconds after the coach's
    // question.
    const talk = isRepeated
      ? [say(COACH_ID, strings.tutorial_v2_coach_checked_twice, seatNumberOf(botId)), tutorialStartNextNight(day)]
      : [say(COACH_ID, strings.tutorial_v2_coach_seer_asks, ownName(getState())), 1500, offer(...findings(checked))]
    void dispatch(script(4000, startDay(day), 1500, ...talk))
  }

const startDay =
  (day: number): Operation =>
  dispatch => {
    dispatch(newDayStarted())
    // Sets the day before the line below is added, so that the line lands in the public chat.
    dispatch(openPhase(gamePhases.DAY_DISCUSSION, day))
    dispatch(announce('game-night-without-victims', {day}))
    void SoundEffectsManager.playEffect(SOUNDS.ROOSTER)
    void SoundEffectsManager.startMusic(SOUNDS.MUSIC_DAY, true)
  }

/** What the seer can say about the last check. */
function findings(checked: readonly string[]): ChatButton[] {
  // The count goes into the keys, by which `tutorialChatButtonPressed` tells the answers apart.
  // For ['c', 'b'] the keys are 'seer-info-2-good', 'seer-info-2-role' and 'check-again', and the
  // texts speak of seat 3 as the villager.
  const count = checked.length
  const seat = seatNumberOf(checked.at(-1)!)
  const {formatString} = strings
  const byRole = {
    key: `seer-info-${count}-role`,
    text: formatString(strings.tutorial_v2_player_seer_role, seat, ROLES_BY_CHECK[count - 1]!.name),
  }
  // The third check finds the werewolf, who cannot be called good, and no bot is left to check, so
  // the role is the only answer.
  if (count === BOT_IDS.length) return [byRole]
  const asGood = {
    key: `seer-info-${count}-good`,
    text: formatString(strings.tutorial_v2_player_seer_info, seat),
  }
  // After one check there is no button for waiting, since both answers lead to another night
  // anyway.
  return count === 1 ? [asGood, byRole] : [asGood, byRole, {key: CHECK_AGAIN, text: strings.tutorial_v2_player_wait}]
}

/** The answer takes the place of its buttons, so that it can be given only once. */
export const tutorialChatButtonPressed =
  ({key, text}: ChatButton): Operation =>
  (dispatch, getState) => {
    // A snapshot from before the answer is stored. The day and the checks read from it below are
    // not changed by the replacement.
    const state = getState()
    const isRunning = gameIsRunning(state)
    const lastLine = (isRunning ? chats.KEY_PUBLIC_CHAT : chats.KEY_LOBBY_CHATS)(state).at(-1)
    // After the first press the last line is the answer, which has no buttons, so a second press
    // of the same button stops here.
    if (!lastLine?.buttons?.some(button => button.key === key)) return
    const replace = isRunning ? chats.publicChatLineReplaced : chats.lobbyChatLineReplaced
    dispatch(replace({chatMessage: new ChatMessage({msg: text, authorId: ownPlayerId(state), authorAlive: true})}))

    // Only built here; nothing happens until one of the branches dispatches it.
    const nextNight = tutorialStartNextNight(KEY_DAY(state) ?? 1)
    if (key === START) void dispatch(gatherAndStart())
    else if (key === CHECK_AGAIN) void dispatch(nextNight)
    else if (progress(state).checked.length > 1) void dispatch(script(1500, conclude(key === 'seer-info-2-good')))
    else {
      // Kept in the store because `conclude` runs a night or more later, when this key is gone.
      // The second answer needs no such memory, as it leads there directly.
      dispatch(remember({seerInfoGoodDay1: key === 'seer-info-1-good'}))
      void dispatch(script(1500, say(COACH_ID, strings.tutorial_v2_coach_not_enough), nextNight))
    }
  }

const conclude =
  (isSecondCalledGood: boolean): Operation =>
  (dispatch, getState) => {
    const data = progress(getState())
    const [first = '', second = '', third] = data.checked
    const good = strings.common_good
    // Two checks need the deduction, spoken by the first bot checked, with each seat named as the
    // player did. A third check has shown the werewolf, so the call to vote follows at once.
    if (!third)
      dispatch(
        say(
          first,
          strings.tutorial_v2_coach_werewolf_conclusion,
          ownName(getState()),
          seatNumberOf(first),
          data.seerInfoGoodDay1 ? good : roles.DOCTOR.name,
          seatNumberOf(second),
          isSecondCalledGood ? good : roles.VILLAGER.name,
          seatNumberOf(werewolfId(data)),
        ),
      )
    void dispatch(tutorialVotePlayer(werewolfId(data), second))
  }

/**
 * The second bot checked calls for the vote and casts its own two seconds after voting opens. That
 * leaves the player time to vote first; whichever vote comes last completes the pair.
 */
function tutorialVotePlayer(targetId: string, voterId: string) {
  const openVoting: Operation = (dispatch, getState) =>
    void dispatch(batch(chatShownSet({show: false}), openPhase(gamePhases.DAY_VOTING, KEY_DAY(getState()) ?? 1)))
  const vote: Operation = (dispatch, getState) =>
    void dispatch(votingChanged({voting: dayVoting(getState())!.setVote(voterId, targetId)}))
  const call = say(voterId, strings.tutorial_v2_coach_lets_vote, seatNumberOf(targetId))
  return script(1500, call, openVoting, 2000, vote, evaluateFinishTutorial())
}

/**
 * Runs after the bot's vote and after each vote of the player, so it must bear being called too
 * early and too often. No vote, or a finished tutorial, ends it at once.
 */
const evaluateFinishTutorial = (): Operation => (dispatch, getState) => {
  const data = progress(getState())
  const [leader, runnerUp] = dayVoting(getState())?.getResults() ?? []
  if (!leader || data.isFinished) return
  // Two targets mean that player and bot disagree. With one vote for seat 3 and one for seat 4,
  // the first bot names seat 4 and the game stays open; once the player moves to seat 4, that seat
  // has two votes and the end begins.
  if (runnerUp) dispatch(say(data.checked[0]!, strings.tutorial_v2_coach_wrong_vote, seatNumberOf(werewolfId(data))))
  // Only the player and one bot vote, and the bot votes for the werewolf. Two votes for one target
  // therefore mean that the werewolf is hit.
  if (leader.voteCount < 2) return

  // Marked before the pauses below, so that another vote during them does not start the ending a
  // second time.
  dispatch(remember({isFinished: true}))
  dispatch(phaseActionTimeIsOverSet({isOver: true}))
  void dispatch(countVisit(introIds.TUTORIAL_DONE))
  const winners = announce('game-over-winners', {status: WON_BY_VILLAGE, players: []})
  // The vote's victim comes after 2 seconds, the winners and the result 1.2 seconds later. The
  // claim stands last and starts its own wait only then, so leaving during these pauses also
  // leaves out the reward.
  void dispatch(script(2000, voteOut(leader.targetPlayerId), STEP_DELAY_MS, winners, winTutorial(), claimReward()))
}
/** The player may leave the game before the reward comes, so this is no wait of the game's own. */
const claimReward = (): Operation<Promise<unknown>> => dispatch =>
  succeeds(async () => {
    await forAccount(timeout(REWARD_DELAY_MS))
    await dispatch(claimTutorialHat())
  })

const voteOut =
  (targetPlayerId: string): Operation =>
  (dispatch, getState) => {
    // No lookup is needed: the caller gets here only with the two votes that name the werewolf.
    const role = roles.WEREWOLF.id
    const name = playerById(targetPlayerId)(getState())?.getUsernameWithGridIndex() ?? ''
    const victims = Victim.fromObjectArray([{targetPlayerId, targetPlayerRole: role, cause: 'VILLAGE_VOTE'}])
    dispatch(victimsAdded({victims, ownId: ownPlayerId(getState())}))
    dispatch(
      announce('game-day-vote-result-kill', {
        'player-id': targetPlayerId,
        'player-username': name,
        'player-role': role,
      }),
    )
    // The game counts as over from here, though the result itself follows only with `winTutorial`.
    dispatch(status.gameStatusSet({status: gameStatuses.GAME_OVER}))
    void SoundEffectsManager.startMusic(SOUNDS.MUSIC_GAME_OVER_GOOD, false)
  }

/** As in a real game: everybody is unmasked, and the result tells who has won. */
export const winTutorial = (): Operation => (dispatch, getState) => {
  // Works on the players in the store, so they must be seated first; checks are not required.
  const players = KEY_PLAYERS(getState())
  const {checked} = progress(getState())
  // The werewolf is tested first because after two checks it is not in the list. An id outside the
  // list, such as the player's own, has index -1, finds no role and falls back to the seer.
  const roleOf = (id: string) =>
    id === werewolfId(progress(getState())) ? roles.WEREWOLF : (ROLES_BY_CHECK[checked.indexOf(id)] ?? roles.SEER)
  const byId = Object.fromEntries(Object.keys(players).map(id => [id, roleOf(id)]))
  dispatch(
    gameResultsSet({
      result: new GameResult({status: WON_BY_VILLAGE, useReworkedGameOverScreen: true}),
      players: PlayerUtils.withRoles(byId, players),
      winners: Object.fromEntries(Object.entries(byId).map(([id, role]) => [id, role !== roles.WEREWOLF])),
      originalRoles: {},
      playerSecondaryTeamMapping: {},
    }),
  )
}
