/** Every quest there is: six stages for gold, eight for gems. Every second stage pays a piece of an outfit. */
import type {Reward} from '../core/belongings.ts'
import {gemQuestOutfits, goldQuestOutfits} from '../core/goods.ts'

/**
 * Matched with the outfit's pieces by position, so there must be at least as many extras as
 * pieces.
 */
const GOLD_QUEST_EXTRAS: readonly Reward[] = [
  {type: 'GOLD', amount: 150},
  {type: 'ROSE_PACKAGE', amount: 5, rosePackageId: 'rose-single'},
  {type: 'LOOT_BOX', amount: 1},
]
const GEM_QUEST_EXTRAS: readonly Reward[] = [
  {type: 'GOLD', amount: 400},
  {type: 'TALISMAN', amount: 3, talismanId: 't01'},
  {type: 'GEM', amount: 25},
  {type: 'LOOT_BOX', amount: 3},
]

function questFor(outfit: (typeof goldQuestOutfits)[number], isPurchasableWithGems: boolean) {
  const {id, pieces, imageName, imagePrimaryColor} = outfit
  const extras = isPurchasableWithGems ? GEM_QUEST_EXTRAS : GOLD_QUEST_EXTRAS
  // Each piece yields two stages, first the extra and then the piece itself. Three pieces and the
  // gold extras give gold, piece, roses, piece, loot box, piece: six stages. The number of rewards
  // is also what `QuestRun` takes as the number of stages.
  const rewards = pieces.flatMap((avatarItemId, at): Reward[] => [
    extras[at]!,
    {type: 'AVATAR_ITEM', amount: 1, avatarItemId},
  ])
  return {id, imgName: imageName, imagePrimaryColor, rewards, isPurchasableWithGems}
}
export type Quest = ReturnType<typeof questFor>

export const GOLD_QUESTS = goldQuestOutfits.map(outfit => questFor(outfit, false))
export const GEM_QUESTS = gemQuestOutfits.map(outfit => questFor(outfit, true))
export const ALL_QUESTS = [...GOLD_QUESTS, ...GEM_QUESTS]
