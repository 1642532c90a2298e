/*
 * Checks the catalogue on its whole way from plain items to compact rows, through JSON as on the
 * wire, and back to records, then how changes are merged into it. `sent` and `received` are built
 * once and shared by the tests, so nothing may alter them. The later tests stand apart: they cover
 * the address of a picture in a small and a large window, the size it falls back on, the stored
 * loading screen and the order of rarities.
 */
import {expect, test} from 'vitest'
import {PurchasableItems} from '~/core/records/catalogue'
import {compactCatalogue} from '~/core/records/compactCatalogue'
import {picture, type ImageFolder} from '~/core/records/imageInfo'
import {ItemRarity} from '~/core/records/rarity'
import {DEFAULT_LOADING_SCREEN, LoadingScreen} from '~/core/records/scenery'
import {size} from '~/platform/fake/current'
import {Roles} from '~/roles/records/roles'

const file = (name: string) => ({fileName: `${name}.png`, width: 10, height: 20})
const hat = {
  id: 'h',
  rarity: 'EPIC',
  costInSilver: 80,
  costInRoses: 5,
  isPurchasable: true,
  showInInventory: false,
  event: '2018-WM',
  type: 'HAT',
  minLevel: 3,
  gender: 'FEMALE',
  storeImage: file('s'),
  avatarSmallImage: file('m'),
  avatarLargeImage: file('l'),
} as const
/**
 * A row holds its cells in column order and ends at the last one that has a value. The hat's row
 * ends with costInRoses, 5, as costInGems comes after it and is missing; the row of `plain` is
 * just its id.
 */
const sent = compactCatalogue(
  {
    avatarItems: [hat, {id: 'plain'}],
    backgrounds: [
      {
        id: 'b',
        costInSilver: 9,
        imageLargeDay: file('day'),
        imageLargeNight: file('night'),
        imageLargeNightWide: file('wide'),
      },
    ],
    talismans: [
      {id: 't1', type: 'AURA_SEER'},
      {id: 't2', type: 'TEAM_VILLAGER'},
      {id: 't3', type: 'TEAM_NOBODY'},
      {id: 't4', type: 'NO_ROLE'},
    ],
    roleIcons: [{id: 'r', roleId: 'AURA_SEER', unlocksWithMythicalRoleCard: true}],
    xpBoosters: [{id: 'x', durationInHours: 3, iconName: 'xp_3'}],
  },
  1000,
)
/**
 * Through JSON as between server and app: a value that does not survive as text would show up in
 * the tests below.
 */
const received = JSON.parse(JSON.stringify(sent))

test('what the server writes into the compact catalogue is what the app reads, each item as one record', () => {
  const {avatarItems, backgrounds, talismans, roleIcons, xpBoosters, totalItemsCount} =
    PurchasableItems.fromMinimizedObject(received)
  // The hat names no costInGems, so what the record holds under that name is set aside before the
  // two are compared.
  const {costInGems: _, ...read} = avatarItems.get('h')!.toObject()
  expect(read).toEqual(hat)
  // Asking by id and listing all must give the same object, because screens compare records by
  // identity.
  expect(avatarItems.get('h')).toBe(avatarItems.all[0])
  // A missing price reads as -1, which keeps it apart from a price of 0.
  expect([avatarItems.get('plain')!.costInSilver, avatarItems.get('unknown')]).toEqual([-1, undefined])
  // No wide picture was sent for the day, so the ordinary large one stands in; the night has its
  // own.
  expect([
    backgrounds.get('b')!.imageLargeDayWide!.fileName,
    backgrounds.get('b')!.imageLargeNightWide!.fileName,
  ]).toEqual(['day.png', 'wide.png'])
  // A talisman of unknown type, or of NO_ROLE, gives no record: `get` answers undefined and `all`
  // leaves it out.
  expect([talismans.all.map(({id}) => id), talismans.get('t3')]).toEqual([['t1', 't2'], undefined])
  expect([talismans.get('t1')!.role, talismans.get('t1')!.name, talismans.get('t2')!.name]).toEqual([
    Roles.AURA_SEER,
    'Aura seer talisman',
    'Village talisman',
  ])
  // No rarity was sent; it follows from the card that unlocks the icon.
  expect(roleIcons.get('r')!.getRarity()).toBe('MYTHICAL')
  expect(xpBoosters.get('x')!.iconInventory!.fileName).toBe('xp_3.inventory.png')
  // Rows are counted, not records: 2 + 1 + 4 + 1 + 1 = 9, with the two talismans that give no
  // record among them.
  expect(totalItemsCount).toBe(9)
})

