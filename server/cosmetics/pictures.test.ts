/*
 * Checks the pictures from the client's side: it asks the world through the client's own APIs,
 * lets the client's records build the addresses and fetches each of them. One sample stands for
 * each kind of picture, so a mismatch between the names in the answers and those that the server
 * can draw shows up as a status other than 200. A second round asks for names that must give 404.
 */
import {expect, test} from 'vitest'
import {config} from '~/base/config'
import {coreApi} from '~/core/api'
import {PurchasableItems} from '~/core/records/catalogue'
import {inventoryApi} from '~/inventory/api'
import {shopApi} from '~/shop/api'
import {battlePassApi} from '~/shop/battlePass/api'
import {visitWorld} from '../../tests/visitWorld'

test('every kind of picture that an answer names is drawn, and nothing else is', async () => {
  visitWorld()
  const items = PurchasableItems.fromMinimizedObject((await coreApi.getAllPurchasableItems())!)
  const {offers} = await shopApi.getRotatingLimitedOffers()
  const {battlePassSeason: season} = await battlePassApi.getCurrentBattlePassAndSeason()
  const worn = await inventoryApi.getEquippedItems()
  // The last entry of each kind is the sample. The names on the left depend on the order of the
  // list on the right.
  const [hat, paint, place, icon, border, roleIcon] = [
    items.avatarItems,
    items.bodyPaints,
    items.backgrounds,
    items.profileIcons,
    items.profileIconBorders,
    items.roleIcons,
  ].map(kind => kind.all.at(-1)!) as any[]
  const shown = [
    hat.storeImage,
    hat.avatarLargeImage,
    paint.headImageSmall,
    place.imageSmallNight,
    icon.image,
    border.imageSmall,
    roleIcon.roleIconImage,
    worn.renderedAvatarImage,
  ].map(({imageSrc}) => imageSrc.uri)
  const booster = items.xpBoosters.all[0]!
  const emoji = items.emojis.all.at(-1)!
  const rose = items.roseSkins.all[0]!
  const addresses = [
    ...shown,
    booster.iconSource()!.uri,
    booster.iconSourceInventory()!.uri,
    emoji.staticImageSource.uri,
    emoji.animationSource.uri,
    rose.imageSourceServer.uri,
    season!.iconImageSource.uri,
    season!.coinGemOfferImageSources[5]!.uri,
    ...[season!.promoImageName, ...offers.flatMap(({imageName}) => imageName ?? [])].map(
      name => `${config.api.cosmeticsCdnUrl}/promos/${name}@2x.jpg`,
    ),
    `${config.api.cosmeticsCdnUrl}/icons/xmas23-letter.png`,
  ]
  const statuses = await Promise.all(addresses.map(async address => [address, (await fetch(address)).status]))
  // Comparing the failures with an empty list makes the test report each failing address with its
  // status, not just the first.
  expect(statuses.filter(([, status]) => status !== 200)).toEqual([])

  // The `..` after the base address climbs one level, so these names choose their own top folder.
  // They cover an unknown item, a path that leaves the pictures' folder, an avatar without a known
  // outfit and a wrong extension.
  for (const unknown of [
    'cosmetics/avatarItems/no.png',
    'cosmetics/../package.json',
    'avatars/no.png',
    'avatars/a~b.txt',
  ])
    expect((await fetch(`${config.api.cosmeticsCdnUrl}/../${unknown}`)).status, unknown).toBe(404)
})
