/** The villagers of Brindlemoor who are always up for a game. */
import {avatarCanvas, randomAvatar} from '~assets/avatars'
import type {Random} from '../engine/random.ts'
import type {Person} from '../engine/seat.ts'

const names = [
  'Hazel', 'Bramble', 'Otis', 'Juniper', 'Wren', 'Barnaby', 'Clover', 'Fennel', 'Tansy', 'Moss', 'Poppy', 'Alder', 'Nettle', 'Rufus', 'Sorrel', 'Tilly',
  'Burdock', 'Marigold', 'Quill', 'Thistle', 'Oswin', 'Pip', 'Rowena', 'Badger', 'Linden', 'Mabel', 'Finch', 'Yarrow', 'Cobble', 'Dottie', 'Sedge', 'Elowen',
  'Gus', 'Hollis', 'Ivy', 'Jasper', 'Kestrel', 'Larkin', 'Minnow', 'Nora', 'Olive', 'Pebble', 'Quince', 'Rusty', 'Saffron', 'Teasel', 'Umber', 'Violet',
  'Wilbur', 'Acorn', 'Bertie', 'Cricket', 'Daisy', 'Ember', 'Fern', 'Garnet', 'Heath', 'Inky', 'Jory', 'Knox', 'Lovage', 'Merle', 'Nutmeg', 'Opal',
]
const endings = ['', '', '', '', '', '', '', '', '', '', '77', 'Moon', 'TheBrave', '_og', '_x']
const colours = ['#5b7c4a', '#8a5a83', '#b5651d', '#3d6a8c', '#a23b3b', '#5d6d7e', '#7a6a2f', '#44785f']

/** `taken` names are left out. The picture of the villager is drawn under the same id. */
export function villager(random: Random, taken: ReadonlySet<string>): Person {
  // A name is passed over as soon as a taken one begins with it, capitals included, so "Hazel77"
  // rules out "Hazel" whatever ending would follow. Once every name is in use the villager is a
  // "Stranger".
  const free = names.filter(name => ![...taken].some(other => other.startsWith(name))), username = (random.pick(free) ?? 'Stranger') + random.pick(endings)
  // The suffix is a number below 46656 in base 36, so it has one to three characters and no
  // padding.
  const id = `villager-${username.toLowerCase()}-${random.below(36 ** 3).toString(36)}`
  // The id keeps the full name while the username is cut to 14 characters: "MarigoldTheBrave"
  // shows as "MarigoldTheBra". Squaring the draw makes low levels common: 0.5 gives level 31, not
  // 61.
  return {id, username: username.slice(0, 14), level: 1 + Math.floor(random.next() ** 2 * 120), items: looksOf(id, random.pick(colours)!)}
}
/**
 * The spread comes first, so the colour and picture set here replace whatever the avatar has under
 * those keys.
 */
export function looksOf(id: string, backgroundColor: string): Person['items'] {
  const {width, height} = avatarCanvas
  return {...randomAvatar(id), profileIconInfo: {backgroundColor}, renderedAvatarImage: {fileName: `${id}.png`, width, height}}
}
