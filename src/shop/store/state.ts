/** What the platform's store sells for money. Without a store there are no products, and their offers stay hidden. */
import {slice, type Query} from '~/base/store'
import type {StoreProduct} from '~/platform/services'

const store = slice('store-products')
export const KEY_STORE_PRODUCTS = store.key<readonly StoreProduct[]>('products')
export const KEY_STORE_PURCHASE_IN_PROGRESS = store.key('purchase-in-progress', false)

export const storeProductsSet = store.sets('SET_STORE_PRODUCTS', {products: KEY_STORE_PRODUCTS})
export const storePurchaseInProgressSet = store.sets('SET_STORE_PURCHASE_IN_PROGRESS', {
  isInProgress: KEY_STORE_PURCHASE_IN_PROGRESS,
})

export const storeProduct =
  (productId: string | undefined): Query<StoreProduct | undefined> =>
  state =>
    KEY_STORE_PRODUCTS(state)?.find(product => product.productId === productId)
