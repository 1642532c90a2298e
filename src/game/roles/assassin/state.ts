/** Gives crowns during the discussion, which make their wearers immune in the vote. At the convention the dead vote too. */
import {sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {armedAbility, seatAbility, type Tap} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {listedIn, livingPlayer, livingPlayerWhile, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday} from '~/game/state/phase'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {ownRole, selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerById, playersForGameGrid} from '~/game/state/queries/people'
import {gameIsRunning, isDayDiscussionOnly, isNight, isVotingPhase} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {roleHintIds} from '~/intros/ids'
import {Roles} from '~/roles/records/roles'

/**
 * Maps a voter's id to the id of the player voted for. As the default it lets readers index the
 * map without a null check.
 */
const NO_VOTES: Readonly<Record<string, string>> = {}
/**
 * Has no default on purpose: undefined means that no count has arrived, which immunitiesCount
 * keeps apart from a count of 0.
 */
const KEY_IMMUNITY_COUNT = game.key<number>('assassin-immunity-count')
/** Immune because they are not part of a run-off. */
const KEY_IMMUNE_PLAYER_IDS = game.key('assassin-immune-player-ids', NO_IDS, sameItems)
const KEY_IMMUNE_CROWN_PLAYERS = game.key('assassin-immune-crown-players', NO_IDS, sameItems)
/**
 * The day to which both immunity lists belong. Without it the lists of an earlier vote would count
 * again in the next one.
 */
const KEY_IMMUNE_PLAYER_DAY = game.key<number>('assassin-immune-players-day')
const KEY_DEAD_VOTE = game.key('assassin-dead-vote', NO_VOTES)

/**
 * Serves as the maximum for the choice below, so a count that has not arrived must read as 0 and
 * not as undefined.
 */
const immunities: Query<number> = state => KEY_IMMUNITY_COUNT(state) ?? 0
const crowned = severalPlayers('assassin-immunity-targets', 'SET_ASSASSIN_IMMUNITY_TARGETS', {
  max: immunities,
  among: livingPlayerWhile(allOf(selfIsAlive, isDayDiscussionOnly)),
})
/**
 * Crowns still to be given. With a count of 3 and one player crowned it is 2; taking that crown
 * back makes it 3 again, because the choice is subtracted on each read and the stored count stays
 * as it is.
 */
const immunitiesCount: Query<number | undefined> = state =>
  KEY_IMMUNITY_COUNT(state) === undefined ? undefined : immunities(state) - crowned.targetIds(state).length

const immuneKeys = {immunePlayerIds: KEY_IMMUNE_PLAYER_IDS, playersImmuneByCrown: KEY_IMMUNE_CROWN_PLAYERS}
/**
 * Writes both lists together with their day, so that isTodaysVote never judges new lists by an old
 * day.
 */
const setImmunePlayers = game.sets('SET_ASSASSIN_IMMUNE_PLAYERS', {...immuneKeys, day: KEY_IMMUNE_PLAYER_DAY})
const setDeadVote = game.sets('SET_ASSASSIN_DEAD_VOTE', {deadVote: KEY_DEAD_VOTE})
/**
 * The day of the lists is called immuneDay here and day in the event above, but both names end in
 * the same key.
 */
const setState = game.sets('SET_ASSASSIN_STATE', {
  ...immuneKeys,
  immunities: KEY_IMMUNITY_COUNT,
  targetPlayerIds: crowned.KEY_PLAYER_IDS,
  immuneDay: KEY_IMMUNE_PLAYER_DAY,
  deadVote: KEY_DEAD_VOTE,
})

/**
 * Shared by giving and taking back. Both send the same message with nothing but the player's id,
 * so the message itself doesn't tell which of the two is meant.
 */
const crowning = {
  when: allOf(canPerformDayAction, isDayDiscussionOnly),
  choice: crowned,
  send: ({playerId}: Tap) => send('assassin-give-immunity', {playerId}),
}
export const giveCrown = armedAbility({
  ...crowning,
  armed: switchOfDay('assassin-immunity-selection-day', 'SET_ASSASSIN_IMMUNITY_SELECTION_ACTIVE'),
  staysArmed: true,
  uses: immunitiesCount,
  targets: livingPlayer,
  armQuestion: () => ({
    title: strings.role_assassin_crown_of_nerds_hint_title,
    msg: strings.role_assassin_crown_of_nerds_hint_msg,
    positiveBtnText: strings.common_ok,
    image: 'icon_nerd_crown_small',
    hintId: roleHintIds.ASSASSIN_CROWN_EARNED_HINT,
  }),
})
/** Needs no arming, and works when no crown is left to give. */
export const takeCrownBack = seatAbility({...crowning, targets: crowned.playerIsSelected})

/**
 * Every reader of the two immunity lists in this module passes this gate first. The lists may stay
 * in the store after the vote, and they count only on their own day, in the voting phase of a
 * running game.
 */
const isTodaysVote = allOf(isToday(KEY_IMMUNE_PLAYER_DAY), isVotingPhase, gameIsRunning)
export const playerIsImmuneByCrown = matchingAll(() => isTodaysVote, listedIn(KEY_IMMUNE_CROWN_PLAYERS), livingPlayer)
export const playerIsOutOfRunOff = matchingAll(() => isTodaysVote, listedIn(KEY_IMMUNE_PLAYER_IDS), livingPlayer)
/**
 * A run-off is recognised by somebody being left out of it. Crowned players alone don't make one.
 */
export const isRunOff = allOf(isTodaysVote, state => KEY_IMMUNE_PLAYER_IDS(state).length > 0)

const isConvention: Query<boolean> = state => !!KEY_GAME_SETTINGS(state)?.assassinsConvention
/**
 * The second case is for the convention, where the dead votes have to show even if no immunity
 * lists came for today.
 */
export const showsVoteMarks: Query<boolean> = state =>
  isTodaysVote(state) || (isConvention(state) && isVotingPhase(state))

/**
 * Counts the targets and ignores who voted: {p1: 'p4', p2: 'p4', p3: 'p5'} gives 2 for p4, 1 for
 * p5 and 0 for p1.
 */
export const deadVotedForCount =
  (playerId: string): Query<number> =>
  state =>
    Object.values(KEY_DEAD_VOTE(state)).filter(targetId => targetId === playerId).length
/**
 * Compares with the single vote of the own player, so it holds for one seat at most.
 */
export const isDeadVotedBySelf: PlayerTest = playerId => state =>
  KEY_DEAD_VOTE(state)[ownPlayerId(state) ?? ''] === playerId
/** The number of the seat that a dead player has voted for. */
export const deadVoteSeatNumber =
  (playerId: string): Query<number | undefined> =>
  state => {
    // Grid indexes start at 0 and seat numbers at 1. The first seat is therefore a valid 0 that
    // must become 1, which is why the next line tests for undefined and not for a falsy value.
    const gridIdx = playerById(KEY_DEAD_VOTE(state)[playerId])(state)?.gridIdx
    return gridIdx === undefined ? undefined : gridIdx + 1
  }

/** Assassins can always write to each other; anybody else where the game's settings allow it. */
export const canWritePrivately: Query<boolean> = state => {
  const settings = KEY_GAME_SETTINGS(state)
  const isEnabled = isNight(state) ? settings?.privateChatEnabled : settings?.dayPrivateChatEnabled
  // Being an assassin replaces only the setting. A running game and being alive are required of
  // assassins too.
  return (!!isEnabled || ownRole(state) === Roles.ASSASSIN) && gameIsRunning(state) && selfIsAlive(state)
}

/**
 * Takes a position in the grid and not a player's id, and accepts either kind of immunity. A
 * position without a player is never immune.
 */
const playerIsImmune =
  (index: number): Query<boolean> =>
  state => {
    const playerId = playersForGameGrid(state)[index]?.id
    if (!playerId || !isTodaysVote(state)) return false
    return KEY_IMMUNE_CROWN_PLAYERS(state).includes(playerId) || KEY_IMMUNE_PLAYER_IDS(state).includes(playerId)
  }

/**
 * Looks for the voter's key and not for the target, so a vote counts as cast whoever it is for.
 */
const hasCastDeadVote: Query<boolean> = state => (ownPlayerId(state) ?? '') in KEY_DEAD_VOTE(state)
export const rules = {playerIsImmune, hasCastDeadVote}
export const events = {
  'assassin-state': setState,
  'assassin-immune-players': setImmunePlayers,
  'assassin-dead-vote': setDeadVote,
} satisfies RoleState['events']
