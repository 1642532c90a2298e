/** Looking at profiles, and editing the own one. */
import {flag, oneOf, or, text, type Field} from '~/base/record'
import {PROFILE_ENTRIES, VISIBILITIES, type EntryId} from '~/profile/records/entries'
import {lineCount, MAX_FAVORITES, MAX_MESSAGE_LINES, MAX_TEXT_LENGTH} from '~/profile/records/profile'
import {findRoleById} from '~/roles/records/all'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, valueIn, wholeNumber} from '../body.ts'
import type {Request} from '../http.ts'
import type {World, WorldRoute} from '../world.ts'
import {belongings, equippedRoleIcons} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {showcaseOf} from './showcases.ts'
import {signedIn} from './signedIn.ts'
import {villagers, type Villager} from './villagers.ts'
import {allows, maySee, profileSeenBy} from './visibility.ts'
import {shownSlots, wardrobeOf} from './wardrobe.ts'

/**
 * The switch route uses the name from the path as a profile key, so this list decides which keys
 * it may write.
 */
const SWITCHES = ['roleCardsArePublic', 'hideBadges', 'challengeTalismanEquipEnabled', 'avatarSlotBackgroundEnabled']
const visibility = oneOf(VISIBILITIES)
/**
 * Accepts a hash sign with six hex digits in either case. Anything else reads as undefined, which
 * the profile route takes as no colour.
 */
const color: Field<string> = {
  read: value => (typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value) ? value : undefined),
}

/**
 * Finds the player named in the path or ends the request with a 404. The result of `showcaseOf` is
 * dropped, so that call counts only for what it does itself, before the owner is handed on.
 */
function ownerOf({world, params}: Request<World>) {
  const owner = villagers(world).find(params.playerId)
  if (!owner) throw new Refusal(404, 'There is no such player')
  showcaseOf(world, owner)
  return owner
}

/** A list of a profile, which is empty for a viewer who may not see its entry. */
const listOf =
  <T>(entry: EntryId, read: (world: World, owner: Villager, viewer: Villager) => readonly T[]) =>
  (me: Villager, request: Request<World>) => {
    // An unknown player is a 404, while a hidden entry is just an empty list. Mind the order of
    // arguments: `maySee` takes the viewer before the owner, `read` the owner before the viewer.
    const owner = ownerOf(request)
    return maySee(request.world, me, owner, entry) ? read(request.world, owner, me) : []
  }

/**
 * Visibility is tested twice: `listOf` checks the whole entry, then each badge is checked by its
 * own setting. The owned ids cover all avatar items, so the catalogue has to tell which are
 * badges.
 */
const badgeIds = listOf('badges', (world, owner, viewer) =>
  belongings(world, owner.id).avatarItemIds.filter(id => {
    // A badge without a saved setting has no match here and counts as public.
    const saved = wardrobeOf(world, owner).badges.find(({badgeId}) => badgeId === id)
    return (
      catalogue(world).find('avatarItems', id)?.type === 'BADGE' &&
      allows(world, viewer, owner, saved?.visibility ?? 'PUBLIC')
    )
  }),
)

/**
 * The icon is looked up at each reading and not stored with the favorite, so equipping another one
 * shows without saving the favorites again. A favorite emoji has no role and gets no icon.
 */
function favoritesOf(world: World, owner: Villager) {
  const icons = equippedRoleIcons(world, owner.id)
  return showcaseOf(world, owner).favorites.map(favorite => ({
    ...favorite,
    roleIconId: favorite.roleId && icons[favorite.roleId],
  }))
}

/** Too many lines are refused with the limit, a link with itself. */
function messageIn(body: unknown) {
  // Lines and links are checked on the whole text and refuse it. Excess length does not: the text
  // is cut without notice at the end.
  const {msg} = checked(body, {msg: or(text, '')})
  if (lineCount(msg) > MAX_MESSAGE_LINES) throw new Refusal(400, String(MAX_MESSAGE_LINES))
  const link = /(https?:\/\/|www\.)\S+/i.exec(msg)
  if (link) throw new Refusal(400, link[0])
  return msg.slice(0, MAX_TEXT_LENGTH)
}

/**
 * Checks only that the body is a list. An empty one passes, and the callers check each item
 * themselves.
 */
function itemsIn(body: unknown): readonly unknown[] {
  if (!Array.isArray(body)) throw new Refusal(400, 'The body is not a list')
  return body
}

/**
 * Searches by the `type` of an entry, not by its key in `PROFILE_ENTRIES`. The entry found names
 * the profile keys for its visibility and, where it has one, its order.
 */
function entryOfType(type: string | undefined) {
  const entry = Object.values(PROFILE_ENTRIES).find(known => known.type === type)
  if (!entry) throw new Refusal(400, 'There is no such entry')
  return entry
}

const canCustomize = (world: World, {id}: Villager) => belongings(world, id).ownsProfileCustomization
/**
 * A function, so that each refusal is a new error with its own stack.
 */
const notOwned = () => new Refusal(403, 'Profile customization is not owned')

