/*
 * Checks the sentence and the role that a finished game yields, then how the rewards of the own
 * player are sorted into groups. The reward tests reduce each row to its bare amount, so an
 * expected value shows both which group an entry landed in and what share of it was paid. Reasons
 * that no group knows are mixed in to show that they drop out silently.
 */
import {expect, test} from 'vitest'
import {GameFinishedAward, GameResult} from '~/game/records/results'
import {Roles} from '~/roles/records/roles'

test('a result tells who has won', () => {
  const resultText = (status: string, winnerPlayerNames?: string[]) =>
    new GameResult({status, winnerPlayerNames}).getWinnerText()
  const tie = 'STATUS_GAME_OVER_ASSASSIN_TIE'
  const won = 'STATUS_GAME_OVER_WINNER_ASSASSIN'
  // "Ada, PhD" holds a comma and still counts as one name. `toString` is a member that every plain
  // object inherits, and it must not pass for a known status.
  expect([
    resultText(tie, ['Ada', 'Ben', 'Cleo']),
    resultText(tie, ['Ada, PhD', 'Ben']),
    resultText(tie, ['Ada']),
    resultText(tie),
    resultText(won, ['Ada']),
    resultText(won, []),
    resultText('STATUS_GAME_OVER_WINNER_VILLAGERS'),
    resultText('toString'),
  ]).toEqual([
    'Ada, Ben and Cleo share the victory',
    'Ada, PhD and Ben share the victory',
    'Ada share the victory',
    'The assassins share the victory',
    'Ada is the best assassin',
    'The best assassin has won',
    'The village is safe',
    'getWinnerText unknown',
  ])
  const zombies = new GameResult({status: 'STATUS_GAME_OVER_WINNER_ZOMBIES', honorEnabled: null})
  expect([zombies.getWinnerRole(), zombies.honorEnabled, zombies.toObject()]).toEqual([
    Roles.ZOMBIE,
    false,
    {status: 'STATUS_GAME_OVER_WINNER_ZOMBIES'},
  ])
  expect(new GameResult({status: 'STATUS_GAME_OVER_WINNER_LOVERS'}).getWinnerRole()).toBeUndefined()
})

test('experience is grouped by what it is for; whoever was away gets three quarters', () => {
  // The tie and the win both belong to the results, and the last one, 100, becomes the main award.
  // A streak of 0 stays among the extras, but bonus, clan and battle pass rows need more than 0.
  const awardedXp = [
    {reason: 'GAME_RESULT_TIE', xp: 10},
    {reason: 'GAME_FINISHED', xp: 30},
    {reason: 'GAME_RESULT_WIN_LOVER', xp: 100},
    {reason: 'WIN_STREAK', xp: 0},
    {reason: 'DOUBLE_XP', xp: 40, clanQuestXp: 10, battlePassXp: 0},
    {reason: 'ROLE_CARD_BONUS_BP', battlePassXp: 8},
    {reason: 'of tomorrow', xp: 5},
  ]
  const groups = (award: GameFinishedAward) =>
    [
      [award.getMainAward()].flatMap(row => row ?? []),
      award.getExtraAwards(),
      award.getBonusAwards(),
      award.getClanOnlyRewards(),
      award.getBattlePassOnlyRewards(),
      award.getChallengeAwards(),
    ].map(rows => rows.map(({xp}) => xp))
  expect(groups(new GameFinishedAward({awardedXp}))).toEqual([[100], [30, 0], [40], [10], [8], []])
  // Each row is multiplied by 0.75, so 30 becomes 22.5 and the challenge's 20 becomes 15. The
  // total of 180 stays as given.
  const away = new GameFinishedAward({
    awardedXp,
    awardedTotalXp: 180,
    offlineOnGameOver: true,
    claimedChallenges: [{description: 'Howl', xp: 20}],
  })
  expect([groups(away), away.awardedTotalXp]).toEqual([[[75], [22.5, 0], [30], [7.5], [6], [15]], 180])
})

test('items are grouped by reason, in the order in which the reasons are told', () => {
  const items = [
    ['LEVEL_UP', 1],
    ['CARD_PERK', 2],
    ['LEVEL_UP', 3],
    ['of tomorrow', 4],
  ].map(([reason, amount]) => ({reason, amount, type: 'GOLD'}))
  // The card perk comes first although a level-up leads the input. Within a group the input order
  // holds, hence 1 before 3.
  expect(
    new GameFinishedAward({awardedInventoryRewards: items})
      .getSortedInventoryRewards()
      .map(group => group.map(({amount}) => amount)),
  ).toEqual([[2], [1, 3]])
  expect(new GameFinishedAward({awardedRoleCardsGold: null})).toMatchObject({
    awardedRoleCardsGold: 0,
    battlePassRewards: 0,
    awardedXp: [],
  })
})
