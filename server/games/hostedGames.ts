/** The lobbies that residents keep open. Each is only a listing until a person walks in; then it gets its table. */
import {config} from '~/base/config'
import type {PlainObject} from '~/base/record'
import {backgrounds} from '../../assets/cosmetics/catalogue.ts'
import type {Kind} from './types.ts'

export interface HostedGame {
  readonly server: string
  readonly kind: Kind
  /** The host's place among the neighbours. */
  readonly host: number
  /** How many are there already, with the host. */
  readonly present: number
  /** The veteran finds an invitation to it. */
  readonly invitesVeteran?: boolean
  readonly settings: PlainObject
}

const custom = (server: string, host: number, present: number, roles: string, settings: PlainObject): HostedGame => ({
  server,
  kind: 'custom',
  host,
  present,
  settings: {
    ...config.defaultGameSettings,
    language: 'en',
    talismansEnabled: true,
    roles: roles.split(' '),
    ...settings,
  },
})
const NINE = 'seer werewolf doctor villager werewolf bodyguard gunner villager witch'
const CLASSIC = `${NINE} alpha-werewolf medium priest fool aura-seer mayor wolf-seer`
const SURPRISE = `${NINE} random-werewolf random-village-strong random-village-normal random-voting random-village-normal random-killer random-all`
const BRISK = {nightDurationInMs: 20_000, dayDiscussionDurationInMs: 30_000, dayVotingDurationInMs: 20_000}

/** Each row of the board sits in a place of its own. */
const PLACES_BY_ROW = ['harbour', 'forest', 'swamp', 'lavender'].flatMap(place =>
  Array<string>(4).fill(backgrounds.find(({name}) => name === place)!.id),
)

export const hostedGames: readonly HostedGame[] = [
  {server: 'games', kind: 'friends', host: 1, present: 3, invitesVeteran: true, settings: {}},
  {
    ...custom('games', 2, 11, CLASSIC, {
      name: 'Classic evening',
      pinnedMessage: 'Newcomers welcome. Be kind, and claim your role only when you must.',
    }),
    invitesVeteran: true,
  },
  custom('games', 5, 5, NINE, {name: 'The password is MOON', password: 'MOON', is9PlayerGame: true, ...BRISK}),
  custom('games', 7, 9, SURPRISE, {
    name: 'Storm season',
    unleashedElements: true,
    hideRoleOnDeath: true,
    randomRolesExcludedRoles: ['anarchist'],
  }),
  custom('games', 10, 6, Array(9).fill('assassin').join(' '), {
    name: 'Daggers at dawn',
    assassinsConvention: true,
    is9PlayerGame: true,
  }),
  custom('games-asia', 13, 12, CLASSIC, {
    name: 'Row against row',
    isRowWars: true,
    backgroundOverride: PLACES_BY_ROW,
    ...BRISK,
  }),
  custom('games-asia', 16, 7, SURPRISE, {
    name: 'Sweethearts, level 20+',
    allCoupled: true,
    minLevel: 20,
    voiceEnabled: true,
  }),
  custom('games-asia', 18, 4, NINE, {name: 'Catch!', hotPotatoEnabled: true, is9PlayerGame: true}),
  custom('games', 20, 8, CLASSIC, {name: 'Gemütliche Runde', language: 'de', mandatoryVote: true}),
]
