/*
 * Tests the ranked loads, the award claim, the way into a game and the text helpers. Tests that
 * need a server get a hub from visitHub, run operations with hub.dispatch and read the state with
 * hub.read. Through villagers and belongings they change what the server holds, and such a change
 * reaches the state only after a load like loadInventory, so that order has to be kept. Where a
 * request or navigation must be controlled, the api or NavigationService is spied on.
 */
import {afterEach, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {KEY_ALERT, frontDialog} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME, SCREEN_RANKED_GAMES, SCREEN_SETTINGS} from '~/base/screenIds'
import {getAndSetPlayer} from '~/core/operations/player'
import {RosePackage} from '~/core/records/roses'
import {GameSettings} from '~/customgames/records'
import {claimRoses, goldForRoses} from '~/game/controls/roses/operations'
import {gameSettingsSet} from '~/game/state/status'
import {featureHooks} from '~/game/operations/featureHooks'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedAvatarItemIds, ownedGold} from '~/inventory/state/inventory'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {rankedApi} from '~/ranked/api'
import {countdownText} from '~/ranked/components/seasonTexts'
import {MODAL_RANKED_PLAY} from '~/ranked/dialogIds'
import {placeChangeText} from '~/ranked/dialogs/HighScoreModal'
import {rankedHooks} from '~/ranked/gameHooks'
import {claimRankedAward, confirmRankedAward, itemSetsToChoose} from '~/ranked/operations/award'
import {restoreLeaderboardChoice} from '~/ranked/operations/leaderboardChoice'
import * as loads from '~/ranked/operations/loads'
import {handlePlay, handlePlayRanked} from '~/ranked/operations/play'
import {RankedSeason} from '~/ranked/records/season'
import {SkillPointsTransaction} from '~/ranked/records/skillPoints'
import {
  KEY_CURRENT_RANK,
  KEY_RANKED_SEASON_AWARD,
  KEY_RANKED_SEASON_INFO,
  KEY_RANKED_WINNERS,
  KEY_SHOWS_VIDEO_AD,
  rankedGamePrice,
  seasonInfoSet,
} from '~/ranked/state'
import {storeLeaderboardChoice} from '~/ranked/storage'
import {READY_PLAYER} from '../../server/auth/accounts'
import {belongings} from '../../server/core/belongings'
import {villagers} from '../../server/core/villagers'
import {openScreens} from '../../tests/screens'
import {NOW, stopClock, visitHub} from '../../tests/visitHub'
import {fakeFeatureHooks} from '../../tests/featureHooks.ts'

// Some tests stop the clock or spy on shared objects, which would otherwise carry over into the
// next test.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// The clock is stopped so that ages are exact. At minute 2 the skill has changed but the place is
// younger than five minutes; at minute 7 it is old enough. At minute 121 the season has passed its
// 120 minutes, while the skill is the same as at the last request.
test('the season is asked for again after two hours, the place when the skill has changed', async () => {
  stopClock()
  const hub = await visitHub()
  const requestsAfter = async (minutes: number) => {
    vi.setSystemTime(NOW + minutes * MINUTE)
    // Emptied each time, so that the result holds just the requests of this step.
    hub.asked.length = 0
    await hub.dispatch(loads.getRankedSeasonInfo())
    await hub.dispatch(loads.getCurrentRank())
    return hub.paths().map(path => path.replace('GET /ranked/', ''))
  }
  expect(await requestsAfter(0)).toEqual(['seasonInfoCompact', 'currentRank'])
  villagers(hub.world).find(READY_PLAYER.id)!.profile.seasonSkill = 5000
  await hub.dispatch(getAndSetPlayer(true))
  expect(await requestsAfter(2)).toEqual([])
  expect(await requestsAfter(7)).toEqual(['currentRank'])
  expect(hub.read(KEY_CURRENT_RANK)).toBe(1)
  // The request is made, but its answer is unusable. The price of 50 from the earlier season info
  // must survive that.
  hub.next('/ranked/seasonInfoCompact', {body: {nonsense: true}})
  expect(await requestsAfter(121)).toEqual(['seasonInfoCompact'])
  expect(hub.read(rankedGamePrice)).toBe(50)
})

test('the latest season comes first, and two loads at once repeat no winner', async () => {
  const hub = await visitHub()
  // Both calls start before either has an answer, so both ask for the further winners. The latest
  // season must end up with 10 + 90 = 100, not with the 90 added twice.
  await Promise.all([1, 2].map(() => hub.dispatch(loads.getRankedWinnersTop11to100('ranked-season-4'))))
  const seasons = hub.read(KEY_RANKED_WINNERS)
  expect(seasons.map(({winners}) => winners.length)).toEqual([100, 10, 10, 10])
  // Index 36 is place 37, which can only come from the second request.
  expect(seasons[0]!.winners[36]!.playerName).toBe('Maren')
})

