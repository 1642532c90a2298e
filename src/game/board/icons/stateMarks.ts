/** The marks at a seat's left, from the top down: whom the player belongs to, and what others have done to them. */
import type {RootState} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Seat} from '~/game/board/seats'
import {poisonedPlayerIds} from '~/game/roles/toxicWolf/state'
import {roleRules} from '~/game/state/roleRules'
import {loversMark, otherRecruit, recruitMark, recruits, sectMark} from '~/game/board/icons/groups'
import {alive, both, game, listed, self, type Mark} from '~/game/board/icons/mark'
import {KEY_MUTED_PLAYER_IDS} from '~/game/state/chats'
import {
  KEY_MEDIUM_REVIVED_PLAYERS,
  KEY_RITUALIST_REVIVED_PLAYERS,
  KEY_WOLF_SUMMONER_REVIVED_PLAYERS,
} from '~/game/state/deaths'
import {
  loverPlayers,
  loversAreAlive,
  lurkerConverterTeam,
  otherLoverName,
  sorcererMarkedPlayerPreviously,
} from '~/game/state/queries/bonds'
import {asleepPlayerIds} from '~/game/state/queries/effects'
import {isCupid, isInstigator, ownRole, selfIsLover, selfIsTrueVillager} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, gameOver} from '~/game/state/queries/status'
import * as teams from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import {Team} from '~/roles/records/team'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * Fills in two names at most. A missing player leaves an empty text in place of the name, and
 * further ones are ignored.
 */
const pair = (text: string, players: readonly ({getUsernameWithGridIndex(): string} | undefined)[]) =>
  strings.formatString(text, players[0]?.getUsernameWithGridIndex() ?? '', players[1]?.getUsernameWithGridIndex() ?? '')

/**
 * The order of the questions matters. Cupid comes first and reads both names even when in love
 * too; then come onlookers, and only lovers reach the last two answers.
 */
function loverSays(state: RootState, {isSelf}: Seat) {
  if (isCupid(state)) return pair(strings.cupid_lover_hint, loverPlayers(state))
  // At the end a server may name them to everybody.
  if (!selfIsLover(state)) return listText(loverPlayers(state).map(player => player.getUsernameWithGridIndex()))
  // On the partner's seat the text can speak of this player; the own seat needs the partner's
  // name.
  if (!isSelf(state)) return strings.role_cupid_show_lover_this_player
  const other = otherLoverName(state)
  // Without a name this is undefined, and the tap on the mark opens nothing.
  return other && strings.formatString(strings.role_cupid_show_lover_msg, other)
}
function recruitSays(state: RootState, {isSelf}: Seat) {
  // recruits leaves out the instigator and sorts by seat, so the names come in the order of the
  // board.
  if (isInstigator(state)) return pair(strings.team_instigator_hint, recruits(state))
  // There is a name only when exactly one recruit remains besides the own player. For an onlooker
  // who sees two recruits it is undefined.
  const other = otherRecruit(state)
  if (isSelf(state)) return other && strings.formatString(strings.role_instigator_recruit_msg, other)
  // Here the name itself is not used, only whether there is one: a single other recruit gets the
  // text about this player, and two or none get the public one.
  return other
    ? strings.formatString(strings.role_instigator_recruit_msg, strings.common_this_player_upper)
    : strings.role_instigator_recruit_msg_public
}
/**
 * Counts on the mark's own test, which has made sure that there is a team.
 */
function lurkerSays(state: RootState, {playerId}: Seat) {
  const team = lurkerConverterTeam(playerId(state))(state)
  // The team is named unless it is the village and the own player is no true villager. A werewolf
  // who taps a player converted to the village thus reads the other text, but for any other team
  // reads its name.
  return team !== Team.VILLAGER || selfIsTrueVillager(state)
    ? strings.formatString(strings.role_lurker_converted_hint_description, Team.findStringForTeam(team))
    : strings.role_lurker_converted_hint_description_non_villager
}
/**
 * This is a query and not a value: it has to be called with the state, as the two marks below do
 * at the tap.
 */
const revealsArePrivate = featureFlag('privateRoleRevealsEnabled')
/**
 * Asks about the own player's role, not about that of the seat.
 */
