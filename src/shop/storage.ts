/** The outfits that the player has bought for gems on this device, so that they are not offered again. */
import {list, text} from '~/base/record'
import {stored} from '~/base/storage'

const ofAccount = {ofAccount: true}
/** A text within a text: so has it been stored since the first version. */
const offers = stored<string>('bought-offers', text.read, ofAccount)
const lastBought = stored<string>('last-bought-date', text.read, ofAccount)

export const BillingStorage = {
  async loadBoughtAvatarItemOffer(): Promise<readonly string[]> {
    try {
      return list(text).read(JSON.parse((await offers.get()) ?? '[]')) ?? []
    } catch {
      return []
    }
  },
  saveBoughtAvatarItemOffer: (ids: readonly string[]) => offers.set(JSON.stringify(ids)),
  saveLastBoughtDate: async (date?: Date) => {
    await (date ? lastBought.set(date.toISOString()) : lastBought.remove())
  },
}
