/** The roles of each game mode. The world announces and deals from the same table. */
import {GameModeCategory, gameModeToGameModeCategory} from '~/play/records/gameModes'
import type {RoleConstant} from '~/roles/records/catalogue'

/** One role, or several of which one is drawn. */
type Place = RoleConstant | readonly RoleConstant[]
export const alternativesOf = (place: Place): readonly RoleConstant[] => (typeof place === 'string' ? [place] : place)

/** Mostly villagers. It fills up a table whose roles were chosen by hand. */
const plain: readonly Place[] = [
  'SEER',
  'WEREWOLF',
  'DOCTOR',
  'VILLAGER',
  'WEREWOLF',
  'BODYGUARD',
  'VILLAGER',
  'VILLAGER',
  ['GUNNER', 'PRIEST', 'MAYOR'],
  'WEREWOLF',
  ['AURA_SEER', 'VILLAGER'],
  ['MEDIUM', 'VILLAGER'],
  ['FOOL', 'HEADHUNTER', 'VILLAGER'],
  'VILLAGER',
  ['WITCH', 'CURSED_HUMAN', 'VILLAGER'],
  ['ALPHA_WEREWOLF', 'WEREWOLF'],
  'VILLAGER',
  'VILLAGER',
  'DOCTOR',
  'WEREWOLF',
  'VILLAGER',
  ['PRIEST', 'GUNNER'],
  'VILLAGER',
  ['SERIAL_KILLER', 'FOOL'],
  'WEREWOLF',
]

/** Few and well-known roles, nearly the same in every game. */
const quick: readonly Place[] = [
  'SEER',
  'WEREWOLF',
  'DOCTOR',
  'VILLAGER',
  'BODYGUARD',
  'WOLF_SEER',
  ['GUNNER', 'PRIEST'],
  'VILLAGER',
  ['FOOL', 'HEADHUNTER'],
  'ALPHA_WEREWOLF',
  'JAILER',
  ['MEDIUM', 'AURA_SEER'],
  ['SERIAL_KILLER', 'CURSED_HUMAN'],
  ['WITCH', 'MAYOR'],
  'VILLAGER',
  ['JUNIOR_WEREWOLF', 'WOLF_SHAMAN'],
]

const ranked: readonly Place[] = [
  'SEER',
  'WEREWOLF',
  'DOCTOR',
  'MARKSMAN',
  'BODYGUARD',
  'WOLF_SEER',
  'AURA_SEER',
  'MEDIUM',
  'FOOL',
  'ALPHA_WEREWOLF',
  'JAILER',
  'BEAST_HUNTER',
  ['ARSONIST', 'SERIAL_KILLER'],
  'FLOWER_CHILD',
  'AVENGER',
  'WOLF_SHAMAN',
]

const advancedWith = (lastPlace: Place): readonly Place[] => [
  ['AURA_SEER', 'SEER', 'DETECTIVE'],
  ['ALPHA_WEREWOLF', 'WEREWOLF_BERSERK', 'JUNIOR_WEREWOLF'],
  ['DOCTOR', 'WITCH', 'NIGHT_WATCHMAN'],
  'RANDOM_VILLAGE_NORMAL',
  ['BODYGUARD', 'TOUGH_GUY', 'BEAST_HUNTER'],
  ['WOLF_SEER', 'WOLF_SHAMAN', 'NIGHTMARE_WEREWOLF'],
  ['SPIRIT_SEER', 'SHERIFF', 'GAMBLER'],
  ['MEDIUM', 'RITUALIST'],
  'RANDOM_VOTING',
  'RANDOM_WEREWOLF',
  ['JAILER', 'WARDEN'],
  ['MARKSMAN', 'VIGILANTE', 'GUNNER'],
  'RANDOM_KILLER',
  'RANDOM_VILLAGE_STRONG',
  'RANDOM_WEREWOLF',
  lastPlace,
]

const sandbox: readonly Place[] = [
  ['SEER', 'ANALYST', 'PUMPKIN_ORACLE'],
  ['WEREWOLF', 'STUBBORN_WEREWOLF', 'KITTEN_WOLF'],
  'RANDOM_VILLAGE_NORMAL',
  'RANDOM_VILLAGE_STRONG',
  'RANDOM_VILLAGE_NORMAL',
  'RANDOM_WEREWOLF',
  'RANDOM_VILLAGE_NORMAL',
  'RANDOM_VILLAGE_STRONG',
  'RANDOM_VOTING',
  'RANDOM_WEREWOLF',
  'RANDOM_VILLAGE_NORMAL',
  'RANDOM_VILLAGE_STRONG',
  'RANDOM_KILLER',
  ['SANTA', 'EASTER_BUNNY', 'PUMPKIN_KING'],
  ['CUPID', 'PRESIDENT', 'LURKER', 'INSTIGATOR'],
  'RANDOM_WEREWOLF',
]

/** Places stand in the order in which they come in, so that a smaller table is balanced too. */
export const setups = {
  plain,
  quick,
  ranked,
  advanced: advancedWith(['CUPID', 'RANDOM_VILLAGE_NORMAL']),
  // Everybody has a lover already, which leaves nothing to do for a cupid.
  allInLove: advancedWith('RANDOM_VILLAGE_NORMAL'),
  sandbox,
}
export type Setup = keyof typeof setups

const {QUICK, ADVANCED, RANKED, SANDBOX_2, CRAZY_FUN} = GameModeCategory
const byCategory: {readonly [category: string]: Setup | undefined} = {
  [QUICK]: 'quick',
  [ADVANCED]: 'advanced',
  [RANKED]: 'ranked',
  [SANDBOX_2]: 'sandbox',
  [CRAZY_FUN]: 'allInLove',
}
export const setupOf = (gameMode: string) => byCategory[gameModeToGameModeCategory(gameMode) ?? ''] ?? 'plain'
