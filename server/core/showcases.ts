/** What a player keeps for profiles: their favourites, and their notes about others. */
import {randomAvatar} from '../../assets/avatars.ts'
import {perWorld, type World} from '../world.ts'
import {belongings} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {forVeteran} from './veteran.ts'
import type {Villager} from './villagers.ts'
import {wardrobeOf} from './wardrobe.ts'

/**
 * Each entry that decorate makes fills just one of the two fields.
 */
interface Favorite {
  readonly emojiId?: string | undefined
  readonly roleId?: string | undefined
}
interface Showcase {
  /**
   * The list is replaced as a whole, while the notes are a map that stays the same object for the
   * life of the showcase.
   */
  favorites: readonly Favorite[]
  readonly notes: Map<string, string>
}

/**
 * Pairs of primary and accent colour. The first pair is also the veteran's, so moving it changes
 * that profile.
 */
const GRADIENTS = [
  ['#1f6f5c', '#0f2c4d'],
  ['#7b2d5b', '#2b1b5a'],
  ['#ffb36b', '#f26d8f'],
  ['#9fe0b0', '#6fb6e8'],
  ['#a8321f', '#3a1230'],
] as const
const BELOVED_ROLES = ['seer', 'doctor', 'jailer', 'gunner', 'witch', 'cupid', 'medium']
const FEARED_ROLES = ['werewolf', 'alpha-werewolf', 'fool', 'headhunter', 'serial-killer']

function decorate(world: World, {id, profile}: Villager, showcase: Showcase) {
  const [primary, accent] = world.pick(GRADIENTS, 'gradient', id)
  // If chance is spread evenly from 0 to 1, about six in ten get a gradient. For the others the
  // profile's colours stay as they were.
  if (world.chance('colourful', id) < 0.6)
    Object.assign(profile, {equippedBackgroundGradientPrimary: primary, equippedBackgroundGradientAccent: accent})
  // An emoji, a beloved role and a feared role, in this order. The emoji is picked from what the
  // player owns, so they need at least one.
  showcase.favorites = [
    {emojiId: world.pick(belongings(world, id).ownedEmojis, 'favourite emoji', id).emojiId},
    {roleId: world.pick(BELOVED_ROLES, 'favourite role', id)},
    {roleId: world.pick(FEARED_ROLES, 'second role', id)},
  ]
}

/** Residents have collected a few things, and some keep their numbers to themselves. */
function furnishResident(world: World, resident: Villager, showcase: Showcase) {
  const {id, profile} = resident
  const {avatarItems, backgrounds} = catalogue(world).items
  decorate(world, resident, showcase)
  // Higher levels hold more badges: the threshold is 0.7 at level 60 and reaches 1 at level 96.
  for (const item of avatarItems)
    if (item.type === 'BADGE' && world.chance('badge', id, item.id) < 0.2 + profile.level / 120)
      belongings(world, id).add('avatarItems', item.id)

  const wardrobe = wardrobeOf(world, resident)
  // The present outfit comes first and so gets slot 0. Each of the other three has its own seed,
  // made of the id and a number from 1 to 3.
  const outfits = [resident.outfit, ...[1, 2, 3].map(count => randomAvatar(`${id} ${count}`, profile.gender))]
  wardrobe.slots = outfits.map((outfit, slot) => ({
    ...outfit,
    backgroundId: world.pick(backgrounds, 'place', id, slot).id,
    slot,
    visibility: 'PUBLIC',
  }))
  profile.avatarSlotBackgroundEnabled = true
  // Slot 0 holds the outfit being worn, so its background is the one to equip.
  profile.equippedBackgroundId = wardrobe.slots[0]!.backgroundId
  // At most a tenth of the lost games: 200 losses and a draw of 0.5 give 10.
  profile.exitGameBySuicideCount = Math.floor(Number(profile.totalLoseCount) * 0.1 * world.chance('temper', id))
  if (world.chance('reserved', id) < 0.25)
    Object.assign(profile, {
      visibilityGameStats: 'FRIENDS_ONLY',
      visibilityTeamStats: 'FRIENDS_ONLY',
      visibilityMore: 'PRIVATE',
    })
}

const showcases = perWorld(() => new Map<string, Showcase>())
export function showcaseOf(world: World, owner: Villager): Showcase {
  let showcase = showcases(world).get(owner.id)
  if (!showcase) {
    // The showcase is stored before a resident is furnished, so furnishing happens once, on the
    // first request for it. Other players start with no favourites and no notes.
    showcase = {favorites: [], notes: new Map()}
    showcases(world).set(owner.id, showcase)
    if (owner.isResident) furnishResident(world, owner, showcase)
  }
  return showcase
}

forVeteran((world, veteran) => {
  // The fixed gradient below must come after decorate, which may have set a drawn one.
  decorate(world, veteran, showcaseOf(world, veteran))
  Object.assign(veteran.profile, {
    personalMsg: 'I was here before the well was dug.',
    equippedBackgroundGradientPrimary: GRADIENTS[0][0],
    equippedBackgroundGradientAccent: GRADIENTS[0][1],
  })
})
