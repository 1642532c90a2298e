/** Everything that a card can do, at each tier. */
import {baseIdOf, type AbilityBaseId} from '~/rolecards/records/ability'

/**
 * `describe` receives the value of a tier, not the tier itself. The length of `valueByTier` says
 * how many tiers the ability has.
 */
type Row = readonly [name: string, valueByTier: readonly number[], describe: (value: number) => string]
/**
 * 1 gives "once", 2 gives "twice", and 3 falls through to "3 times".
 */
const times = (count: number) => ['once', 'twice'][count - 1] ?? `${count} times`
/**
 * For abilities whose tiers differ in wording and not in a number. It takes the value as the tier,
 * so it fits only rows whose values are 1, 2, 3 and so on, with one text for each.
 */
const byTier =
  (...texts: string[]) =>
  (tier: number) =>
    texts[tier - 1]!

/**
 * The single source of names, values and texts: `ABILITIES` and the draws for new cards are both
 * derived from it. A base id without a row is allowed by the type, but then no card can draw it.
 */
const ROWS: {readonly [BaseId in AbilityBaseId]?: Row} = {
  whisper: ['Whisper', [1, 2, 3], n => `Whisper to one player by day, ${times(n)} a game.`],
  'highlight-chat-msg': ['Highlighted message', [1, 2, 3], n => `Make a message stand out, ${times(n)} a game.`],
  'last-will': [
    'Last will',
    [1, 3, 5],
    n => `Leave a message that all can read after your death. Write it ${times(n)} a game.`,
  ],
  'discussion-time-increase-decrease': [
    'Discussion time',
    [1, 2, 3],
    n => `Lengthen or shorten the discussion, ${times(n)} a game.`,
  ],
  'voting-history': [
    'Voting history',
    [1, 2, 3],
    byTier(
      'See how everybody voted on the last day.',
      'See how everybody voted on the last two days.',
      'See how everybody voted on every day.',
    ),
  ],
  'vote-when-dead': [
    'Vote from the grave',
    [1],
    () => 'After your death, give a living player an extra vote for a day.',
  ],
  'chat-stats': [
    'Chat statistics',
    [1, 2, 3],
    byTier(
      'See how much each player has written, and read only their lines.',
      'See how much each player has written and is mentioned, and read only those lines.',
      'See who writes and who is mentioned, and search the chat for any word.',
    ),
  ],
  'autopsy-results': [
    'Autopsy',
    [1, 2, 3],
    byTier(
      'See whether the village has killed a player.',
      'See whether the village has killed a player, and when.',
      'See which role has killed a player, and when.',
    ),
  ],
  'player-note': [
    'Notes',
    [1, 2, 3],
    byTier(
      'Mark other players as trusted or suspect.',
      'Mark other players, also with the role you think they have.',
      'Mark other players with signs or roles, and write notes on them.',
    ),
  ],
  'clan-quest-time-increase-by-play-time': [
    'Quick march',
    [10, 20, 30],
    n => `While your clan waits for the next stage of its quest, each of your games brings it ${n} minutes nearer.`,
  ],
  'xp-increase-win': ['Sweet victory', [5, 10, 15, 20], n => `${n}% more XP when you win.`],
  'xp-increase-play-with-friends': [
    'Good company',
    [5, 10, 15, 20],
    n => `${n}% more XP when a friend is in the game.`,
  ],
  'xp-increase-talisman': ['Lucky charm', [5, 10, 15], n => `${n}% more XP when your talisman brought you the role.`],
  'gold-win-boost': ['Full purse', [2, 4, 6, 10], n => `${n} gold when you win.`],
  'talismans-increase-effect': ['Strong talisman', [10, 20, 30], n => `The talisman of this role is ${n}% stronger.`],
  'talismans-no-consume': [
    'Lasting talisman',
    [10, 20, 30],
    n => `A ${n}% chance to keep the talisman that brought you the role.`,
  ],
}

/**
 * Tiers are padded to two digits, so tier 2 of `whisper` is `whisper-02`. Cards store ids of this
 * form, also where they are written out by hand, as for the starting cards.
 */
export const abilityId = (baseId: string, tier: number) => `${baseId}-${String(tier).padStart(2, '0')}`
export const ABILITY_BASE_IDS = Object.keys(ROWS)
/**
 * One entry for each tier: `xp-increase-win` becomes four, from `xp-increase-win-01` with 5 to
 * `xp-increase-win-04` with 20. Tiers of one ability must stay in rising order, because
 * `abilityAtMost` takes the last match as the highest.
 */
export const ABILITIES = Object.entries(ROWS).flatMap(([baseId, [name, values, describe]]) =>
  values.map((effectiveValue, index) => ({
    id: abilityId(baseId, index + 1),
    name,
    description: describe(effectiveValue),
    effectiveValue,
    tier: index + 1,
  })),
)
/**
 * Gives undefined for an unknown id or for a tier that the ability does not have.
 */
export const findAbility = (id: string) => ABILITIES.find(ability => ability.id === id)
/** At that tier, or at its highest below it. */
export const abilityAtMost = (baseId: string, tier: number) =>
  ABILITIES.findLast(ability => baseIdOf(ability.id) === baseId && ability.tier <= tier)!
