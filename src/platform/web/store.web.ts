import {ConnectionError} from '~/base/errors'
import {servers} from '~/platform/servers.web'
import type {PlatformServices} from '~/platform/services'
import {askInPopup} from '~/platform/web/popup.web'

const address = `${servers.home}/store`

/** Undefined for a refusal: most servers bring no store. */
async function ask(path: string): Promise<unknown> {
  const response = await fetch(address + path).catch(() => undefined)
  if (!response || response.status >= 500) throw new ConnectionError('The store does not answer')
  return response.ok ? response.json().catch(() => undefined) : undefined
}

/** The browser has a store only where the servers bring one, as the local world does. */
export const store: PlatformServices['store'] = {
  async getProducts() {
    const products = await ask('/products')
    return Array.isArray(products) ? products : []
  },
  async buy(productId, orderId) {
    const page = `${address}/checkout/${encodeURIComponent(productId)}?order=${encodeURIComponent(orderId)}`
    const answer = await askInPopup<{receipt: string}>(page, data => typeof data?.receipt === 'string')
    return answer?.receipt
  },
  async getReceipt(orderId) {
    const answer = (await ask(`/orders/${encodeURIComponent(orderId)}`)) as {receipt?: unknown} | undefined
    return typeof answer?.receipt === 'string' ? answer.receipt : undefined
  },
}
