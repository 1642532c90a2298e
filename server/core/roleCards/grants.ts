/** What players get without paying: the week's lent cards, the veterans' bonus, and a new home for a role that has moved. */
import {config} from '~/base/config'
import {DAY, WEEK} from '~/base/durations'
import {VETERAN_BONUS_ROLES} from '~/rolecards/records/veteranBonus'
import {Refusal} from '../../auth/refusal.ts'
import {winCountOf} from '../stats.ts'
import type {Villager} from '../villagers.ts'
import {advancedRolesOf, BASE_ROLES, baseRoleOf, type CardCollection, type RoleCard} from './collection.ts'

/**
 * The epoch began on a Thursday, so the first Monday came four days later.
 */
const FIRST_MONDAY = 4 * DAY
const WEEKLY_CARDS = 3
/**
 * The next Monday at midnight UTC. At exactly that moment the result is already the Monday after,
 * so a new week starts without a gap.
 */
const endOfWeek = (now: number) => (Math.floor((now - FIRST_MONDAY) / WEEK) + 1) * WEEK + FIRST_MONDAY

export function weeklyClaimableCount({world, weekClaimed}: CardCollection, {profile}: Villager) {
  const hasLevel = Number(profile.level) >= config.minLevelForRoleCards
  // A claim stores the end of its week, so this stays 0 until that moment has passed. It is all or
  // nothing: the cards cannot be claimed one by one.
  return hasLevel && weekClaimed < endOfWeek(world.now()) ? WEEKLY_CARDS : 0
}

/** A lent card is equipped at once, unless another of its role is. */
export function claimWeekly(collection: CardCollection, owner: Villager) {
  const count = weeklyClaimableCount(collection, owner)
  if (!count) throw new Refusal(409, 'There are no cards to claim this week')
  const {world} = collection
  // One value does both jobs: it closes this week's claim and is the time when the cards run out.
  const lentUntil = (collection.weekClaimed = endOfWeek(world.now()))
  // The key holds the owner and the week, so that the choice of base roles is drawn separately for
  // each player and each week.
  const order = (roleId: string) => world.chance('weekly', owner.id, lentUntil, roleId)
  return BASE_ROLES.toSorted((a, b) => order(a) - order(b))
    .slice(0, count)
    .map(roleIdBase => {
      const roleIdsAdvanced = [world.pick(advancedRolesOf(roleIdBase), 'weekly', owner.id, lentUntil)]
      return collection.add({
        roleIdBase,
        roleIdsAdvanced,
        lentUntil,
        equipped: !collection.equippedFor(roleIdBase).length,
      })
    })
}

export function claimVeteranBonus(collection: CardCollection, owner: Villager) {
  if (!owner.profile.roleCardsOldPlayerBonusAvailable) throw new Refusal(409, 'There is no bonus to claim')
  // Cleared before the cards are made, so the bonus is used up even when the player has won with
  // none of the roles.
  owner.profile.roleCardsOldPlayerBonusAvailable = false
  return VETERAN_BONUS_ROLES.filter(({id}) => winCountOf(collection.world, owner, id) > 0).flatMap(({id}) => {
    const roleIdBase = baseRoleOf(id)
    // An advanced role becomes a common card of its base role that already opens it. Such a card
    // has no ability slots until its rarity rises.
    if (roleIdBase) return collection.add({roleIdBase, roleIdsAdvanced: [id]})
    // A base role has nothing to open, so its card comes with a stronger talisman instead. For a
    // role in neither group the empty list makes `flatMap` add nothing.
    return BASE_ROLES.includes(id) ? collection.add({roleIdBase: id, abilityIds: ['talismans-increase-effect-01']}) : []
  })
}

/** A card whose advanced role belongs to another base role now follows it there, or takes another of its own. */
function migrationOf({id, roleIdBase, roleIdsAdvanced: [advancedRoleId], event}: RoleCard) {
  const own = advancedRolesOf(roleIdBase, event)
  const newBase = advancedRoleId && !own.includes(advancedRoleId) && baseRoleOf(advancedRoleId)
  // There is nothing to move when the card has no advanced role, when the role still fits its base
  // role and event, or when no base role claims it.
  if (!newBase) return undefined
  const option = (base: string, advanced: string) => ({
    id: `${base}/${advanced}`,
    baseRoleId: base,
    advancedRoleId: advanced,
  })
  // Following the role comes first; the other options keep the base role and take one of its
  // present advanced roles.
  const options = [option(newBase, advancedRoleId), ...own.map(advanced => option(roleIdBase, advanced))]
  return {id: `migration-${id}`, baseRoleId: roleIdBase, advancedRoleId, options}
}

/** By card id. */
export const openMigrations = ({cards}: CardCollection) =>
  Object.fromEntries(cards.map(card => [card.id, migrationOf(card)] as const).filter(([, migration]) => migration))

export function migrate(collection: CardCollection, selection: Readonly<Record<string, string>>) {
  // All choices are checked before the loop below changes a card, so one bad option refuses the
  // whole selection and leaves the cards as they were.
  const choices = Object.entries(selection).map(([cardId, optionId]) => {
    const card = collection.find(cardId)
    const option = migrationOf(card)?.options.find(({id}) => id === optionId)
    if (!option) throw new Refusal(409, 'The card cannot become this')
    return {card, option}
  })
  for (const {card, option} of choices) {
    // A card that changes its base role is unequipped, as the new one may have an equipped card
    // already. This must come before the next line, which overwrites the old base role.
    card.equipped &&= card.roleIdBase === option.baseRoleId
    card.roleIdBase = option.baseRoleId
    card.roleIdsAdvanced = [option.advancedRoleId]
  }
}