/**
 * The last row is whatever remains, so the rows add up to the reputation. With 100 finished games,
 * 5 left after death and a reputation of 100 they are 10, -1 and 91. The first is capped at 40,
 * the second at -10, and rows of zero are dropped.
 */
function reputationSummary({profile}: Villager) {
  const finished = Math.min(40, Math.floor(Number(profile.finishedGamesCount) / 10))
  const left = -Math.min(10, Math.floor(Number(profile.exitGameAfterDeathCount) / 4))
  return [
    {title: 'Games played to their end', amount: finished},
    {title: 'Games left early', amount: left},
    {title: 'Welcome to the village', amount: Number(profile.reputation) - finished - left},
  ].filter(({amount}) => amount)
}

export const profileRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/profiles/{playerId}': (me, request) => profileSeenBy(request.world, me, ownerOf(request)),
    '/profiles/{playerId}/avatarSlots': listOf('avatars', (world, owner, viewer) =>
      shownSlots(world, owner, viewer).filter(slot => allows(world, viewer, owner, slot.visibility)),
    ),
    '/profiles/{playerId}/badges': (me, request) => ({ids: badgeIds(me, request)}),
    '/profiles/{playerId}/favorites': listOf('favorites', favoritesOf),
    '/profiles/{playerId}/note': (me, request) => ({
      note: showcaseOf(request.world, me).notes.get(ownerOf(request).id),
    }),
    '/reputation/summary': reputationSummary,
  },
  PUT: {
    '/profiles/{playerId}/note'(me, request) {
      // A longer note is cut, and the shortened text is what the app gets back.
      const note = valueIn(request.body, 'note', text).slice(0, MAX_TEXT_LENGTH)
      // Notes belong to the one who writes them: they are stored in the showcase of `me` under the
      // other player's id. `ownerOf` refuses an unknown player before anything is saved.
      showcaseOf(request.world, me).notes.set(ownerOf(request).id, note)
      return {note}
    },
    '/players/personalMsg': ({profile}, {body}) => Object.assign(profile, {personalMsg: messageIn(body)}),
    '/players/profile'(me, {world, body}) {
      const {profile} = me
      const sent = checked(body, {backgroundGradientPrimary: color, backgroundGradientAccent: color})
      const {backgroundGradientPrimary: primary, backgroundGradientAccent: accent} = sent
      // Compared with what is equipped, since the app sends message and colours in one request. A
      // player without customization can thus still save a message along with unchanged colours.
      const isChanged =
        primary !== profile.equippedBackgroundGradientPrimary || accent !== profile.equippedBackgroundGradientAccent
      // Taking the colours away needs no ownership; only setting new ones does.
      if (isChanged && (primary || accent) && !canCustomize(world, me)) throw notOwned()
      // `messageIn` runs while the new values are being put together, so a refused message leaves
      // the colours unchanged too. A colour that was not sent is overwritten with undefined.
      return Object.assign(profile, {
        personalMsg: messageIn(body),
        equippedBackgroundGradientPrimary: primary,
        equippedBackgroundGradientAccent: accent,
      })
    },
    '/players/profileEntries'(me, {world, body}) {
      // Changes are gathered first and assigned at the end, so one bad item refuses the request
      // without half of it being saved. If a type appears twice, the later item wins.
      const changes: Record<string, unknown> = {}
      for (const item of itemsIn(body)) {
        const sent = checked(item, {
          type: required(text),
          visibility: required(visibility),
          order: required(wholeNumber(0)),
        })
        const entry = entryOfType(sent.type)
        changes[entry.visibility] = sent.visibility
        // Without customization the order is skipped silently, while the visibility from the same
        // item is still saved.
        if (entry.order && canCustomize(world, me)) changes[entry.order] = sent.order
      }
      return Object.assign(me.profile, changes)
    },
    '/players/visibility/{type}': ({profile}, {params, body}) =>
      Object.assign(profile, {[entryOfType(params.type).visibility]: valueIn(body, 'visibility', visibility)}),
    '/players/profileSwitches/{name}'({profile}, {params: {name = ''}, body}) {
      // Must come before the assignment, which uses the name as a key.
      if (!SWITCHES.includes(name)) throw new Refusal(404, 'There is no such switch')
      return Object.assign(profile, {[name]: valueIn(body, 'value', flag)})
    },
    '/profileFavorites'(me, {world, body}) {
      if (!canCustomize(world, me)) throw notOwned()
      const favorites = itemsIn(body).map(item => checked(item, {emojiId: text, roleId: text}))
      if (favorites.length > MAX_FAVORITES) throw new Refusal(400, 'Too many favorites')
      for (const {emojiId, roleId} of favorites) {
        // An item with an emoji must not name a role as well, and the emoji has to be owned.
        // Without an emoji the role must be a known one.
        const isValid = emojiId ? !roleId && belongings(world, me.id).owns('emojis', emojiId) : findRoleById(roleId)
        if (!isValid) throw new Refusal(400, 'A favorite is a role or an own emoji')
      }
      // Replaces the whole list, and only after every item has passed. An empty list clears the
      // favorites.
      showcaseOf(world, me).favorites = favorites
      return favoritesOf(world, me)
    },
  },
})
