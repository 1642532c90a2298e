/*
 * Checks the ways into a game against a test hub with planned server answers. Navigation is
 * replaced by spies that note the last target in `went`, and `dialog` reads what the player would
 * see. The tests cover introductions, entry conditions, the question about a game still running,
 * the settling of languages, and presses that are overtaken by something else.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {type Buttons, KEY_ALERT, frontDialog, hideAllModals, hideAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CUSTOM_GAMES,
  SCREEN_GAME,
  SCREEN_HOME,
  SCREEN_PLAY,
  SCREEN_RANKED_GAMES,
  SCREEN_TUTORIAL_INTRO,
} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getActiveGameModes, loadLastGame} from '~/play/operations/gameModes'
import {activeGameModes, activeGameModesSet, clearLastGame, lastGameSet} from '~/play/state/modes'
import {coreApi} from '~/core/api'
import {KEY_PLAYER, ownPlayerSet} from '~/core/state/ownPlayer'
import {MODAL_QUESTION} from '~/dashboard/dialogIds'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {introsSet} from '~/intros/state'
import {device} from '~/platform/current'
import {MODAL_GAME_MODE_INTO, MODAL_HERO_GAME, MODAL_RANKED_INTRO} from '~/play/dialogIds'
import {keptLanguage, languagesToChoose, offeredGameModes, settleLanguage} from '~/play/operations/languages'
import {handlePlayPressed} from '~/play/operations/lastGame'
import * as click from '~/play/operations/enterGame'
import {ActiveGameModes} from '~/play/records/activeGameModes'
import {totalWinCountSet} from '~/profile/state/stats'
import {gameLanguagesSet} from '~/settings/state'
import {openScreens} from '../../tests/screens'
import {visitHub, type Hub} from '../../tests/visitHub'
import {pressButton} from '../../tests/pressButton'

let hub: Hub
let went: unknown[]
beforeEach(async () => {
  hub = await visitHub()
  went = []
  // Both spies write to the same variable, so `went` holds the arguments of the latest navigation,
  // whichever kind it was. No screen is really opened.
  vi.spyOn(NavigationService, 'reset').mockImplementation(async (...to: unknown[]) => {
    went = to
  })
  vi.spyOn(NavigationService, 'push').mockImplementation(async (...to: unknown[]) => {
    went = to
  })
  // The modes must be loaded first, because `mode` looks them up in the store. The 100 wins keep
  // the win conditions out of the way of tests that are about something else.
  await hub.dispatch(getActiveGameModes())
  hub.dispatch(totalWinCountSet({totalWinCount: 100}))
})
type Shown =
  | {
      modalId?: string
      title?: string
      msg?: string
      handlePositive?: () => unknown
      buttons?: Buttons['buttons']
      handleClickPlay?: () => unknown
    }
  | undefined
/**
 * An alert wins over a dialog, so a test sees the alert when both are there.
 */
const dialog = () => (hub.read(KEY_ALERT) ?? hub.read(frontDialog)) as Shown
const mode = (category: string) => hub.read(activeGameModes)[category]!
/** Plays, and says where it led and what was said. */
async function play(way: Operation<unknown>) {
  // Leftovers of an earlier press are cleared first, so the returned pair belongs to this press
  // alone. Text is preferred to the id: a dialog without `msg` is reported by its `modalId`, and
  // undefined means that nothing was shown.
  went = []
  hub.dispatch(hideAllModals())
  hub.dispatch(hideAlert())
  await hub.dispatch(way)
  return [went, dialog()?.msg ?? dialog()?.modalId]
}

