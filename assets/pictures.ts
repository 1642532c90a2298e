/**
 * Every picture that ships with the app, by name. The rows stand in `manifest/`, a line each:
 * what is shown, in which colour, in which frame.
 */
import {avatarPictures} from './avatars'
import {fromText, medal} from './frames'
import {abilitiesFirst} from './manifest/abilities-a'
import {abilitiesSecond} from './manifest/abilities-b'
import {game, miniGames, newspapers, winners} from './manifest/game'
import {home} from './manifest/home'
import {offers} from './manifest/offers'
import {ranks, rewards} from './manifest/rewards'
import {m, type Row} from './manifest/row'
import {emojiStills, marks, shareBackgrounds} from './manifest/share'
import {roleRows, type RoleIconBase} from './roles'
import {sceneryPictures} from './scenery'

type RoleIconName = `icon_${RoleIconBase}_filled` | `icon_${RoleIconBase}_filled_small`

const roleIcons = Object.fromEntries(
  roleRows.flatMap(({base, glyph, medal: kind}) => [
    [`icon_${base}_filled`, () => medal(glyph, kind)],
    [`icon_${base}_filled_small`, () => medal(glyph, kind, true)],
  ]),
) as Record<RoleIconName, Row>

const teamIcons = {
  icon_team_village_filled: m('village', 'village'),
  icon_team_werewolf_filled: m('wolf-howl', 'werewolf'),
  icon_team_killer_filled: m('daggers', 'solo'),
  icon_team_voting_filled: m('vote', 'voting'),
} satisfies Record<string, Row>

const drawn = <Name extends string>(texts: Record<Name, () => string>) =>
  Object.fromEntries(
    Object.entries<() => string>(texts).map(([name, draw]) => [name, () => fromText(draw())]),
  ) as Record<Name, Row>

const scenery = drawn(sceneryPictures)
/** The newcomer's avatar, so that the first screens need no network. */
const newcomer = drawn(avatarPictures)

/** The tables whose names must not meet; a test compares them. */
export const tables = [
  roleIcons,
  teamIcons,
  abilitiesFirst,
  abilitiesSecond,
  game,
  newspapers,
  winners,
  miniGames,
  rewards,
  ranks,
  home,
  offers,
  scenery,
  newcomer,
  marks,
  shareBackgrounds,
  emojiStills,
]

export const pictures = {
  ...roleIcons,
  ...teamIcons,
  ...abilitiesFirst,
  ...abilitiesSecond,
  ...game,
  ...newspapers,
  ...winners,
  ...miniGames,
  ...rewards,
  ...ranks,
  ...home,
  ...offers,
  ...scenery,
  ...newcomer,
  ...marks,
  ...shareBackgrounds,
  ...emojiStills,
}
