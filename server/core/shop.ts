/** The catalogue, what things cost in gems, and what is on offer for a while. */
import {createHash} from 'node:crypto'
import {text} from '~/base/record'
import {builtInRoles} from '~/roles/records/builtInRoles'
import {checked, valueIn} from '../body.ts'
import type {World, WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'
import {belongings} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {featureFlags} from './flags.ts'
import {gemOffers} from './gemOffers.ts'
import {itemSets, releasedSets} from './goods.ts'
import {gemShopSale, runningOffers} from './offers.ts'
import {sendGift} from './gifts.ts'
import {buy, orderFields} from './purchases.ts'
import {eventOfRole, runningRoleEvent} from './roleCards/roleEvents.ts'
import {lookOf} from './villagers.ts'

/**
 * The hash is taken before it is added to the answer, so it covers the content alone. Equal
 * content gives an equal hash as long as the keys keep their order, since JSON.stringify follows
 * it.
 */
const withHash = <T extends object>(answer: T) => ({
  ...answer,
  hash: createHash('sha1').update(JSON.stringify(answer)).digest('base64'),
})
/**
 * Built anew for each request, because the feature flags depend on the world.
 */
const meta = (world: World) =>
  withHash({
    gemOffers,
    featureFlags: featureFlags(world),
    merchShop: {bannerImageBaseName: 'merch_shop', storeUrl: 'https://shop.brindlemoor.example'},
  })
/**
 * The event of a role does not depend on the world, so this is worked out once when the module
 * loads. The running event does, and is added per request in roles.
 */
const rolesWithEvents = Object.fromEntries(
  Object.entries(builtInRoles.roles).map(([id, role]) => [id, {...role, event: eventOfRole(id)}]),
)
/**
 * The later roles key replaces the one spread from builtInRoles, so the app gets the roles with
 * their events.
 */
const roles = (world: World) => withHash({...builtInRoles, roles: rolesWithEvents, roleEvent: runningRoleEvent(world)})
/** Nothing for whoever has the newest already. */
const unlessKnown = <T extends {readonly hash: string}>(answer: T, query: URLSearchParams) =>
  query.get('responseHash') === answer.hash ? undefined : answer

export const shopRoutes: readonly WorldRoute[] = [
  {
    method: 'GET',
    path: '/core/purchasableItems/minimized',
    // Text that is no number becomes NaN, which is neither at least changed nor equal to count, so
    // it cannot hold the bytes back.
    handle({world, query}) {
      const {changed, count, bytes} = catalogue(world)
      return Number(query.get('lastUpdateTime')) >= changed || Number(query.get('totalItemsCount')) === count
        ? undefined
        : {bytes}
    },
  },
  {
    method: 'GET',
    path: '/core/purchasableItems/meta/minimized',
    // The body is undefined when the hash sent by the app matches. This route is outside signedIn,
    // so no account is looked up for it.
    handle: ({world, query}) => ({body: unlessKnown(meta(world), query)}),
  },

  // The app asks for it before anybody has signed in.
  {
    method: 'GET',
    path: '/core/roles/player/v2',
    handle: ({world, query}) => ({body: unlessKnown(roles(world), query)}),
  },

  ...signedIn('/core', {
    GET: {
      '/featureFlags/flags': (_, {world}) => featureFlags(world),
      '/remoteConfig': () => ({offerTutorialAfterIntro: true, enableAlphaWerewolfRework: true}),
      '/purchasableItems/gemOffers': () => gemOffers,
      '/avatarItemSetOffers/released': () => releasedSets,
      '/billing/rotatingLimitedOffers/v2': (_, {world}) => ({
        offers: runningOffers(world),
        gemShopSale: gemShopSale(world),
      }),
    },
    POST: {
      '/gemOffers/purchases': (me, {world, body}) => {
        // The order is checked before either path sees it. A recipient id alone decides whether it
        // is a gift or a purchase for the player.
        const order = checked(body, orderFields)
        return order.giftRecipientId ? sendGift(world, me, order) : buy(world, me, order)
      },
      '/avatarItems/itemSetsSortedForMe/'(me, {world, body}) {
        const inventory = belongings(world, me.id)
        const {bodyPaintId} = checked(body, {bodyPaintId: text})
        const sets = itemSets.map(({outfit, rarity, avatarItemIds}) => {
          // The set is shown on a copy of the player, whose own outfit stays untouched. The body
          // paint comes from the request if it names one, else from what the player wears, so the
          // previews keep a fitting skin.
          const worn = lookOf({...me, outfit: {...outfit, bodyPaintId: bodyPaintId ?? me.outfit.bodyPaintId}})
          return {
            avatarNeutral: worn,
            rarity,
            fullyOwned: avatarItemIds.every(id => inventory.owns('avatarItems', id)),
          }
        })
        // False counts as 0, so sets with something still to get come first. The sort is stable
        // and keeps the order of itemSets within both groups.
        return sets.toSorted((a, b) => Number(a.fullyOwned) - Number(b.fullyOwned))
      },
      '/avatarItems/itemSetByAvatarItem'(_, {body}) {
        const avatarItemId = valueIn(body, 'avatarItemId', text)
        // If several sets contain the item, the first one wins.
        return itemSets.find(({avatarItemIds}) => avatarItemIds.includes(avatarItemId)) ?? null
      },
    },
  }),
]
