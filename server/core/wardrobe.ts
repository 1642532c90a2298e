/** What players wear: the outfit, its saved slots and their share codes, and the marks on items. */
import {createHash} from 'node:crypto'
import {config} from '~/base/config'
import {any, list, number, or, text} from '~/base/record'
import {defaultEyesId, defaultGravestoneId, outfits, slotTypes, type Equipped} from '../../assets/avatars.ts'
import {READY_PLAYER} from '../auth/accounts.ts'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, valueIn} from '../body.ts'
import {perPlayer, perWorld, type World, type WorldRoute} from '../world.ts'
import {belongings, type Belongings} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {featureFlags} from './flags.ts'
import {tables} from './gameModes.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import {dress, lookOf, villagers, type Villager} from './villagers.ts'
import {allows} from './visibility.ts'

/**
 * Keeps what each player wears and has saved, and lets only owned things into it. An outfit sent
 * by the app passes through outfitOf before it is worn or stored in a slot. Slots are read through
 * shownSlots, which adds the rendered look and decides about the backgrounds. A shared slot is
 * copied under a code, so later changes to the slot do not reach it.
 */
const places = Object.keys(slotTypes) as (keyof typeof slotTypes)[]
const outfitFields = Object.fromEntries([...places, 'bodyPaintId', 'backgroundId'].map(place => [place, text]))
/** Everybody has the first eyes and the first gravestone. */
function outfitOf(inventory: Belongings, body: unknown): Villager['outfit'] {
  const outfit = checked(body, outfitFields)
  const {bodyPaintId, backgroundId} = outfit
  // Empty places and an empty background are fine, but the body paint has no such exemption: an
  // outfit sent without one is refused.
  const missing = [
    ...places
      .map(place => outfit[place])
      .filter(
        id => id && id !== defaultEyesId && id !== defaultGravestoneId && !inventory.avatarItemIds.includes(String(id)),
      ),
    ...[bodyPaintId].filter(id => !inventory.ownedBodyPaintIds.includes(String(id))),
    ...[backgroundId].filter(id => id && !inventory.ownedBackgroundIds.includes(String(id))),
  ]
  if (missing.length) throw new Refusal(403, `Item not owned: ${missing.join(', ')}`)
  // Only filled places are kept, so a place left out of the request ends up empty instead of
  // keeping what was there.
  return Object.fromEntries(
    [...places, 'bodyPaintId', 'backgroundId'].filter(place => outfit[place]).map(place => [place, outfit[place]]),
  ) as Equipped
}

type Outfit = Villager['outfit']
type Slot = Outfit & {readonly slot: number; readonly visibility: string}
interface Wardrobe {
  slots: Slot[]
  hiddenItemIds: readonly string[]
  favoriteItemIds: readonly string[]
  badges: readonly {readonly badgeId: string; readonly visibility: string}[]
}

/**
 * The number is the length before the push, so a slot's number is also its index. Sharing and
 * saving both look slots up by it.
 */
const addSlot = ({slots}: Wardrobe, outfit: Outfit) => slots.push({...outfit, slot: slots.length, visibility: 'PUBLIC'})

/** The worn outfit with other hair, clothes and hat from what its wearer owns. */
function secondOutfit(world: World, {id, outfit}: Villager): Outfit {
  const owned = belongings(world, id).avatarItemIds
  // Picks among the owned items of the right type other than the worn one. If there are none, the
  // worn one stays.
  const other = (place: keyof typeof slotTypes) => {
    const ids = owned.filter(
      item => item !== outfit[place] && catalogue(world).find('avatarItems', item)?.type === slotTypes[place],
    )
    return ids.length ? world.pick(ids, 'second outfit', id, place) : outfit[place]
  }
  return {
    ...outfit,
    avatarHairId: other('avatarHairId'),
    avatarClothesBodyId: other('avatarClothesBodyId'),
    avatarHatId: other('avatarHatId'),
  }
}