test('a late list of the seasons takes no winner away that has been added since', async () => {
  const hub = await visitHub()
  // Fetched before the spy is set, to have a real answer to hand out later.
  const seasons = await rankedApi.getRankedWinnersTop10AllSeasons()
  let answer = (_: typeof seasons) => {}
  // Holds back the first call only. The one made inside getRankedWinnersTop11to100 reaches the
  // real api, so the full list is in the state before the late answer of ten arrives.
  vi.spyOn(rankedApi, 'getRankedWinnersTop10AllSeasons').mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  const late = hub.dispatch(loads.getRankedWinnersTop10AllSeasons())
  await hub.dispatch(loads.getRankedWinnersTop11to100('ranked-season-4'))
  answer(seasons)
  await late
  expect(hub.read(KEY_RANKED_WINNERS)[0]!.winners).toHaveLength(100)
})

// Runs once for the gold, with no tier, and once for the COPPER set.
test.each([undefined, 'COPPER'])('an award is claimed once, and not above its tier: %s', async tier => {
  const hub = await visitHub()
  await hub.dispatch(loads.getRankedSeasonAward())
  const seasonId = hub.read(KEY_RANKED_SEASON_AWARD)!.season.id!
  const gold = hub.read(ownedGold)
  // confirmRankedAward only opens the alert. Calling handlePositive stands for pressing its
  // button, and the returned promise lets the test wait for the claim.
  const claimByDialog = (itemSetType?: string) => {
    hub.dispatch(confirmRankedAward(seasonId, itemSetType))
    return hub.read(KEY_ALERT)!.handlePositive!()
  }
  // This set lies above the award's tier, so the server refuses it. The award has to stay, or the
  // valid claim below would have nothing to claim.
  await claimByDialog('GOLD')
  expect(hub.read(KEY_ALERT)?.msg).toContain('could not be claimed')
  expect(hub.read(KEY_RANKED_SEASON_AWARD)).toBeDefined()

  await claimByDialog(tier)
  const ownedIds = hub.read(ownedAvatarItemIds)
  expect(ownedIds.has(config.rankedAwardItemPromos[0]!.itemIdToCheck)).toBe(!!tier)
  // Set and gold exclude each other: the balance rises by 1000 only when no tier was given.
  expect(hub.read(ownedGold)).toBe(tier ? gold : gold + 1000)
  expect(hub.read(KEY_RANKED_SEASON_AWARD)).toBeUndefined()
  // The award is gone on the server too, so a second claim resolves to false.
  expect(await hub.dispatch(claimRankedAward(seasonId))).toBe(false)
  expect(await rankedApi.getRankedSeasonAward()).toBeUndefined()
})

test('the sets to choose from end at the tier and leave out what is owned', () => {
  // The second promo is owned, so of the three up to SILVER the third and the first remain, the
  // best one first.
  const owned = new Set([config.rankedAwardItemPromos[1]!.itemIdToCheck])
  expect(itemSetsToChoose('SILVER', owned).map(({type}) => type)).toEqual(['SILVER', 'COPPER'])
  expect(itemSetsToChoose(undefined, owned)).toEqual([])
})

test('playing asks for a running season, a confirmation and enough gold', async () => {
  const hub = await visitHub()
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  await hub.dispatch(loads.getRankedSeasonInfo())
  const info = hub.read(KEY_RANKED_SEASON_INFO)!
  // handlePlay reads the season from the state without loading it, so putting a changed copy there
  // is enough to test each case.
  const dialogFor = async (changes: Partial<RankedSeason>) => {
    hub.dispatch(seasonInfoSet({seasonInfo: info.copy({season: info.season.copy(changes)}), loaded: 0}))
    await hub.dispatch(handlePlay())
    return {msg: hub.read(KEY_ALERT)?.msg, modalId: hub.read(frontDialog)?.modalId}
  }
  expect((await dialogFor({finished: true})).msg).toContain('has ended')
  expect((await dialogFor({startTime: undefined})).msg).toContain('begins soon')
  expect((await dialogFor({})).modalId).toBe(MODAL_RANKED_PLAY)

  // silverCount on the server is what ownedGold reads after the inventory is loaded. The price is
  // 50, so 49 and 50 test both sides of the limit.
  const playWith = async (gold: number) => {
    belongings(hub.world, READY_PLAYER.id).silverCount = gold
    await hub.dispatch(loadInventory())
    await hub.dispatch(handlePlayRanked())
  }
  await playWith(49)
  expect(hub.read(KEY_ALERT)?.msg).toContain('49')
  expect(reset).not.toHaveBeenCalled()
  await playWith(50)
  expect(reset).toHaveBeenCalledExactlyOnceWith(SCREEN_GAME, {gameMode: 'en-ranked', spectate: false})
})

