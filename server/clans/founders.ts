/** The clans that the world begins with, and which residents are in them. */
import {VETERAN} from '../auth/accounts.ts'

/**
 * Lists the clans of a new world as plain data, with members given as player ids. `Clans` founds
 * them in this order and passes each one's index on, and it numbers later clans from the length of
 * the list: after these twelve comes `clan-13`. The helpers build the ids, and the last two lines
 * turn the list round to find a tag by player. A player must stand in one clan only, because `of`
 * in `Clans` stops at the first match.
 */
const neighbours = (...numbers: number[]) => numbers.map(number => `resident-${number}`)
/**
 * Both ends are included: `visitors(5, 49)` gives 45 ids, from `visitor-5` to `visitor-49`. With
 * five neighbours that makes a clan of 50. The ranges below follow on from each other without
 * overlap; a changed range must keep clear of the next.
 */
const visitors = (first: number, last: number) =>
  Array.from({length: last - first + 1}, (_, at) => `visitor-${first + at}`)

/**
 * Also the clan that `placeInClan` takes when no tag is given. It searches by the tag in the
 * clan's present settings.
 */
export const VETERAN_CLAN = 'LAMP'

/** Some badges show a sign that is no longer sold. The first member leads; the second, in a clan of four or more, is a co-leader. */
export const FIRST_CLANS = [
  {
    tag: VETERAN_CLAN,
    name: 'The Lamplighters',
    glyph: 'fire-flame-curved',
    iconColor: '#D9692B',
    joinType: 'JOIN_BY_REQUEST',
    description:
      'We keep the lanterns lit and the wolves guessing. A quest every week, tea every evening. Be kind, vote early.',
    members: [VETERAN.id, ...neighbours(1, 2, 5, 11, 14, 18), ...visitors(1, 4)],
  },
  {
    tag: 'MOON',
    name: 'Full Moon Society',
    glyph: 'wolf',
    iconColor: '#44479A',
    joinType: 'JOIN_BY_REQUEST',
    minLevel: 10,
    description: 'The oldest clan of the moor, and always full. House rules: https://brindlemoor.example/moon',
    members: [...neighbours(3, 6, 9, 12, 20), ...visitors(5, 49)],
  },
  {
    tag: 'OAK',
    name: 'Old Oak Regulars',
    glyph: 'tree',
    iconColor: '#5F7D48',
    joinType: 'PUBLIC',
    description: 'No duties, no hurry. There is always room on the bench.',
    members: [...neighbours(4), ...visitors(50, 53)],
  },
  {
    tag: 'FERN',
    name: 'Fernhollow',
    glyph: 'leaf',
    iconColor: '#2F7D62',
    joinType: 'PUBLIC',
    minLevel: 5,
    description: 'Newcomers welcome! We explain every role, twice if need be.',
    members: [...neighbours(8), ...visitors(54, 56)],
  },
  {
    tag: 'CROW',
    name: 'Parliament of Crows',
    glyph: 'crow',
    iconColor: '#3A3F4B',
    joinType: 'PRIVATE',
    description: 'We will find you.',
    members: [...neighbours(10), ...visitors(57, 58)],
  },
  {
    tag: 'TEA',
    name: 'Tea and Torches',
    glyph: 'mug-saucer',
    iconColor: '#B23A6F',
    joinType: 'PUBLIC',
    description: 'First the kettle, then the accusations.',
    members: [...neighbours(15), ...visitors(59, 60)],
  },
  {
    tag: 'RUDL',
    name: 'Das Rudel',
    glyph: 'paw',
    iconColor: '#A8493A',
    joinType: 'PUBLIC',
    language: 'DE',
    description: 'Wir heulen jeden Abend ab acht.',
    members: [...neighbours(16), ...visitors(61, 62)],
  },
  {
    tag: 'LUNE',
    name: 'Clair de Lune',
    glyph: 'cloud-moon',
    iconColor: '#7B4FA8',
    joinType: 'JOIN_BY_REQUEST',
    language: 'FR',
    description: 'Un village, seize menteurs, beaucoup de fromage.',
    members: [...neighbours(17), ...visitors(63, 64)],
  },
  {
    tag: 'SEER',
    name: 'Second Sight',
    glyph: 'hat-wizard',
    iconColor: '#1976D2',
    joinType: 'JOIN_BY_REQUEST',
    minLevel: 40,
    description: 'Ranked every night. We knew you would ask.',
    members: [...neighbours(19), ...visitors(65, 66)],
  },
  {
    tag: 'LOBO',
    name: 'Lobos do Cerrado',
    glyph: 'sun',
    iconColor: '#B9831F',
    joinType: 'PUBLIC',
    language: 'BR',
    description: 'Todo mundo é bem-vindo, até o lobisomem.',
    members: visitors(67, 68),
  },
  {
    tag: 'MILL',
    name: 'The Night Millers',
    glyph: 'wheat-awn',
    iconColor: '#6B4F3A',
    joinType: 'PRIVATE',
    description: 'A family business.',
    members: visitors(69, 70),
  },
  {
    tag: '',
    name: 'Otters of the Ford',
    glyph: 'otter',
    iconColor: '#1F7F8F',
    joinType: 'PUBLIC',
    minLevel: 20,
    description: 'Small, wet and hard to lynch.',
    members: visitors(71, 72),
  },
] as const

/**
 * One pair of id and tag for each member. If an id stood in two clans, the later one would win.
 */
const TAGS = new Map(FIRST_CLANS.flatMap(({tag, members}) => members.map(id => [id, tag] as const)))
/**
 * Tells of the founding only: the map is built once from the list, and later joins, departures and
 * edits do not reach it. An empty tag becomes undefined, the same as for a player who is not
 * listed.
 */
export const firstClanTagOf = (playerId: string) => TAGS.get(playerId) || undefined
