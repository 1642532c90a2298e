/** Opening boxes, and redeeming vouchers. */
import {config} from '~/base/config'
import {or, text} from '~/base/record'
import type {ItemKind} from '~/core/records/compactCatalogue'
import {Refusal} from '../auth/refusal.ts'
import {checked} from '../body.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {belongings, type Belongings, type Box, type Reward, type Thing} from './belongings.ts'
import {comesByChance, catalogue} from './catalogue.ts'
import {giveShuffleVouchers} from './challenges.ts'
import {cardJson} from './roleCards/collection.ts'
import {drawCardKind, roleCardsOf} from './roleCards/owners.ts'
import {signedIn} from './signedIn.ts'
import type {Villager} from './villagers.ts'

/**
 * Opens loot boxes and redeems vouchers. `open` takes the box from its owner and then goes one of
 * three ways: it hands out fixed contents, draws a role card, or draws gold, an extra and clothes.
 * Items pass through `giveThing`, which adds them to the belongings and describes them for the
 * answer, with gold on top for duplicates. Draws are named by the box's id. Vouchers take a
 * separate path, with a record per world of who has redeemed what.
 */
const fields: {readonly [Kind in ItemKind]?: readonly [type: string, idField: string]} = {
  avatarItems: ['AVATAR_ITEM', 'avatarItemId'],
  loadingScreens: ['LOADING_SCREEN', 'loadingScreenId'],
  backgrounds: ['BACKGROUND', 'backgroundId'],
  talismans: ['TALISMAN', 'talismanId'],
  rosePackages: ['ROSE_PACKAGE', 'rosePackageId'],
  roleIcons: ['ROLE_ICON', 'roleIconId'],
}
/**
 * Used twice: for the pile of gold in a box and as compensation for a duplicate.
 */
const GOLD_BY_RARITY: Readonly<Record<string, number>> = {COMMON: 25, RARE: 60, EPIC: 150, LEGENDARY: 400}

/**
 * The further arguments name the draw. Gold and clothes pass different words with the same box id,
 * so that they are separate draws.
 */
function drawRarity(world: World, ...about: unknown[]) {
  const {legendaryOdds, epicOdds} = config.lootBoxes
  const roll = world.chance('rarity', ...about) * 100
  if (roll < legendaryOdds) return 'LEGENDARY'
  if (roll < legendaryOdds + epicOdds) return 'EPIC'
  // RARE gets what the two higher rarities leave below 45. With odds of 2 and 8, for example, a
  // roll of 9 is EPIC, 30 is RARE and 60 is COMMON, which makes RARE 35 in a hundred.
  return roll < 45 ? 'RARE' : 'COMMON'
}

/** What can be had but once is paid in gold the second time. */
function giveThing(world: World, to: Belongings, [kind, id]: Thing) {
  const [type, idField] = fields[kind] ?? ['OTHER', 'id']
  // Must be asked before the thing is added, or everything would look like a duplicate. Talismans
  // and rose packages are meant to pile up, so they never count as one.
  const isDuplicate = kind !== 'talismans' && kind !== 'rosePackages' && to.owns(kind, id)
  to.add(kind, id)
  if (!isDuplicate) return {type, [idField]: id}
  // A thing that is not in the catalogue, or has no rarity there, is paid as COMMON, which is 25.
  // A rarity that the table does not list is paid 400.
  const {rarity = 'COMMON'} = (catalogue(world).find(kind, id) ?? {}) as {rarity?: string}
  const amount = GOLD_BY_RARITY[rarity] ?? 400
  to.give({type: 'GOLD', amount})
  return {type, [idField]: id, duplicateItemCompensationInSilver: amount}
}

/**
 * One roll decides: below 0.6 a talisman, below 0.85 a rose package, and above that a shuffle
 * voucher. Players below the level for challenges get a rose package in place of the voucher.
 */
function drawExtra(world: World, player: Villager, {id}: Box) {
  const roll = world.chance('extra', id)
  if (roll >= 0.85 && player.profile.level >= config.minLevelForChallenges) {
    giveShuffleVouchers(world, player, 1)
    return {type: 'DAILY_CHALLENGE_SHUFFLE_VOUCHER', dailyChallengeShuffleVoucherCount: 1}
  }
  const {talismans} = catalogue(world).items
  const extra: Thing =
    roll < 0.6 ? ['talismans', world.pick(talismans, id).id] : ['rosePackages', config.singleRosePackageId]
  return giveThing(world, belongings(world, player.id), extra)
}

