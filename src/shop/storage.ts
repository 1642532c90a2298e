/** The outfits that the player has bought for gems on this device, so that they are not offered again. */
import {list, text} from '~/base/record'
import {stored} from '~/base/storage'

const ofAccount = {ofAccount: true}
/** A text within a text: so has it been stored since the first version. */
const offers = stored<string>('bought-offers', text.read, ofAccount)
export const lastBoughtDate = stored<string>('last-bought-date', text.read, ofAccount)

export async function loadBoughtOutfits(): Promise<readonly string[]> {
  try {
    return list(text).read(JSON.parse((await offers.get()) ?? '[]')) ?? []
  } catch {
    return []
  }
}
export const storeBoughtOutfits = (ids: readonly string[]) => offers.set(JSON.stringify(ids))
