/** The course of a game. */
import {PlayerUtils} from '~/core/records/playerUtils'
import {roleIconsById} from '~/core/state/catalogue'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import type {EventHandlers} from '~/game/connection/receive'
import {backupRestored} from '~/game/operations/backup'
import {awarded, finished} from '~/game/operations/end'
import {gameStarted, roleRevealed} from '~/game/operations/deal'
import {dayStarted, nightStarted, stateUpdated} from '~/game/operations/phases'
import {changePlayer, setAllPlayers, setOnePlayer, setPlayerGridIdx, spectatorLeft} from '~/game/operations/players'
import {rosesGiven} from '~/game/operations/roses'
import {AppliedTalisman} from '~/game/records/appliedTalisman'
import {ChatOverlay, EventGridOverlay} from '~/game/records/overlays'
import {Victim} from '~/game/records/victim'
import {Voting} from '~/game/records/voting'
import * as deaths from '~/game/state/deaths'
import {chatOverlaySet, gridOverlaySet} from '~/game/state/overlays'
import * as deal from '~/game/state/ownRole'
import * as people from '~/game/state/players'
import {awardedHonorAdded, awardedHonorSet, honoredCountSet} from '~/game/state/results'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {verdictOnSelf} from '~/game/state/queries/voting'
import {roleRules} from '~/game/state/roleRules'
import * as roses from '~/game/state/roses'
import * as status from '~/game/state/status'
import * as votes from '~/game/state/votes'
import {AwardedInventoryReward} from '~/core/records/rewards'
import {loadInventory} from '~/inventory/operations/inventory'
import {findOwnRole, findRoleById} from '~/roles/records/all'

/**
 * Handlers read the state as it is before their own actions and answer with one action, a list, or
 * nothing, as when a settings message carries no settings. Players, spectators and votings that
 * are left out count as empty. In the votes message the key of each entry is the id of the voting,
 * and each entry becomes its own action. The single honor is added, while the full honor message
 * sets the rewards and the count. A chat overlay needs only one of its two images; with neither,
 * undefined is set in its place.
 */
