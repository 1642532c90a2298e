/** The course of a game: who plays, phases, votes, deaths, what lies on players, roses, the end. */
import {any, list, oneOf, or, table, type Field} from '~/base/record'
import {gamePhases, gameStatuses, type GamePhase, type GameStatus} from '~/game/protocol/ids'
import {team} from '~/roles/records/team'
import {command, count, day, days, event, id, ids, kept, number, object, optional, plain, plains, state, text, yes} from '~/game/protocol/kit'

const status: Field<GameStatus> = oneOf(Object.values(gameStatuses))
const phase: Field<GamePhase> = oneOf(Object.values(gamePhases))
const roleIds = table(id)
const victims = list(object({playerIdCause: optional(id), targetPlayerId: id, targetPlayerRole: optional(id), cause: text}))
const rose = {fromPlayerId: id, targetPlayerId: id, amount: count, roseSkinId: optional(id), traded: optional(yes)}
const roses = list(object({...rose, targetPlayerId: optional(id)}))
/** Players with the day for which something holds. */
const marked = list(object({playerId: id, day}))

export const gameEvents = {
  'game-info': state(
    'game',
    object({
      gameId: id,
      serverUrl: text,
      gameMode: id,
      gameLanguage: optional(text),
      playerCountForGameMode: optional(count),
      disabledRoleCardAbilities: optional(ids),
    }),
  ),
  'game-settings': state('game', {gameSettings: plain}),
  /** Everybody with a seat, and by player id what they wear. */
  'game-players': state('game', object({players: plains, items: optional(table(plain))})),
  'game-spectators': state('game', {spectators: plains}),
  /** The own role now and as it was dealt, and what the deal depended on. Until the first night also the advanced roles on offer. */
  'game-own-role': state(
    'game',
    object({role: id, originalRole: optional(id), possibleRandomRoles: optional(ids), advancedRoles: optional(ids), appliedTalismans: optional(plains)}),
  ),
  'game-state-update': state('game', object({gameStatus: status, gamePhase: phase, day, timeLeft: number, roleToRoleIconIdMap: optional(roleIds)})),
  'game-server-restarting': state('game', {restarting: yes}),

  'game-player': event('game', {player: plain, items: optional(plain)}),
  'game-player-connection': event('game', {playerId: id, connectionStatus: text}),
  'game-player-seat': event('game', {playerId: id, gridIdx: number}),
  'game-spectator-left': event('game', {playerId: id}),

  'game-started': event('game', {
    role: optional(id),
    advancedRoles: optional(ids),
    players: plains,
    spectators: optional(plains),
    roleToRoleIconIdMap: optional(roleIds),
    remainingTimeInMs: optional(number),
  }),
  'game-auto-picked-role': event('game', {role: id}),
  'game-night-started': event('game', {transition: optional(text), day}),
  'game-day-started': event('game', {transition: optional(text), day}),
  'game-role-revealed': event('game', {playerId: id, roleId: id, roleIconId: optional(id)}),
  /** An earlier state of the game is back. */
  'game-backup-restored': event('game', {dayVotes: table(ids)}),

  /** By voting and voter, the targets: an extra vote names its target once more, a secret one names nobody. Votings that are not named stay. */
  'game-votes': state('game', {votings: table(table(ids))}),
  'game-voting-disabled': state('game', {day}),
  'game-voted-to-skip': state('game', {voted: yes}),

  'game-victims': event('game', {victims}),
  'game-player-revived': event('game', {targetPlayerId: id, medium: optional(yes), ritualist: optional(yes), wolf_summoner: optional(yes)}),
  /** All deaths so far, and the dead whose role stays hidden. */
  'game-victims-history': state('game', {victims, cleanedPlayerIds: ids}),
  'game-revived-players': state('game', {medium: ids, ritualist: ids, wolfSummoner: ids}),

  /** Players whose role an ability or the rain has shown to everybody. */
  'game-player-revealed': event('game', {playerId: id, by: optional(oneOf(['loudmouth', 'vigilante', 'rain']))}),
  'game-revealed-players': state('game', {byAbility: ids, loudmouth: ids, vigilante: ids, rain: ids}),

  'game-zombies': state('game', {zombiePlayerIds: ids, bittenPlayerIds: ids}),
  'game-sect-members': state('game', {playerIds: ids}),
  'game-lovers': state('game', {playerIds: ids}),
  'game-converted-lurkers': state('game', {lurkerTeamMapping: table(team)}),
  'game-gentlewolf-targets': state('game', {targetPlayerIdsIncrease: ids, targetPlayerIdsDecrease: ids}),
  /** Marked player and the day of the first mark. */
  'game-sorcerer-marks': state('game', {markDays: days}),
  'game-fortune-teller-cards-used': state('game', {revealedPlayerRoles: roleIds}),
  'game-conjuror-can-take-role': state('game', {canTakeRole: yes}),
  'game-stubborn-werewolf-wounded': state('game', {active: yes}),
  'game-swamp-wolf-flood': state('game', {day, active: yes}),
  /** What the pack has found out about others. */
  'game-werewolf-info': state('game', {werewolfInfo: table(object({role: id, isBlindWerewolfInfo: optional(yes)}))}),
  'game-jailing-players': state('game', {aliveCount: count}),

  /** What lies on single players. */
  'game-player-effects': state('game', {
    asleep: kept(marked),
    corrupted: kept(marked),
    influenced: kept(marked),
    concussed: kept(list(object({playerId: id, day, blockNight: optional(yes)}))),
    frozenByBlizzard: kept(object({playerIds: ids, day})),
  }),
  /** What holds for one day, with the day's number. */
  'game-day-effects': state('game', {
    newMoon: kept(day),
    butcherFeeding: kept(day),
    jailedByJailer: kept(day),
    jailedByWarden: kept(day),
    shadowWolfDoubleVotes: kept(day),
    stormWolfHideVotes: kept(day),
    stormWolfTimestamp: kept(number),
    kittenConversion: kept(day),
    fogHidesVotes: kept(day),
    timeTravelerAbility: kept(day),
  }),
  'game-hot-potato': state('game', {
    holderPlayerId: id,
    remainingTimeInSec: number,
    canSelectAnotherPlayer: yes,
    canSelectAnotherPlayerCountdown: number,
  }),

  'game-roses-given': event('game', rose),
  'game-roses-given-to-all': event('game', {fromPlayerId: id, amount: count, roseSkinId: optional(id)}),
  'game-roses': state('game', {rosesForPlayer: roses, rosesBouquets: roses}),
  'game-rose-trade-requests': state('game', {tradeRequests: table(count)}),

  'game-finished': state(
    'game',
    object({
      playersRoleMapping: or(roleIds, {}),
      originalPlayersRoles: optional(roleIds),
      playerSecondaryTeamMapping: optional(table(number)),
      gameResult: plain,
      /** Whatever counts as true marks a winner. */
      playersWinnerMapping: or(table({read: value => !!value}), {}),
    }),
  ),
  'game-finished-award': state('game', object({playerAward: plain})),
  'game-honor-received': event('game', {awardedHonor: count, inventoryRewards: optional(list(any()))}),
  'game-honor': state('game', {awardedHonor: count, inventoryRewards: list(any()), honoredCount: count}),

  /** A picture over the seats, or none. */
  'event-set-grid-overlay': state('game', {
    image: plain,
    day,
    activePhases: list(phase),
    marginTopMobile: number,
    marginTopWeb: number,
    maxWidthMobile: number,
    maxWidthWeb: number,
    activeForDeadPlayers: yes,
  }),
  'event-set-chat-overlay': state('game', {imageTop: plain, imageBottom: plain, day, phases: list(phase), renderBelowChat: yes}),
  'admin-set-is-admin': state('game', {}),
  'feedback-form-active': state('game', {}),
}

