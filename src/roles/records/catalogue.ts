/**
 * Every role, a row each: its side, its aura, and what differs from its id. The local world deals from the same table.
 * The order counts: it decides between roles of one team, and a team's first role stands for the team.
 */
import type {AuraId, TeamId} from '~/roles/records/team'

/**
 * Holds only what cannot be worked out from the constant. Whatever is left out is derived in
 * newRole from the id.
 */
export interface RoleRow {
  readonly team: TeamId
  /**
   * Also copied into the built-in information, beside the team.
   */
  readonly aura: AuraId
  /** Where pictures or texts have another name than the role: the middle of `icon_<icon>_filled`, and whole text keys. */
  readonly icon?: string
  /**
   * Without it the key is built from the id: AURA_SEER gets 'role_aura_seer_name'.
   */
  readonly nameKey?: string
  /**
   * Works like nameKey, with 'role_aura_seer_description' as the derived key.
   */
  readonly descriptionKey?: string
}

/**
 * One object serves all plain village rows, so a change to it would reach every one of them. A
 * role that differs needs a row of its own.
 */
const village: RoleRow = {team: 'VILLAGER', aura: 'GOOD'}
const werewolf: RoleRow = {team: 'WEREWOLF', aura: 'EVIL'}
/** Those with an aim of their own. */
const alone = (team: TeamId): RoleRow => ({team, aura: 'UNKNOWN'})
/**
 * Spread into the random rows that share one description with a placeholder for their possible
 * roles. RANDOM_ALL does without it and so keeps its derived key, 'role_random_all_description'.
 */
const oneOf = {descriptionKey: 'role_random_one_of'}

/**
 * String keys like these keep the order in which they are written, and ALL_ROLES and the groups by
 * team take it over. ACCOMPLICE, for example, has the team BANDIT; because BANDIT stands before
 * it, a search for that team's role finds the bandit. Swapping the two rows would make the
 * accomplice stand for the team. The closing satisfies checks each row against RoleRow but keeps
 * the exact keys, from which RoleConstant is made.
 */
