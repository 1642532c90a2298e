/*
 * Builds the text that asks the player to confirm a rise in rarity, from its cost, its gains and a
 * closing sentence. The gains are summed over the steps between the two rarity numbers, and the
 * sums decide which text is taken.
 */
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ItemRarity} from '~/core/records/rarity'
import type {OwnedRoleCard} from '~/rolecards/records/card'

/** By the rarity that is left behind: what the step to the next one counts for. */
const STEPS = [
  {abilities: 1, roles: 0},
  {abilities: 0, roles: 1},
  {abilities: 2, roles: 0},
  {abilities: 0, roles: 2},
]

function gainsText(from: number, to: number) {
  // The end is exclusive, so the steps left behind are counted: from 1 to 4 takes the last three,
  // which sum to 2 abilities and 3 roles and lead to the text for both.
  const steps = STEPS.slice(from, to)
  const abilities = steps.reduce((sum, step) => sum + step.abilities, 0)
  const roles = steps.reduce((sum, step) => sum + step.roles, 0)
  const withCount = (text: string) => strings.formatString(text, abilities)
  if (abilities === 1) return withCount(strings.role_card_upgrade_confirmation_msg_3)
  if (abilities === 0)
    return roles > 1 ? strings.role_card_upgrade_confirmation_msg_5 : strings.role_card_upgrade_confirmation_msg_4
  if (roles === 0) return withCount(strings.role_card_upgrade_confirmation_msg_3)
  return roles > 1 ? withCount(strings.role_card_upgrade_confirmation_msg_6) : undefined
}

/** What the upgrade costs, what it brings, and that it is final. */
export function rarityUpgradeText(card: OwnedRoleCard, target: ItemRarity, sacrificeCount: number) {
  const cost = strings.formatString(
    strings.role_card_upgrade_confirmation_msg_1,
    sacrificeCount,
    card.baseRole.name,
    ItemRarity.getStringForRarity(target),
  )
  const gains = gainsText(card.rarityNumber, ItemRarity.getNumberByRarity(target))
  return sentences(cost, gains, strings.role_card_upgrade_confirmation_msg_7)
}
