/*
 * Models one ability at one tier, and builds the table through which cards find their abilities by
 * full id. The tier suffix is cut off an id to get the base id, which both picks the picture and
 * ties the tiers of one ability together. `abilityTable` has to run before anything reads
 * `nextTierAbility`, because it writes that link onto the very objects it is given. The
 * placeholder goes through the same class, built from the field defaults alone.
 */
import {pictureSource} from '~/base/pictures'
import {number, or, record, text} from '~/base/record'
import type {PictureName} from '~assets/out/pictures'

/** Stands in a slot whose ability is drawn only when the slot opens. */
export const ROLE_CARD_ABILITY_ID_UNKNOWN = 'unknown'

/**
 * Keyed by base id, so all tiers of an ability share a picture. The names can't be computed from
 * the ids: `xp-increase-talisman` has `ability_icon_xp_talisman_boost`. `satisfies` checks the
 * names yet keeps the literal keys for `AbilityBaseId`.
 */
const ICONS = {
  'autopsy-results': 'ability_icon_autopsy_results',
  'chat-stats': 'ability_icon_chat_stats',
  'clan-quest-time-increase-by-play-time': 'ability_icon_clan_quest_time_increase_by_play_time',
  'discussion-time-increase-decrease': 'ability_icon_discussion_time_increase_decrease',
  'gold-win-boost': 'ability_icon_gold_win_boost',
  'highlight-chat-msg': 'ability_icon_highlight_chat_msg',
  'last-will': 'ability_icon_last_will',
  'player-note': 'ability_icon_player_note',
  'rose-server-boost': 'ability_icon_rose_server_boost',
  'rose-single-boost': 'ability_icon_rose_single_boost',
  'rose-single-no-consume': 'ability_icon_rose_single_no_consume',
  'talismans-increase-effect': 'ability_icon_talismans_increase_effect',
  'talismans-no-consume': 'ability_icon_talismans_no_consume',
  'vote-when-dead': 'ability_icon_vote_when_dead',
  'voting-history': 'ability_icon_voting_history',
  whisper: 'ability_icon_whisper',
  'xp-increase-bp': 'ability_icon_xp_increase_bp',
  'xp-increase-play-with-clan': 'ability_icon_xp_increase_play_with_clan',
  'xp-increase-play-with-friends': 'ability_icon_xp_increase_play_with_friends',
  'xp-increase-quest': 'ability_icon_xp_increase_quest',
  'xp-increase-talisman': 'ability_icon_xp_talisman_boost',
  'xp-increase-win': 'ability_icon_xp_increase_win',
} as const satisfies Record<string, PictureName>
export type AbilityBaseId = keyof typeof ICONS

/** An id is the base id and a two-digit tier: "chat-stats-01". */
export const baseIdOf = (abilityId: string) => abilityId.slice(0, -3)

/** One ability at one tier. */
export class RoleCardAbility extends record({
  id: or(text, ROLE_CARD_ABILITY_ID_UNKNOWN),
  name: or(text, ''),
  description: or(text, ''),
  effectiveValue: or(number, 0),
  tier: or(number, 1),
}) {
  /** Set by `abilityTable`. */
  nextTierAbility: RoleCardAbility | undefined

  get baseId() {
    return baseIdOf(this.id)
  }
  get isUnknown() {
    return this.id === ROLE_CARD_ABILITY_ID_UNKNOWN
  }
  /**
   * An id without an entry gets the unknown picture. The placeholder lands there too: 'unknown' is
   * cut to 'unkn'. `Object.hasOwn` keeps inherited names such as 'constructor' from counting as
   * entries.
   */
  get iconName(): PictureName {
    return Object.hasOwn(ICONS, this.baseId) ? ICONS[this.baseId as AbilityBaseId] : 'ability_icon_unknown'
  }
  get icon() {
    return pictureSource(this.iconName)
  }
}

export type AbilityTable = ReadonlyMap<string, RoleCardAbility>

/** Links the tiers of each ability, and adds the placeholder. */
export function abilityTable(abilities: readonly RoleCardAbility[]): AbilityTable {
  // Input order does not matter, since each ability searches the whole list. The highest tier
  // finds nothing and keeps undefined.
  for (const ability of abilities)
    ability.nextTierAbility = abilities.find(({baseId, tier}) => baseId === ability.baseId && tier === ability.tier + 1)
  // The placeholder comes first, so a listed ability with the id 'unknown' would replace it. Of
  // duplicate ids the last one wins.
  return new Map([new RoleCardAbility(), ...abilities].map(ability => [ability.id, ability]))
}
