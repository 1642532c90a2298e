/** Everything that can be asked about the game, under one name. A key of the slice is itself the query that reads it. */
import type {Query} from '~/base/store'
import * as chats from '~/game/state/chats'
import * as chatView from '~/game/state/chatView'
import * as deaths from '~/game/state/deaths'
import * as effects from '~/game/state/effects'
import * as potato from '~/game/state/hotPotato'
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

const values = {
  gameState: status.KEY_GAME_STATUS,
  gameIdAndServerUrl: status.KEY_GAME_ID_AND_SERVER_URL,
  gameLanguage: status.KEY_GAME_LANGUAGE,
  gameSettings: status.KEY_GAME_SETTINGS,
  isTutorial: status.KEY_IS_TUTORIAL,
  playerCountForGameMode: status.KEY_PLAYER_COUNT_FOR_GAME_MODE,
  connected: status.KEY_CONNECTED,
  serverIsRestarting: status.KEY_SERVER_IS_RESTARTING,
  recoverFromConnectionLossCount: status.KEY_RECOVER_FROM_CONNECTION_LOSS,
  backupRestoreTimestamp: status.KEY_BACKUP_RESTORE_TIMESTAMP,
  captureScreen: status.KEY_CAPTURE_SCREEN,
  selfIsAdmin: status.KEY_IS_ADMIN,
  selfIsHero: status.KEY_SELF_IS_HERO,
  disabledRoleCardAbilities: status.KEY_DISABLED_ROLE_CARD_ABILITIES,
  temporaryBannedError: lobby.KEY_ERROR_BANNED,
  roleImageSources: status.KEY_ROLE_IMAGE_SOURCES,
  roleImageSmallSources: status.KEY_ROLE_IMAGE_SMALL_SOURCES,

  phase: phase.KEY_PHASE,
  day: phase.KEY_DAY,
  transition: phase.KEY_TRANSITION,
  phaseTimerStartTime: phase.KEY_PHASE_TIMER_START_TIME,
  phaseTimerStartSeconds: phase.KEY_PHASE_TIMER_START_SECONDS,
  phaseSecondsLeft: phase.KEY_PHASE_SECONDS_LEFT,
  phaseActionTimeIsOver: phase.KEY_PHASE_ACTION_TIME_IS_OVER,

  originalRole: deal.KEY_ORIGINAL_ROLE,
  ownRolePossibleRandomRoles: deal.KEY_OWN_ROLE_POSSIBLE_RANDOM_ROLES,
  availableAdvancedRoles: deal.KEY_AVAILABLE_ADVANCED_ROLES,
  autoPickedAdvancedRole: deal.KEY_AUTO_PICKED_ROLE,
  appliedTalismans: deal.KEY_APPLIED_TALISMANS,

  playersAsObject: KEY_PLAYERS,
  spectators: KEY_SPECTATORS,
  avatars: KEY_AVATARS,
  unrevealedFledPlayerIds: KEY_UNREVEALED_FLED_PLAYERS,
  victims: deaths.KEY_VICTIMS,
  cleanedRolePlayerIds: deaths.KEY_CLEANED_PLAYER_ROLES,
  showMediumRevived: deaths.KEY_MEDIUM_REVIVED_PLAYERS,
  showRitualistRevived: deaths.KEY_RITUALIST_REVIVED_PLAYERS,
  showWolfSummonerRevived: deaths.KEY_WOLF_SUMMONER_REVIVED_PLAYERS,

  zombiePlayerIds: teams.KEY_ZOMBIE_PLAYER_IDS,
  zombieBittenPlayerIds: teams.KEY_ZOMBIE_BITTEN_PLAYER_IDS,
  sectPlayerIds: teams.KEY_SECT_MEMBER_PLAYER_IDS,
  loverPlayerIds: teams.KEY_LOVER_PLAYER_IDS,
  instigatorTeamIds: teams.KEY_INSTIGATOR_TEAM_IDS,
  convertedLurkers: teams.KEY_CONVERTED_LURKER_TEAM_MAP,
  showRoleRevealed: teams.KEY_REVEALED_PLAYERS,
  showRoleRevealedLoudmouth: teams.KEY_REVEALED_PLAYERS_LOUDMOUTH,
  showRoleRevealedVigilante: teams.KEY_REVEALED_PLAYERS_VIGILANTE,
  showRoleRevealedWeatherRain: teams.KEY_WEATHER_RAIN_REVEALED_PLAYERS,
  sorcererMarkerPlayerIds: teams.KEY_SORCERER_MARKED_PLAYER_IDS,
  sorcererMarkerPlayerDays: teams.KEY_SORCERER_MARKED_PLAYER_DAYS,
  fortuneTellerRevealedPlayers: teams.KEY_FORTUNE_TELLER_USED_CARD_PLAYER_IDS,
  gentlewolfIncreasePublicTargets: teams.KEY_GENTLEWOLF_INCREASE_TARGETS,
  gentlewolfDecreasePublicTargets: teams.KEY_GENTLEWOLF_DECREASE_TARGETS,
  stubbornWerewolfWoundedActive: teams.KEY_STUBBORN_WEREWOLF_WOUNDED,
  conjuororCanTakeRole: teams.KEY_CONJUROR_CAN_TAKE_ROLE,
  mayorRoleRevealed: teams.KEY_MAYOR_ROLE_REVEALED,

  swampWolfFloodDay: effects.KEY_SWAMP_WOLF_FLOOD_DAY,
  swampWolfFloodActive: effects.KEY_SWAMP_WOLF_FLOOD_ACTIVE,
  swampVillagerBlockActive: effects.KEY_SWAMP_WOLF_FLOOD_ACTIVE,
  selfYuleSelected: effects.KEY_YULE_WOLF_SELECTED,
  aliveJailingPlayersCount: effects.KEY_ALIVE_JAILING_PLAYERS_COUNT,
  stormWolfClearedDay: effects.KEY_STORM_WOLF_HIDE_VOTES_DAY,
  stormWolfClearedTimestamp: effects.KEY_STORM_WOLF_CLEARED_TIMESTAMP,

  votedToSkip: votes.KEY_VOTED_TO_SKIP,
  adminSetAllVotesActive: votes.KEY_ADMIN_ALL_VOTE_ACTIVE,
  startGameVoting: lobby.KEY_START_GAME_VOTING,
  invitedFriends: lobby.KEY_GAME_INVITED_FRIENDS,
  uninvitedFriends: lobby.KEY_GAME_UNINVITED_FRIENDS,
  playAgain: lobby.KEY_PLAY_AGAIN,
  newCustomGameIdAndServer: lobby.KEY_CUSTOM_GAME_NEW_GAME_AVAILABLE,
  newFriendsGameIdAndServerUrl: lobby.KEY_FRIENDS_GAME_NEW_GAME_AVAILABLE,

  publicChat: chats.KEY_PUBLIC_CHAT,
  lobbyChats: chats.KEY_LOBBY_CHATS,
  werewolvesChat: chats.KEY_WEREWOLVES_CHAT,
  zombieChat: chats.KEY_ZOMBIE_CHAT,
  banditChat: chats.KEY_BANDIT_CHAT,
  mutedPlayerIds: chats.KEY_MUTED_PLAYER_IDS,
  messageBuffer: chatView.KEY_BUFFERED_CHAT_MESSAGES,
  showFullScreenChat: chatView.KEY_SHOW_CHAT,
  currentFullScreenChatType: chatView.KEY_FULL_SCREEN_CHAT_TYPE,
  currentFullScreenChatIsDisabled: chatView.KEY_FULL_SCREEN_CHAT_DISABLED,

  rosesForAll: roses.KEY_RECEIVED_ROSES_ALL,
  rosesForPlayer: roses.KEY_RECEIVED_ROSES_PLAYER,
  rosesForPlayerDuringGame: roses.KEY_RECEIVED_ROSES_PLAYER_GAME,
  rosesAreFromHistory: roses.KEY_ROSES_ARE_FROM_HISTORY,
  selectPlayerForRosePackageId: roses.KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID,
  selectPlayerForRoseAmount: roses.KEY_SELECT_PLAYER_FOR_ROSE_AMOUNT,

  voiceVivoxState: voice.KEY_VOICE_VIVOX_STATE,
  voiceSelfMuted: voice.KEY_VOICE_SELF_MUTED,
  voiceSpeakingPlayerIds: voice.KEY_VOICE_SPEAKING_PLAYER_IDS,
  voiceVolumePlayerIds: voice.KEY_VOICE_VOLUME_PLAYER_IDS,
  voiceMutedPlayerIds: voice.KEY_VOICE_MUTED_PLAYER_IDS,

  hotPotatoCurrentHolder: potato.KEY_HOT_POTATO_CURRENT_HOLDER,
  hotPotatoCanSelectAnotherPlayer: potato.KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER,
  hotPotatoCanSelectAnotherPlayerCountdown: potato.KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER_COUNTDOWN,
  hotPotatoSelectAnotherPlayerSelectionActive: potato.KEY_HOT_POTATO_SELECT_ANOTHER_PLAYER_SELECTION_ACTIVE,

  gameResult: results.KEY_GAME_RESULT,
  winners: results.KEY_WINNERS,
  originalRoles: results.KEY_ORIGINAL_ROLES,
  secondaryTeamIndexForPlayer: results.KEY_SECONDARY_TEAM_INDICES,
  gameFinishedAward: results.KEY_GAME_FINISHED_AWARD,
  claimDoubleXpOnReconnect: results.KEY_CLAIM_DOUBLE_XP_ON_RECONNECT,
  awardedHonor: results.KEY_AWARDED_HONOR,
  honorRewards: results.KEY_HONOR_REWARDS,
  playerHonorCount: results.KEY_PLAYER_HONOR_COUNT,
}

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
