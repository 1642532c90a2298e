/** Everybody's collection, with the cards that they begin with. */
import {config} from '~/base/config'
import {ItemRarity} from '~/core/records/rarity'
import {READY_PLAYER, VETERAN} from '../../auth/accounts.ts'
import {perWorld, type World} from '../../world.ts'
import {forVeteran} from '../veteran.ts'
import {villagers} from '../villagers.ts'
import {BASE_ROLES, baseRoleOf, CardCollection} from './collection.ts'
import {runningRoleEvent} from './roleEvents.ts'

const EVENT_CARD_SHARE = 0.2

/** What a chest holds: a card of any role, or now and then the running event's. */
export function drawCardKind(world: World, chestId: string) {
  const event = runningRoleEvent(world)
  if (event && world.chance('event card', chestId) < EVENT_CARD_SHARE)
    return {roleIdBase: baseRoleOf(event.roles[0]!)!, event: event.id}
  return {roleIdBase: world.pick(BASE_ROLES, chestId)}
}

/** Cards of any role: `counts` says how many of each rarity, from common up. */
export function addRandomCards(collection: CardCollection, counts: readonly number[]) {
  const {world, ownerId} = collection
  const first = collection.cards.length
  const rarities = counts.flatMap((count, index) => Array.from({length: count}, () => ItemRarity.ALL[index]!))
  return rarities.map((rarity, index) =>
    collection.add({roleIdBase: world.pick(BASE_ROLES, 'card', ownerId, first + index), rarity}),
  )
}

/** The cards of the ready players are not equipped, so their games are dealt as without cards until they choose. */
function addStartingCards(collection: CardCollection) {
  const {world, ownerId} = collection
  const owner = villagers(world).find(ownerId)
  if (ownerId === READY_PLAYER.id) {
    collection.add({roleIdBase: 'seer', rarity: 'RARE', abilityIds: ['whisper-01', 'player-note-01']})
    for (const roleIdBase of ['seer', 'doctor', 'medium', 'wolf-seer']) collection.add({roleIdBase})
  } else if (ownerId === VETERAN.id) {
    collection.add({
      roleIdBase: 'seer',
      rarity: 'MYTHICAL',
      abilityIds: ['whisper-02', 'highlight-chat-msg-03', 'last-will-01', 'voting-history-03', 'player-note-03'],
    })
    collection.add({
      roleIdBase: 'doctor',
      rarity: 'LEGENDARY',
      abilityIds: ['discussion-time-increase-decrease-02', 'vote-when-dead-01', 'chat-stats-01', 'autopsy-results-03'],
    })
    addRandomCards(collection, [24, 10, 7, 3, 1])
    collection.add({roleIdBase: 'seer', rarity: 'EPIC', event: 'HALLOWEEN'})
    collection.add({roleIdBase: 'flower-child', rarity: 'RARE', event: 'NEWYEAR'})
  } else if (owner?.isResident && Number(owner.profile.level) >= config.minLevelForRoleCards) {
    const counts = [5, 12, 20, 35, 60].map(level => Number(Number(owner.profile.level) >= level))
    for (const card of addRandomCards(collection, counts)) collection.equip(card)
  }
}

const collections = perWorld(() => new Map<string, CardCollection>())
export function roleCardsOf(world: World, id: string) {
  const all = collections(world)
  if (!all.has(id)) {
    all.set(id, new CardCollection(world, id))
    addStartingCards(all.get(id)!)
  }
  return all.get(id)!
}

forVeteran((world, {id, profile}) => {
  roleCardsOf(world, id).voucherCount += 3
  profile.roleCardsOldPlayerBonusAvailable = true
})
