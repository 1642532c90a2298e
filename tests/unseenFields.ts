/** Fields that no test and no gallery row sees with a value, by the reason why they stay. */
const byReason: {readonly [reason: string]: string} = {
  'the servers have it, but nothing shows it':
    'lootBoxId displayType markdownEnabled firebaseId clanQuestId maxPlayTimeInHours posterUrl unknown timeTravelerAbility',
  'the player chooses it on this device': 'ads positive negative minLevelMax',
  'the app sends it': 'letter allow isGood',
  'other game servers say it so, in place of what the local world sends':
    'activePlayer sus1PlayerId sus2PlayerId isSus2 killsCount investigationsLeft resetDaily canSelectAnotherPlayerCountdown',
  'the app has a value of its own':
    'environmentApiEndpoint environmentDomain domain marginTopMobile marginTopWeb revealedRole wasLost addressee',
  'it is 0 in the local world': 'league01MinSkill memberGemPriceShuffleQuests',
  'the local world gives nothing there': 'rewardInCardsEvent inventoryRewards imageTop',
  'bots say nothing there': 'zombieChatHTML jailerChatHTML banditChatHTML',
}
/**
 * Splits at every single space, so 'letter allow isGood' gives three entries, while a doubled
 * space would add an empty name. The reasons are dropped here, and a name listed under two of them
 * counts once. `ReadonlySet` guards against changes at compile time only.
 */
export const unseenFields: ReadonlySet<string> = new Set(Object.values(byReason).flatMap(names => names.split(' ')))
