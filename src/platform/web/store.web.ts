import {ConnectionError} from '~/base/errors'
import {servers} from '~/platform/servers.web'
import type {PlatformServices} from '~/platform/services'
import {askInPopup} from '~/platform/web/popup.web'

const address = `${servers.home}/store`

/** The browser has a store only where the servers bring one, as the local world does. */
export const store: PlatformServices['store'] = {
  async getProducts() {
    const response = await fetch(`${address}/products`).catch(() => undefined)
    if (!response || response.status >= 500) throw new ConnectionError('The store does not answer')
    const products: unknown = response.ok && (await response.json().catch(() => undefined))
    return Array.isArray(products) ? products : []
  },
  async buy(productId) {
    const page = `${address}/checkout/${encodeURIComponent(productId)}`
    const answer = await askInPopup<{receipt: string}>(page, data => typeof data?.receipt === 'string')
    return answer?.receipt
  },
}
