/** What lies on players and on the game, and who belongs together. */
import type {EventHandlers} from '~/game/connection/receive'
import {rolesById} from '~/game/operations/end'
import * as effects from '~/game/state/effects'
import * as potato from '~/game/state/hotPotato'
import * as teams from '~/game/state/teams'
import {findRoleById} from '~/roles/records/all'

export const effectEvents: EventHandlers = {
  'game-player-revealed': ({playerId, by}) => {
    const add =
      by === 'loudmouth'
        ? teams.loudmouthRevealedPlayerAdded
        : by === 'vigilante'
          ? teams.vigilanteRevealedPlayerAdded
          : by === 'rain'
            ? teams.rainRevealedPlayerAdded
            : teams.revealedPlayerAdded
    return add({playerId})
  },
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
          const role = findRoleById(id)
          return role ? [[playerId, {role, isBlindWerewolfInfo}]] : []
        }),
      ),
    }),
  'game-swamp-wolf-flood': effects.swampWolfFloodSet,
  'game-jailing-players': effects.aliveJailingPlayersCountSet,
  'game-player-effects': (given, state) =>
    effects.playerEffectsSet({
      asleep: effects.KEY_ASLEEP_PLAYERS(state),
      concussed: effects.KEY_CONCUSSED_PLAYERS(state),
      corrupted: effects.KEY_CORRUPTED_PLAYERS(state),
      influenced: effects.KEY_INFLUENCED_PLAYERS(state),
      frozenByBlizzard: effects.KEY_WEATHER_BLIZZARD_FROZEN_PLAYERS_DAY(state),
      ...given,
    }),
  'game-day-effects': (given, state) =>
    effects.dayEffectsSet({
      newMoon: effects.KEY_NEW_MOON_ACTIVE_DAY(state),
      butcherFeeding: effects.KEY_BUTCHER_FEEDING_ACTIVE_DAY(state),
      jailedByJailer: effects.KEY_JAILED_BY_JAILER_DAY(state),
      jailedByWarden: effects.KEY_JAILED_BY_WARDEN_DAY(state),
      shadowWolfDoubleVotes: effects.KEY_SHADOW_WOLF_DOUBLE_VOTES_DAY(state),
      stormWolfHideVotes: effects.KEY_STORM_WOLF_HIDE_VOTES_DAY(state),
      stormWolfTimestamp: effects.KEY_STORM_WOLF_CLEARED_TIMESTAMP(state),
      kittenConversion: effects.KEY_KITTEN_CONVERSION_ACTIVE_DAY(state),
      fogHidesVotes: effects.KEY_WEATHER_FOG_HIDE_VOTES_DAY(state),
      timeTravelerAbility: effects.KEY_TIME_TRAVELER_ABILITY_DAY(state),
      ...given,
    }),
  'game-hot-potato': ({holderPlayerId, remainingTimeInSec, ...choice}) => [
    potato.hotPotatoHolderSet({holderPlayerId, remainingTimeInSec}),
    potato.hotPotatoCanSelectPlayerSet(choice),
  ],
}
