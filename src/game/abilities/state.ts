/** The abilities of the own role card in this game, and what they have found out. */
import {select, set, update, type Query} from '~/base/store'
import type {
  AutopsyResult,
  CardAbilityId,
  PlayerNote,
  VotingDay,
  RoleCardAbilitiesInventory as Inventory,
} from '~/game/abilities/records'
import {KEY_PUBLIC_CHAT} from '~/game/state/chats'
import {KEY_STORM_WOLF_CLEARED_TIMESTAMP} from '~/game/state/effects'
import {sameValues, type Table} from '~/game/state/lists'
import {KEY_DAY, KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {playerIsConcussed, selfIsCorrupted, selfIsMuted} from '~/game/state/queries/effects'
import {selfIsAlive, selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {isSelf, playerIsAlive, playersForGameGrid} from '~/game/state/queries/people'
import {gameIsRunning, isDay, isDayDiscussionOnly, isRevealPhase} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {KEY_DISABLED_ROLE_CARD_ABILITIES, KEY_GAME_SETTINGS} from '~/game/state/status'
import {Roles} from '~/roles/records/roles'
import {featureFlag, reworkedRoles} from '~/settings/featureFlags/state'

/**
 * Has no default, so it is undefined until an inventory has been set. `field` and `has` below take
 * care of that for their callers.
 */
export const KEY_ABILITIES_INVENTORY = game.key<Inventory>('role-cards-abilities-inventory')
export const KEY_WHISPER_SELECTED = game.key('whisper-selected', false)
export const KEY_PUBLISHED_LAST_WILLS = game.key<Table<string>>('published-last-wills', {}, sameValues)
export const KEY_VOTING_HISTORY = game.key<readonly VotingDay[]>('voting-history')
export const KEY_VOTE_WHEN_DEAD_SELECTED = game.key('vote-when-dead-selected', false)
/**
 * Not exported: other modules write it through `voteWhenDeadExtraVoteCountSet` and learn from
 * `hasVoteWhenDeadExtraVotes` merely whether it is above 0.
 */
const KEY_VOTE_WHEN_DEAD_EXTRA_VOTE_COUNT = game.key('vote-when-dead-extra-vote-count', 0)
export const KEY_PLAYER_NOTES = game.key<Table<PlayerNote>>('player-notes', {})
const KEY_AUTOPSY_RESULTS = game.key<Table<AutopsyResult>>('autopsy-results', {})
export const KEY_AUTOPSY_RESULTS_ACTIVE = game.key('autopsy-results-active', false)
/**
 * Three actions below set this to true as a side effect: switching the autopsy results, setting
 * all notes and setting one note. None of the actions here sets it back to false.
 */
export const KEY_ROLE_PERK_USED = game.key('role-perk-used', false)

export const abilitiesInventorySet = game.sets('SET_ROLE_CARD_ABILITIES_INVENTORY', {
  inventory: KEY_ABILITIES_INVENTORY,
})
export const whisperSelectedSet = game.sets('SET_WHISPER_SELECTED', {selected: KEY_WHISPER_SELECTED})
export const publishedLastWillsSet = game.sets('SET_PUBLISHED_LAST_WILLS', {lastWills: KEY_PUBLISHED_LAST_WILLS})
export const votingHistorySet = game.sets('SET_VOTING_HISTORY', {votingHistory: KEY_VOTING_HISTORY})
export const voteWhenDeadSelectedSet = game.sets('SET_VOTE_WHEN_DEAD_SELECTED', {
  selected: KEY_VOTE_WHEN_DEAD_SELECTED,
})
export const voteWhenDeadExtraVoteCountSet = game.sets('SET_VOTE_WHEN_DEAD_EXTRA_VOTE_COUNT', {
  extraVoteCount: KEY_VOTE_WHEN_DEAD_EXTRA_VOTE_COUNT,
})
export const autopsyResultsSet = game.sets('SET_AUTOPSY_RESULTS', {results: KEY_AUTOPSY_RESULTS})
/**
 * The perk counts as used whichever way the switch goes: `{active: false}` takes the findings away
 * and still leaves KEY_ROLE_PERK_USED true.
 */
export const autopsyResultsActiveSet = game.on<{active: boolean}>('SET_AUTOPSY_RESULTS_ACTIVE', (state, {active}) =>
  set(set(state, KEY_AUTOPSY_RESULTS_ACTIVE, active), KEY_ROLE_PERK_USED, true),
)
/**
 * Replaces the whole table, so notes that are missing from the payload are gone afterwards. To
 * change a single player's note, use `playerNoteSet`.
 */
export const playerNotesSet = game.on<{playerNotes: Table<PlayerNote>}>('SET_PLAYER_NOTES', (state, {playerNotes}) =>
  set(set(state, KEY_PLAYER_NOTES, playerNotes), KEY_ROLE_PERK_USED, true),
)
export const playerNoteSet = game.on<{playerId: string; playerNote: PlayerNote}>(
  'SET_PLAYER_NOTE',
  (state, {playerId, playerNote}) => {
    // Copies the table instead of writing into it, so the old state stays as it was and the other
    // players' notes are kept. The next step has to build on `withNote`; starting from `state`
    // again would lose the new note.
    const withNote = update(state, KEY_PLAYER_NOTES, notes => ({...notes, [playerId]: playerNote}))
    return set(withNote, KEY_ROLE_PERK_USED, true)
  },
)

/**
 * Undefined has two meanings here: no inventory has been set yet, or the inventory lacks this
 * field. The type parameter keeps the type of the named field, so a count stays a number and a
 * text stays a text.
 */
const field =
  <Name extends keyof Inventory>(name: Name): Query<Inventory[Name] | undefined> =>
  state =>
    KEY_ABILITIES_INVENTORY(state)?.[name]
/**
 * The type admits just the names that end in `Enabled`, so passing a count such as `whisperCount`
 * does not compile. A missing inventory or field reads as false.
 */
const has =
  (name: Extract<keyof Inventory, `${string}Enabled`>): Query<boolean> =>
  state =>
    !!KEY_ABILITIES_INVENTORY(state)?.[name]
/**
 * A missing count is taken as 0, and then the conditions are not even asked. Two whispers left and
 * a muted player give false, because one failed condition is enough; without conditions the count
 * alone would decide.
 */
const hasUses = (name: Extract<keyof Inventory, `${string}Count`>, ...conditions: Query<boolean>[]): Query<boolean> => {
  const count = field(name)
  return state => (count(state) ?? 0) > 0 && conditions.every(condition => condition(state))
}

const isRunningDay: Query<boolean> = state => gameIsRunning(state) && isDay(state)
export const canSubmitDayMessage: Query<boolean> = state => isRunningDay(state) && selfIsAlive(state)
/**
 * Any one of the three effects silences the player. The whisper and the highlighted message both
 * depend on this, while the vote when dead does not.
 */
const canSpeak: Query<boolean> = state => !selfIsMuted(state) && !selfIsCorrupted(state) && !playerIsConcussed(state)
const hasTimeToAct: Query<boolean> = state => !KEY_PHASE_ACTION_TIME_IS_OVER(state)
export const canActivateWhisper = hasUses('whisperCount', canSubmitDayMessage, canSpeak)
/**
 * Uses `isRunningDay` and not `canSubmitDayMessage`, because the latter asks for a living player
 * and would contradict the last condition.
 */
export const canActivateVoteWhenDead = hasUses(
  'voteWhenDeadCount',
  isRunningDay,
  hasTimeToAct,
  state => !selfIsAlive(state),
)
/** Only as long as the button that takes the findings away is there, too. */
export const autopsyResultsAreShown: Query<boolean> = state =>
  KEY_AUTOPSY_RESULTS_ACTIVE(state) && gameIsRunning(state) && selfIsAlive(state)
/**
 * Takes its arguments in two steps: the ability is fixed once at module level, and the player id
 * follows for each seat. That gives the shape `canTarget` has in the seat layers.
 */
const forOtherLivingPlayer =
  (canActivate: Query<boolean>) =>
  (playerId: string): Query<boolean> =>
  state =>
    canActivate(state) && playerIsAlive(playerId)(state) && !isSelf(playerId)(state)

/** A storm wipes out the notes that were taken before it; a role list can spare the werewolves. */
export const playerNoteForPlayer =
  (playerId: string): Query<PlayerNote | undefined> =>
  state => {
    // Nothing is deleted here. The note stays in KEY_PLAYER_NOTES and is merely held back by this
    // query, so code that reads the key directly still sees it.
    const note = KEY_PLAYER_NOTES(state)[playerId]
    const stormTime = KEY_STORM_WOLF_CLEARED_TIMESTAMP(state)
    // Three cases skip the comparison of times: there is no note, there has been no storm, or the
    // feature is off.
    if (!note || !stormTime || !featureFlag('stormWolfCombinedAbilityBuffActive')(state)) return note
    // Both are needed: the own player is a werewolf, and the list of reworked roles contains the
    // storm wolf.
    const isSpared = selfIsWerewolf(state) && reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.STORM_WOLF)
    // With a storm at 1000, a note from 999 is hidden and one from 1000 is kept. A note without a
    // timestamp counts as 0 and is hidden as well.
    return isSpared || (note.timestamp ?? 0) >= stormTime ? note : undefined
  }

/** What players have said to everybody. */
const spokenLines = select([KEY_PUBLIC_CHAT], lines =>
  lines.filter(line => line.msg && !line.msgKey && !line.isSystemMessage && !line.isInfoMessage),
)
/**
 * Undefined ids are skipped, so lines without an author and mentions of a seat without a player do
 * not count. `['a', undefined, 'a', 'b']` gives `{a: 2, b: 1}`. Players who do not occur have no
 * entry at all, so readers have to supply the 0 themselves.
 */
function countIds(playerIds: readonly (string | undefined)[]): Table<number> {
  const counts: Record<string, number> = {}
  for (const id of playerIds) if (id) counts[id] = (counts[id] ?? 0) + 1
  return counts
}

export const hasVoteWhenDeadExtraVotes: Query<boolean> = state => KEY_VOTE_WHEN_DEAD_EXTRA_VOTE_COUNT(state) > 0
export const autopsyResultForPlayer =
  (playerId: string): Query<AutopsyResult | undefined> =>
  state =>
    KEY_AUTOPSY_RESULTS(state)[playerId]

export const ownRoleCardId = field('roleCardId')
export const whisperEnabled = has('whisperEnabled')
export const whisperCount = field('whisperCount')
export const highlightChatMsgEnabled = has('highlightChatMsgEnabled')
export const highlightChatMsgCount = field('highlightChatMsgCount')
export const lastWillEnabled = has('lastWillEnabled')
export const lastWillMsg = field('lastWillMsg')
export const lastWillSaveCount = field('lastWillSaveCount')
export const discussionTimeIncreaseDecreaseEnabled = has('discussionTimeIncreaseDecreaseEnabled')
export const discussionTimeIncreaseDecreaseCount = field('discussionTimeIncreaseDecreaseCount')
export const votingHistoryEnabled = has('votingHistoryEnabled')
export const voteWhenDeadEnabled = has('voteWhenDeadEnabled')
export const chatStatsEnabled = has('chatStatsEnabled')
export const chatStatsTier = field('chatStatsTier')
export const playerNoteEnabled = has('playerNoteEnabled')
export const playerNoteTier = field('playerNoteTier')
export const autopsyResultEnabled = has('autopsyResultsEnabled')
export const autopsyResultTier = field('autopsyResultsTier')

/** The game lists base ids, or ids with their tier. A host can still change the settings after the game's info was sent. */
export const abilityIsDisabled =
  (baseId: CardAbilityId): Query<boolean> =>
  state =>
    [KEY_DISABLED_ROLE_CARD_ABILITIES(state), KEY_GAME_SETTINGS(state)?.disabledRoleCardAbilities].some(ids =>
      ids?.some(id => id.includes(baseId)),
    )

export const canActivateWhisperForPlayer = forOtherLivingPlayer(canActivateWhisper)
export const canActivateHighlightChatMsg = hasUses('highlightChatMsgCount', canSubmitDayMessage, canSpeak)

/**
 * At most one use a day, however many are left: after a use on day 3 this is false for the rest of
 * day 3 and can be true again on day 4. With no day recorded the last condition does not stand in
 * the way.
 */
export const canActivateDiscussionTimeIncreaseDecrease = hasUses(
  'discussionTimeIncreaseDecreaseCount',
  canSubmitDayMessage,
  isDayDiscussionOnly,
  hasTimeToAct,
  state => KEY_ABILITIES_INVENTORY(state)?.discussionTimeIncreaseDecreaseUsedDay !== KEY_DAY(state),
)
/**
 * Says nothing about whether the role card has the ability; that is `votingHistoryEnabled`.
 */
export const canViewVotingHistory: Query<boolean> = state => !isRevealPhase(state)

/**
 * Joins opposite demands: the own player must be dead, the target alive.
 */
export const canActivateVoteWhenDeadForPlayer = forOtherLivingPlayer(canActivateVoteWhenDead)

/** By player id. */
export const chatStatsSentMessageCountByPlayer = select([spokenLines], lines =>
  countIds(lines.map(line => line.authorId)),
)
/** By player id: in how many lines their seat's number occurs. */
export const chatStatsMentionCountByPlayer = select([spokenLines, playersForGameGrid], (lines, seats) =>
  countIds(lines.flatMap(line => line.mentionedGridIdxs.map(gridIdx => seats[gridIdx]?.id))),
)