export const gameCommands = {
  /** Asks for a snapshot. */
  'get-game-state': command('game'),
  'equipped-items': command('game'),
  'reload-talismans': command('game'),
  'select-advanced-role': command('game', {role: optional(id)}),
  /** Without a target the vote is taken back. How many votes it counts, the server knows. */
  'game-vote': command('game', {voting: id, targetPlayerId: optional(id)}),
  /** The vote of the dead where assassins hold their convention. */
  'game-vote-of-the-dead': command('game', {targetPlayerId: id}),
  'vote-to-skip': command('game', {vote: yes}),
  surrender: command('game'),
  leave: command('game'),
  'game-hot-potato-holder-selected-another-player': command('game', {targetPlayerId: id}),
  'summoned-boss-pressed': command('game', {count}),

  'roses-for-player': command('game', {targetPlayerId: id, amount: count}),
  'roses-for-all': command('game', {packageId: id, amount: count}),
  'rose-trade-request': command('game', {amount: count}),
  'rose-trade-cancel': command('game', {amount: count}),
  'rose-trade-accept': command('game', {targetPlayerId: id}),

  'game-over-double-xp': command('game'),
  'honor-player': command('game', {targetPlayerId: id}),
  /** The answer to the form that `feedback-form-active` asks for. */
  'game-feedback': command('game', {isGood: yes}),
  'report-player': command('game', {
    targetPlayerId: id,
    reason: text,
    comment: optional(text),
  }),

  'admin-start-game': command('game'),
  'admin-end-phase': command('game'),
  'admin-kill-dummies': command('game'),
  'admin-set-role': command('game', {role: id}),
  'admin-set-role-rotation': command('game', {roles: ids}),
  'admin-all-vote': command('game', {targetPlayerId: id}),
}