test('each way leads into its game, and says first what the kind of game is about', async () => {
  // These choices explain the names expected below: 'advanced' with 'de' gives 'advanced-de', and
  // 'crazy-fun' with 'fr' gives 'crazy-fun-fr'.
  hub.dispatch(gameLanguagesSet({advancedLanguage: 'de', crazyLanguage: 'fr'}))
  expect(await play(click.clickPlayQuickGame())).toEqual([[SCREEN_GAME], undefined])
  expect(await play(click.clickPlayCustomGames())).toEqual([[SCREEN_CUSTOM_GAMES], undefined])
  expect(await play(click.clickPlayRankedGames())).toEqual([[], MODAL_RANKED_INTRO])
  // The press itself led nowhere; confirming the introduction is what opens the ranked games.
  await dialog()!.handlePositive!()
  expect(went).toEqual([SCREEN_RANKED_GAMES])

  // A row holds the way to play, the game mode it should reach, and whether the introduction comes
  // up again on the second press.
  for (const [way, gameMode, isExplainedAgain] of [
    [click.clickPlayAdvancedGame, 'advanced-de', false],
    [() => click.clickPlaySandboxMode(mode('sandbox-2')), 'sandbox-2', false],
    [() => click.clickPlayCrazyFunGameMode(mode('crazy-fun')), 'crazy-fun-fr', true],
  ] as const) {
    expect(await play(way())).toEqual([[], MODAL_GAME_MODE_INTO])
    await dialog()!.handleClickPlay!()
    expect(went).toEqual([SCREEN_GAME, {gameMode}])
    // Once explained, a mode starts directly on the next press. The crazy mode is the exception
    // and shows its introduction again.
    expect(await play(way())).toEqual(
      isExplainedAgain ? [[], MODAL_GAME_MODE_INTO] : [[SCREEN_GAME, {gameMode}], undefined],
    )
  }
})

test('who has won too little, or has too low a level, is told so', async () => {
  // Four wins and level 2 fall short of what these four ways ask for. Which of the two conditions
  // stops a way may differ.
  hub.dispatch(totalWinCountSet({totalWinCount: 4}))
  hub.dispatch(ownPlayerSet({player: hub.read(KEY_PLAYER)!.copy({level: 2})}))
  for (const way of [
    click.clickPlayAdvancedGame(),
    click.clickPlayRankedGames(),
    click.clickPlaySandboxMode(mode('sandbox-2')),
    click.clickPlayCustomGames(),
  ]) {
    const [to, message] = await play(way)
    // The pattern accepts either refusal, the one that names the 4 wins or the one that asks for
    // level 3. The empty list proves that no screen was opened.
    expect([to, message]).toEqual([[], expect.stringMatching(/wins?\. You have 4|level 3/)])
  }
})

test('newcomers learn the game first, once', async () => {
  // A newcomer here has level 1, no experience points and no introductions seen. All of these are
  // set, since the hub's player may have more.
  hub.dispatch(ownPlayerSet({player: hub.read(KEY_PLAYER)!.copy({level: 1, xpTotal: 0})}))
  hub.dispatch(introsSet({intros: {}}))
  expect((await play(click.clickPlayQuickGame()))[0]).toEqual([SCREEN_TUTORIAL_INTRO, {startGameAfter: true}])
  // The player is still at level 1 with no points, so it is the first press that must have left
  // its mark for this one to reach the game.
  expect((await play(click.clickPlayQuickGame()))[0]).toEqual([SCREEN_GAME])
})

test("a phone's app that is too old for a mode is sent to its store", async () => {
  const os = vi.spyOn(device, 'os', 'get').mockReturnValue('android')
  // The required version is far beyond that of the app under test, and it is asked of Android
  // alone. That is why the same mode opens once the system reads 'web'.
  const active = ActiveGameModes.fromObject({
    activeGameModes: {quick: {id: 'quick', requiredAppVersions: [{platform: 'Android', versionNumber: 1e9}]}},
  })!
  hub.dispatch(activeGameModesSet({active}))
  expect(await play(click.clickPlayQuickGame())).toEqual([[], expect.stringContaining('Quick game')])
  os.mockReturnValue('web')
  expect((await play(click.clickPlayQuickGame()))[0]).toEqual([SCREEN_GAME])
})