export const wardrobeOf = perPlayer((world, owner: Villager) => {
  const wardrobe: Wardrobe = {slots: [], hiddenItemIds: [], favoriteItemIds: [], badges: []}
  addSlot(wardrobe, owner.outfit)
  // Residents and the first ready player get a different second outfit; everybody else starts with
  // the worn one twice.
  addSlot(wardrobe, owner.isResident || owner.id === READY_PLAYER.id ? secondOutfit(world, owner) : owner.outfit)
  return wardrobe
})

forVeteran((world, veteran) => {
  const owned = belongings(world, veteran.id)
  const wardrobe = wardrobeOf(world, veteran)
  const {backgrounds} = catalogue(world).items
  veteran.profile.avatarSlotBackgroundEnabled = true
  owned.ownsProfileCustomization = true
  owned.ownsTalismansPremium = true
  // Drops the second starting slot, so that the outfits added below are numbered from 1.
  wardrobe.slots.length = 1
  outfits.slice(0, 5).forEach(({equipped}, position) => {
    // Starts over when there are fewer backgrounds than outfits: with three, the five outfits get
    // 0, 1, 2, 0, 1.
    const backgroundId = backgrounds[position % backgrounds.length]!.id
    owned.add('backgrounds', backgroundId)
    // Whatever a slot shows must also be owned, or outfitOf would refuse the slot when the app
    // sends it back.
    for (const [place, id] of Object.entries(equipped))
      owned.add(place === 'bodyPaintId' ? 'bodyPaints' : 'avatarItems', id)
    addSlot(wardrobe, {...veteran.outfit, ...equipped, backgroundId})
  })
})

/** Others see the backgrounds only if the owner has switched them on. The owner gets them always, to send them back. */
export function shownSlots(world: World, owner: Villager, viewer?: Villager) {
  // Without a viewer, the owner's switch alone decides, as it does for a shared copy.
  const hasBackgrounds = viewer === owner || !!owner.profile.avatarSlotBackgroundEnabled
  // lookOf gets the owner with the slot's outfit in place of the worn one, so the icon and the
  // rose skin are the current ones.
  return wardrobeOf(world, owner).slots.map(({slot, visibility, ...outfit}) => ({
    ...lookOf({...owner, outfit}),
    backgroundId: hasBackgrounds ? outfit.backgroundId : undefined,
    slot,
    visibility,
  }))
}
/**
 * The price grows with the slots already there: the third costs 10 roses, the fourth 15.
 */
const slotPrice = ({slots}: Wardrobe) => 5 * slots.length

function slotLimit(world: World, {id}: Villager) {
  const {limit, raisedLimit, extraWithProfileCustomization} = config.avatarSlots
  const extra = belongings(world, id).ownsProfileCustomization ? extraWithProfileCustomization : 0
  return (featureFlags(world).season42QOLEnabled ? raisedLimit : limit) + extra
}

/** A code stands for the outfit as it was when it was shared. */
const sharedOutfits = perWorld(() => new Map<string, object>())
/**
 * The code is made from the content, so sharing an unchanged slot again gives the same code. The
 * slot's number and visibility are part of that content, so the same clothes in another slot get
 * another code.
 */
function share(world: World, slot: object) {
  const code = createHash('sha1').update(JSON.stringify(slot)).digest('hex').slice(0, 6)
  sharedOutfits(world).set(code, {...slot, id: code, sharedAvatarId: code})
  return code
}

