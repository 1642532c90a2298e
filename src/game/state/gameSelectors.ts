/** Everything that can be asked about the game, under one name. A key of the slice is itself the query that reads it. */
import type {Query} from '~/base/store'
import * as chats from '~/game/state/chats'
import * as chatView from '~/game/state/chatView'
import * as deaths from '~/game/state/deaths'
import * as lobby from '~/game/state/lobby'
import * as deal from '~/game/state/ownRole'
import * as phase from '~/game/state/phase'
import {KEY_AVATARS, KEY_PLAYERS, KEY_SPECTATORS, KEY_UNREVEALED_FLED_PLAYERS} from '~/game/state/players'
import * as after from '~/game/state/queries/after'
import * as bonds from '~/game/state/queries/bonds'
import * as chat from '~/game/state/queries/chat'
import * as blocks from '~/game/state/queries/effects'
import * as own from '~/game/state/queries/ownPlayer'
import * as people from '~/game/state/queries/people'
import * as potatoes from '~/game/state/queries/hotPotato'
import * as roles from '~/game/state/queries/roles'
import * as progress from '~/game/state/queries/status'
import * as voting from '~/game/state/queries/voting'
import * as results from '~/game/state/results'
import * as roses from '~/game/state/roses'
import {makeGridCellSelectors} from '~/game/state/seatOfGame'
import {KEY_ROOT} from '~/game/state/slice'
import * as status from '~/game/state/status'
import * as teams from '~/game/state/teams'
import * as voice from '~/game/state/voice'
import * as votes from '~/game/state/votes'

/**
 * Each entry gives a key the name under which it is asked, with no function around it:
 * `gameSelectors.day(state)` reads `KEY_DAY`. Several names differ from their keys, such as
 * `gameState`, which is only the status and not the whole slice. A new key has to be entered here
 * by hand to become askable, whereas a new export of a query module spread below appears by
 * itself.
 */
const values = {
  gameState: status.KEY_GAME_STATUS,
  gameIdAndServerUrl: status.KEY_GAME_ID_AND_SERVER_URL,
  gameLanguage: status.KEY_GAME_LANGUAGE,
  gameSettings: status.KEY_GAME_SETTINGS,
  isTutorial: status.KEY_IS_TUTORIAL,
  playerCountForGameMode: status.KEY_PLAYER_COUNT_FOR_GAME_MODE,
  connected: status.KEY_CONNECTED,
  recoverFromConnectionLossCount: status.KEY_RECOVER_FROM_CONNECTION_LOSS,
  disabledRoleCardAbilities: status.KEY_DISABLED_ROLE_CARD_ABILITIES,
  temporaryBannedError: lobby.KEY_ERROR_BANNED,

  phase: phase.KEY_PHASE,
  day: phase.KEY_DAY,
  transition: phase.KEY_TRANSITION,
  phaseTimerStartTime: phase.KEY_PHASE_TIMER_START_TIME,
  phaseTimerStartSeconds: phase.KEY_PHASE_TIMER_START_SECONDS,
  phaseSecondsLeft: phase.KEY_PHASE_SECONDS_LEFT,
  phaseActionTimeIsOver: phase.KEY_PHASE_ACTION_TIME_IS_OVER,

  originalRole: deal.KEY_ORIGINAL_ROLE,
  appliedTalismans: deal.KEY_APPLIED_TALISMANS,

  playersAsObject: KEY_PLAYERS,
  spectators: KEY_SPECTATORS,
  avatars: KEY_AVATARS,
  unrevealedFledPlayerIds: KEY_UNREVEALED_FLED_PLAYERS,
  victims: deaths.KEY_VICTIMS,
  cleanedRolePlayerIds: deaths.KEY_CLEANED_PLAYER_ROLES,
  showMediumRevived: deaths.KEY_MEDIUM_REVIVED_PLAYERS,
  showRitualistRevived: deaths.KEY_RITUALIST_REVIVED_PLAYERS,

  zombiePlayerIds: teams.KEY_ZOMBIE_PLAYER_IDS,
  sorcererMarkerPlayerIds: teams.KEY_SORCERER_MARKED_PLAYER_IDS,
  sorcererMarkerPlayerDays: teams.KEY_SORCERER_MARKED_PLAYER_DAYS,
  stubbornWerewolfWoundedActive: teams.KEY_STUBBORN_WEREWOLF_WOUNDED,

  votedToSkip: votes.KEY_VOTED_TO_SKIP,
  playAgain: lobby.KEY_PLAY_AGAIN,

  publicChat: chats.KEY_PUBLIC_CHAT,
  werewolvesChat: chats.KEY_WEREWOLVES_CHAT,
  showFullScreenChat: chatView.KEY_SHOW_CHAT,

  rosesForAll: roses.KEY_RECEIVED_ROSES_ALL,
  rosesForPlayer: roses.KEY_RECEIVED_ROSES_PLAYER,
  rosesAreFromHistory: roses.KEY_ROSES_ARE_FROM_HISTORY,

  voiceVolumePlayerIds: voice.KEY_VOICE_VOLUME_PLAYER_IDS,
  voiceMutedPlayerIds: voice.KEY_VOICE_MUTED_PLAYER_IDS,

  gameResult: results.KEY_GAME_RESULT,
  winners: results.KEY_WINNERS,
  originalRoles: results.KEY_ORIGINAL_ROLES,
  gameFinishedAward: results.KEY_GAME_FINISHED_AWARD,
  awardedHonor: results.KEY_AWARDED_HONOR,
}

/**
 * Later spreads win: if two query modules export the same name, or one exports a name from
 * `values`, the later one silently replaces the earlier, so names must be unique across all of
 * them. The modules are spread whole, so whatever they export as a value lands here, helpers
 * included. The spreads read those exports while this module loads, so an import cycle leading
 * back here can fail at that moment. `root` hands out the entire slice, and `satisfies` checks it
 * as a query while keeping its own, more exact type.
 */
export const gameSelectors = {
  root: (state => state[KEY_ROOT]) satisfies Query<unknown>,
  ...values,
  ...progress,
  ...people,
  ...own,
  ...blocks,
  ...bonds,
  ...voting,
  ...chat,
  ...roles,
  ...potatoes,
  ...after,
  makeGridCellSelectors,
}