test('a game that waits for the player is not given up unasked', async () => {
  const known = {gameId: 'g', serverUrl: 'http://nowhere.example'}
  // Stands for the new game the player wants. Its call count tells whether a press got through: it
  // rises when the last game is no obstacle and stays when the player is asked or warned.
  const other = vi.fn(async () => {})
  const leave = (isDead: boolean, serverUrl?: string) =>
    hub.dispatch(
      lastGameSet({
        game: {gameIdAndServerUrl: new GameIdAndServerUrl({...known, ...(serverUrl && {serverUrl})}), gameMode: 'en'},
        isDead,
      }),
    )
  // With no last game, and then with one marked dead, the press goes straight through, which makes
  // two calls.
  await hub.dispatch(handlePlayPressed(() => other()))
  leave(true)
  await hub.dispatch(handlePlayPressed(() => other()))
  expect(other).toHaveBeenCalledTimes(2)

  // Nobody can say whether it still runs.
  leave(false)
  await hub.dispatch(handlePlayPressed(() => other()))
  expect([other.mock.calls.length, hub.read(KEY_ALERT)?.title]).toEqual([2, 'No road to the village'])

  // The first answer feeds `loadLastGame`, the second the check made by the press that follows.
  // Both are good for one request.
  hub.world.planned.push(
    {path: '/games/api/public/game/mine', times: 1, body: {gameId: 'g', gameMode: 'en', isAlive: true}},
    {path: '/games/api/public/game/g/running', times: 1, body: {running: true}},
  )
  expect(await hub.dispatch(loadLastGame())).toBe(true)
  await hub.dispatch(handlePlayPressed(() => other()))
  expect([other.mock.calls.length, dialog()?.title]).toEqual([2, 'Your last game is still running'])
  // The negative button returns to the running game, carrying its id and server along. The
  // positive one, called next, gives it up and lets the new game begin as the third call.
  await pressButton(dialog()!, strings.warning_previous_running_negative)
  expect(went).toEqual([
    SCREEN_GAME,
    {lastGame: {gameIdAndServerUrl: {gameId: 'g', serverUrl: expect.stringContaining('/games')}, gameMode: 'en'}},
  ])
  await dialog()!.handlePositive!()
  expect(other).toHaveBeenCalledTimes(3)

  // Some servers no longer know a game that is over.
  hub.world.planned.push({path: '/games/api/public/game/g/running', times: 1, status: 404})
  // A 404 to the running check counts as "over", so the fourth call comes without a question.
  await hub.dispatch(handlePlayPressed(() => other()))
  expect(other).toHaveBeenCalledTimes(4)
})

test('a lost answer about the last game is asked for again before another one begins', async () => {
  const play = vi.fn(async () => {})
  const {planned} = hub.world
  // Three lost answers make the load give up and report false. The store then knows of no last
  // game, yet must not be taken to mean that there is none.
  planned.push({path: '/games/api/public/game/mine', times: 3, status: 0})
  expect(await hub.dispatch(loadLastGame())).toBe(false)
  planned.push(
    {path: '/games/api/public/game/mine', times: 1, body: {gameId: 'g', gameMode: 'en', isAlive: true}},
    {path: '/games/api/public/game/g/running', times: 1, body: {running: true}},
  )
  // The press repeats the failed load by itself, finds game 'g' alive, and asks instead of
  // playing.
  await hub.dispatch(handlePlayPressed(() => play()))
  expect([play.mock.calls.length, dialog()?.title]).toEqual([0, 'Your last game is still running'])

  // Nobody answers, and later on with a failure, which is an answer.
  hub.dispatch(clearLastGame())
  // Plans three answers for each of the two servers, so that neither of them can settle the matter
  // with a different one.
  const answer = (status: number) =>
    planned.push(
      ...['games', 'games-asia'].map(server => ({path: `/${server}/api/public/game/mine`, times: 3, status})),
    )
  answer(0)
  await hub.dispatch(loadLastGame())
  answer(0)
  await hub.dispatch(handlePlayPressed(() => play()))
  expect([play.mock.calls.length, dialog()?.title]).toEqual([0, 'No road to the village'])
  // Status 500 lets the game begin where status 0 stopped it with an alert: a server that fails
  // has still been reached.
  answer(500)
  await hub.dispatch(handlePlayPressed(() => play()))
  expect(play).toHaveBeenCalledTimes(1)
})

