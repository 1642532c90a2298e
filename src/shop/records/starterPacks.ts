/** What the starter packs hold besides their items. */
export const starterPacks = {
  INTRO_OFFER: {gems: 250, lootBoxes: 5, roses: 15, talismans: 0, loyaltyTokens: 3},
  INTRO_OFFER_2: {gems: 1000, lootBoxes: 10, roses: 50, talismans: 10, loyaltyTokens: 10},
  INTRO_OFFER_3: {gems: 2000, lootBoxes: 20, roses: 100, talismans: 16, loyaltyTokens: 20},
} as const
export const starterCards = {cardBoxes: 15, loyaltyTokens: 10} as const
