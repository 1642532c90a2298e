/** The teams as the servers name them. */
import type {Field} from '~/base/record'
import {strings, textOf} from '~/base/texts/strings'

/** Each team with the key of its display text; teams that are never named to players have none. */
const NAMES = {
  VILLAGER: 'team_village',
  WEREWOLF: 'team_werewolves',
  FOOL: '',
  HEADHUNTER: '',
  ANARCHIST: '',
  RANDOM: '',
  RANDOM_VOTING: '',
  RANDOM_VILLAGER: '',
  RANDOM_WEREWOLF: '',
  RANDOM_KILLER: '',
  ARSONIST: 'role_arsonist_name',
  SECT_LEADER: 'common_team_sect',
  SERIAL_KILLER: 'role_serial_killer_name',
  ZOMBIE: 'role_zombie_name',
  BOMBER: 'role_bomber_name',
  CORRUPTOR: 'role_corruptor_name',
  ILLUSIONIST: 'role_illusionist_name',
  CANNIBAL: 'role_cannibal_name',
  BANDIT: 'common_bandits',
  ALCHEMIST: 'role_alchemist_name',
  EVIL_DETECTIVE: 'role_evil_detective_name',
  INSTIGATOR: 'role_instigator_name',
  ASSASSIN: '',
  LURKER: '',
  SIREN: 'role_siren_name',
  CUPID: '',
  BLIGHT: 'role_blight_name',
  SHAPESHIFTER: 'role_shapeshifter_name',
  HEADLESS_HORSEMAN: 'role_headless_horseman_name',
  EVIL_SANTA: 'role_evil_santa_name',
} as const

export type TeamId = keyof typeof NAMES
const ids = Object.fromEntries(Object.keys(NAMES).map(id => [id, id])) as {readonly [Id in TeamId]: Id}

/** Each is the team of one role that kills for itself. Roles are sorted in this order. */
export const SOLO_KILLERS = [
  'SERIAL_KILLER',
  'ARSONIST',
  'BOMBER',
  'CORRUPTOR',
  'CANNIBAL',
  'ILLUSIONIST',
  'BANDIT',
  'SECT_LEADER',
  'ZOMBIE',
  'ALCHEMIST',
  'EVIL_DETECTIVE',
  'SIREN',
  'BLIGHT',
  'SHAPESHIFTER',
  'HEADLESS_HORSEMAN',
  'EVIL_SANTA',
] as const satisfies readonly TeamId[]
const SOLO_TEAMS: readonly TeamId[] = [...SOLO_KILLERS, 'RANDOM_KILLER']
const VOTING_TEAMS: readonly TeamId[] = ['HEADHUNTER', 'FOOL', 'ANARCHIST', 'RANDOM_VOTING']
const OTHER_TEAMS: readonly TeamId[] = ['INSTIGATOR', 'LURKER']

/** A team in what a server sends; some answers call the villagers "VILLAGE". */
export const team: Field<TeamId> = {
  read: value =>
    value === 'VILLAGE'
      ? 'VILLAGER'
      : typeof value === 'string' && Object.hasOwn(NAMES, value)
        ? (value as TeamId)
        : undefined,
}

export const Team = {
  ...ids,
  SOLO_TEAMS,
  VOTING_TEAMS,
  OTHER_TEAMS,
  /** The team's name for players; empty for an id without one. */
  findStringForTeam(id: string | undefined): string {
    const known = team.read(id)
    return (known && textOf(NAMES[known])) || ''
  },
}

/** What aura seers see of a role. */
export type AuraId = 'GOOD' | 'UNKNOWN' | 'EVIL'
export const aura: Field<AuraId> = {
  read: value => (value === 'GOOD' || value === 'UNKNOWN' || value === 'EVIL' ? value : undefined),
}

export const RoleAura = {
  GOOD: 'GOOD',
  UNKNOWN: 'UNKNOWN',
  EVIL: 'EVIL',
  getAuraString: (id: string): string =>
    id === 'GOOD'
      ? strings.common_good
      : id === 'UNKNOWN'
        ? strings.common_unknown
        : id === 'EVIL'
          ? strings.common_evil
          : id,
} as const