const rows = {
  VILLAGER: village,
  SEER: village,
  AURA_SEER: village,
  SEER_APPRENTICE: village,
  JAILER: village,
  MEDIUM: village,
  WARDEN: village,
  CONJUROR: village,
  RITUALIST: village,
  DOCTOR: village,
  BODYGUARD: village,
  GUNNER: village,
  PRIEST: village,
  FERRYMAN: village,
  GRUMPY_GRANDMA: village,
  MAYOR: village,
  BEAST_HUNTER: village,
  AVENGER: village,
  WITCH: village,
  DETECTIVE: village,
  PACIFIST: village,
  MARKSMAN: village,
  SHERIFF: village,
  SPIRIT_SEER: village,
  HARLOT: village,
  CUPID: village,
  TOUGH_GUY: village,
  FLOWER_CHILD: village,
  FORTUNE_TELLER: village,
  LOUDMOUTH: village,
  FORGER: village,
  SANTA: village,
  EASTER_BUNNY: village,
  PUMPKIN_KING: village,
  VIGILANTE: village,
  GRAVE_ROBBER: village,
  GHOST_LADY: village,
  BAKER: village,
  TRAPPER: village,
  BELLRINGER: village,
  MORTICIAN: village,
  NIGHT_WATCHMAN: village,
  ANALYST: village,
  FLAGGER: village,
  VIOLINIST: village,
  LOCKSMITH: village,
  BULLY: village,
  JUDGE: village,
  BUTCHER: village,
  SPY: village,
  RAINMAKER: village,
  PREACHER: village,
  GAMBLER: village,
  ASTRONOMER: village,
  JOURNALIST: village,
  WATCHDOG: village,
  PRAYER: village,
  SOULBINDER: village,
  TIME_TRAVELER: village,
  PUMPKIN_DEALER: village,
  PUMPKIN_ORACLE: village,
  NUTCRACKER: village,
  SNOW_ANGEL: village,
  RESOLUTIONIST: village,
  CURSED_HUMAN: village,
  PRESIDENT: village,

  INSTIGATOR: alone('INSTIGATOR'),
  LURKER: alone('LURKER'),
  ASSASSIN: alone('ASSASSIN'),

  WEREWOLF: werewolf,
  SORCERER: werewolf,
  WOLF_SEER: werewolf,
  JUNIOR_WEREWOLF: werewolf,
  WEREWOLF_BERSERK: werewolf,
  NIGHTMARE_WEREWOLF: werewolf,
  GUARDIAN_WOLF: werewolf,
  WOLF_SHAMAN: werewolf,
  WOLF_PACIFIST: werewolf,
  SHADOW_WOLF: werewolf,
  WOLF_TRICKSTER: werewolf,
  SPLIT_WOLF: werewolf,
  ALPHA_WEREWOLF: werewolf,
  VOODOO_WEREWOLF: werewolf,
  WEREWOLF_FAN: werewolf,
  WOLF_SUMMONER: werewolf,
  JELLY_WOLF: werewolf,
  CONFUSION_WOLF: werewolf,
  WOLF_SCRIBE: werewolf,
  GENTLEWOLF: werewolf,
  TOXIC_WOLF: werewolf,
  WOLFFLUENCER: werewolf,
  STORM_WOLF: werewolf,
  BLIND_WEREWOLF: werewolf,
  SWAMP_WOLF: werewolf,
  CANDY_WOLF: werewolf,
  GHOST_WOLF: werewolf,
  PARTY_WOLF: werewolf,
  WOLF_TIME_TRAVELER: werewolf,
  YULE_WOLF: werewolf,
  KITTEN_WOLF: werewolf,
  STUBBORN_WEREWOLF: werewolf,

  HEADHUNTER: alone('HEADHUNTER'),
  FOOL: alone('FOOL'),
  ANARCHIST: alone('ANARCHIST'),
  SERIAL_KILLER: alone('SERIAL_KILLER'),
  ARSONIST: alone('ARSONIST'),
  BOMBER: alone('BOMBER'),
  CORRUPTOR: alone('CORRUPTOR'),
  CANNIBAL: alone('CANNIBAL'),
  ILLUSIONIST: alone('ILLUSIONIST'),
  BANDIT: alone('BANDIT'),
  ACCOMPLICE: alone('BANDIT'),
  SECT_LEADER: alone('SECT_LEADER'),
  ZOMBIE: alone('ZOMBIE'),
  ALCHEMIST: alone('ALCHEMIST'),
  EVIL_DETECTIVE: alone('EVIL_DETECTIVE'),
  SIREN: alone('SIREN'),
  BLIGHT: alone('BLIGHT'),
  SHAPESHIFTER: alone('SHAPESHIFTER'),
  HEADLESS_HORSEMAN: alone('HEADLESS_HORSEMAN'),
  EVIL_SANTA: alone('EVIL_SANTA'),

  RANDOM_VILLAGE_NORMAL: {team: 'RANDOM_VILLAGER', aura: 'GOOD', icon: 'random_villager_normal', nameKey: 'role_random_villager_regular_name', ...oneOf},
  RANDOM_VILLAGE_STRONG: {team: 'RANDOM_VILLAGER', aura: 'GOOD', icon: 'random_villager_strong', nameKey: 'role_random_villager_strong_name', ...oneOf},
  RANDOM_WEREWOLF: {team: 'RANDOM_WEREWOLF', aura: 'EVIL', ...oneOf},
  RANDOM_KILLER: {team: 'RANDOM_KILLER', aura: 'UNKNOWN', ...oneOf},
  RANDOM_VOTING: {team: 'RANDOM_VOTING', aura: 'UNKNOWN', ...oneOf},
  RANDOM_ALL: {team: 'RANDOM', aura: 'GOOD'},
} satisfies Record<string, RoleRow>

/**
 * Follows from the rows, so a new row is enough to make its constant known. Lists typed with it,
 * such as the groups of random and advanced roles, do not compile with a misspelt name.
 */
export type RoleConstant = keyof typeof rows
/**
 * The wider type lets icon, nameKey and descriptionKey be read from any row, including those that
 * do not set them.
 */
export const catalogue: {readonly [Constant in RoleConstant]: RoleRow} = rows
/**
 * 'AURA_SEER' becomes 'aura-seer', the form used as key and id in the built-in information.
 * newRole turns the hyphens back into underscores for text keys and icon names, so a constant
 * should hold only capitals, digits and underscores to survive the way there and back.
 */
export const roleIdOf = (constant: RoleConstant) => constant.toLowerCase().replaceAll('_', '-')
