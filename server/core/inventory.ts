/** Claiming, wearing and arranging what players own. */
import {config} from '~/base/config'
import {any, flag, list, or, text} from '~/base/record'
import type {ItemKind, PlainItem} from '~/core/records/compactCatalogue'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, valueIn, wholeNumber} from '../body.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'
import {belongings, type Belongings} from './belongings.ts'
import {promotedItemIds, catalogue} from './catalogue.ts'
import {deliverBonuses, startBooster} from './purchases.ts'
import type {Villager} from './villagers.ts'

/**
 * Takes an unchecked id and turns a miss into a 404, so callers can use the item without testing
 * for undefined.
 */
function itemOf<K extends ItemKind>(world: World, kind: K, id: unknown): PlainItem<K> {
  const item = catalogue(world).find(kind, id)
  if (!item) throw new Refusal(404, 'There is no such item')
  return item
}
const countIn = (body: unknown) => checked(body, {count: or(wholeNumber(1), 1)}).count
const off = or(flag, false)
/**
 * These two kinds are held in numbers and can be claimed again and again; a second claim of any
 * other kind is refused.
 */
const isCounted = (kind: ItemKind) => kind === 'talismans' || kind === 'rosePackages'

/** For gold; what has no price in gold may have one in roses. */
function claim(world: World, me: Villager, kind: Exclude<ItemKind, 'xpBoosters'>, id: string, count = 1) {
  // The cast is there to read the price and level fields, which not every kind declares. The
  // defaults below stand in where an item lacks them: level 0, and -1 for no price in that
  // currency.
  const item = itemOf(world, kind, id) as PlainItem<'avatarItems'>
  const inventory = belongings(world, me.id)
  const {minLevel = 0, costInSilver = -1, costInRoses = -1} = item
  // Ownership and level are tested before anything is paid, so a refusal here costs the player
  // nothing.
  if (!isCounted(kind) && inventory.owns(kind, item.id)) throw new Refusal(409, 'Purchasable already owned')
  if (me.profile.level < minLevel) throw new Refusal(403, 'Min level required', {minLevel})
  // Silver goes first: a price of 50 and a count of 3 takes 150, even if the item has a price in
  // roses too. Without a silver price, promoted items skip payment and others cost roses. An item
  // with neither price hands NaN to pay, so that sale hinges on how pay treats NaN.
  if (costInSilver > 0) inventory.pay('silverCount', costInSilver * count)
  else if (!promotedItemIds.has(item.id)) inventory.pay('roseCount', costInRoses > 0 ? costInRoses * count : NaN)
  inventory.add(kind, item.id, count)
  // Has to follow add, so that the new item is already there when bonuses are worked out.
  deliverBonuses(world, inventory)
  return inventory
}

/** Given once for something that the player did. */
const gift =
  (name: string, itemId?: string) =>
  (me: Villager, {world}: {world: World}) => {
    const inventory = belongings(world, me.id)
    // The mark is kept on the profile under a name per gift, so each gift is tracked apart from
    // the others.
    const key = `gift-${name}`
    const rare = catalogue(world).items.avatarItems.filter(({rarity}) => rarity === 'EPIC')
    // A repeated claim adds nothing but still gets the inventory as its answer, not an error.
    // Without a fixed itemId, one of the EPIC avatar items is picked.
    if (!me.profile[key]) inventory.add('avatarItems', itemId ?? world.pick(rare, key).id)
    me.profile[key] = true
    return inventory.answer()
  }

function ownedTalisman(inventory: Belongings, talismanId: unknown) {
  const found = inventory.ownedTalismans.find(talisman => talisman.talismanId === talismanId)
  // An entry can exist with a count of zero, made by entryOf or left over from crafting, so
  // finding one is not enough to own the talisman.
  if (!found?.count) throw new Refusal(404, 'The talisman is not yours')
  return found
}

/** Strength can be bought before the first copy is. */
function entryOf(world: World, inventory: Belongings, talismanId: string) {
  // Adding zero copies is meant to create the entry without giving a talisman; the lookup after it
  // counts on that entry being there. An unknown id is refused by itemOf first.
  inventory.add('talismans', itemOf(world, 'talismans', talismanId).id, 0)
  return inventory.ownedTalismans.find(talisman => talisman.talismanId === talismanId)!
}

/**
 * Returns the same inventory it was given, so a route can wrap its lookup in this check.
 */
function withPremium(inventory: Belongings) {
  if (!inventory.ownsTalismansPremium) throw new Refusal(403, 'Premium talismans required')
  return inventory
}

