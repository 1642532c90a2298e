/** What the game servers know of the village: who plays, what they own, and what a game brings them. */
import type {PlainObject} from '~/base/record'
import {baseIdOf} from '~/rolecards/records/ability'
import {earnForClanAndQuest, hastenQuest} from '../clans/quests.ts'
import {advance} from '../core/battlePass.ts'
import {belongings, equippedRoleIcons} from '../core/belongings.ts'
import {isBlockedBy} from '../core/blockedPlayers.ts'
import {catalogue} from '../core/catalogue.ts'
import {advanceChallenges} from '../core/challenges.ts'
import {mayHost} from '../core/customGames.ts'
import {countTowardsDay} from '../core/dailyXp.ts'
import {runningEvent} from '../core/events.ts'
import {featureFlags} from '../core/flags.ts'
import {friendships} from '../core/friendships.ts'
import {logGame} from '../core/gameLogs.ts'
import {tables} from '../core/gameModes.ts'
import {pickedBy} from '../core/inventory.ts'
import {receiveHonor} from '../core/profile.ts'
import {rankedSeasons, RULES, type RankedGame} from '../core/rankedSeasons.ts'
import {fileReport, type Report} from '../core/reports.ts'
import {findAbility} from '../core/roleCards/abilities.ts'
import type {RoleCard} from '../core/roleCards/collection.ts'
import {roleCardsOf} from '../core/roleCards/owners.ts'
import {countGame, countUp} from '../core/stats.ts'
import {lookOf, villagers, type Villager} from '../core/villagers.ts'
import type {World} from '../world.ts'
import {doubled, withChallenges, withFirstGames, type Award} from './engine/award.ts'
import {activeAbility, type Card} from './engine/card.ts'
import type {Game} from './engine/game.ts'
import {tallyOf} from './tally.ts'
import type {Random} from './engine/random.ts'
import {isRole, type Person} from './engine/seat.ts'

/** A night, a discussion and a vote. */
const DAY_SECONDS = 120
/**
 * Compared with the finished games in the profile at the moment of the award: 0 and 1 still bring
 * the bonus, 2 no longer does.
 */
const FIRST_GAMES = 2

/**
 * The level is handed on even when it is to be hidden, so whoever shows it must heed `hidesLevel`.
 * A hidden clan tag, by contrast, is dropped here.
 */
function personOf(world: World, villager: Villager): Person {
  const {id, username, level, clanTag, equippedBackgroundId, profileIconInfo, gender} = villager.profile
  return {
    id,
    username,
    level,
    hidesLevel: villager.profile.visibilityLevel !== 'PUBLIC',
    more: {clanTag: villager.profile.hideClanTag ? undefined : clanTag, equippedBackgroundId, gender},
    items: {...lookOf(villager), profileIconBorderId: profileIconInfo.borderId},
    roleIcons: equippedRoleIcons(world, id),
  }
}

/** A game counts once, though its award changes when it is doubled, and not for those who fled. */
function completedChallenges(world: World, villager: Villager, game: Game) {
  // An entry in `game.awards` is the mark that this game has already advanced the challenges. The
  // first award must therefore be stored only after `earns` has worked it out, or no challenge
  // would move.
  const seat = game.seatOf(villager.id)
  if (!seat || seat.hasFled || game.awards.has(seat.id)) return []
  const {team, gridIdx, isAlive} = seat
  const hasWon = !!game.result?.winners.includes(seat)
  return advanceChallenges(world, villager, {team, gridIdx, hasWon, survived: isAlive, days: game.day})
}

/** By how many minutes the player's card brings the next stage of their clan's quest nearer: once a game. */
function hastened(world: World, {id}: Villager, game: Game) {
  const earlier = game.awards.get(id)
  // A later award repeats the minutes of the first without moving the quest again. `earns` always
  // writes this field, so returning nothing here would wipe them from the award.
  if (earlier) return earlier.clanQuestExtendedTimeInMinutes
  const card = game.seatOf(id)?.hand.card
  const minutes = activeAbility(game.settings, card, 'clan-quest-time-increase-by-play-time')?.value
  // Without such an ability, or with a value of 0, the quest is left alone.
  return minutes && hastenQuest(world, id, minutes)
}

/** Each new level brings a chest. An award that has been doubled can have brought some before. */
function withLevels(world: World, award: Award, levels: number): Award {
  // Only the new chests are given, while the award shows the sum. If it already holds 1 level and
  // 1 more is reached, one chest is handed over, `awardedLevels` becomes 2, and a single LEVEL_UP
  // reward of 2 replaces the earlier one.
  belongings(world, award.playerId).give({type: 'LOOT_BOX', amount: levels})
  const isChest = (reward: unknown) => (reward as {reason?: string}).reason === 'LEVEL_UP'
  const awardedLevels = levels + Number(award.awardedLevels ?? 0)
  return {
    ...award,
    awardedLevels,
    awardedLootBoxes: awardedLevels,
    awardedInventoryRewards: [
      ...award.awardedInventoryRewards.filter(reward => !isChest(reward)),
      {reason: 'LEVEL_UP', type: 'LOOT_BOX', amount: awardedLevels},
    ],
  }
}