export const wardrobeRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/equippedItems': me => lookOf(me),
    '/avatarSlots': (me, {world}) => shownSlots(world, me, me),
    '/avatarSlots/price': (me, {world}) => slotPrice(wardrobeOf(world, me)),
    '/avatarSlots/shared/{code}': (_, {world, params}) => sharedOutfits(world).get(params.code!.toLowerCase()),
    '/inventory/hiddenAndFavorite'(me, {world}) {
      const {hiddenItemIds, favoriteItemIds} = wardrobeOf(world, me)
      return {hiddenItemIds, favoriteItemIds}
    },
    '/inventory/badgeVisibility': (me, {world}) => wardrobeOf(world, me).badges,
  },
  POST: {
    '/avatarSlots/claim'(me, {world}) {
      const wardrobe = wardrobeOf(world, me)
      if (wardrobe.slots.length >= slotLimit(world, me)) throw new Refusal(409, 'No more avatar slots can be had')
      // Payment comes before the slot, so a payment that throws adds nothing. The price has to be
      // worked out before the slot is added, since it depends on their number.
      belongings(world, me.id).pay('roseCount', slotPrice(wardrobe))
      addSlot(wardrobe, me.outfit)
      return shownSlots(world, me, me)
    },
    '/avatarSlots/share'(me, {world, body}) {
      const {playerId, slot} = checked(body, {playerId: required(text), slot: required(number)})
      const owner = villagers(world).find(playerId)
      const visible = owner
        ? shownSlots(world, owner, me).filter(({visibility}) => allows(world, me, owner, visibility))
        : []
      // An unknown player, a missing slot and one that the viewer may not see all get the same
      // answer, so the refusal does not tell them apart.
      if (!owner || !visible.some(shown => shown.slot === slot)) throw new Refusal(404, 'There is no such slot')
      // Taken without a viewer: even the owner's own share leaves the background out while
      // backgrounds are switched off.
      const sharedAvatarId = share(world, shownSlots(world, owner)[slot]!)
      return visible.map(shown => (shown.slot === slot ? {...shown, sharedAvatarId} : shown))
    },
  },
  PUT: {
    '/equippedItems'(me, {world, body}) {
      const outfit = outfitOf(belongings(world, me.id), body)
      // An outfit sent without a background keeps the one already worn, unlike the other places,
      // which become empty.
      dress(me, {...outfit, backgroundId: outfit.backgroundId ?? me.outfit.backgroundId})
      // The listeners are told after the change, so that they find the new outfit when they look
      // the player up.
      for (const notify of tables(world).outfitListeners.values()) notify(me.id)
      return lookOf(me)
    },
    '/avatarSlots'(me, {world, body}) {
      const wardrobe = wardrobeOf(world, me)
      // The changes go into a copy that replaces the slots only at the end. If the third of three
      // slots is refused, the first two are not saved either.
      const slots = [...wardrobe.slots]
      for (const sent of valueIn(body, 'slots', list(any()))) {
        const {slot, visibility} = checked(sent, {slot: required(number), visibility: or(text, 'PUBLIC')})
        // Only existing slots can be overwritten, so this route cannot add one without payment.
        if (!slots[slot]) throw new Refusal(403, 'There is no such slot')
        slots[slot] = {...outfitOf(belongings(world, me.id), sent), slot, visibility}
      }
      wardrobe.slots = slots
    },
    '/inventory/hiddenAndFavorite'(me, {world, body}) {
      const wardrobe = wardrobeOf(world, me)
      const {hiddenItemIds, favoriteItemIds} = checked(body, {hiddenItemIds: list(text), favoriteItemIds: list(text)})
      // Either list may be sent alone, and the other stays as it was. An empty list is not
      // missing: it clears the marks.
      wardrobe.hiddenItemIds = hiddenItemIds ?? wardrobe.hiddenItemIds
      wardrobe.favoriteItemIds = favoriteItemIds ?? wardrobe.favoriteItemIds
    },
    '/inventory/badgeVisibility'(me, {world, body}) {
      const badges = valueIn(body, 'badges', list(any())).map(sent =>
        checked(sent, {badgeId: required(text), visibility: or(text, 'PUBLIC')}),
      )
      // Badges are owned as avatar items. A single one that is not owned refuses the whole list,
      // and an accepted list replaces the earlier one.
      if (badges.some(({badgeId}) => !belongings(world, me.id).owns('avatarItems', badgeId)))
        throw new Refusal(403, 'Item not owned')
      wardrobeOf(world, me).badges = badges
    },
  },
})