test('the language of a kind of game is one that is offered', async () => {
  const {dispatch, read} = hub
  const settle = (category: string) => dispatch(settleLanguage(category))
  dispatch(gameLanguagesSet({gameLanguage: 'de', advancedLanguage: 'xx'}))
  // The result tells whether the kept language had to change. 'de' is offered for the quick game
  // and stays, hence false; 'xx' is not offered for the advanced one and becomes 'en', hence true.
  expect([await settle('quick'), await settle('advanced'), await settle('ranked'), await settle('sandbox-2')]).toEqual([
    false,
    true,
    true,
    false,
  ])
  expect(['quick', 'advanced', 'ranked'].map(category => read(keptLanguage(category)))).toEqual(['de', 'en', 'en'])
  const offered = read(offeredGameModes('advanced'))
  // The language passed in leads the list when it can be chosen.
  expect(languagesToChoose(offered, 'tr').slice(0, 3)).toEqual(['tr', 'de', 'en'])
  // Polish has no name here.
  expect(languagesToChoose(offered, 'pl')).not.toContain('pl')

  // Before the servers have said what is open, nothing is written over the player's choice.
  dispatch(activeGameModesSet({active: new ActiveGameModes()}))
  dispatch(gameLanguagesSet({rankedLanguage: 'fr'}))
  // With no modes known, 'fr' cannot be judged, so it stays and the result is false.
  expect([await settle('ranked'), read(keptLanguage('ranked'))]).toEqual([false, 'fr'])
})

test('whoever has gone elsewhere before the answer comes is not pulled into a game', async () => {
  const {names} = openScreens(SCREEN_HOME, SCREEN_PLAY)
  // One answer serves the load and two serve the checks of the two presses below.
  hub.world.planned.push(
    {path: '/games/api/public/game/mine', times: 1, body: {gameId: 'g', gameMode: 'en', isAlive: true}},
    {path: '/games/api/public/game/g/running', times: 2, body: {running: false}},
  )
  await hub.dispatch(loadLastGame())
  const play = vi.fn(async () => {})
  await hub.dispatch(handlePlayPressed(() => play()))
  expect(play).toHaveBeenCalledTimes(1)
  // Deliberately not awaited: going back has to happen while the check is still under way. The
  // count then stays at the one call made before.
  const starting = hub.dispatch(handlePlayPressed(() => play()))
  NavigationService.back()
  await starting
  expect([names(), play.mock.calls.length]).toEqual([[SCREEN_HOME], 1])
})

test('of two ways to play that are pressed one after the other, only the later one counts', async () => {
  openScreens(SCREEN_HOME, SCREEN_PLAY)
  // A last game must exist, otherwise a press would have nothing to ask and could not be
  // overtaken.
  hub.dispatch(
    lastGameSet({game: {gameIdAndServerUrl: new GameIdAndServerUrl({gameId: 'g', serverUrl: 'x'}), gameMode: 'en'}}),
  )
  // Collects a resolver for each check, in the order of the presses, so the test decides when an
  // answer arrives. Resolving with undefined lets a press through.
  const answers: (() => void)[] = []
  vi.spyOn(coreApi, 'isGameRunning').mockImplementation(
    () => new Promise(resolve => void answers.push(() => resolve(undefined))),
  )
  const played: string[] = []
  const press = (way: string) => hub.dispatch(handlePlayPressed(() => played.push(way)))

  const first = press('quick')
  const second = press('advanced')
  // The answer to 'quick' arrives first and is still dropped, because 'advanced' was pressed in
  // the meantime.
  answers[0]!()
  await first
  answers[1]!()
  await second
  expect(played).toEqual(['advanced'])

  // The way to take over a seat asks nobody first.
  const third = press('quick')
  // Opening this dialog counts as a newer wish, so the pending press is dropped although no second
  // check was made.
  hub.dispatch(showModal(MODAL_HERO_GAME))
  answers[2]!()
  await third
  expect(played).toEqual(['advanced'])

  // What home asks by itself does not take the player's own wish away.
  openScreens(SCREEN_HOME)
  // A question that opens over home leaves the pending press valid, so 'invitation' is played once
  // its answer comes.
  const fourth = press('invitation')
  hub.dispatch(showModal(MODAL_QUESTION))
  answers[3]!()
  await fourth
  expect(played).toEqual(['advanced', 'invitation'])
})