/** Gold, a small extra, and a piece of clothing. */
function drawItems(world: World, player: Villager, box: Box) {
  const {id} = box
  const to = belongings(world, player.id)
  const {avatarItems} = catalogue(world).items
  const goldRarity = drawRarity(world, id, 'gold')
  // `drawRarity` returns only the four rarities in the table, so there is an amount for each.
  const silverCount = GOLD_BY_RARITY[goldRarity]!
  to.give({type: 'GOLD', amount: silverCount})
  const rarity = drawRarity(world, id, 'clothes')
  // Each rarity needs at least one piece that comes by chance, since the id of the picked one is
  // read at once.
  const clothes = avatarItems.filter(item => item.rarity === rarity && comesByChance(item))
  return [
    {type: 'SILVER_PILE', silverPile: {id: `pile-${goldRarity}`, silverCount, rarity: goldRarity}},
    drawExtra(world, player, box),
    giveThing(world, to, ['avatarItems', world.pick(clothes, id).id]),
  ]
}

function open(world: World, player: Villager, box: Box): readonly object[] {
  const owned = belongings(world, player.id)
  const contents = owned.takeBox(box)
  // Given one after another, so if the contents name the same outfit piece twice, the second is
  // treated as a duplicate.
  if (contents) return contents.map(thing => giveThing(world, owned, thing))
  if (box.event !== 'ROLE_CARDS') return drawItems(world, player, box)
  const card = roleCardsOf(world, player.id).add({...drawCardKind(world, box.id), rarity: drawRarity(world, box.id)})
  return [{type: 'ROLE_CARD', roleCard: cardJson(card)}]
}

/**
 * Built for each request because the hat depends on the world's catalogue: it is the last one
 * listed there. The codes must be in capitals, as the player's input is raised to capitals before
 * the lookup.
 */
const vouchers = (world: World) =>
  new Map<string, Reward>([
    ['LANTERN', {type: 'GOLD', amount: 500}],
    ['FULLMOON', {type: 'LOOT_BOX', amount: 1}],
    ['SPARKLE', {type: 'GEM', amount: 25}],
    ['NEWTRICK', {type: 'ROLE_CARD_ABILITY_EXCHANGE_VOUCHER', amount: 1}],
    [
      'FINEHAT',
      {
        type: 'AVATAR_ITEM',
        amount: 1,
        avatarItemId: catalogue(world).items.avatarItems.findLast(({type}) => type === 'HAT')?.id,
      },
    ],
  ])
/**
 * Holds player and code together, so each player can use each code once.
 */
const redeemed = perWorld(() => new Set<string>())

/**
 * `openAll` walks a copy of the list, so boxes that are taken out along the way cannot make it
 * skip others.
 */
export const lootBoxRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/inventory/lootBoxes/openAll': (me, {world}) => ({
      items: [...belongings(world, me.id).lootBoxes].flatMap(box => open(world, me, box)),
    }),
  },
  POST: {
    '/inventory/lootBoxes/{boxId}'(me, {world, params}) {
      // Looks only among the player's own boxes, so the id of somebody else's ends in a 404.
      const box = belongings(world, me.id).lootBoxes.find(each => each.id === params.boxId)
      if (!box) throw new Refusal(404, 'There is no such loot box')
      return {items: open(world, me, box)}
    },
    '/vouchers/redeem'({id}, {world, body}) {
      // Spaces around the code and small letters are forgiven: ' lantern ' finds LANTERN.
      const code = checked(body, {code: or(text, '')})
        .code.trim()
        .toUpperCase()
      const reward = vouchers(world).get(code)
      if (!reward) throw new Refusal(404, 'There is no such voucher')
      if (redeemed(world).has(`${id} ${code}`)) throw new Refusal(409, 'Already redeemed')
      redeemed(world).add(`${id} ${code}`)
      belongings(world, id).give(reward)
      return {type: reward.type, count: reward.amount, avatarItemId: reward.avatarItemId}
    },
  },
})
