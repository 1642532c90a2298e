/** Stands in for a platform's store: it has prices and gives receipts, and takes no money. */
import {randomUUID} from 'node:crypto'
import {config} from '~/base/config'
import {StoreOrder} from '~/shop/store/records'
import {appOrigins, page} from '../auth/pages.ts'
import {Refusal} from '../auth/refusal.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {belongings, type Belongings} from './belongings.ts'
import {announcePaidGift} from './gifts.ts'
import {BUNDLE_PRODUCT_ID, bundles} from './goods.ts'
import {offerProducts} from './offerProducts.ts'
import {gemShopSale} from './offers.ts'
import {deliverGoods} from './purchases.ts'
import {signedIn} from './signedIn.ts'
import {villagers} from './villagers.ts'

/**
 * What the store sells. Each product brings its own delivery, so the purchase route treats gems,
 * offers and bundles alike.
 */
export interface Product {
  readonly productId: string
  readonly price: number
  readonly description: string
  /** `to` are the buyer's belongings, or those of the gift's recipient. */
  deliver(to: Belongings, context: {world: World; order: StoreOrder; recipientId: string}): void
}

const gemPack = (productId: string, price: number, amount: number): Product => ({
  productId,
  price,
  description: `${amount.toLocaleString('en')} gems`,
  // The bonus is a percentage read at the time of delivery, not of payment: 100 gems with a bonus
  // of 50 become 150. Without a sale it is 0, and fractions are dropped.
  deliver: (to, {world}) =>
    to.give({type: 'GEM', amount: Math.floor(amount * (1 + (gemShopSale(world)?.gemBonus ?? 0) / 100))}),
})

/** An offer that is sold for money is a row here. */
const products: readonly Product[] = [
  gemPack(config.productIds.gems01, 0.99, 100),
  gemPack(config.productIds.gems02, 4.99, 550),
  gemPack(config.productIds.gems03, 9.99, 1200),
  gemPack(config.productIds.gems04, 19.99, 2500),
  gemPack(config.productIds.gems05, 49.99, 6500),
  gemPack(config.productIds.gems06, 99.99, 14_000),
  ...offerProducts,
  {
    productId: BUNDLE_PRODUCT_ID,
    price: 2.99,
    description: 'A bundle',
    // What was paid for is delivered, also when the offer has ended meanwhile.
    deliver: (to, {order}) => deliverGoods(to, bundles.find(({id}) => id === order.offerId) ?? {}),
  },
]

const priceText = ({price}: Product) => `€${price.toFixed(2)}`
/**
 * Receipts are kept after they are redeemed, so that a repeated request is recognised.
 */
const receipts = perWorld(() => new Map<string, {product: Product; isRedeemed: boolean}>())
/** By the id that the app has given the order. */
const receiptsOfOrders = perWorld(() => new Map<string, string>())

function productOf(productId: string | undefined) {
  const product = products.find(each => each.productId === productId)
  if (!product) throw new Refusal(404, 'There is no such product')
  return product
}

/** What the checkout page's button does. Tests answer `store.buy` with it. */
export function issueReceipt(world: World, productId: string | undefined, orderId?: string | null) {
  // An unknown product is refused before anything is stored.
  const product = productOf(productId)
  // An order is paid once, however often its button is pressed.
  const receipt = receiptsOfOrders(world).get(orderId ?? '') ?? randomUUID()
  // A receipt that exists already keeps its entry. Writing it again would reset isRedeemed and let
  // the same order be delivered twice. Without an order id, each call makes a new receipt.
  if (!receipts(world).has(receipt)) receipts(world).set(receipt, {product, isRedeemed: false})
  if (orderId) receiptsOfOrders(world).set(orderId, receipt)
  return receipt
}

/**
 * The script posts to the page's own address, which carries the order id in its query along to
 * issueReceipt. The receipt is then sent to the window that opened the page, once for each origin
 * of the app, and the browser delivers it only where the origin matches.
 */