const TALISMANS_PER_CRAFT = 3
function craft(world: World, inventory: Belongings, body: unknown) {
  const target = itemOf(world, 'talismans', valueIn(body, 'targetTalismanId', text))
  const counts = new Map<string, number>()
  for (const sent of valueIn(body, 'talismansToSacrifice', list(any()))) {
    const {talismanId, count} = checked(sent, {talismanId: required(text), count: required(wholeNumber(1))})
    // The same talisman may be sent in several entries. Summing them first means the check for
    // ownership sees the full number: two entries of 2 need 4 copies, not 2.
    counts.set(talismanId, (counts.get(talismanId) ?? 0) + count)
  }
  const total = [...counts.values()].reduce((sum, count) => sum + count, 0)
  // Refuses an empty sacrifice, a total that three does not divide, and a target that is itself
  // among the sacrificed.
  if (!total || total % TALISMANS_PER_CRAFT || counts.has(target.id)) throw new Refusal(400, 'This cannot be crafted')
  // Goes through every talisman before the first is taken, so a shortage in the last one leaves
  // the others untouched.
  if ([...counts].some(([id, count]) => ownedTalisman(inventory, id).count < count))
    throw new Refusal(409, 'Not enough talismans')

  for (const [id, count] of counts) {
    const talisman = ownedTalisman(inventory, id)
    talisman.count -= count
    // Giving up the last copy also takes the talisman off; with copies left, it stays as it was.
    talisman.equipped &&= talisman.count > 0
  }
  // Three sacrificed copies make one, so a total of 6 adds 2 of the target. Different talismans
  // may be mixed to reach it.
  inventory.add('talismans', target.id, total / TALISMANS_PER_CRAFT)
  return inventory.answer()
}

/**
 * Holds role ids by player id, with a separate map for each world.
 */
const autoPick = perWorld(() => new Map<string, Set<string>>())
/**
 * The empty set for a player without picks is not stored, so adding to it would be lost; the PUT
 * route copies the set and stores the copy.
 */
export const pickedBy = (world: World, id: string) => autoPick(world).get(id) ?? new Set<string>()
/**
 * Gives null when the query has no cacheQuery, and the routes pass that on to answer as it is.
 */
const known = (query: URLSearchParams) => query.get('cacheQuery')

/** Wears one of the things of a kind. */
const wear =
  (kind: ItemKind, idField: string, field: string) =>
  (me: Villager, {world, body}: {world: World; body: unknown}) => {
    // The name of the field is itself a parameter, so one function serves several routes: idField
    // is read from the body and field is written on the profile.
    const id = checked(body, {[idField]: required(text)})[idField]!
    if (!belongings(world, me.id).owns(kind, id)) throw new Refusal(403, 'Item not owned')
    me.profile[field] = id
    return me.profile
  }

