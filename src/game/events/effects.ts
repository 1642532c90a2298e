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
        ? teams.ADD_REVEALED_PLAYER_LOUDMOUTH
        : by === 'vigilante'
          ? teams.ADD_REVEALED_PLAYER_VIGILANTE
          : by === 'rain'
            ? teams.ADD_WEATHER_RAIN_REVEALED_PLAYER
            : teams.ADD_REVEALED_PLAYER
    return add({playerId})
  },
  'game-revealed-players': ({byAbility, loudmouth, vigilante, rain}) => [
    teams.SET_STATE_REVEALED_PLAYER({playerIds: byAbility}),
    teams.SET_STATE_REVEALED_PLAYER_LOUDMOUTH({playerIds: loudmouth}),
    teams.SET_STATE_REVEALED_PLAYER_VIGILANTE({playerIds: vigilante}),
    teams.SET_STATE_WEATHER_RAIN_REVEALED_PLAYERS({playerIds: rain}),
  ],
  'game-zombies': teams.SET_ZOMBIE_PLAYER_IDS,
  'game-sect-members': teams.SET_SECT_MEMBER_PLAYER_IDS,
  'game-lovers': teams.SET_LOVER_PLAYER_IDS,
  'game-converted-lurkers': teams.SET_CONVERTED_LURKER_IDS,
  'game-gentlewolf-targets': teams.SET_GENTLEWOLF_TARGETS,
  'game-sorcerer-marks': teams.SET_SORCERER_MARK_DAYS,
  'game-fortune-teller-cards-used': ({revealedPlayerRoles}) =>
    teams.SET_FORTUNE_TELLER_PLAYER_USED_CARD({revealedPlayerRoles: rolesById(revealedPlayerRoles)}),
  'game-conjuror-can-take-role': teams.SET_CONJUROR_CAN_TAKE_ROLE,
  'game-stubborn-werewolf-wounded': teams.SET_STUBBORN_WEREWOLF_WOUNDED_ACTIVE,
  'game-werewolf-info': ({werewolfInfo = {}}) =>
    teams.SET_WEREWOLF_INFO({
      werewolfInfo: Object.fromEntries(
        Object.entries(werewolfInfo).flatMap(([playerId, {role: id, isBlindWerewolfInfo = false}]) => {
          const role = findRoleById(id)
          return role ? [[playerId, {role, isBlindWerewolfInfo}]] : []
        }),
      ),
    }),
  'game-swamp-wolf-flood': effects.SET_SWAMP_WOLF_FLOOD,
  'game-jailing-players': effects.SET_ALIVE_JAILING_PLAYERS_COUNT,
  'game-player-effects': (given, state) =>
    effects.SET_PLAYER_EFFECTS({
      asleep: effects.KEY_ASLEEP_PLAYERS(state),
      concussed: effects.KEY_CONCUSSED_PLAYERS(state),
      corrupted: effects.KEY_CORRUPTED_PLAYERS(state),
      influenced: effects.KEY_INFLUENCED_PLAYERS(state),
      frozenByBlizzard: effects.KEY_WEATHER_BLIZZARD_FROZEN_PLAYERS_DAY(state),
      ...given,
    }),
  'game-day-effects': (given, state) =>
    effects.SET_DAY_EFFECTS({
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
    potato.SET_HOT_POTATO_CURRENT_HOLDER_AND_TIMER({holderPlayerId, remainingTimeInSec}),
    potato.SET_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER(choice),
  ],
}
