/*
 * Plays challenges through from a won game to the reward, with the client's store and dialogs on
 * one side and a server world in the same process on the other. `visit` opens both and hands out
 * shortcuts. A test usually changes the world first, then loads, so that the store learns of it,
 * and then acts through a dialog or an operation. What the server holds is read from `owned`, what
 * the client believes from `read`, and several tests compare the two.
 */
import {act, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {DAY} from '~/base/durations'
import {showModal} from '~/base/modals'
import {challengeApi} from '~/challenges/api'
import {MODAL_CHALLENGE_EQUIP_TALISMAN, MODAL_CHALLENGES} from '~/challenges/dialogIds'
import {claimChallengeRewards, shuffleChallenge} from '~/challenges/operations/claim'
import {getChallengesProgress} from '~/challenges/operations/load'
import {Challenges, ClaimedRewards} from '~/challenges/records'
import {KEY_CHALLENGES, KEY_SHUFFLE_DAILY_SELECTION_ACTIVE} from '~/challenges/state'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {loadInventory, unequipAllTalismans} from '~/inventory/operations/inventory'
import {ownedEmojiIds, ownInventory} from '~/inventory/state/inventory'
import {KEY_LAST_GAME, lastGameSet} from '~/play/state/modes'
import {roleCardApi} from '~/rolecards/api'
import {RoleCardUpgradeRequiredCards} from '~/rolecards/records/upgrade'
import {ownRoleCardsById} from '~/rolecards/state/collection'
import {openLootBox} from '~/shop/lootBoxes/operations'
import {lootBoxOpenedItems} from '~/shop/lootBoxes/state'
import {pendingReward} from '~/shop/rewards/state'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {catalogue} from '../../server/core/catalogue.ts'
import {advanceChallenges, giveShuffleVouchers} from '../../server/core/challenges.ts'
import {addRandomCards, roleCardsOf} from '../../server/core/roleCards/owners.ts'
import {villagers} from '../../server/core/villagers.ts'
import {press, SLOW, visitShop} from '../../tests/visitShop'

vi.setConfig({testTimeout: 30_000})

/**
 * The card that is upgraded plus the commons spent on it; `upgrade` below splits the new cards in
 * just that way.
 */
const COMMONS_FOR_RARE = 1 + RoleCardUpgradeRequiredCards.fromRarities(0, 1).getTotalRequiredCards()

async function visit() {
  // From 15 hours into a day, for example, the clock moves on by 24 - 15 + 1 = 10 hours.
  const shop = await visitShop()
  // An hour into a day, so that no period ends during the test.
  shop.world.clockShift += DAY - (shop.world.now() % DAY) + DAY / 24
  const player = villagers(shop.world).find(READY_PLAYER.id)!
  return {
    ...shop,
    // Counts a won game on the server without playing it and returns the awards. The store knows
    // nothing of it until `load`.
    win: (gridIdx = 0, survived = false) =>
      advanceChallenges(shop.world, player, {team: 'VILLAGER', gridIdx, hasWon: true, survived, days: 1}),
    // `true` forces the request; without it, challenges loaded a moment ago would not be fetched
    // again.
    load: () => act(() => shop.dispatch(getChallengesProgress(true))),
    open: () => act(() => void shop.dispatch(showModal(MODAL_CHALLENGES))),
    // Reads the store on each call, so call it again after a load or a claim instead of keeping
    // the result. It needs a load before it.
    challenges: () => shop.read(KEY_CHALLENGES)!,
  }
}

test('weekly challenges are sorted by target; those with experience or of a day never wait to be claimed', () => {
  const done = {challengeProgress: 12, challengeTarget: 10}
  // Of the five finished or empty candidates one is left: the daily one, the one with experience,
  // the claimed one and the one without progress all drop out. Progress of 12 towards 10 shows
  // that going past the target still counts as finished.
  const challenges = new Challenges({
    weeklyChallengeProgresses: [5, 1, 3].map(challengeTarget => ({challengeTarget})),
    dailyChallengeProgresses: [done],
    eventChallengeProgresses: [{...done, id: 'open'}, {...done, rewardInXp: 5}, {...done, claimed: true}, {}],
  })
  expect(challenges.weeklyChallengeProgresses.map(({challengeTarget}) => challengeTarget)).toEqual([1, 3, 5])
  expect(challenges.claimableChallenges().map(({id}) => id)).toEqual(['open'])
})

test('a failed load keeps the challenges, a fresh one is not repeated, and a finished last game is forgotten', async () => {
  const {dispatch, read, load, next, paths, challenges} = await visit()
  const gameIdAndServerUrl = new GameIdAndServerUrl({
    gameId: 'over',
    serverUrl: ServerUrlManager.getBaseUrlServerGame(),
  })
  dispatch(lastGameSet({game: {gameIdAndServerUrl, gameMode: 'en'}}))
  await load()
  // Waits, since the game may be forgotten a little after the load itself has ended.
  await vi.waitFor(() => expect(read(KEY_LAST_GAME)).toBeUndefined())

  const loaded = challenges()
  await dispatch(getChallengesProgress())
  expect(paths().filter(path => path.endsWith('/challenges/v2'))).toHaveLength(1)
  // Three failures stand ready, so that a repeated request would meet one as well.
  next('/challenges/v2', {status: 500, body: {message: 'Broken'}, times: 3})
  expect([await load(), challenges()]).toEqual([false, loaded])
})

test('games award experience once, and count each seat once', async () => {
  const {win, load, challenges} = await visit()
  // Eleven games on seats 0, 1 and 2 in turn: one more than the target of ten, so that a second
  // award would show.
  const awards = Array.from({length: 11}, (_, game) => win(game % 3)).flat()
  expect(awards.filter(({description}) => description === 'Win 10 games')).toHaveLength(1)
  await load()
  const {id, challengeTypeForDetails = ''} = challenges().weeklyChallengeProgresses.find(
    each => each.challengeTypeForDetails,
  )!
  const details = await challengeApi.getChallengeDetails({id, challengeType: challengeTypeForDetails})
  // Eleven wins leave three positions, one for each seat.
  expect(details.gridIdxPositions).toEqual([0, 1, 2])
})

test('a reward is claimed once, however often it is asked for', async () => {
  const {dispatch, read, owned, win, load, open, challenges, alert, paths} = await visit()
  win()
  await load()
  open()
  const [challenge] = challenges().claimableChallenges()
  await press('Claim')
  // Asks again for the challenge that the button has just claimed. That must neither send a second
  // request nor raise an alert.
  await act(() => dispatch(claimChallengeRewards(challenge!)))

  expect(paths().filter(path => path.endsWith('/claimRewards'))).toHaveLength(1)
  expect(owned.owns('emojis', challenge!.rewardEmojiId!)).toBe(true)
  expect(read(ownedEmojiIds).has(challenge!.rewardEmojiId!)).toBe(true)
  expect(read(pendingReward)?.reward).toMatchObject({emojiId: challenge!.rewardEmojiId})
  expect([challenges().claimableChallenges(), alert()]).toEqual([[], undefined])

  // By now the challenge is no longer claimable in the store, and asking with the old object ends
  // in an alert.
  await act(() => dispatch(claimChallengeRewards(challenge!)))
  expect(alert()?.title).toBe('The reward could not be claimed')
})

test('a won role card is in the collection by the time that it is shown', async () => {
  const {dispatch, read, subscribe, win, load, challenges} = await visit()
  // Six wins that the player survives finish the weekly challenge that pays in cards.
  for (let game = 0; game < 6; game++) win(0, true)
  await load()
  const shownCards = new Set()
  // Looks the card up at each change of the store while its reward is pending. Were the reward
  // shown before the collection had the card, undefined would join the set and the comparison
  // below would fail.
  subscribe(() => {
    const id = read(pendingReward)?.reward.ownedRoleCardId
    if (id) shownCards.add(read(ownRoleCardsById).get(id)?.rarity)
  })
  const challenge = challenges().weeklyChallengeProgresses.find(({rewardInCards}) => rewardInCards)!
  await act(() => dispatch(claimChallengeRewards(challenge)))
  expect([...shownCards]).toEqual(['RARE'])
})

test("two card upgrades earn the event's role icon", async () => {
  const {world, dispatch, owned, load, challenges} = await visit()
  // Makes fresh commons each time, upgrades the first with the rest and returns what can be
  // claimed afterwards.
  const upgrade = async () => {
    const [id, ...cardIds] = addRandomCards(roleCardsOf(world, READY_PLAYER.id), [COMMONS_FOR_RARE]).map(
      card => card.id,
    )
    await roleCardApi.upgradeCard({id: id!, cardIds, targetRarity: 'RARE', abilities: new Map()})
    await load()
    return challenges().claimableChallenges()
  }
  // The first upgrade earns nothing yet; the challenge asks for two.
  expect(await upgrade()).toEqual([])
  const [challenge] = await upgrade()
  await act(() => dispatch(claimChallengeRewards(challenge!)))
  expect(owned.owns('roleIcons', challenge!.rewardRoleIconId!)).toBe(true)
})

test('the vouchers in chests are shuffles', async () => {
  const {dispatch, read, owned, load, challenges} = await visit()
  await load()
  owned.give({type: 'LOOT_BOX', amount: 150})
  // The store has to learn of the chests before it can open them.
  await act(() => dispatch(loadInventory()))
  await act(() => dispatch(openLootBox()))
  const vouchers = read(lootBoxOpenedItems)!.filter(item => item.dailyChallengeShuffleVoucherCount)
  // Without a voucher among the items, the sum below would be 1 + 0 and prove nothing.
  expect(vouchers).not.toEqual([])
  await load()
  // The 1 is the shuffle of the day; each voucher item adds one.
  expect(challenges().dailyChallengeShufflesRemaining).toBe(1 + vouchers.length)
})

test('a shuffle replaces the chosen challenge and uses up the one of the day', async () => {
  const {read, load, open, challenges} = await visit()
  await load()
  open()
  const ids = () => challenges().dailyChallengeProgresses.map(({id}) => id)
  const [first, second, third] = ids()
  await press('Use')
  await press('Swap this one')
  await vi.waitFor(() => expect(ids()).not.toContain(third), SLOW)

  // The first two keep their places, and the new challenge takes that of the third.
  expect(ids()).toEqual([first, second, expect.any(String)])
  expect([challenges().dailyChallengeShufflesRemaining, read(KEY_SHUFFLE_DAILY_SELECTION_ACTIVE)]).toEqual([0, false])
  // With no shuffle left, the server itself refuses, whatever the dialog would allow.
  await expect(challengeApi.shuffleChallenge({id: first!})).rejects.toMatchObject({code: 409})
})

test('talismans that the server equips for a shuffled challenge show as equipped', async () => {
  const {dispatch, read, world, owned, load, challenges} = await visit()
  const player = villagers(world).find(READY_PLAYER.id)!
  const equipped = (talismans: readonly {equipped?: boolean}[]) => talismans.filter(({equipped}) => equipped).length
  // Owns each talisman of the catalogue, so that none is lacking when a drawn challenge calls for
  // it.
  for (const {id} of catalogue(world).items.talismans) owned.add('talismans', id)
  await load()
  player.profile.challengeTalismanEquipEnabled = true
  // One voucher for each of the seven shuffles in the loop.
  giveShuffleVouchers(world, player, 7)

  // Once through the deck, so that some are drawn beside another challenge with talismans.
  let equippedInAll = 0
  // The remainder walks through the three places: 0, 1, 2, 0, 1, 2, 0.
  for (let shuffle = 0; shuffle < 7; shuffle++) {
    // Starts each round with none equipped, so that the count belongs to this shuffle alone.
    await act(() => dispatch(unequipAllTalismans()))
    await act(() => dispatch(shuffleChallenge(challenges().dailyChallengeProgresses[shuffle % 3]!.id)))
    const count = equipped(owned.ownedTalismans)
    // The store may follow the server with a delay, so the test waits until both counts agree.
    await vi.waitFor(() => expect(equipped(read(ownInventory)!.ownedTalismans)).toBe(count), SLOW)
    equippedInAll += count
  }
  // Had no shuffle equipped anything, each round would have compared 0 with 0 and passed.
  expect(equippedInAll).toBeGreaterThan(0)
})

test('talismans are equipped with one tap and unequipped together; an unknown or doubled id adds no cell', async () => {
  const {dispatch, owned, openDialogs} = await visit()
  owned.add('talismans', 't00')
  await act(() => dispatch(loadInventory()))
  // Three ids, of which one is unknown and one a repetition, leave a single cell.
  const talismanIds = ['t00', 'unknown', 't00']
  act(() => void dispatch(showModal(MODAL_CHALLENGE_EQUIP_TALISMAN, {talismanIds})))
  const cells = await screen.findAllByTestId(/^tap-/, {}, SLOW)
  expect(cells).toHaveLength(1)
  // Reads what `owned` holds and not the store, so a tap counts once it has got that far.
  const equipped = () => owned.ownedTalismans.filter(talisman => talisman.equipped).map(({talismanId}) => talismanId)

  act(() => cells[0]!.click())
  await vi.waitFor(() => expect(equipped()).toEqual(['t00']), SLOW)
  await press('Unequip all')
  await vi.waitFor(() => expect(equipped()).toEqual([]), SLOW)
  // The dialog stays open after both steps, so the player can choose again.
  expect(openDialogs()).toEqual([MODAL_CHALLENGE_EQUIP_TALISMAN])
})

test('each kind of claimed reward is shown', () => {
  const claimed = {claimedGems: 5, claimedGold: 100, claimedBattlePassCoinCount: 2, claimedRosesCount: 3}
  // The hat comes without an amount and counts as 1; the others keep the amounts claimed. The
  // comparison also fixes the order in which they are shown.
  const rewards = new ClaimedRewards({...claimed, claimedAvatarItemId: 'hat'}).getRewards('rose-single')
  expect(rewards.map(({type, amount}) => `${amount} ${type}`)).toEqual([
    '1 AVATAR_ITEM',
    '5 GEM',
    '100 GOLD',
    '2 BATTLE_PASS_COIN',
    '3 ROSE_PACKAGE',
  ])
})
