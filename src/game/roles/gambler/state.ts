/** Guesses one player's side each night. Nothing is stored locally: the server's state brings the verdict. */
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {set, type Operation, type Query} from '~/base/store'
import {enStrings, strings} from '~/base/texts/strings'
import {MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import type {SeatAbility} from '~/game/roles/kit/ability'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {GUESS_SOLO, GUESS_VILLAGER, GUESS_WEREWOLF, type TeamGuess} from '~/game/roles/seerApprentice/records'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {playerById} from '~/game/state/queries/people'
import {isDay} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {game} from '~/game/state/slice'

/**
 * Maps each guess to a key of the string tables, not to a text, so the same entry serves the
 * current language and English.
 */
const TEAM_NAMES = {
  [GUESS_VILLAGER]: 'team_village',
  [GUESS_WEREWOLF]: 'team_werewolves',
  [GUESS_SOLO]: 'team_solo',
} as const

export const KEY_CORRECT_GUESS_ID = game.key<string>('gambler-correct-guess-id')
const KEY_INCORRECT_GUESS_ID = game.key<string>('gambler-incorrect-guess-id')
export const KEY_VILLAGE_GUESS_COUNT = game.key('gambler-village-guess-count', 2)
const KEY_TEAM_GUESS = game.key<TeamGuess>('gambler-team-guess')

/**
 * The one place that stores a verdict, the guessed team and the remaining village guesses; a bet
 * does not lower the count by itself.
 */
const setState = game.sets('GAMBLER_SET_STATE', {
  guessedRight: KEY_CORRECT_GUESS_ID,
  guessedWrong: KEY_INCORRECT_GUESS_ID,
  villageGuessRemaining: KEY_VILLAGE_GUESS_COUNT,
  teamGuess: KEY_TEAM_GUESS,
})
/**
 * requested records a bet that was sent, and openCount keeps a second one from being placed until
 * it is settled.
 */
const {requested, isAwaited, openCount} = openRequests('gambler', setState)
/**
 * Clears both verdict ids, which opens the way for a new bet. The team guess and the village count
 * are kept.
 */
export const newPhaseStarted = game.on('GAMBLER_NEW_DAY_STARTED', state =>
  set(set(state, KEY_CORRECT_GUESS_ID, undefined), KEY_INCORRECT_GUESS_ID, undefined),
)

/** Tonight's player; hidden by day and once the game is over. */
export const guessedPlayerId: Query<string | undefined> = state =>
  isDay(state) || KEY_GAME_RESULT(state) ? undefined : (KEY_CORRECT_GUESS_ID(state) ?? KEY_INCORRECT_GUESS_ID(state))

/**
 * Gives an empty text while no team has been guessed, so callers can put it into a sentence
 * without a test.
 */
export const guessedTeamName: Query<string> = state => {
  const team = KEY_TEAM_GUESS(state)
  return team ? strings[TEAM_NAMES[team]] : ''
}

/**
 * Undefined when there is no verdict to tell, which includes daytime and a finished game, because
 * guessedPlayerId hides the player then.
 */
export const verdictText: Query<string | undefined> = state => {
  const player = playerById(guessedPlayerId(state))(state)
  if (!player) return undefined
  // Tests the correct id first, the same preference guessedPlayerId has, so player and verdict
  // belong together.
  const verdict = KEY_CORRECT_GUESS_ID(state)
    ? strings.chat_gambler_guess_correct
    : strings.chat_gambler_guess_incorrect
  return strings.formatString(verdict, player.getUsernameWithGridIndex(), guessedTeamName(state))
}

/**
 * Two tests together allow one bet a night: openCount blocks while an answer is awaited, and
 * guessedPlayerId blocks once the verdict is in.
 */
const playerIsSelectable: PlayerTest = playerId => state =>
  canPerformNightAction(state) && !guessedPlayerId(state) && !openCount(state) && otherLivingPlayer(playerId)(state)

const askForTeam =
  (playerId: string): Operation =>
  (dispatch, getState) => {
    const villageGuesses = KEY_VILLAGE_GUESS_COUNT(getState())
    // Returns the handler for one button instead of betting at once; the player and the team are
    // fixed in it.
    const betOn = (teamGuess: TeamGuess) => () => {
      // The dialog may still be open when the night ends or another bet is under way, so the rule
      // is checked again with the state at the press.
      if (!playerIsSelectable(playerId)(getState())) return
      const name = TEAM_NAMES[teamGuess]
      const guess = {playerId, teamGuess, teamName: strings[name], teamNameEnglish: enStrings[name]}
      // The request is recorded only when send succeeds. After a failed send nothing is awaited
      // and the player can bet again.
      if (send('gambler-guess', guess)) dispatch(requested({id: playerId}))
    }
    // The village button depends on the count read when the dialog opens. With 2 left there are
    // three buttons; with 0 the first entry is false, two teams remain, and a touch beside the
    // dialog does not close it.
    dispatch(
      showModal(MODAL_PHASE_TRANSITION_REMOVED, {
        title: strings.role_gambler_guess_title,
        msg: strings.formatString(strings.role_gambler_guess_description, villageGuesses),
        hintImage: pictureSource('gambler_select'),
        buttons: [
          villageGuesses > 0 && {title: strings.team_village, onPress: betOn(GUESS_VILLAGER)},
          {title: strings.team_werewolves, onPress: betOn(GUESS_WEREWOLF)},
          {title: strings.team_solo, onPress: betOn(GUESS_SOLO)},
        ],
        negativeBtnText: strings.common_cancel,
        staysOpenOnTouchBeside: villageGuesses === 0,
      }),
    )
  }

/**
 * Selected here means awaited: the seat is marked from sending the bet until the request is
 * settled.
 */
export const bet: SeatAbility = {playerIsSelectable, playerIsSelected: isAwaited, tap: askForTeam}

export const events = {'gambler-state': setState} satisfies RoleState['events']
