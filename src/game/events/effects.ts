/** What lies on players and on the game, and who belongs together. */
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {EventHandlers} from '~/game/connection/receive'
import {rolesById} from '~/game/operations/end'
import * as effects from '~/game/state/effects'
import * as potato from '~/game/state/hotPotato'
import * as teams from '~/game/state/teams'
import {findRoleById} from '~/roles/records/all'

/**
 * Chooses the list a revealed player is added to. A source that is missing here, or not given at
 * all, falls back to the general revealedPlayerAdded.
 */
const revealedBy: Readonly<Record<string, typeof teams.revealedPlayerAdded>> = {
  loudmouth: teams.loudmouthRevealedPlayerAdded,
  vigilante: teams.vigilanteRevealedPlayerAdded,
  rain: teams.rainRevealedPlayerAdded,
}

/**
 * A handler answers with one action or a list of them. The message with all revealed players sets
 * four lists at once, the same four that single reveals add to, so a new source needs a place in
 * both. For the hot potato, holder and time are taken out and the remaining fields together form
 * the choice.
 */
export const effectEvents: EventHandlers = {
  'game-player-revealed': ({playerId, by = ''}) => (revealedBy[by] ?? teams.revealedPlayerAdded)({playerId}),
  'game-revealed-players': ({byAbility, loudmouth, vigilante, rain}) => [
    teams.revealedPlayersSet({playerIds: byAbility}),
    teams.loudmouthRevealedPlayersSet({playerIds: loudmouth}),
    teams.vigilanteRevealedPlayersSet({playerIds: vigilante}),
    teams.rainRevealedPlayersSet({playerIds: rain}),
  ],
  'game-zombies': teams.zombiePlayerIdsSet,
  'game-sect-members': teams.sectMemberPlayerIdsSet,
  'game-lovers': teams.loverPlayerIdsSet,
  'game-converted-lurkers': teams.convertedLurkerIdsSet,
  'game-gentlewolf-targets': teams.gentlewolfTargetsSet,
  'game-sorcerer-marks': teams.sorcererMarkDaysSet,
  'game-fortune-teller-cards-used': ({revealedPlayerRoles}) =>
    teams.fortuneTellerCardUsed({revealedPlayerRoles: rolesById(revealedPlayerRoles)}),
  'game-conjuror-can-take-role': teams.conjurorCanTakeRoleSet,
  'game-stubborn-werewolf-wounded': teams.stubbornWerewolfWoundedSet,
  'game-werewolf-info': ({werewolfInfo = {}}) =>
    teams.werewolfInfoSet({
      werewolfInfo: Object.fromEntries(
        Object.entries(werewolfInfo).flatMap(([playerId, {role: id, isBlindWerewolfInfo = false}]) => {
          // An unknown role id drops the player from the result instead of storing an entry
          // without a role. flatMap removes one level of nesting: a found role yields one pair of
          // id and info, an unknown one yields none, so three entries with one unknown become two.
          const role = findRoleById(id)
          return role ? [[playerId, {role, isBlindWerewolfInfo}]] : []
        }),
      ),
    }),
  'game-swamp-wolf-flood': effects.swampWolfFloodSet,
  'game-jailing-players': effects.aliveJailingPlayersCountSet,
  'game-player-effects': effects.playerEffectsSet,
  'game-day-effects': effects.dayEffectsSet,
  'game-hot-potato': ({holderPlayerId, remainingTimeInSec, ...choice}, state) => [
    potato.hotPotatoHolderSet({holderPlayerId, remainingTimeInSec}),
    potato.hotPotatoCanSelectPlayerSet(choice),
    // The next bomb does not go on with the choice for this one.
    ...(holderPlayerId === ownPlayerId(state) ? [] : [potato.hotPotatoSelectionActiveSet({selected: false})]),
  ],
}