const selfReveals = (state: RootState) => ownRole(state) === Roles.PACIFIST || ownRole(state) === Roles.WOLF_PACIFIST
const revealed = () => strings.common_revealed

/**
 * iconOf makes a row of each entry, so the order here is the order on the seat. The tests do not
 * exclude one another, and a player may wear several marks at once.
 */
export const stateMarks: readonly Mark[] = [
  {
    hint: 'FORTUNE_TELLER_CARD_USED_HINT',
    picture: 'seat_revealed_fortune_teller',
    title: revealed,
    says: () => strings.formatString(strings.fortune_teller_card_used_chat_message, strings.common_this_player_upper),
    // Looks for the id among the keys, so a player counts whatever value is stored there. An empty
    // seat is looked up as an empty id.
    on:
      ({playerId}) =>
      state =>
        (playerId(state) ?? '') in teams.KEY_FORTUNE_TELLER_USED_CARD_PLAYER_IDS(state),
  },
  {
    hint: 'SECT_MEMBER_HINT',
    picture: sectMark,
    // A dead member loses the mark while the game runs and has it again when it no longer does.
    title: () => strings.role_sect_member,
    says: () => strings.role_hint_same_team,
    on: both(
      listed(teams.KEY_SECT_MEMBER_PLAYER_IDS),
      ({isPlayerAlive}) =>
        state =>
          isPlayerAlive(state) || !gameIsRunning(state),
    ),
  },
  {
    hint: 'LOVER_HINT',
    picture: loversMark,
    // During the game the seat's player must be alive and loversAreAlive must hold. When the game
    // is over neither matters, and the list alone decides.
    title: () => strings.role_lover,
    says: loverSays,
    on: both(
      listed(teams.KEY_LOVER_PLAYER_IDS),
      ({isPlayerAlive}) =>
        state =>
          (isPlayerAlive(state) && loversAreAlive(state)) || gameOver(state),
    ),
  },
  {
    hint: 'INSTIGATOR_HINT',
    picture: recruitMark,
    title: () => strings.role_instigator_recruit,
    says: recruitSays,
    // Two ways lead to the mark: being in the list of revealed recruits, or being in the
    // instigator's team. Only the second one leaves out the instigator, who is part of that team.
    on:
      ({playerId, playerRole}) =>
      state => {
        // A seat without a player becomes an empty id, so that includes gets a string.
        const id = playerId(state) ?? ''
        return (
          teams.KEY_REVEALED_RECRUIT_IDS(state).includes(id) ||
          (teams.KEY_INSTIGATOR_TEAM_IDS(state).includes(id) && playerRole(state) !== Roles.INSTIGATOR)
        )
      },
  },
  {
    hint: 'MUTED_HINT',
    picture: 'seat_muted',
    on: both(listed(KEY_MUTED_PLAYER_IDS), alive),
    // Being in the list is not enough: whoever dies while muted loses the mark.
    title: () => strings.common_muted,
    says: () => strings.role_grumpy_grandma_muted_target,
  },
  {
    hint: 'ASLEEP_HINT',
    picture: 'seat_asleep',
    // The same in all languages, so it does not come from the strings.
    title: () => 'zzZZzz',
    // Shown only on the seats of others who are alive; the own player never sees it on the own
    // seat.
    says: () => strings.asleep_hint,
    on: both(
      listed(asleepPlayerIds),
      ({isPlayerAlive, isSelf}) =>
        state =>
          isPlayerAlive(state) && !isSelf(state),
    ),
  },
  {
    hint: 'ZOMBIE_BITTEN_HINT',
    picture: 'seat_bitten',
    // Goes away as soon as the player's role is the zombie, even if the id is still in the list of
    // the bitten.
    title: () => strings.role_zombie_name,
    says: () => strings.chat_zombie_bitten_zombie,
    on: both(
      listed(teams.KEY_ZOMBIE_BITTEN_PLAYER_IDS),
      ({isPlayerAlive, playerRole}) =>
        state =>
          isPlayerAlive(state) && playerRole(state) !== Roles.ZOMBIE,
    ),
  },
  {
    hint: 'ROLE_WAS_REVEALED',
    picture: 'seat_revealed',
    on: listed(teams.KEY_REVEALED_PLAYERS),
    title: revealed,
    // Both must hold for the private text: the feature is on, and the own player has one of the
    // two pacifist roles. Anybody else reads the general one.
    says: state =>
      revealsArePrivate(state) && selfReveals(state) ? strings.role_reveal_private_hint : strings.role_was_revealed,
  },
  {
    hint: 'ROLE_WAS_REVEALED_LOUDMOUTH',
    picture: 'seat_revealed_loudmouth',
    on: listed(teams.KEY_REVEALED_PLAYERS_LOUDMOUTH),
    title: revealed,
    says: () => strings.role_loudmouth_revealed_hint,
  },
  {
    hint: 'ROLE_VIGILANTE_WAS_REVEALED',
    picture: 'seat_revealed_vigilante',
    on: listed(teams.KEY_REVEALED_PLAYERS_VIGILANTE),
    title: revealed,
    // Here the feature alone decides, whatever the own role is.
    says: state => (revealsArePrivate(state) ? strings.role_reveal_private_hint : strings.role_vigilante_revealed_hint),
  },
  {
    hint: 'MEDIUM_REVIVED',
    picture: 'seat_revived_medium',
    on: both(listed(KEY_MEDIUM_REVIVED_PLAYERS), alive),
    // A player who is revived and dies again loses this mark, and so it is with the other two
    // kinds of revival below.
    title: () => strings.role_medium_name,
    says: () => strings.role_medium_revived_player,
  },
  {
    hint: 'RITUALIST_REVIVED',
    picture: 'seat_revived_ritualist',
    on: both(listed(KEY_RITUALIST_REVIVED_PLAYERS), alive),
    title: () => strings.role_ritualist_name,
    says: () => strings.role_ritualist_revived_player,
  },
  {
    hint: 'WOLF_SUMMONER_REVIVED',
    picture: 'seat_revived_wolf_summoner',
    on: both(listed(KEY_WOLF_SUMMONER_REVIVED_PLAYERS), alive),
    title: () => strings.role_wolf_summoner_name,
    says: () => strings.role_wolf_summoner_revived_player,
  },
  {
    hint: 'SORCERER_MARKED',
    picture: 'seat_sorcerer_marked',
    on: listed(sorcererMarkedPlayerPreviously),
    // There is no test for being alive, so the mark stays on a dead player as long as the list has
    // the id.
    title: () => strings.role_sorcerer_marked_hint_title,
    says: () => strings.role_sorcerer_marked_hint_info,
  },
  {
    hint: 'ROLE_WAS_REVEALED_WEATHER_RAIN',
    picture: 'seat_revealed_rain',
    on: listed(teams.KEY_WEATHER_RAIN_REVEALED_PLAYERS),
    title: revealed,
    // The same list makes showPaw false, so a wolf revealed by the rain shows the role and not the
    // paw.
    says: () => strings.role_weather_rain_revealed_hint,
  },
  {
    hint: 'SIREN_ENCHANTED_HINT',
    picture: 'seat_enchanted',
    on: both(
      self,
      game(state => roleRules().isSirenEnchanted(state)),
    ),
    // The test calls roleRules() anew each time it runs, and does not keep the rules from when
    // this module was loaded. It looks at the own player only, hence self.
    title: () => strings.role_siren_enchanted_hint_title,
    says: () => strings.role_siren_enchanted_hint_msg,
  },
  {
    hint: 'TOXIC_WOLF_POISONED_HINT',
    picture: 'seat_poisoned',
    on: both(listed(poisonedPlayerIds), alive),
    title: () => strings.role_toxic_wolf_poison_hint,
    says: () => strings.role_toxic_wolf_poison_hint_msg,
  },
  {
    hint: 'LURKER_CONVERTED',
    picture: 'icon_lurker_converted',
    // undefined means not converted. Any team counts, the village included, and lurkerSays then
    // chooses the words by it.
    on:
      ({playerId}) =>
      state =>
        lurkerConverterTeam(playerId(state))(state) !== undefined,
    title: () => strings.role_lurker_converted_hint_title,
    says: lurkerSays,
  },
]
