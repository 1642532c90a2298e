/** How the own player died, as far as they may know it. */
import type {Query} from '~/base/store'
import {sentences} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {KilledCause} from '~/game/protocol/ids'
import {KEY_OWN_VERDICT, KEY_VICTIMS} from '~/game/state/deaths'
import {ownPlayer} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'
import {roles} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'

/** A text of its own, the role behind it, or both. A role alone is named as the killer. */
type Story = readonly [TextKey | undefined, Role?]
/**
 * Stories told for more than one cause are kept once.
 */
const pack: Story = ['own_death_werewolves', roles.WEREWOLF]
const mistake: Story = ['own_death_mistake']
const bound: Story = ['own_death_bound']
const sect: Story = ['own_death_sect', roles.SECT_LEADER]
/**
 * Without a text, ownDeathStory builds a sentence from the role's name instead.
 */
const by = (role: Role): Story => [undefined, role]

/**
 * The role is left out where no icon should stand beside the text: BOMBER and HOT_POTATO share the
 * bomb text, but only the first gives a role. Causes may be absent here; they end up with neither
 * text nor role.
 */
const stories: {readonly [Cause in KilledCause]?: Story} = {
  WEREWOLVES_VOTE: pack,
  WEREWOLVES_VOTE_TOXIC: pack,
  WEREWOLF_FRENZY: pack,
  JUNIOR_WEREWOLF: by(roles.JUNIOR_WEREWOLF),
  VILLAGE_VOTE: ['own_death_hanged'],
  SERIAL_KILLER: ['own_death_serial_killer', roles.SERIAL_KILLER],
  BANDIT_KILL: by(roles.BANDIT),
  MARKSMAN_SHOT: ['own_death_arrow', roles.MARKSMAN],
  MARKSMAN_BACKFIRE: mistake,
  BOMBER: ['own_death_bomb', roles.BOMBER],
  HOT_POTATO: ['own_death_bomb'],
  ARSONIST_IGNITE: ['own_death_fire', roles.ARSONIST],
  GUNNER: ['own_death_shot', roles.GUNNER],
  JAILER: ['own_death_jailer', roles.JAILER],
  VIGILANTE: ['own_death_shot', roles.VIGILANTE],
  LOVER: ['own_death_lover', roles.CUPID],
  SECT_LEADER_SUICIDE: sect,
  SECT_LEADER_SACRIFICE_TARGET: sect,
  SECT_LEADER_SACRIFICE_MEMBER: sect,
  WEATHER_THUNDERSTORM: ['own_death_lightning'],
  INSTIGATOR: by(roles.INSTIGATOR),
  ALCHEMIST_KILL: ['own_death_poison', roles.ALCHEMIST],
  ASTRONOMER_KILLED_VILLAGER: mistake,
  ASTRONOMER_METEOR_SHOWER: by(roles.ASTRONOMER),
  BULLY_ROCK: by(roles.BULLY),
  EVIL_DETECTIVE: by(roles.EVIL_DETECTIVE),
  JUDGE_HAS_WRONGFULLY_CONVICTED: mistake,
  JUDGE_HAS_RIGHTFULLY_CONVICTED: by(roles.JUDGE),
  SPLIT_WOLF: bound,
  SPLIT_WOLF_TARGET: bound,
  WARDEN: ['own_death_jailer', roles.WARDEN],
  WARDEN_SUICIDE: mistake,
  CANNIBAL_EAT: by(roles.CANNIBAL),
  PRIEST_KILL: ['own_death_holy_water', roles.PRIEST],
  PRIEST_SUICIDE: mistake,
  FORGER_SWORD_KILL: by(roles.FORGER),
  BEAST_HUNTER_TRAP: ['own_death_trap', roles.BEAST_HUNTER],
  TRAPPER_TRAP: ['own_death_trap', roles.TRAPPER],
  WITCH: ['own_death_poison', roles.WITCH],
  EVENT_EASTER_BUNNY: by(roles.EASTER_BUNNY),
  PARTY_WOLF_KILL: by(roles.PARTY_WOLF),
  AVENGER: by(roles.AVENGER),
  CORRUPTOR: by(roles.CORRUPTOR),
  ILLUSIONIST: by(roles.ILLUSIONIST),
  SIREN: by(roles.SIREN),
  BLIGHT: by(roles.BLIGHT),
  SHAPESHIFTER: by(roles.SHAPESHIFTER),
  HEADLESS_HORSEMAN: by(roles.HEADLESS_HORSEMAN),
  EVIL_SANTA: by(roles.EVIL_SANTA),
  PRAYER_KILL: by(roles.PRAYER),
  PUMPKIN_DEALER_BULLET: ['own_death_shot', roles.PUMPKIN_DEALER],
  PUMPKIN_DEALER_PRICE: ['own_death_deal', roles.PUMPKIN_DEALER],
  YULE_WOLF_SACRIFICE: ['own_death_sacrifice', roles.YULE_WOLF],
  CANDY_WOLF: ['own_death_poison', roles.CANDY_WOLF],
  HARLOT_VISIT: ['own_death_visit'],
  GHOST_LADY: bound,
  WOUNDS: ['own_death_wounds'],
}

/**
 * The own-key check keeps inherited names such as 'constructor' from being taken for a story. A
 * missing or unlisted cause gives `[undefined]`, so callers can destructure without a check.
 */
const storyOf = (cause = ''): Story => (Object.hasOwn(stories, cause) && stories[cause as KilledCause]) || [undefined]

/** Whose icon stands beside the story. */
export const ownKillerRole: Query<Role | undefined> = state => storyOf(ownPlayer(state)?.killedCause)[1]

/** Nothing for a cause that this version of the app does not know. */
export const ownDeathStory: Query<string | undefined> = state => {
  const cause = ownPlayer(state)?.killedCause
  const [text, role] = storyOf(cause)
  const verdict = KEY_OWN_VERDICT(state)
  // The last matching entry counts when the own player is listed more than once. The killer's id
  // may be missing there even though the death is recorded.
  const killerId = KEY_VICTIMS(state).findLast(victim => victim.targetPlayerId === ownPlayerId(state))?.playerIdCause
  // Compared with undefined, so no other id is mistaken for a missing one.
  const killer = killerId === undefined ? undefined : playerById(killerId)(state)
  // The first part is chosen in order: the votes for a hanging with a known verdict, then the
  // cause's own text, then the role's name. A hanging without a verdict thus reads
  // `own_death_hanged`, while CANNIBAL_EAT, having no text, names the cannibal. The second part
  // depends only on a killer being found, not on the cause.
  const story = sentences(
    cause === 'VILLAGE_VOTE' && verdict
      ? strings.formatString(strings.own_death_hanged_votes, verdict.against, verdict.others)
      : text
        ? strings[text]
        : role && strings.formatString(strings.own_death_role, role.name),
    killer && strings.formatString(strings.own_death_by, killer.getUsernameWithGridIndex()),
  )
  // Turns an empty result into undefined, so callers have one value to test for.
  return story || undefined
}
