/** What the platform's store sells for money. Without a store there are no products, and their offers stay hidden. */
import {slice, type Query} from '~/base/store'
import type {StoreProduct} from '~/platform/services'

const store = slice('store-products')
export const KEY_STORE_PRODUCTS = store.key<readonly StoreProduct[]>('products')
/** The ids of the orders whose checkout may still answer. */
export const KEY_ORDERS_AT_CHECKOUT = store.key<readonly string[]>('orders-at-checkout', [])

export const storeProductsSet = store.sets('SET_STORE_PRODUCTS', {products: KEY_STORE_PRODUCTS})
export const ordersAtCheckoutSet = store.sets('SET_ORDERS_AT_CHECKOUT', {orderIds: KEY_ORDERS_AT_CHECKOUT})

export const storeProduct =
  (productId: string | undefined): Query<StoreProduct | undefined> =>
  state =>
    KEY_STORE_PRODUCTS(state)?.find(product => product.productId === productId)