/**
 * The advanced roles are offered only when the card is asked for by its base role. A card that was
 * found through one of its advanced roles brings its abilities but no further choice.
 */
function cardFor(role: string, {id, roleIdBase, roleIdsAdvanced, abilityIds}: RoleCard, autoPicks: boolean): Card {
  // An ability id that is not found is skipped. The abilities are then keyed by their base id, so
  // of two that share one the later wins.
  const abilities = abilityIds.flatMap(abilityId => findAbility(abilityId) ?? [])
  return {
    id,
    autoPicks,
    advancedRoles: role === roleIdBase ? roleIdsAdvanced.filter(isRole) : [],
    abilities: Object.fromEntries(
      abilities.map(each => [baseIdOf(each.id), {tier: each.tier, value: each.effectiveValue}]),
    ),
  }
}

/**
 * Nothing is kept between calls: each method looks the villager or the belongings up again by id,
 * so it sees what other parts of the world have changed during a game.
 */
export const neighbourhood = (world: World) => ({
  // A copy, so that a table that keeps or changes its flags does not touch the object that
  // `featureFlags` returns.
  flags: () => ({...featureFlags(world)}),
  festivalGarland: () => runningEvent(world).garland,
  find(playerId: string) {
    const villager = villagers(world).find(playerId)
    return villager && personOf(world, villager)
  },
  // An unknown id counts as no resident.
  isResident: (playerId: string) => !!villagers(world).find(playerId)?.isResident,
  winsOf: (playerId: string) => Number(villagers(world).find(playerId)?.profile.totalWinCount ?? 0),
  gamesOf: (playerId: string) => Number(villagers(world).find(playerId)?.profile.finishedGamesCount ?? 0),
  guest(random: Random, without: ReadonlySet<string>) {
    const {sittings} = tables(world)
    const residents = villagers(world).residents.filter(({id}) => !without.has(id) && !isBlockedBy(world, without, id))
    // Somebody who sits nowhere comes first. If all are busy, one who already sits at another
    // table is taken, and there is no guest only when nobody passes the filter above.
    const free = random.pick(residents.filter(({id}) => !sittings.has(id))) ?? random.pick(residents)
    return free && personOf(world, free)
  },
  rosesOf: (playerId: string, packageId: string) =>
    belongings(world, playerId).ownedRosePackages.find(owned => owned.rosePackageId === packageId)?.count ?? 0,
  // The type is looked up in the catalogue, since `concerns` in `talismans.ts` compares it with
  // roles and teams. An id that the catalogue lacks gets the type "undefined", which matches no
  // role and so never weighs in a draw.
  equippedTalismans: (playerId: string) =>
    belongings(world, playerId)
      .ownedTalismans.filter(({equipped, count}) => equipped && count > 0)
      .map(owned => ({...owned, type: String(catalogue(world).find('talismans', owned.talismanId)?.type)})),
  // The player must own the talisman, as is the case for ids that come from `equippedTalismans`.
  // An unknown id would throw.
  useTalisman(playerId: string, talismanId: string) {
    const owned = belongings(world, playerId).ownedTalismans.find(talisman => talisman.talismanId === talismanId)!
    owned.count -= 1
    // The last one is taken off with its use: a count of 3 becomes 2 and stays equipped, a count
    // of 1 becomes 0 and does not.
    owned.equipped = owned.count > 0
  },
  equippedCards: (playerId: string, role: string) =>
    roleCardsOf(world, playerId)
      .cards.filter(card => card.equipped && (card.roleIdBase === role || card.roleIdsAdvanced.includes(role)))
      .map(card => cardFor(role, card, pickedBy(world, playerId).has(role))),
  areFriends: (playerId: string, otherId: string) => friendships(world).of(playerId).has(otherId),
  // The giver's stock falls by `amount` once, however many receive, but the sent roses grow with
  // each receiver: 1 for fifteen players takes 1 from the package and counts as 15 sent. Receivers
  // who are not found count for neither side. Residents give without a stock and gather no roses
  // to spend.
  gaveRoses(playerId: string, packageId: string, amount: number, receiverIds: readonly string[]) {
    const giver = villagers(world).find(playerId)
    if (!giver) return
    if (!giver.isResident) belongings(world, playerId).add('rosePackages', packageId, -amount)
    for (const id of receiverIds) {
      const receiver = villagers(world).find(id)
      if (!receiver) continue
      if (!receiver.isResident) belongings(world, id).roseCount += amount
      countUp(receiver.profile, 'receivedRoses', amount)
      countUp(giver.profile, 'sentRoses', amount)
    }
  },
  honored(playerId: string) {
    const villager = villagers(world).find(playerId)
    if (villager) receiveHonor(villager.profile)
  },
  earns(earned: Award, earnedXp: number, game: Game): Award {
    const villager = villagers(world).find(earned.playerId)
    if (!villager) return earned
    const isNewcomer = !villager.isResident && Number(villager.profile.finishedGamesCount ?? 0) < FIRST_GAMES
    // The bonus for newcomers and the challenges come before the doubling, so `doubled` is given
    // an award that already holds them. When it returns nothing, the award stands as counted.
    const counted = withChallenges(
      isNewcomer ? withFirstGames(earned) : earned,
      completedChallenges(world, villager, game),
    )
    const award = (belongings(world, villager.id).ownsAutoDoubleXp && doubled(counted)) || counted
    // `earnedXp` is what is still to be paid and can be less than the award's total. With 100 to
    // pay, a total of 200 and challenges that raise it to 230, 130 are wanted. If the day lets
    // only 90 count, the award ends at 230 - 130 + 90 = 190.
    const wantedXp = earnedXp + award.awardedTotalXp - earned.awardedTotalXp
    const {counted: xp, resetTime} = countTowardsDay(world, villager.id, wantedXp)
    // Read before `earn`, which raises the level in this same profile. Afterwards the difference
    // would be 0 and no chest would be given.
    const before = villager.profile.level
    villagers(world).earn(villager, xp)
    const battlePassRewards = advance(world, villager.id, xp) || undefined
    const clanQuestRewards = earnForClanAndQuest(world, villager.id, xp) || undefined
    const levels = villager.profile.level - before
    return {
      ...(levels > 0 ? withLevels(world, award, levels) : award),
      awardedTotalXp: award.awardedTotalXp - wantedXp + xp,
      ...(resetTime && {maxXpResetTime: resetTime, canClaimDoubleXp: false}),
      battlePassRewards,
      clanQuestRewards,
      clanQuestExtendedTimeInMinutes: hastened(world, villager, game),
    }
  },
  mayHost: (playerId: string, wanted: PlainObject, current: PlainObject) => mayHost(world, playerId, wanted, current),
  canPayForRanked: (playerId: string) => belongings(world, playerId).silverCount >= RULES.goldPricePerGame,
  settleRanked(playerId: string, game: RankedGame) {
    const villager = villagers(world).find(playerId)
    return villager && !villager.isResident ? rankedSeasons(world).settle(villager, game) : undefined
  },
  // `fileReport` returns something only when it turns the report down, hence the negation.
  takesReport: (report: Report) => !fileReport(world, report),
  // Call it once for a game that has a result: it pays gold, writes the log and raises the
  // statistics without checking whether it has done so before.
  played(game: Game, departedIds: ReadonlySet<string>, usedTalismans: ReadonlyMap<string, number>) {
    const {seats, result, day, awards} = game
    for (const seat of seats) {
      // Whoever stayed has no `leftOn` and is counted up to the last day. Leaving on day 3 makes 3
      // * 120 = 360 seconds.
      const {id, role, team, isAlive, hasFled, leftOn = day} = seat
      const villager = villagers(world).find(id)
      if (!villager || villager.isResident) continue
      const gold = awards.get(id)?.awardedRoleCardsGold
      if (gold) belongings(world, id).give({type: 'GOLD', amount: gold})
      // A game without winners is a tie for everybody.
      const outcome = result!.winners.some(winner => winner.id === id) ? 'Win' : result!.winners.length ? 'Lose' : 'Tie'
      logGame(world, game, villager)
      // Lost skill points count as 0, not as a negative number. Having fled is asked before
      // `departedIds`, so a player to whom both apply has left alive.
      countGame(world, villager, {
        roleId: role,
        team,
        outcome,
        survived: isAlive,
        seconds: leftOn * DAY_SECONDS,
        tally: {
          ...tallyOf(game, seat),
          xpEarnedCount: awards.get(id)?.awardedTotalXp ?? 0,
          rankedSkillPointsEarnedCount: Math.max(0, Number(awards.get(id)?.skillChange ?? 0)),
          playedWithFriendsCount: Number(seats.some(other => friendships(world).of(id).has(other.id))),
          consumedTalismansCount: usedTalismans.get(id) ?? 0,
        },
        left: hasFled ? 'alive' : departedIds.has(id) ? 'dead' : undefined,
      })
    }
  },
})