test('changes replace items in their place, add new ones and leave the kinds they do not name', () => {
  // Only the avatar rows are taken over, since compactCatalogue writes a list for every kind,
  // empty where it was given nothing.
  const merged = PurchasableItems.mergeMinimizedObjects(received, {
    lastUpdateTime: 2000,
    avatarItems: compactCatalogue({avatarItems: [{...hat, costInSilver: 1}, {id: 'new'}]}, 0).avatarItems!,
  })
  const {avatarItems, talismans} = PurchasableItems.fromMinimizedObject(merged)
  // A Map keeps the place where an id first came in and the row that came last, so `h` stays first
  // with its new price.
  expect(avatarItems.all.map(({id, costInSilver}) => [id, costInSilver])).toEqual([
    ['h', 1],
    ['plain', -1],
    ['new', -1],
  ])
  // The old catalogue still says 80: merging builds a new one.
  expect([
    merged.lastUpdateTime,
    talismans.all.length,
    PurchasableItems.fromMinimizedObject(received).avatarItems.get('h')!.costInSilver,
  ]).toEqual([2000, 2, 80])
})

// Each row gives the file, its folder, and the address in a small and then a large window. A
// shipped picture is the same in both, profile icons and avatars ignore the window, and icons
// carry no suffix. In a.png.png only the first ending gets the suffix.
test.each<[string, ImageFolder, string, string]>([
  ['brindlemoor_large.png', 'loadingScreens', '/pictures/brindlemoor_large.svg', '/pictures/brindlemoor_large.svg'],
  [
    'brindlemoor_large.wide.png',
    'loadingScreens',
    '/pictures/brindlemoor_large_wide.svg',
    '/pictures/brindlemoor_large_wide.svg',
  ],
  [
    'harbour_large.wide.png',
    'loadingScreens',
    '/cosmetics/loadingScreens/harbour_large.wide@2x.png',
    '/cosmetics/loadingScreens/harbour_large.wide@3x.png',
  ],
  ['a.png.png', 'backgrounds', '/cosmetics/backgrounds/a@2x.png.png', '/cosmetics/backgrounds/a@3x.png.png'],
  ['a.png', 'profileIcons', '/cosmetics/profileIcons/a@2x.png', '/cosmetics/profileIcons/a@2x.png'],
  ['a.png', 'avatars', '/avatars/a@2x.png', '/avatars/a@2x.png'],
  ['a.png', 'icons', '/cosmetics/icons/a.png', '/cosmetics/icons/a.png'],
])(
  '%s in %s is drawn from the copy in the app, or in the size that suits the device and the window',
  (fileName, folder, small, large) => {
    // Reads the picture anew at each call, because an ImageInfo keeps its first source and would
    // not notice the new window size.
    const address = () => picture(folder).read({fileName, width: 1, height: 1})!.imageSrc.uri
    expect(address()).toMatch(new RegExp(`^(http://[^/]+)?${small.replaceAll('.', '\\.')}$`))
    // The size is changed in place, as the code under test holds the same object.
    Object.assign(size, {width: 1440, height: 900})
    expect(address().endsWith(large)).toBe(true)
  },
)

test('a picture whose size the server leaves out has one all the same, so that figures can be drawn', () => {
  // Without a size the picture takes 100 by 112, about 0.89; a missing width or height would make
  // this NaN and fail.
  const {width, height} = picture('avatars').read({fileName: 'one.png'})!
  expect(width / height).toBeGreaterThan(0)
})

test('a stored loading screen comes back as it was', () => {
  expect(new LoadingScreen(JSON.parse(JSON.stringify(DEFAULT_LOADING_SCREEN.toObject()))).toObject()).toEqual(
    DEFAULT_LOADING_SCREEN.toObject(),
  )
})

test('rarities go up to the rarest and begin again; what is unknown counts as common', () => {
  // Taken out of the object and called bare, as the columns of the compact catalogue do, so none
  // of them may rely on `this`.
  const {
    getNextHigherRarity: up,
    getNextLowerRarity: down,
    getNumberByRarity,
    getRarityByNumber,
    getStringForRarity,
    getColorForRarity,
  } = ItemRarity
  // The fifth answer is MYTHICAL going round to COMMON; the last two belong to `x` and undefined,
  // which go up to COMMON and not to RARE.
  expect([...ItemRarity.ALL, 'x', undefined].map(up)).toEqual([
    'RARE',
    'EPIC',
    'LEGENDARY',
    'MYTHICAL',
    'COMMON',
    'COMMON',
    'COMMON',
  ])
  // Downwards there is no going round: COMMON stays COMMON.
  expect([...ItemRarity.ALL, 'x', undefined].map(down)).toEqual([
    'COMMON',
    'COMMON',
    'RARE',
    'EPIC',
    'LEGENDARY',
    'COMMON',
    'COMMON',
  ])
  // An unknown rarity is numbered -1, and -1 reads back as undefined, as does 5, one past the
  // last.
  expect([
    getNumberByRarity('x'),
    getRarityByNumber(5),
    getRarityByNumber(-1),
    getStringForRarity('x'),
    getColorForRarity('EPIC'),
  ]).toEqual([-1, undefined, undefined, 'Common', 'itemRarityEpic'])
})
