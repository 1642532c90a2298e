/*
 * Checks the clan quest rules and dialogs against the local server code, whose world the tests
 * hold and change directly. The first group sends requests through clanApi and moves the world's
 * clock. The second opens real dialogs, presses buttons by their labels and compares what the app
 * shows with what the server's objects hold. Those objects are live, so a figure needed for
 * comparison is copied before the action that changes it.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react'
import {afterEach, describe, expect, test, vi} from 'vitest'
import {clockText, DAY, HOUR, MINUTE} from '~/base/durations'
import {hideModal, showModal} from '~/base/modals'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {clanApi} from '~/clans/api'
import * as ids from '~/clans/dialogIds'
import {getOwnClanOrOpenRequests} from '~/clans/operations/membership'
import {getOwnClan} from '~/clans/operations/ownClan'
import {showClanQuestReward} from '~/clans/quests/operations'
import {refundPercent} from '~/clans/records/quests'
import {KEY_AVAILABLE_CLAN_QUESTS, filteredClanQuests} from '~/clans/state/quests'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {initSettings} from '~/settings/operations'
import {pendingReward} from '~/shop/rewards/state'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {clans} from '../../../server/clans/clans.ts'
import {placeInClan, type Placement} from '../../../server/clans/control.ts'
import {ALL_QUESTS} from '../../../server/clans/questCatalogue.ts'
import {placeOnQuest, type QuestMoment} from '../../../server/clans/questControl.ts'
import {earnForClanAndQuest, questsOf} from '../../../server/clans/quests.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {comesByChance} from '../../../server/core/catalogue.ts'
import {visitClan} from '../../../tests/visitClan'
import {settled} from '../../../tests/visitHub'
import {press, SLOW, visitShop} from '../../../tests/visitShop'

// Rendering dialogs and waiting for several requests in a row can outlast Vitest's default limit.
vi.setConfig({testTimeout: 30_000})
// Some tests fake the Date. Without this, the tests after them would run on a shifted clock.
afterEach(() => vi.useRealTimers())

const ME = READY_PLAYER.id

test('refunds and waits are written as the player is told', () => {
  // Three quarters, shared over the stages still open and rounded down: 3 of 6 reached gives 37.5,
  // written as 37, and 5 of 6 gives 12.5, written as 12.
  expect([0, 1, 2, 3, 4, 5, 6].map(reached => refundPercent(reached, 6))).toEqual([75, 62, 50, 37, 25, 12, 0])
  // Hours run on past a day instead of turning into days, and a time already passed stays at zero
  // instead of going negative.
  expect([5000, HOUR + 125_000, 30 * HOUR, -1].map(clockText)).toEqual(['00:00:05', '01:02:05', '30:00:00', '00:00:00'])
})

describe('in the local world', () => {
  test('no quest pays what is earned elsewhere', () => {
    // Collects the outfit items of the whole catalogue. Comparing the offending ids with an empty
    // list makes a failure name them.
    const itemIds = ALL_QUESTS.flatMap(({rewards}) => rewards.flatMap(reward => reward.avatarItemId ?? []))
    expect(itemIds.filter(id => !comesByChance({id}))).toEqual([])
  })

  // Requests go straight to the API, so it is the server that has to refuse, whatever buttons the
  // dialogs hide.
  test.each([
    ['claim', () => clanApi.claimClanQuest({questId: 'quest-fair'})],
    ['shuffle', () => clanApi.shuffleQuests()],
    ['skip', () => clanApi.skipClanQuestWaitingTime()],
    ['claim time', () => clanApi.claimClanQuestTime()],
    ['cancel', () => clanApi.cancelActiveQuest()],
  ])('a member may not %s', async (_, request) => {
    await visitClan({as: 'member'})
    await expect(request()).rejects.toMatchObject({code: 403})
  })

  // Follows one quest from a doubled claim through six stages to the history.
  test('a quest is paid once, pays each stage once, and ends in the history', async () => {
    const {world, clan} = await visitClan({as: 'coLeader'})
    const offer = await clanApi.getAvailableQuests()
    const quest = offer.quests[0]!
    // Copied now, because clan is the server's own object and changes with the claim.
    const [gold, finished] = [clan.gold, clan.questHistoryCount]
    // Both claims are sent before either is answered. Which of them wins does not matter, hence
    // the sorted outcomes; the gold below must have gone down by one price.
    const claims = await Promise.allSettled([1, 2].map(() => clanApi.claimClanQuest({questId: quest.id})))
    expect(claims.map(({status}) => status).sort()).toEqual(['fulfilled', 'rejected'])
    expect(clan.gold).toBe(gold - offer.goldPrice(quest, questsOf(clan).participantIds.length))

    const owned = belongings(world, ME)
    const [silver, gems] = [owned.silverCount, clan.gems]
    for (let stage = 1; stage <= 6; stage++) {
      // The first call brings far more XP than a stage needs and finishes exactly one. The second
      // finishes none, because the next stage is still waiting to open.
      expect([earnForClanAndQuest(world, ME, 99_999), earnForClanAndQuest(world, ME, 99_999)]).toEqual([1, 0])
      // No wait follows the sixth stage, so there are five skips. With the first one free, four
      // are paid in gems.
      if (stage < 6) await clanApi.skipClanQuestWaitingTime()
    }
    const active = (await clanApi.getActiveQuest())!
    // XP beyond a stage's need is not kept: after all those large earnings the total is exactly
    // six stages' worth.
    expect([active.allTiersUnlocked(), active.xp]).toEqual([true, 6 * active.xpPerReward])
    expect(owned.silverCount).toBe(silver + 150)
    // The first skip of a day is free.
    expect(clan.gems).toBe(gems - 4 * offer.gemPriceSkipQuestWait(active.participantsCount))
    // After the last stage there is no wait left to skip, which is a conflict and not a missing
    // right.
    await expect(clanApi.skipClanQuestWaitingTime()).rejects.toMatchObject({code: 409})

    // Moves the server's clock and leaves the Date of the test alone. Two days on, the completed
    // quest is no longer active and has added one entry to the history.
    world.clockShift += 2 * DAY
    const history = await clanApi.getClanQuestHistory()
    expect([await clanApi.getActiveQuest(), history.length, history[0]!.quest.id]).toEqual([
      undefined,
      finished + 1,
      quest.id,
    ])
  })

  test('who sits out neither counts nor is paid; a stage that is not reached in time ends the quest', async () => {
    const {world, clan} = await visitClan({as: 'leader'})
    // With everybody sitting out, the claim below has no participants and is refused.
    await clanApi.leaderChangeQuestParticipationForAll({participate: false})
    const questId = (await clanApi.getAvailableQuests()).quests[0]!.id
    await expect(clanApi.claimClanQuest({questId})).rejects.toMatchObject({code: 409})
    // Has to be someone other than the player, who goes on sitting out for the rest of the test.
    const veteran = clan.members[0]!
    veteran.participateInClanQuests = true
    await clanApi.claimClanQuest({questId})

    const silver = belongings(world, ME).silverCount
    // The same XP counts 0 for the player and finishes a stage for the veteran. The player's
    // silver stays the same although the stage was reached.
    expect([ME, veteran.playerId].map(id => earnForClanAndQuest(world, id, 99_999))).toEqual([0, 1])
    expect(belongings(world, ME).silverCount).toBe(silver)

    world.clockShift += 25 * HOUR
    // After 25 hours the second stage is running: one stage is reached and the next is not
    // finished. Its time can be extended once, and a second request is a conflict.
    expect(await clanApi.claimClanQuestTime()).toMatchObject({tier: 1, tierFinished: false})
    await expect(clanApi.claimClanQuestTime()).rejects.toMatchObject({code: 409})
    // The two checks close in on the end: 25 + 46 = 71 hours after the claim the quest still runs,
    // and 2 hours later, at 73, it is gone.
    world.clockShift += 46 * HOUR
    expect(await clanApi.getActiveQuest()).toBeDefined()
    world.clockShift += 2 * HOUR
    expect(await clanApi.getActiveQuest()).toBeUndefined()
    // The failed quest keeps the one stage it reached.
    expect((await clanApi.getClanQuestHistory())[0]).toMatchObject({tier: 1})
  })

  test('residents vote, buy quests and finish them as the clock goes on', async () => {
    const {world, clan} = await visitClan({tag: 'MOON'})
    const offer = await clanApi.getAvailableQuests()
    expect(offer.quests.flatMap(quest => offer.votersOf(quest)).length).toBeGreaterThan(0)
    const finished = clan.questHistoryCount
    world.clockShift += 21 * DAY
    // Called for its effect on the world, as the result is not used. The next line reads the clan
    // object directly, without a request that could bring it up to date.
    clans(world)
    expect(clan.questHistoryCount).toBeGreaterThan(finished)
    expect((await clanApi.getAvailableQuests()).quests).not.toEqual(offer.quests)
  })
})

describe('in the dialogs', () => {
  // The order matters: the clan and the quest's moment are set on the server first, so that the
  // loads bring them into the app before the dialog opens. Settings and feature flags are loaded
  // in the same step.
  async function open(id: typeof ids.MODAL_ACTIVE_CLAN_QUEST, as: Placement['as'], moment?: QuestMoment) {
    const visit = await visitShop()
    const clan = placeInClan(visit.world, {as})
    if (moment) placeOnQuest(visit.world, moment)
    await act(async () => {
      await visit.dispatch(loadFeatureFlags())
      await visit.dispatch(initSettings())
      await visit.dispatch(getOwnClanOrOpenRequests())
      visit.dispatch(showModal(id))
    })
    // The offer as the app first loaded it. It stays as it was after a shuffle, while quests is
    // the server's live object, so the two can be compared.
    const offer = visit.read(KEY_AVAILABLE_CLAN_QUESTS)!
    const quests = questsOf(clan)
    // Priced for those who take part at the opening. A test that changes participation has to work
    // out its own price.
    const goldPrice = offer.goldPrice(offer.quests[0]!, quests.participantIds.length)
    return {...visit, clan, quests, offer, goldPrice, goldButton: goldPrice.toLocaleString('en')}
  }
  const until = (check: () => void) => waitFor(check, SLOW)
  // Gives null for a missing button instead of throwing, so that absence can be checked too.
  const button = (name: string) => screen.queryByRole('button', {name})

  test('a vote moves and is taken back; a member cannot start the quest', async () => {
    const {world, quests, offer, goldButton, alert} = await open(ids.MODAL_AVAILABLE_CLAN_QUESTS, 'member')
    // Asks the server and not the screen. It finds the first entry with the player's vote, or -1
    // without one.
    const votedFor = () => offer.quests.findIndex(({id}) => quests.offer.votersOf(id, world.now()).includes(ME))
    for (const [label, index] of [
      ['Gold quest 2', 1],
      ['Swap', 4],
    ] as const) {
      await press(`Vote: ${label}`)
      await screen.findByRole('button', {name: `Your vote: ${label}`}, SLOW)
      // The index 4 in the second round also proves that the vote for entry 1 is gone, since that
      // would be found first.
      expect(votedFor()).toBe(index)
    }
    // Voting for the same entry again takes the vote back.
    await clanApi.voteShuffle()
    expect(votedFor()).toBe(-1)
    expect([button(strings.clan_quests_swap), button(strings.quest_disable_all)]).toEqual([null, null])

    await press('Gold quest 1')
    // The price can be pressed by a member too; the refusal comes from beginClaim, before any
    // dialog of participants opens.
    await press(goldButton)
    expect(alert()?.msg).toBe(strings.clan_only_leader_can_claim_quest)
  })

  test('a refused claim is no success; the next one spends the last coin and starts the quest', async () => {
    const visit = await open(ids.MODAL_AVAILABLE_CLAN_QUESTS, 'leader')
    await press('Gold quest 1')
    await press(visit.goldButton)
    // Leaves exactly the price in the treasury, the edge at which a purchase must still pass.
    visit.clan.gold = visit.goldPrice
    // Prepares the answer to the next claim. The one after it reaches the real server code again.
    visit.next('/clanQuests/claim', {status: 409, body: {message: 'Not today'}})
    await press(strings.common_buy)
    // The label with the price is pressed twice on the way: first on the quest, then on the alert
    // that asks for the final yes.
    await press(visit.goldButton)
    await until(() => expect(visit.alert()?.msg).toBe('Not today'))
    // After the refusal the list of participants is still in front and the server has started
    // nothing, so the player can try again from there.
    expect([visit.openDialogs().at(-1), visit.quests.active]).toEqual([ids.MODAL_CLAN_QUEST_MEMBER, undefined])

    await press(strings.common_ok)
    await press(strings.common_buy)
    await press(visit.goldButton)
    await until(() => expect(visit.openDialogs()).not.toContain(ids.MODAL_CLAN_QUEST_MEMBER))
    expect([visit.quests.running?.quest.id, visit.clan.gold]).toEqual([visit.offer.quests[0]!.id, 0])
  })

  test('a quest that has become dearer since the question is asked about again, also when nobody told the app', async () => {
    const visit = await open(ids.MODAL_AVAILABLE_CLAN_QUESTS, 'leader')
    const member = visit.clan.members.find(({playerId}) => playerId !== ME)!
    member.participateInClanQuests = false
    // The app is told of the member who sits out, so it starts from the lower price.
    await act(async () => void (await visit.dispatch(getOwnClan())))
    await press('Gold quest 1')
    const cheaper = visit.offer.goldPrice(visit.offer.quests[0]!, visit.quests.participantIds.length)
    await press(numberText(cheaper))
    await press(strings.common_buy)
    // Changed on the server alone. The app learns of it when askToPay loads the quests again after
    // the yes.
    member.participateInClanQuests = true
    await press(numberText(cheaper))
    // The new question bears the full price, and nothing has been bought at either one.
    await until(() => expect(visit.alert()?.positiveBtnText).toBe(visit.goldButton))
    expect(visit.quests.active).toBeUndefined()
  })

  test('whoever has left a purchase is neither asked about it again nor led away by it', async () => {
    const visit = await open(ids.MODAL_AVAILABLE_CLAN_QUESTS, 'leader')
    const member = visit.clan.members.find(({playerId}) => playerId !== ME)!
    member.participateInClanQuests = false
    await act(async () => void (await visit.dispatch(getOwnClan())))
    const cheaper = visit.offer.goldPrice(visit.offer.quests[0]!, visit.quests.participantIds.length)
    // Confirms a purchase and leaves while the prices are still loading. Whatever the outcome, the
    // dialog opened since must stay in front and no alert may appear.
    const buyAndLeave = async (price: string) => {
      await press('Gold quest 1')
      await press(price)
      await press(strings.common_buy)
      member.participateInClanQuests = true
      // Holds the reload back long enough for the player to leave before it is answered.
      visit.next('/clanQuests/available', {delayMs: 200})
      await press(price)
      act(() => {
        visit.dispatch(hideModal(ids.MODAL_CLAN_QUEST_MEMBER))
        visit.dispatch(showModal(ids.MODAL_CLAN_ANNOUNCEMENTS))
      })
      // Longer than the delayed answer, so that a late alert would have shown up by the check
      // below.
      await act(() => settled(500))
      expect([visit.openDialogs().at(-1), visit.alert()]).toEqual([ids.MODAL_CLAN_ANNOUNCEMENTS, undefined])
      act(() => visit.dispatch(hideModal(ids.MODAL_CLAN_ANNOUNCEMENTS)))
    }
    // The first round confirms the lower price after the member has joined again, so nothing is
    // bought. In the second the price has not changed, and the purchase goes through although the
    // player has left.
    await buyAndLeave(numberText(cheaper))
    expect(visit.quests.active).toBeUndefined()
    await buyAndLeave(visit.goldButton)
    expect(visit.quests.active).toBeDefined()
  })

  test('a free shuffle needs no gems; the next is stopped before it is sent', async () => {
    const visit = await open(ids.MODAL_AVAILABLE_CLAN_QUESTS, 'leader')
    // An empty treasury shows that the free shuffle passes the check with a price of 0.
    visit.clan.gems = 0
    await press(strings.clan_quests_swap)
    await press(strings.common_shuffle_free)
    await until(() => expect(visit.quests.hasFreeShuffle).toBe(false))
    await press(strings.clan_quests_swap)
    // The alert's button has the same label as the one in the dialog, so the second press is the
    // confirmation.
    await press(strings.clan_quests_swap)
    await until(() => expect(visit.alert()?.msg).toContain(strings.clan_claim_quest_not_enough_gems))
    // One request for two attempts: the paid shuffle ended at the treasury check in the app.
    expect(visit.paths().filter(path => path === 'POST /clanQuests/shuffle')).toHaveLength(1)
    expect(visit.quests.offer.quests[0]!.id).not.toBe(visit.offer.quests[0]!.id)
  })

  test('a leader skips the wait, claims time and cancels', async () => {
    const {quests, clan, alert, openDialogs} = await open(ids.MODAL_ACTIVE_CLAN_QUEST, 'leader', {tier: 3})
    // A round sum makes the refund easy to follow, whatever the quest would have cost.
    Object.assign(quests.running!, {payment: {currency: 'gold', amount: 1000}})
    // The expected balance once the time is claimed: 100 gold and 20 more for each participant.
    // With 10 of them that is 300.
    const gold = clan.gold - (100 + 20 * quests.participantIds.length)
    await press(strings.common_skip_waiting)
    await press(strings.common_skip_waiting_free)
    // Possible after the skip, which has opened the next stage. The first press asks and the
    // second confirms.
    await press(strings.common_claim_time)
    await press(strings.common_claim_time)
    await until(() => expect(clan.gold).toBe(gold))
    await press(strings.clan_cancel_quest)
    // Time has been claimed for this stage, so its button is gone. Three of six stages reached
    // give 37 percent.
    expect([button(strings.common_claim_time), alert()?.msg]).toEqual([null, expect.stringContaining('37%')])
    await press(strings.common_yes)
    await until(() => expect(openDialogs()).toEqual([]))
    // 37 percent of the 1000 gold set above comes back.
    expect([quests.active, clan.gold]).toEqual([undefined, gold + 370])
  })

  test('when the wait is over, nothing is left to skip and the next stage is loaded', async () => {
    const {world} = await open(ids.MODAL_ACTIVE_CLAN_QUEST, 'leader', {tier: 1})
    // Waits for the dialog to show the running wait before the clock jumps past its end.
    await screen.findByRole('button', {name: strings.common_skip_waiting}, SLOW)
    const later = Date.now() + DAY + MINUTE
    // Fakes the Date and leaves the timers real, so that the second clock and the waiting of the
    // test still run. The faked Date moves on with real time.
    vi.useFakeTimers({toFake: ['Date'], now: later, shouldAdvanceTime: true})
    // Puts the server at the same moment. Otherwise it would still send the stage as waiting.
    vi.spyOn(world, 'now').mockReturnValue(later)
    await screen.findByText('Stage 2 of 6', {}, SLOW)
    expect(button(strings.common_skip_waiting)).toBeNull()
  })

  test('a quest whose time has run out says so, and is not cancelled any more', async () => {
    const {world} = await open(ids.MODAL_ACTIVE_CLAN_QUEST, 'leader', {tier: 1, xpNeeded: 20})
    await screen.findByRole('button', {name: strings.clan_cancel_quest}, SLOW)
    // The server goes on sending it.
    vi.spyOn(world, 'now').mockReturnValue(Date.now())
    // Comes after the server's clock is fixed, because that line reads Date.now(). The other way
    // round, the server would move two days ahead as well and end the quest.
    vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 2 * DAY, shouldAdvanceTime: true})
    await screen.findByText(strings.clan_quest_offer_time_up, {}, SLOW)
    expect(button(strings.clan_cancel_quest)).toBeNull()
  })

  test('a game that finishes a stage shows its reward', async () => {
    const visit = await visitClan()
    const {quest} = placeOnQuest(visit.world, {tier: 1, xpNeeded: 20})
    // 25 XP covers the 20 that are missing, which finishes one stage.
    expect(earnForClanAndQuest(visit.world, ME, 25)).toBe(1)
    await visit.dispatch(showClanQuestReward())
    // One stage was reached before, so the stage just finished pays the second reward, at index 1.
    expect(visit.read(pendingReward)?.reward).toMatchObject(quest.rewards[1]!)
  })

  test('a filter holds one value for each group, and a second tap clears it', async () => {
    const {read, openDialogs} = await open(ids.MODAL_ALL_CLAN_QUESTS, 'member')
    await until(() => expect(read(filteredClanQuests)).toHaveLength(12))
    await press(strings.common_filter)
    // Gold after gem shows 8 quests and not 12, so it has replaced gem instead of adding to it.
    // The second tap on gold brings back all 12.
    for (const [name, count] of [
      [strings.clan_quests_filter_gem, 4],
      [strings.clan_quests_filter_gold, 8],
      [strings.clan_quests_filter_gold, 12],
    ] as const) {
      fireEvent.click(await screen.findByRole('checkbox', {name}, SLOW))
      await until(() => expect(read(filteredClanQuests)).toHaveLength(count))
    }
    expect(openDialogs()).toEqual([ids.MODAL_ALL_CLAN_QUESTS_FILTER])
  })

  test('heroes who have left are hidden until asked for', async () => {
    await open(ids.MODAL_CLAN_QUEST_HEROES, 'member')
    const box = await screen.findByRole('checkbox', {name: strings.hide_players_not_in_clan}, SLOW)
    // The subtitle of RankedRow marks those who have left, so its absence shows that they are
    // hidden.
    expect(screen.queryByText(strings.quest_heroes_left_clan)).toBeNull()
    fireEvent.click(box)
    expect(screen.getAllByText(strings.quest_heroes_left_clan)).toHaveLength(1)
  })
})
