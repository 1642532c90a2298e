/*
 * Sets up example games in which the screens and dialogs of the card abilities can be seen. Each
 * row names a screen or dialog, a label and the steps that lead there. All rows start from an
 * equipped doctor card with one of two ability sets, then make moves, open a dialog, or press and
 * type. The order of steps matters: the card is equipped before the game begins, and a dialog on a
 * seat needs the running game's seats.
 */
import {showModal} from '~/base/modals'
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, passSeconds, type GameMoment} from '~/gallery/gameSteps'
import {filled, press, row, run, see, step, type, world} from '~/gallery/steps'
import {
  MODAL_AUTOPSY_RESULTS_HINT,
  MODAL_CHAT_STATS,
  MODAL_DISCUSSION_TIME_INCREASE_DECREASE,
  MODAL_HIGHLIGHT_CHAT_MSG,
  MODAL_LAST_WILL,
  MODAL_LAST_WILL_PUBLISHED,
  MODAL_NOTE,
  MODAL_VOTE_WHEN_DEAD,
  MODAL_VOTING_HISTORY,
  MODAL_WHISPER,
} from '~/game/abilities/dialogIds'
import {MODAL_GAME_ROLES_OVERVIEW} from '~/game/dialogIds'
import {showRoleInGame} from '~/game/operations/rolesOverview'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {Roles} from '~/roles/records/roles'

const TALKER = [
  'whisper-02',
  'highlight-chat-msg-01',
  'last-will-02',
  'discussion-time-increase-decrease-01',
  'player-note-03',
]
/**
 * The player note is in both sets, at 03 in TALKER and at 01 here, so the note row for the highest
 * tier has to use TALKER.
 */
const SLEUTH = ['voting-history-03', 'chat-stats-03', 'autopsy-results-03', 'vote-when-dead-01', 'player-note-01']

/**
 * The moment is spread last, so it can replace the role and the phase: afterVote starts in
 * day-voting instead of day-discussion.
 */
const playing = (abilities: readonly string[], moment: GameMoment = {}) => [
  world('/cards', {role: 'doctor', rarity: 'MYTHICAL', abilities, equipped: true}),
  run(refreshRoleCards()),
  game({role: 'doctor', phase: 'day-discussion', ...moment}),
]
/**
 * The array counts from 0, so seats[2] is seat 3, and the game needs at least three seats. One
 * cast serves all three dialogs because they get the same data; of them only the note dialog reads
 * playerUsername.
 */
const openOnSeat3 = (modalId: typeof MODAL_NOTE | typeof MODAL_WHISPER | typeof MODAL_VOTE_WHEN_DEAD) =>
  step(({dispatch, seats}) =>
    dispatch(
      showModal(modalId as typeof MODAL_NOTE, {
        playerId: seats[2]!.id,
        playerUsername: '3 Giles',
      }),
    ),
  )
/**
 * Brings together three deaths of different kinds: 6 is dead from the start, 11 is killed and 13
 * surrenders.
 */
const autopsy = [
  ...playing(SLEUTH, {day: 2, dead: [6]}),
  kill(11),
  act(13, 'surrender', {}),
  ...press('autopsy_results_hint_title'),
]
/**
 * Lets 25 seconds of the vote pass and then moves to the next phase, so the history is opened
 * after a vote and not during it.
 */
const afterVote = [...playing(SLEUTH, {phase: 'day-voting'}), passSeconds(25), nextPhase]

/**
 * In the row of the published will, seat 1 saves its text before kill(1), since the button pressed
 * afterwards belongs to the will of a dead player.
 */
export const rows = [
  row(
    SCREEN_GAME,
    'card abilities: whispered and highlighted',
    playing(TALKER),
    act(1, 'whisper-to-player', id => ({targetPlayerId: id(3), msg: 'I trust you'})),
    act(1, 'game-chat-public-msg', {msg: 'Listen to 3', highlight: true, pId: 'line'}),
  ),
  row(SCREEN_GAME, 'card abilities: whom to whisper to', playing(TALKER), press('control_whisper')),
  row(MODAL_WHISPER, 'written', playing(TALKER), openOnSeat3(MODAL_WHISPER), type('chat_type_message', 'I trust you')),
  row(
    MODAL_HIGHLIGHT_CHAT_MSG,
    'switched off',
    playing(TALKER, {settings: {disabledRoleCardAbilities: ['highlight-chat-msg']}}),
    press('game_ability_highlight_chat_msg_title'),
  ),
  row(
    MODAL_LAST_WILL,
    'saved',
    playing(TALKER),
    press('game_ability_last_will_title'),
    type('chat_type_message', 'I protected 4 twice.'),
    press('common_save'),
    see('game_ability_last_will_saved'),
  ),
  row(
    MODAL_LAST_WILL_PUBLISHED,
    'of the own player',
    playing(TALKER),
    act(1, 'save-last-will', {msg: 'I was the doctor, and 4 was attacked in the first night. Watch 9.'}),
    kill(1),
    press(filled('game_ability_last_will_of_player', 'Maren')),
  ),
  row(MODAL_DISCUSSION_TIME_INCREASE_DECREASE, 'by day', playing(TALKER), press('game_ability_discussion_time_title')),
  row(MODAL_NOTE, 'highest tier', playing(TALKER), openOnSeat3(MODAL_NOTE), press('game_ability_player_note_suspect')),
  row(MODAL_VOTING_HISTORY, 'after a vote', afterVote, press('game_ability_voting_history_title')),
  row(MODAL_CHAT_STATS, 'highest tier', playing(SLEUTH, {after: 45}), press('game_ability_chat_stats_title')),
  row(MODAL_VOTE_WHEN_DEAD, 'for a player', playing(SLEUTH, {dead: [1]}), openOnSeat3(MODAL_VOTE_WHEN_DEAD)),
  row(SCREEN_GAME, 'card abilities: autopsy', autopsy),
  row(MODAL_AUTOPSY_RESULTS_HINT, 'with times', playing(SLEUTH), run(showModal(MODAL_AUTOPSY_RESULTS_HINT))),
  row(MODAL_GAME_ROLES_OVERVIEW, 'with the equipped card', playing(TALKER), run(showRoleInGame(Roles.DOCTOR))),
  row(SCREEN_GAME, 'card abilities: advanced roles at the reveal', playing(TALKER, {phase: 'reveal'})),
]