export const inventoryRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/inventory': ({id}, {world, query}) => belongings(world, id).answer(known(query)),
    '/inventory/newItemIds/{hours}'(_, {world, params}) {
      // Hours that are not a number become NaN, which falls back to 0.
      const since = (kind: ItemKind) => catalogue(world).newSince(kind, Number(params.hours) || 0)
      return {
        newAvatarItemIds: since('avatarItems'),
        newProfileIconIds: since('profileIcons'),
        newProfileIconBorderIds: since('profileIconBorders'),
        newLoadingScreenIds: since('loadingScreens'),
        newBackgroundIds: since('backgrounds'),
        newRoleIconIds: since('roleIcons'),
        newEmojiIds: since('emojis'),
        newBodyPaintIds: since('bodyPaints'),
        newRoseSkinIds: since('roseSkins'),
      }
    },
    '/roleCards/autoPickAdvanced': ({id}, {world}) => [...pickedBy(world, id)],
  },
  POST: {
    '/inventory/avatarItems/claim': (me, {world, body}) =>
      claim(world, me, 'avatarItems', valueIn(body, 'avatarItemId', text)).answer(),
    '/inventory/profileIcon/claim': (me, {world, body}) =>
      claim(world, me, 'profileIcons', valueIn(body, 'profileIconId', text)).answer(),
    '/inventory/talismans/claim': (me, {world, body, query}) =>
      claim(world, me, 'talismans', valueIn(body, 'talismanId', text), countIn(body)).answer(known(query)),
    '/inventory/rosePackages/claim': (me, {world, body, query}) =>
      claim(world, me, 'rosePackages', valueIn(body, 'rosePackageId', text), countIn(body)).answer(known(query)),
    '/inventory/talismans/upgrade'({id}, {world, body}) {
      const inventory = belongings(world, id)
      const talisman = entryOf(world, inventory, valueIn(body, 'talismanId', text))
      const count = valueIn(body, 'count', wholeNumber(1))
      // Tested on the sum and before paying: a purchase that would overshoot the maximum is
      // refused as a whole, not cut down to what still fits.
      if (talisman.strength + count > config.talismans.maxStrength) throw new Refusal(409, 'Max strength reached')
      // Priced per step of strength, whatever strength the talisman already has. Payment comes
      // first, so if it throws, the strength has not changed.
      inventory.pay('silverCount', config.talismans.upgradeCostInSilver * count)
      talisman.strength += count
      return inventory.answer()
    },
    '/inventory/talismans/craft': ({id}, {world, body}) => craft(world, withPremium(belongings(world, id)), body),
    '/inventory/emojis/claim': (me, {world, body}) =>
      claim(world, me, 'emojis', valueIn(body, 'emojiId', text)).answer(),
    '/inventory/xpBoosters/claim'({id}, {world, body, query}) {
      const inventory = belongings(world, id)
      const booster = itemOf(world, 'xpBoosters', valueIn(body, 'xpBoosterId', text))
      const count = valueIn(body, 'count', wholeNumber(1))
      // The price is multiplied by the count and paid before the boosters are added. Unlike claim,
      // this route takes gems.
      inventory.pay('gemCount', booster.costInGems! * count)
      inventory.add('xpBoosters', booster.id, count)
      return inventory.answer(known(query))
    },
    '/inventory/xpBoosters/activate'(me, {world, body, query}) {
      startBooster(world, me, valueIn(body, 'xpBoosterId', text))
      return belongings(world, me.id).answer(known(query))
    },
    '/inventory/tutorialHat/claim': gift('tutorialHat', config.avatarItemIds.tutorialHat),
    '/inventory/banPanItem/claim': gift('banPanItem', config.avatarItemIds.banPan),
    '/inventory/voteItem/claim': gift('voteItem', config.avatarItemIds.achievementItem),
    '/inventory/freeDarkMode/claim'({id}, {world}) {
      const inventory = belongings(world, id)
      if (!inventory.canClaimDarkOwlHat) throw new Refusal(409, 'There is nothing to claim')
      // Cleared before the hat and the three loot boxes are given, so a second request meets the
      // refusal above.
      inventory.canClaimDarkOwlHat = false
      inventory.add('avatarItems', config.avatarItemIds.darkOwlHat)
      inventory.give({type: 'LOOT_BOX', amount: 3})
      return inventory.answer()
    },
    '/inventory/serverRestart/claimSpecialItem'(me, request) {
      const inventory = belongings(request.world, me.id)
      // A later call answers with nothing, while the first gets the inventory. The gift also
      // leaves its own mark on the profile, so resetting this flag alone would not bring a second
      // item.
      if (inventory.serverRestartRewardClaimed) return undefined
      inventory.serverRestartRewardClaimed = true
      return gift('serverRestart')(me, request)
    },
  },
  PUT: {
    '/inventory/talismans/inverted'({id}, {world, body}) {
      const inventory = withPremium(belongings(world, id))
      // Works through entryOf, so a talisman can be inverted before the player has a copy. A body
      // without the field turns it back.
      entryOf(world, inventory, valueIn(body, 'talismanId', text)).inverted = checked(body, {inverted: off}).inverted
      return inventory.answer()
    },
    ...Object.fromEntries(
      [
        ['equip', true],
        ['unequip', false],
      ].map(([name, equipped]) => [
        `/inventory/talismans/${name}`,
        ({id}: Villager, {world, body, query}: {world: World; body: unknown; query: URLSearchParams}) => {
          const inventory = belongings(world, id)
          // The same handler serves equip and unequip, and both refuse a talisman of which no copy
          // is left. The comparison narrows a value typed as string or boolean to a boolean.
          ownedTalisman(inventory, valueIn(body, 'talismanId', text)).equipped = equipped === true
          return inventory.answer(known(query))
        },
      ]),
    ),
    '/inventory/talismans/unequipAll'({id}, {world}) {
      const inventory = belongings(world, id)
      for (const talisman of inventory.ownedTalismans) talisman.equipped = false
      return inventory.answer()
    },
    '/inventory/emojis/favorite'({id}, {world, body}) {
      const {emojiId, favourite} = checked(body, {emojiId: required(text), favourite: off})
      const emoji = belongings(world, id).ownedEmojis.find(held => held.emojiId === emojiId)
      if (!emoji) throw new Refusal(404, 'Item not owned')
      // The request spells the field favourite, but the inventory stores it as favorite; both
      // spellings are needed.
      emoji.favorite = favourite
    },
    '/equippedItems/profileIcon'({id, profile}, {world, body}) {
      const {profileIconId, color, foregroundColor, mode, primary, accent, direction} = checked(body, {
        profileIconId: required(text),
        color: required(text),
        foregroundColor: text,
        mode: text,
        primary: text,
        accent: text,
        direction: text,
      })
      if (!belongings(world, id).owns('profileIcons', profileIconId)) throw new Refusal(403, 'Item not owned')
      // Builds the icon's look anew, so colours or gradients left out of the request are dropped
      // instead of kept from the icon before. Only the border is carried over, since it has a
      // route of its own.
      profile.profileIconInfo = {
        iconId: profileIconId,
        backgroundColor: color,
        foregroundColor,
        mode,
        gradientPrimary: primary,
        gradientAccent: accent,
        gradientDirection: direction,
        borderId: profile.profileIconInfo.borderId,
      }
      return profile
    },
    /** The worn border is taken off. */
    '/equippedItems/profileIconBorder'({id, profile}, {world, body}) {
      const requestedId = valueIn(body, 'profileIconBorderId', text)
      if (!belongings(world, id).owns('profileIconBorders', requestedId)) throw new Refusal(403, 'Item not owned')
      // Asking for the border already worn means taking it off, so the same request sent twice
      // ends where it began.
      const borderId = requestedId === profile.equippedProfileIconBorderId ? undefined : requestedId
      profile.equippedProfileIconBorderId = borderId
      // The border is held both on the profile and within the icon's details, and the two have to
      // change together.
      profile.profileIconInfo = {...profile.profileIconInfo, borderId}
      return profile
    },
    '/equippedItems/background'(me, request) {
      const profile = wear('backgrounds', 'backgroundId', 'equippedBackgroundId')(me, request)
      // The background is also part of the outfit. This comes after wear, which throws if the
      // background is not owned, so the outfit then stays unchanged.
      me.outfit = {...me.outfit, backgroundId: checked(request.body, {backgroundId: text}).backgroundId}
      return profile
    },
    '/equippedItems/loadingScreen': wear('loadingScreens', 'loadingScreenId', 'equippedLoadingScreenId'),
    '/equippedItems/roseSkin/v2'(me, {world, body}) {
      const {ownedRoseSkins} = belongings(world, me.id)
      const {roseSkinId, equip} = checked(body, {roseSkinId: required(text), equip: off})
      if (!ownedRoseSkins.some(skin => skin.roseSkinId === roseSkinId)) throw new Refusal(403, 'Item not owned')
      // Sets every skin, so at most one is worn afterwards. With equip false they all come off,
      // whichever skin the request names.
      for (const skin of ownedRoseSkins) skin.equipped = equip && skin.roseSkinId === roseSkinId
      // Read back from the list, so the profile agrees with it and becomes undefined when no skin
      // is worn.
      me.profile.equippedRoseSkinId = ownedRoseSkins.find(({equipped}) => equipped)?.roseSkinId
      return ownedRoseSkins
    },
    '/equippedItems/roleIcons'({id}, {world, body}) {
      const {ownedRoleIcons} = belongings(world, id)
      const ids = or(list(text), [])
      const {roleIconsToEquip, roleIconsToUnequip} = checked(body, {roleIconsToEquip: ids, roleIconsToUnequip: ids})
      // An icon named in both lists ends up equipped, and one named in neither keeps its state.
      // Ids the player does not own are passed over without an error.
      for (const icon of ownedRoleIcons)
        icon.equipped =
          roleIconsToEquip.includes(icon.roleIconId) || (icon.equipped && !roleIconsToUnequip.includes(icon.roleIconId))
      return ownedRoleIcons
    },
    '/roleCards/autoPickAdvanced'({id}, {world, body}) {
      // Works on a copy, which is stored at the end; for a player's first pick that is what
      // creates the entry. Enabling a role twice changes nothing, as it is a set.
      const picked = new Set(pickedBy(world, id))
      const {roleId, enabled} = checked(body, {roleId: required(text), enabled: off})
      if (enabled) picked.add(roleId)
      else picked.delete(roleId)
      autoPick(world).set(id, picked)
    },
  },
})