test.each([false, true])('the game starts after the ad unless the player has gone elsewhere: %s', async leaves => {
  const hub = await visitHub()
  openScreens(SCREEN_RANKED_GAMES)
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  // Stands in for the ad. It checks that the game has not started yet and, in the second run,
  // moves to another screen while the ad would be showing.
  const showBeforeGame = () => async () => {
    expect(reset).not.toHaveBeenCalled()
    if (leaves) await NavigationService.push(SCREEN_SETTINGS)
  }
  fakeFeatureHooks({ads: {...featureHooks().ads, isDue: () => true, showBeforeGame}})
  await hub.dispatch(handlePlayRanked())
  expect(reset).toHaveBeenCalledTimes(leaves ? 0 : 1)
  // Must be cleared in both runs, also when no game follows.
  expect(hub.read(KEY_SHOWS_VIDEO_AD)).toBe(false)
})

test('the last leaderboard is remembered, without what is no longer offered', async () => {
  const hub = await visitHub()
  // The languages on offer are derived from the game modes, so these are loaded before a stored
  // language can be found valid.
  await hub.dispatch(getActiveGameModes())
  // Each half of the choice is checked by itself: an unknown type does not cost the player the
  // valid language, nor the other way round.
  await storeLeaderboardChoice({language: 'de', type: 'GONE'})
  expect(await hub.dispatch(restoreLeaderboardChoice())).toEqual({language: 'de', type: ''})
  await storeLeaderboardChoice({language: 'xx', type: 'STANDARD'})
  expect(await hub.dispatch(restoreLeaderboardChoice())).toEqual({language: '', type: 'STANDARD'})
})

// Days are shown only above two full days; at exactly two the text changes to 48:00:00. Below one
// hour the hours are padded to 00. With nothing left, the next season is announced, here 5 + 1 =
// 6.
test.each([
  [2 * DAY + 1000, '2 days left'],
  [2 * DAY, 'Time left: 48:00:00'],
  [1.5 * HOUR, 'Time left: 1:30:00'],
  [59.5 * MINUTE, 'Time left: 00:59:30'],
  [0, 'Season 6 begins soon.'],
])('%i ms before the end the countdown reads "%s"', (left, text) => {
  expect(countdownText(new RankedSeason({number: 5, endTime: new Date(NOW + left).toISOString()}), NOW)).toBe(text)
})

test('the log is newest first, signs only gains, and reads times without a zone as UTC', () => {
  // Takes 9:05 local time on 7 March (months count from zero), converts it to UTC and drops the Z.
  // Read as local time, the text would be off by the zone's offset wherever that is not zero.
  const creationTime = new Date(2024, 2, 7, 9, 5).toISOString().replace('Z', '')
  const log = SkillPointsTransaction.fromArrayObject([
    {type: 'NEW_SEASON', amount: 1200},
    {type: 'LOSS', amount: -12},
    {type: 'WIN', amount: 15, creationTime},
  ])
  // The input is oldest first and comes out reversed. The points of a new season are positive but
  // get no sign, as they are not a gain.
  expect(log.map(({amountPrefix, amount}) => amountPrefix + amount)).toEqual(['+15', '-12', '1200'])
  expect(log[0]!.getTimeText()).toBe('2024.03.07, 9:05')
})

test('changes of place', () => {
  // The old place comes first, so going from 4 to 1 is +3. A player coming from 100 is marked as
  // new, not as +96.
  const texts = [placeChangeText(100, 4), placeChangeText(4, 1), placeChangeText(1, 4), placeChangeText(2, 2)]
  expect(texts).toEqual(['(new)', '(+3)', '(-3)', ''])
})

test('the price of a ranked game is not spent on roses', async () => {
  const hub = await visitHub()
  // The roses know the price of a ranked game only through these hooks.
  fakeFeatureHooks(rankedHooks)
  belongings(hub.world, READY_PLAYER.id).silverCount = 60
  await hub.dispatch(loadInventory())
  await hub.dispatch(rankedHooks.loadRankedSeason())
  // Nothing is held back before a ranked game is set. After that the price of 50 is taken off the
  // 60, which leaves 10 for roses.
  expect(hub.read(goldForRoses)).toBe(60)
  hub.dispatch(gameSettingsSet({gameSettings: new GameSettings({gameMode: 'en-ranked'})}))
  expect(hub.read(goldForRoses)).toBe(10)
  // The package costs 30, more than the 10 left, so the claim must not go through although the
  // balance of 60 would cover it.
  await hub.dispatch(claimRoses(new RosePackage({id: 'rose-single', costInSilver: 30}), 1, () => {}))
  expect(belongings(hub.world, READY_PLAYER.id).silverCount).toBe(60)
})