export const gameEvents: EventHandlers = {
  'game-info': status.gameInfoSet,
  'game-settings': ({gameSettings}, state) =>
    gameSettings &&
    status.gameSettingsSet({
      gameSettings: GameSettings.fromObject(gameSettings, roleIconsById(state)),
    }),
  'game-players': ({players = [], items = {}}, state) => setAllPlayers(players, items, state),
  'game-spectators': ({spectators = []}, state) =>
    people.spectatorsSet({players: PlayerUtils.fromObjectArray(spectators, ownPlayerId(state) ?? '')}),
  'game-own-role': ({role, originalRole, possibleRandomRoles, advancedRoles, appliedTalismans}, state) => {
    // Can come out empty, which is why the comparison below asks for it before reading its id.
    const own = findOwnRole(role)
    // Taken from the state before the change of the player below is applied. Read afterwards, it
    // would be the new role, and no change could be noticed.
    const before = ownRole(state)
    // The player gets the new role first, and only then is the change announced, so whatever
    // reacts to it finds the new role in place. It is announced only between two known roles with
    // different ids: seer to werewolf counts, but the first role of a game or the same role told
    // again does not. Ids without a role are left out of both role lists. The talismans are set
    // each time, also when the message has none, and the inventory is loaded again only if at
    // least one was consumed. Entries that do not apply are falsy and are filtered out at the end.
    return [
      changePlayer(state, ownPlayerId(state) ?? '', player => player.copy({role: own})),
      before && own && before.id !== own.id && roleRules().ownRoleChanged(),
      // What was known of the deal stays so, also when a later role is told without it.
      originalRole && deal.originalRoleSet({role: findRoleById(originalRole)}),
      possibleRandomRoles &&
        deal.possibleRandomRolesSet({
          ownRolePossibleRandomRoles: possibleRandomRoles.map(findRoleById).filter(found => found !== undefined),
        }),
      advancedRoles &&
        deal.availableAdvancedRolesSet({
          roles: advancedRoles.map(findRoleById).filter(found => found !== undefined),
        }),
      deal.appliedTalismansSet({appliedTalismans: AppliedTalisman.fromObjectArray(appliedTalismans)}),
      appliedTalismans?.some(({consumed}) => consumed) ? loadInventory() : undefined,
    ].filter(action => !!action)
  },
  'game-state-update': stateUpdated,
  'game-server-restarting': status.serverIsRestartingSet,

  'game-player': ({player, items}, state) => setOnePlayer(player, items, state),
  'game-player-connection': ({playerId, connectionStatus}, state) =>
    changePlayer(state, playerId, player => player.copy({connectionStatus})),
  'game-player-seat': ({playerId, gridIdx}) => setPlayerGridIdx(playerId, gridIdx),
  'game-spectator-left': ({playerId}, state) => spectatorLeft(playerId, state),

  'game-started': gameStarted,
  'game-auto-picked-role': ({role}) => deal.autoPickedRoleSet({role: findRoleById(role)}),
  'game-night-started': nightStarted,
  'game-day-started': dayStarted,
  'game-role-revealed': roleRevealed,
  'game-backup-restored': backupRestored,

  'game-votes': ({votings = {}}) =>
    Object.entries(votings).map(([id, voting]) => votes.votingChanged({voting: Voting.fromObject(id, voting)})),
  'game-voting-disabled': votes.votingDisabledDaySet,
  'game-voted-to-skip': votes.votedToSkipSet,

  'game-victims': ({victims: list}, state) => {
    const ownId = ownPlayerId(state)
    const victims = Victim.fromObjectArray(list)
    // This only builds the action. The state is still without these deaths, so the verdict can be
    // read from it below.
    const added = deaths.victimsAdded({victims, ownId})
    // Deaths of others need no verdict. If the own player is among the victims, the verdict is
    // worked out from the votes as they stand and stored ahead of the deaths; the other way round,
    // the deaths would be applied before it is kept.
    if (!victims.some(({targetPlayerId}) => targetPlayerId === ownId)) return added
    // The votes go with the dead.
    return [deaths.ownVerdictSet({verdict: verdictOnSelf(state)}), added]
  },
  'game-victims-history': ({victims, cleanedPlayerIds}) =>
    deaths.victimsHistorySet({victims: Victim.fromObjectArray(victims), cleanedPlayerIds}),
  'game-player-revived': deaths.playerRevived,
  'game-revived-players': ({medium, ritualist, wolfSummoner}) => [
    deaths.mediumRevivedPlayersSet({revivedPlayers: medium}),
    deaths.ritualistRevivedPlayersSet({revivedPlayers: ritualist}),
    deaths.wolfSummonerRevivedPlayersSet({revivedPlayers: wolfSummoner}),
  ],

  'game-roses-given': rosesGiven,
  'game-roses-given-to-all': roses.rosesForAllReceived,
  'game-roses': roses.receivedRosesSet,
  'game-rose-trade-requests': roses.roseTradeRequestsSet,

  'game-finished': finished,
  'game-finished-award': awarded,
  'game-honor-received': ({awardedHonor, inventoryRewards}) =>
    awardedHonorAdded({awardedHonor, inventoryRewards: AwardedInventoryReward.fromObjectArray(inventoryRewards)}),
  'game-honor': ({awardedHonor, inventoryRewards, honoredCount}) => [
    awardedHonorSet({awardedHonor, inventoryRewards: AwardedInventoryReward.fromObjectArray(inventoryRewards)}),
    honoredCountSet({count: honoredCount}),
  ],

  'event-set-grid-overlay': overlay => gridOverlaySet({overlay: overlay.image && new EventGridOverlay(overlay)}),
  'event-set-chat-overlay': overlay =>
    chatOverlaySet({overlay: overlay.imageTop || overlay.imageBottom ? new ChatOverlay(overlay) : undefined}),
  'admin-set-is-admin': () => status.isAdminSet(),
  'feedback-form-active': () => status.feedbackFormActivated(),
}