const checkoutPage = (product: Product, allowedOrigin?: string) =>
  page(
    product.description,
    `<p>This store is a stand-in. <b style="font-weight: 800">No money is taken</b>, and you get the goods all the same.</p>
    <div class="list"><button class="main" id="pay">Pretend to pay ${priceText(product)}</button><button id="cancel">Cancel</button><p role="alert"></p></div>`,
    `document.querySelector('#cancel').onclick = () => close()
    document.querySelector('#pay').onclick = async () => {
      const answer = await fetch(location.href, {method: 'POST'}).catch(() => undefined)
      if (!answer?.ok) {
        document.querySelector('[role=alert]').textContent = 'The store does not answer. Try again.'
        return
      }
      const receipt = await answer.json()
      for (const origin of ${appOrigins(allowedOrigin)}) opener?.postMessage(receipt, origin)
      // The page that opened this window closes it, unless it has been loaded anew meanwhile.
      document.querySelector('main').innerHTML = '<h1>Thank you!</h1><p>You can close this page. Your goods are waiting in the game.</p>'
      setTimeout(close, 2000)
    }`,
  )

export const storeRoutes: readonly WorldRoute[] = [
  {
    method: 'GET',
    path: '/store/products',
    handle: () => ({
      body: products.map(product => ({
        productId: product.productId,
        price: product.price,
        priceText: priceText(product),
        description: product.description,
      })),
    }),
  },
  {
    method: 'GET',
    path: '/store/checkout/{id}',
    // productOf throws for an unknown id, so no page is built for it.
    handle: ({world, params}) => ({html: checkoutPage(productOf(params.id), world.allowedOrigin)}),
  },
  {
    method: 'POST',
    path: '/store/checkout/{id}',
    handle: ({world, params, query}) => ({body: {receipt: issueReceipt(world, params.id, query.get('order'))}}),
  },
  {
    method: 'GET',
    path: '/store/orders/{id}',
    // The app can ask by its own order id, which also works when the message from the checkout
    // window has not arrived. Until the order is paid the answer is a 204.
    handle({world, params}) {
      const receipt = receiptsOfOrders(world).get(params.id!)
      return receipt ? {body: {receipt}} : {status: 204}
    },
  },
  ...signedIn('/core', {
    POST: {
      '/storePurchases'(me, {world, body}) {
        const order = StoreOrder.fromObject(body)
        const paid = order?.receipt ? receipts(world).get(order.receipt) : undefined
        // The receipt must have been issued for the very product that the order names. A receipt
        // for a small gem pack cannot be turned in for a large one.
        if (!order || paid?.product.productId !== order.productId) throw new Refusal(400, 'This is no receipt')
        // A receipt delivers once. Turning it in again skips all of this but still gets the normal
        // answer, so the app can repeat a request whose answer was lost.
        if (!paid.isRedeemed) {
          // A gift that has lost its recipient goes to the buyer.
          const recipient = villagers(world).find(order.giftRecipientId) ?? me
          const recipientId = recipient.id
          // The goods go to the recipient, while the loyalty tokens below go to whoever paid. They
          // are the price rounded to a whole number: 0.99 gives 1 and 4.99 gives 5.
          paid.product.deliver(belongings(world, recipientId), {world, order, recipientId})
          belongings(world, me.id).addLoyaltyTokens(Math.round(paid.product.price))
          if (recipientId !== me.id) announcePaidGift(world, me, recipient, paid.product.description, order.giftMessage)
          // Marked only after delivery, so a delivery that throws leaves the receipt open for
          // another try. Nothing in this route awaits, so two requests with one receipt cannot
          // overlap between the check and this mark.
          paid.isRedeemed = true
        }
        // The answer shows the buyer's own belongings, also when the goods went to somebody else.
        return belongings(world, me.id).answer()
      },
    },
  }),
]
