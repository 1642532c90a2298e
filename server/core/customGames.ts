/** Who may host custom games, and with which roles. */
import {config} from '~/base/config'
import {list, text, type PlainObject} from '~/base/record'
import {ALL_ROLES} from '~/roles/records/all'
import {Refusal} from '../auth/refusal.ts'
import {valueIn} from '../body.ts'
import {perWorld, type World} from '../world.ts'
import {belongings} from './belongings.ts'
import {gemOffers} from './gemOffers.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import {villagers} from './villagers.ts'

/**
 * A cost of -1 means that the role is not sold for this currency. `claimRole` takes roses if their
 * cost is above 0, and silver otherwise.
 */
const PRICES = [
  {rarity: 'COMMON', costInSilver: 200, costInRoses: -1},
  {rarity: 'RARE', costInSilver: 400, costInRoses: -1},
  {rarity: 'EPIC', costInSilver: -1, costInRoses: 10},
]
/**
 * Rarities go round by position: the first role is common, the second rare, the third epic, the
 * fourth common again. A role inserted into `ALL_ROLES` therefore shifts the prices of those
 * behind it.
 */
const roles = ALL_ROLES.map(({id}, index) => ({
  id,
  roleId: id,
  isPurchasable: true,
  ...PRICES[index % PRICES.length],
}))

/**
 * The default roles are part of what a player owns, so they are added to the number of claims. If
 * there were 10 of them and 5 claims were needed, this would be 15.
 */
const OWNED_FOR_RANDOM_ROLES =
  config.customGamesDefaultRoles.length + config.customGamesMinClaimedRolesToClaimRandomRoles

/**
 * An entry also tells that the basic form is unlocked, which lowers the price of the premium one.
 */
const unlocked = perWorld(() => new Map<string, readonly string[]>())
/**
 * The premium form brings the whole list, whatever has been claimed; without either form the list
 * is empty.
 */
const ownRoleIds = (world: World, id: string) =>
  belongings(world, id).ownsCustomPremium ? roles.map(role => role.id) : (unlocked(world).get(id) ?? [])

export const ownsCustomGames = (world: World, id: string) => ownRoleIds(world, id).length > 0
/**
 * Starts the list anew, so calling it for somebody who has claimed more roles would lose them.
 */
export function unlockCustomGames(world: World, id: string) {
  unlocked(world).set(id, config.customGamesDefaultRoles)
  belongings(world, id).add('avatarItems', config.avatarItemIds.customGames)
}

const PREMIUM_SETTINGS = [
  'isRowWars',
  'isGridWars',
  'allCoupled',
  'mandatoryVote',
  'unleashedElements',
  'hotPotatoEnabled',
  'assassinsConvention',
  'is9PlayerGame',
  'is25PlayerGame',
  'pinnedMessage',
  'clearChatDaily',
  'proximityChatEnabled',
  'privateChatEnabled',
  'dayPrivateChatEnabled',
  'roseTradingEnabled',
  'randomPhaseDuration',
  'anonymousPlayersEnabled',
  'lastWillEnabled',
  'draftingEnabled',
]
/** Somebody who has taken over a lobby may keep what its `current` settings hold. */
export function mayHost(world: World, id: string, wanted: PlainObject, current: PlainObject) {
  if (belongings(world, id).ownsCustomPremium) return true
  const rolesOf = (settings: PlainObject) => list(text).read(settings.roles) ?? []
  // Roles of the current settings are allowed although the new host does not own them.
  const allowed = [...ownRoleIds(world, id), ...rolesOf(current)]
  // Switching a premium setting off is free. One that is on must equal the current value, so a
  // pinned message may stay but not be reworded.
  return (
    rolesOf(wanted).every(role => allowed.includes(role)) &&
    PREMIUM_SETTINGS.every(setting => !wanted[setting] || wanted[setting] === current[setting])
  )
}

/** A third less for those who have paid for the basic form. */
export function customGamesPremiumPrice(world: World, id: string) {
  const {costInGems} = gemOffers.find(({type}) => type === 'CUSTOM_GAMES_PREMIUM')!
  // 500 gems become 333.
  return unlocked(world).has(id) ? Math.round((costInGems * 2) / 3) : costInGems
}
/**
 * Undefined tells that there is nothing left to buy. The price follows the player asked about, who
 * need not be the one asking.
 */
function premiumPriceFor(world: World, id: string | undefined) {
  const player = villagers(world).find(id)
  if (!player) throw new Refusal(404, 'Player not found')
  return belongings(world, player.id).ownsCustomPremium ? undefined : customGamesPremiumPrice(world, player.id)
}

forVeteran((world, {id}) => {
  unlockCustomGames(world, id)
  belongings(world, id).ownsCustomPremium = true
})

export const customGameRoutes = signedIn('/core', {
  GET: {
    '/customGames/roles': () => roles,
    '/customGames/ownRoles': ({id}, {world}) => ownRoleIds(world, id),
    '/purchasableItems/customGamesPremiumPrice': ({id}, {world}) => premiumPriceFor(world, id),
    '/purchasableItems/customGamesPremiumPrice/{id}': (_, {world, params}) => premiumPriceFor(world, params.id),
  },
  POST: {
    '/customGames/claimRole'({id}, {world, body}) {
      const role = roles.find(each => each.id === valueIn(body, 'roleId', text))
      const owned = ownRoleIds(world, id)
      if (!role) throw new Refusal(404, 'Role not found')
      if (!owned.length) throw new Refusal(403, 'Custom games are not unlocked')
      if (owned.includes(role.id)) throw new Refusal(409, 'Purchasable already owned')
      if (role.id.startsWith('random') && owned.length < OWNED_FOR_RANDOM_ROLES)
        throw new Refusal(403, 'Claim more roles first')
      // Paid first, so the role is added only once `pay` has returned.
      if (role.costInRoses! > 0) belongings(world, id).pay('roseCount', role.costInRoses!)
      else belongings(world, id).pay('silverCount', role.costInSilver!)
      // A new list and not a push: the stored one may be the default list from `config`, which
      // other players share.
      unlocked(world).set(id, [...owned, role.id])
      return ownRoleIds(world, id)
    },
    '/customGames/claimWithGold'({id}, {world}) {
      // Owners of the premium form are refused too, as they already have roles.
      if (ownsCustomGames(world, id)) throw new Refusal(409, 'Purchasable already owned')
      belongings(world, id).pay('silverCount', config.customGamesSilverPrice)
      unlockCustomGames(world, id)
      return ownRoleIds(world, id)
    },
  },
})
