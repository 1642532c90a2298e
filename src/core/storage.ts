/** The catalogue and what comes with it stay on the device, so that a start asks for changes only. */
import {Logger} from '~/base/logger'
import {isPlain, type PlainObject} from '~/base/record'
import {AsyncStorageHelper, stored} from '~/base/storage'
import {compactCatalogueSent, type CompactCatalogue} from '~/core/records/compactCatalogue'
import {MetaItems, sentMetaItems, type SentMetaItems} from '~/core/records/metaItems'

/** "false": the browser gives no address for push messages, and the player has not been told yet; "true": told. */
export const MESSAGING_TOKEN_WARNING = 'messaging-token-failed-warned'

/** What can be asked for again needs no copy when it is damaged: it counts as empty. */
const cache = (key: string) => stored<PlainObject>(key, value => (isPlain(value) ? value : {}))

/** Before the first answer: everything has changed since. */
const NOTHING_YET: CompactCatalogue = {lastUpdateTime: 0}
const OLD_CATALOGUE = 'purchasable-items-cache-items-min'
const catalogue = cache(`${OLD_CATALOGUE}-v2`)

/** Nothing for a catalogue without clothes or emojis: the whole one is asked for. */
export async function loadStoredCatalogue(): Promise<CompactCatalogue | undefined> {
  const last = await catalogue.read()
  if (last.state !== 'found') return last.state === 'nothing' ? NOTHING_YET : undefined
  const items = compactCatalogueSent.read(last.value)
  return items?.avatarItems?.length && items.emojis?.length ? items : undefined
}
export async function storeCatalogue(items: CompactCatalogue) {
  await AsyncStorageHelper.removeItem(OLD_CATALOGUE).catch(error =>
    Logger.logErrorDev('Removing the old catalogue failed', error),
  )
  await catalogue.set(items as unknown as PlainObject)
}

const metaItems = cache('meta-items')
/** Nothing for a copy without offers: the server is asked for all of them. */
export async function loadStoredMetaItems(): Promise<MetaItems | undefined> {
  const sent = sentMetaItems.read(await metaItems.get())
  if (!sent?.gemOffers.length) return undefined
  const items = new MetaItems(sent)
  const isIntact =
    items.gemOffers.filter(offer => offer.type).length === sent.gemOffers.length && isPlain(sent.featureFlags ?? {})
  // Without the hash the server sends them again.
  return isIntact ? items : items.copy({hash: undefined})
}
/** As the server sent them: a newer version of the app may know more of their fields. */
export const storeMetaItems = (items: SentMetaItems) => metaItems.set(items)
