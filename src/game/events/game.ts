/** The course of a game. */
import {PlayerUtils} from '~/core/records/playerUtils'
import {catalogueSelectors} from '~/core/state/catalogue'
import {ownId} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import type {EventHandlers} from '~/game/connection/receive'
import {backupRestored} from '~/game/operations/backup'
import {awarded, finished} from '~/game/operations/end'
import {gameStarted, roleRevealed} from '~/game/operations/deal'
import {dayStarted, nightStarted, stateUpdated} from '~/game/operations/phases'
import {changePlayer, setAllPlayers, setOnePlayer, setPlayerGridIdx} from '~/game/operations/players'
import {rosesGiven} from '~/game/operations/roses'
import {AppliedTalisman} from '~/game/records/appliedTalisman'
import {ChatOverlay, EventGridOverlay} from '~/game/records/overlays'
import {Victim} from '~/game/records/victim'
import {Voting} from '~/game/records/voting'
import * as deaths from '~/game/state/deaths'
import {SET_CHAT_OVERLAY, SET_GRID_OVERLAY} from '~/game/state/overlays'
import * as deal from '~/game/state/ownRole'
import * as people from '~/game/state/players'
import {ADD_AWARDED_HONOR, SET_HONOR, SET_HONORED_COUNT} from '~/game/state/results'
import * as roses from '~/game/state/roses'
import * as status from '~/game/state/status'
import * as votes from '~/game/state/votes'
import {AwardedInventoryReward} from '~/core/records/rewards'
import {loadInventory} from '~/inventory/operations/inventory'
import {findRoleById} from '~/roles/records/all'

export const gameEvents: EventHandlers = {
  'game-info': status.SET_GAME_INFO,
  'game-settings': ({gameSettings}, state) =>
    gameSettings &&
    status.SET_GAME_SETTINGS({
      gameSettings: GameSettings.fromObject(gameSettings, catalogueSelectors.roleIconsAsMap(state)),
    }),
  'game-players': ({players = [], items = {}}, state) => setAllPlayers(players, items, state),
  'game-spectators': ({spectators = []}, state) =>
    people.SET_SPECTATORS({players: PlayerUtils.fromObjectArray(spectators, ownId(state) ?? '')}),
  'game-own-role': ({role, originalRole, possibleRandomRoles = [], advancedRoles, appliedTalismans}, state) => {
    const own = findRoleById(role)
    return [
      changePlayer(state, ownId(state) ?? '', player => player.copy({role: own})),
      deal.SET_ORIGINAL_ROLE({role: findRoleById(originalRole)}),
      deal.SET_OWN_ROLE_POSSIBLE_RANDOM_ROLES({
        ownRolePossibleRandomRoles: possibleRandomRoles.map(findRoleById).filter(found => found !== undefined),
      }),
      advancedRoles &&
        deal.SET_AVAILABLE_ADVANCED_ROLES({
          roles: advancedRoles.map(findRoleById).filter(found => found !== undefined),
        }),
      deal.SET_APPLIED_TALISMANS({appliedTalismans: AppliedTalisman.fromObjectArray(appliedTalismans)}),
      appliedTalismans?.some(({consumed}) => consumed) ? loadInventory() : undefined,
    ].filter(action => action !== undefined)
  },
  'game-state-update': stateUpdated,
  'game-server-restarting': status.SET_SERVER_IS_RESTARTING,

  'game-player': ({player, items}, state) => setOnePlayer(player, items, state),
  'game-player-connection': ({playerId, connectionStatus}, state) =>
    changePlayer(state, playerId, player => player.copy({connectionStatus})),
  'game-player-seat': ({playerId, gridIdx}) => setPlayerGridIdx(playerId, gridIdx),
  'game-spectator-left': people.REMOVE_SPECTATOR,

  'game-started': gameStarted,
  'game-auto-picked-role': ({role}) => deal.SET_AUTO_PICKED_ROLE({role: findRoleById(role)}),
  'game-night-started': nightStarted,
  'game-day-started': dayStarted,
  'game-role-revealed': roleRevealed,
  'game-backup-restored': backupRestored,

  'game-votes': ({votings = {}}) =>
    Object.entries(votings).map(([id, voting]) => votes.CHANGE_VOTING({voting: Voting.fromObject(id, voting)})),
  'game-voting-disabled': votes.SET_VOTING_DISABLED_DAY,
  'game-voted-to-skip': votes.SET_VOTED_TO_SKIP,

  'game-victims': ({victims}, state) =>
    deaths.SET_VICTIMS({victims: Victim.fromObjectArray(victims), ownId: ownId(state)}),
  'game-victims-history': ({victims, cleanedPlayerIds}) =>
    deaths.SET_VICTIMS_HISTORY({victims: Victim.fromObjectArray(victims), cleanedPlayerIds}),
  'game-player-revived': deaths.REVIVE_PLAYER,
  'game-revived-players': ({medium, ritualist, wolfSummoner}) => [
    deaths.SET_MEDIUM_REVIVED_PLAYERS({revivedPlayers: medium}),
    deaths.SET_RITUALIST_REVIVED_PLAYERS({revivedPlayers: ritualist}),
    deaths.SET_WOLF_SUMMONER_REVIVED_PLAYERS({revivedPlayers: wolfSummoner}),
  ],

  'game-roses-given': rosesGiven,
  'game-roses-given-to-all': roses.ADD_RECEIVED_ROSES_ALL,
  'game-roses': roses.SET_RECEIVED_ROSES_AND_BOUQUETS,
  'game-rose-trade-requests': roses.SET_ROSE_TRADE_REQUESTS,

  'game-finished': finished,
  'game-finished-award': awarded,
  'game-honor-received': ({awardedHonor, inventoryRewards}) =>
    ADD_AWARDED_HONOR({awardedHonor, inventoryRewards: AwardedInventoryReward.fromObjectArray(inventoryRewards)}),
  'game-honor': ({awardedHonor, inventoryRewards, honoredCount}) => [
    SET_HONOR({awardedHonor, inventoryRewards: AwardedInventoryReward.fromObjectArray(inventoryRewards)}),
    SET_HONORED_COUNT({count: honoredCount}),
  ],

  'event-set-grid-overlay': overlay => SET_GRID_OVERLAY({overlay: overlay.image && new EventGridOverlay(overlay)}),
  'event-set-chat-overlay': overlay =>
    SET_CHAT_OVERLAY({overlay: overlay.imageTop || overlay.imageBottom ? new ChatOverlay(overlay) : undefined}),
  'admin-set-is-admin': () => status.SET_IS_ADMIN(),
  'feedback-form-active': () => status.SET_FEEDBACK_FORM_ACTIVE(),
}
