/** The tags of avatar items. They begin as the items' names suggest; editors change them. */
import {list, text} from '~/base/record'
import {avatarItems} from '../../assets/avatars.ts'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, valueIn} from '../body.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {catalogue} from './catalogue.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import type {Villager} from './villagers.ts'

/**
 * Sorts avatar items under tags and lets editors change the sorting. The rules in `groups` are
 * flattened once into `tags`, from which `tree` is built for display. Each world then runs the
 * rules over the items to fill its own sets, and from there on the sets are what counts: reads and
 * edits both go through `itemsOf`, and the rules are not asked again. The item lists are worked
 * out anew for each request, so an edit shows in the next answer.
 */
type Item = (typeof avatarItems)[number]
/**
 * The words are separated by single spaces and become alternatives between word boundaries, with
 * an optional plural s. 'moss pine fern' matches 'Pines' but not 'Mossy', which is why 'mossy' is
 * listed separately under Nature, and 'leave' is there to catch 'Leaves'.
 */
const named = (words: string) => {
  const pattern = new RegExp(`\\b(${words.replaceAll(' ', '|')})s?\\b`, 'i')
  return ({name}: Item) => pattern.test(name)
}

/**
 * The order here is the order of groups and tags in every answer. An item may suit several tags of
 * one group, or none.
 */
const groups: Record<string, Record<string, (item: Item) => boolean>> = {
  Colour: {
    Red: named('brick wine cherry ember red'),
    Yellow: named('ochre honey flax amber brass gold'),
    Green: named('moss pine fern'),
    Blue: named('indigo sky lagoon slate'),
    Purple: named('plum heather violet'),
    Brown: named('walnut chestnut copper brown'),
    Light: named('snow linen white silver ash grey'),
    Dark: named('raven iron black'),
  },
  Theme: {
    Animals: named('wolf owl cat fox antler ear bat wing tail horn beak fang'),
    Magic: named('witch wizard stargazer broom moon star crystal potion wand ghost'),
    Nature: named('flower leaf leave toadstool mossy tree wreath straw sunflower'),
    Winter: named('winter snowfall snowed scarf bobble'),
  },
  Origin: {
    'The village': ({event}) => !event,
    // The exact opposite of the rule above, so each item starts with one origin. Edits can later
    // leave it with both or neither.
    Events: ({event}) => !!event,
  },
}

/**
 * `idOf('Origin', 'The village')` gives 'origin-the-village'. Renaming a group or a tag therefore
 * changes the id that clients send.
 */
const idOf = (...names: string[]) => names.join('-').toLowerCase().replaceAll(' ', '-')
const tags = Object.entries(groups).flatMap(([group, members]) =>
  Object.entries(members).map(([name, suits]) => ({tagId: idOf(group, name), group, name, suits})),
)
/**
 * Leaves out the `suits` functions, which are of use only while a world's sets are being filled.
 */
const tree = Object.keys(groups).map(name => ({
  groupId: idOf(name),
  name,
  elements: tags.filter(({group}) => group === name).map(tag => ({tagId: tag.tagId, name: tag.name})),
}))

/** Tag id to the ids of its items. */
const taggedItems = perWorld(
  () => new Map(tags.map(({tagId, suits}) => [tagId, new Set(avatarItems.filter(suits).map(({id}) => id))])),
)
/**
 * By villager id. Removing tags does not lower the count.
 */
const addedCounts = perWorld(() => new Map<string, number>())

/**
 * Hands out the world's own set, not a copy: `edit` relies on this to change it in place.
 */
function itemsOf(world: World, tagId: string) {
  const ids = taggedItems(world).get(tagId)
  if (!ids) throw new Refusal(404, 'There is no such tag')
  return ids
}
/**
 * Asks every tag in turn, so the result keeps the order of `tags`. An unknown item id gives an
 * empty list, not a refusal.
 */
const tagsOf = (world: World, itemId: string) => tags.filter(({tagId}) => itemsOf(world, tagId).has(itemId))

const withTags = (world: World, avatarItemId: string) => ({
  avatarItemId,
  tags: tagsOf(world, avatarItemId).map(({tagId, name}) => ({tagId, tagLocalization: name})),
})

/**
 * Takes the test first and returns the route's handler. The ids come from the world's catalogue
 * and keep its order.
 */
const itemsWhere =
  (holds: (itemTags: typeof tags) => boolean) =>
  (_: Villager, {world}: {world: World}) => ({
    avatarItemIds: catalogue(world)
      .items.avatarItems.map(({id}) => id)
      .filter(id => holds(tagsOf(world, id))),
  })
/**
 * Expects the group's name as written in `groups`, not its id. A misspelt name would match no tag
 * and so list every item.
 */
const lacking = (name: string) => itemsWhere(itemTags => !itemTags.some(({group}) => group === name))

/**
 * One handler for both directions: `assigns` decides whether the items are added to the sets or
 * deleted from them.
 */
const edit =
  (assigns: boolean) =>
  (me: Villager, {world, body}: {world: World; body: unknown}) => {
    if (!me.profile.canEditPurchasableItemTags) throw new Refusal(403, 'Only editors may change tags')
    const {avatarItemIds, tagIds} = checked(body, {avatarItemIds: required(list(text)), tagIds: required(list(text))})
    // Every item is checked before any set is touched, so one unknown id leaves all tags as they
    // were.
    if (avatarItemIds.some(id => !catalogue(world).find('avatarItems', id)))
      throw new Refusal(404, 'There is no such item')
    // The `map` finds all the sets before the loop begins. An unknown tag is thus refused before
    // the first change, which looking them up inside the loop would not ensure.
    for (const members of tagIds.map(tagId => itemsOf(world, tagId))) {
      const countBefore = members.size
      for (const id of avatarItemIds) members[assigns ? 'add' : 'delete'](id)
      // Counts by growth, so items that had the tag already, or are named twice, add nothing. If a
      // set of 5 is given 3 items and has one of them, it grows to 7 and the count rises by 2.
      if (assigns) addedCounts(world).set(me.id, (addedCounts(world).get(me.id) ?? 0) + members.size - countBefore)
    }
    return avatarItemIds.map(id => withTags(world, id))
  }

forVeteran((_, veteran) => {
  veteran.profile.canEditPurchasableItemTags = true
})

/**
 * PUT and DELETE share a path and a body and differ only in direction. The POST route changes
 * nothing; it only reads the tags of the item named in its body.
 */
export const itemTagRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/purchasableTags': () => tree,
    '/purchasableTags/stats': ({id}, {world}) => ({addedTagsCount: addedCounts(world).get(id) ?? 0}),
    '/purchasableTags/avatarItems/byTag/{tagId}': (_, {world, params}) => ({
      avatarItemIds: [...itemsOf(world, params.tagId!)],
    }),
    '/purchasableTags/avatarItems/tagged': itemsWhere(itemTags => itemTags.length > 0),
    '/purchasableTags/avatarItems/untagged': itemsWhere(itemTags => itemTags.length === 0),
    '/purchasableTags/avatarItems/noColor': lacking('Colour'),
    '/purchasableTags/avatarItems/noOrigin': lacking('Origin'),
  },
  POST: {
    '/purchasableTags/tags/byAvatarItem': (_, {world, body}) => withTags(world, valueIn(body, 'avatarItemId', text)),
  },
  PUT: {'/purchasableTags/avatarItems': edit(true)},
  DELETE: {'/purchasableTags/avatarItems': edit(false)},
})
