/**
 * The information about roles that ships with the app, in the form in which the core server sends it.
 * It serves until the first answer, and the local world answers with it.
 */
import {catalogue, roleIdOf, type RoleConstant, type RoleRow} from '~/roles/records/catalogue'
import {SOLO_KILLERS} from '~/roles/records/team'

type Groups = {readonly [Constant in RoleConstant]?: readonly RoleConstant[]}
const rows = Object.entries(catalogue) as [RoleConstant, RoleRow][]
const ofTeam = (team: string) => rows.filter(([, row]) => row.team === team).map(([constant]) => constant)
const inIds = (groups: Groups) =>
  Object.fromEntries(
    Object.entries(groups).map(([role, group]) => [roleIdOf(role as RoleConstant), group.map(roleIdOf)]),
  )

/** Village roles that kill, revive or reveal. */
const STRONG: readonly RoleConstant[] = [
  'SEER',
  'JAILER',
  'MEDIUM',
  'WARDEN',
  'RITUALIST',
  'GUNNER',
  'PRIEST',
  'BEAST_HUNTER',
  'AVENGER',
  'WITCH',
  'DETECTIVE',
  'PACIFIST',
  'MARKSMAN',
  'FORTUNE_TELLER',
  'LOUDMOUTH',
  'FORGER',
  'VIGILANTE',
  'TRAPPER',
  'BELLRINGER',
  'JUDGE',
  'BUTCHER',
  'ASTRONOMER',
]
/** A president, a cupid or a guest of a season changes the whole game: nobody becomes one by chance. */
const NEVER: readonly RoleConstant[] = ['PRESIDENT', 'CUPID', 'SANTA', 'EASTER_BUNNY', 'PUMPKIN_KING']

const random: Groups = {
  RANDOM_VILLAGE_NORMAL: ofTeam('VILLAGER').filter(role => !STRONG.includes(role) && !NEVER.includes(role)),
  RANDOM_VILLAGE_STRONG: STRONG,
  RANDOM_WEREWOLF: ofTeam('WEREWOLF'),
  RANDOM_KILLER: SOLO_KILLERS,
  RANDOM_VOTING: ['HEADHUNTER', 'FOOL', 'ANARCHIST'],
}

/** Each base role with the advanced roles that its cards open. */
const advanced: Groups = {
  SEER: ['SEER_APPRENTICE', 'PUMPKIN_ORACLE'],
  AURA_SEER: ['SPIRIT_SEER', 'ANALYST', 'GAMBLER'],
  JAILER: ['WARDEN', 'BUTCHER'],
  MEDIUM: ['RITUALIST', 'CONJUROR', 'FERRYMAN'],
  DOCTOR: ['NIGHT_WATCHMAN', 'LOCKSMITH', 'SNOW_ANGEL'],
  BODYGUARD: ['TOUGH_GUY', 'GHOST_LADY', 'WATCHDOG'],
  PRIEST: ['PREACHER', 'PRAYER'],
  GRUMPY_GRANDMA: ['BULLY', 'FLAGGER'],
  BEAST_HUNTER: ['TRAPPER', 'ASTRONOMER'],
  AVENGER: ['LOUDMOUTH', 'GRAVE_ROBBER'],
  WITCH: ['FORGER', 'BAKER'],
  DETECTIVE: ['SHERIFF', 'SPY', 'MORTICIAN'],
  FLOWER_CHILD: ['PACIFIST', 'BELLRINGER'],
  VIGILANTE: ['GUNNER', 'MARKSMAN', 'JUDGE'],
  VIOLINIST: ['JOURNALIST', 'SOULBINDER'],
  WOLF_SEER: ['SORCERER', 'BLIND_WEREWOLF'],
  JUNIOR_WEREWOLF: ['KITTEN_WOLF', 'SPLIT_WOLF', 'WOLF_TRICKSTER'],
  GUARDIAN_WOLF: ['WOLF_PACIFIST', 'JELLY_WOLF'],
  WOLF_SHAMAN: ['VOODOO_WEREWOLF', 'NIGHTMARE_WEREWOLF', 'TOXIC_WOLF'],
  ALPHA_WEREWOLF: ['WEREWOLF_BERSERK', 'SHADOW_WOLF', 'STORM_WOLF'],
  SERIAL_KILLER: ['CANNIBAL', 'BANDIT', 'SHAPESHIFTER'],
  ARSONIST: ['BOMBER', 'ALCHEMIST'],
  CORRUPTOR: ['ILLUSIONIST', 'SIREN', 'BLIGHT'],
  SECT_LEADER: ['ZOMBIE', 'EVIL_DETECTIVE'],
  FOOL: ['ANARCHIST'],
}

export const builtInRoles = {
  roles: Object.fromEntries(
    rows.map(([constant, {team, aura}]) => [roleIdOf(constant), {id: roleIdOf(constant), team, aura}]),
  ),
  rolesMapping: inIds(advanced),
  randomRoleMapping: inIds({...random, RANDOM_ALL: Object.values(random).flat()}),
  rankedRandomExcludedRoles: ['cursed-human', 'pumpkin-dealer', 'resolutionist'],
}
