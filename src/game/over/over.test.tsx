/** The end of a game, as a player goes through it. */
import {act, fireEvent, render, screen, within} from '@testing-library/react'
import type {ComponentType} from 'react'
import {afterEach, beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {KEY_ALERT, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CUSTOM_GAMES,
  SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
  SCREEN_GAME,
  SCREEN_GAME_OVER_HONOR,
  SCREEN_GAME_OVER_REWARDS,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_LOOTBOX,
} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import '~/game/events/all'
import {featureHooks} from '~/game/operations/featureHooks'
import {MODAL_GAME_OVER_STATS} from '~/game/over/dialogIds'
import {GameOverStatsModal} from '~/game/over/dialogs/GameOverStatsModal'
import {GameOver} from '~/game/over/GameOver'
import {GameOverChat} from '~/game/over/GameOverChat'
import {GameOverHonorScreen} from '~/game/over/GameOverHonorScreen'
import {GameOverRewardsScreen} from '~/game/over/GameOverRewardsScreen'
import {playAgain} from '~/game/over/operations'
import {SkillReward} from '~/game/over/rewards/SkillReward'
import {hostPlayerIdSet, playAgainSet} from '~/game/state/lobby'
import {playersSet} from '~/game/state/players'
import {canDoubleXp, showWaitingForHost} from '~/game/state/queries/after'
import {connectedSet} from '~/game/state/status'
import {claimDoubleXpOnReconnectSet, KEY_GAME_RESULT} from '~/game/state/results'
import {device} from '~/platform/fake/current'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {changeSettings, initSettings} from '~/settings/operations'
import {StackDialogs} from '~/ui/dialog/context'
import {settled, visitHub, type Hub} from '../../../tests/visitHub'
import {fakeFeatureHooks} from '../../../tests/featureHooks.ts'

// Vitest moves this call above the imports, so the screens below already load the plain list.
vi.mock('~/ui/layout/List', () => import('../../../tests/plainList'))

/**
 * Both are set anew before each test, and the helpers below read them when called, not when
 * defined.
 */
let hub: Hub
let own: string
/**
 * The spies live as long as the module, so their recorded calls would carry over from test to test
 * if the setup did not reset them.
 */
const reset = vi.spyOn(NavigationService, 'resetNavigationActions')
const resetOne = vi.spyOn(NavigationService, 'reset')
const push = vi.spyOn(NavigationService, 'push')
const emit = vi.spyOn(connection, 'emit')
beforeEach(async () => {
  nextGame()
  hub = await visitHub()
  own = hub.read(ownPlayerId)!
  // Runs after the hub is built, so navigation during the setup is not counted. The stubs resolve
  // without navigating, which lets code that awaits them go on.
  for (const way of [reset, resetOne, push]) way.mockReset().mockResolvedValue()
  emit.mockReset().mockReturnValue(true)
  // The three cover the cases of the honor screen: the player, somebody else who can be honored,
  // and one who fled. Further seats stay empty.
  hub.dispatch(
    playersSet({
      players: [
        new Player({id: own, username: 'Maren', gridIdx: 0, isAlive: true}),
        new Player({id: 'ann', username: 'Ann', gridIdx: 1}),
        new Player({id: 'bo', username: 'Bo', gridIdx: 2, killedCause: 'SUICIDE'}),
      ],
    }),
  )
})
afterEach(() => {
  // Puts real time back even when a test fails between faking the timers and restoring them.
  vi.useRealTimers()
  nextGame()
})

/**
 * Goes through the same entry as a server message. Running inside act lets React finish drawing
 * before the test looks at the screen.
 */
const tell = (event: string, payload: object) =>
  act(async () => {
    receive(hub, event, payload)
    await settled()
  })
/**
 * The extra fields change only the game result. Who has won is set by the second argument: the
 * default gives a mapping with just the own id set to true, while ['ann'] makes the player lose.
 */
const finish = (more: object = {}, winners: readonly string[] = [own]) =>
  tell('game-finished', {
    playersRoleMapping: {},
    originalPlayersRoles: {},
    gameResult: {
      status: 'STATUS_GAME_OVER_WINNER_VILLAGERS',
      useReworkedGameOverScreen: true,
      honorEnabled: true,
      ...more,
    },
    playersWinnerMapping: Object.fromEntries(winners.map(id => [id, true])),
  })
/**
 * The extra fields are spread last, so they can replace a default, as with a total of 0 in place
 * of 85.
 */
const award = (more: object = {}) =>
  tell('game-finished-award', {
    playerAward: {
      playerId: own,
      awardedTotalXp: 85,
      awardedXp: [{reason: 'GAME_RESULT_WIN_VILLAGE', xp: 85}],
      awardedInventoryRewards: [],
      ...more,
    },
  })
const show = (Piece: ComponentType<any>, props: object = {}) =>
  act(async () => {
    render(
      <Provider store={hub}>
        <Piece {...props} />
      </Provider>,
    )
    await settled()
  })
/**
 * Looking up the button throws when none or several match, so a press also checks that exactly one
 * such button is there.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', {name}))
    await settled()
  })

test('the way on waits a moment for the award, then it leads home; an award that comes late still leads to the honor', async () => {
  await finish()
  // Only the two timeout functions are faked; promises and the clock go on as usual.
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  await act(async () => {
    render(
      <Provider store={hub}>
        <GameOver />
      </Provider>,
    )
  })
  const goOn = () => screen.getByRole('button', {name: strings.game_over_continue})
  // The result is shown at once, and only the way on is busy while the award is outstanding.
  expect([goOn().getAttribute('aria-busy'), screen.queryByText(strings.common_victory) !== null]).toEqual([
    'true',
    true,
  ])
  // Five seconds must be enough for the waiting to end. The test does not pin the exact moment.
  await act(async () => {
    vi.advanceTimersByTime(5000)
  })
  expect([goOn().getAttribute('aria-busy'), screen.queryByText(strings.game_over_award_missing) !== null]).toEqual([
    'false',
    true,
  ])
  vi.useRealTimers()
  await press(strings.game_over_continue)
  await vi.waitFor(() => expect(resetOne).toHaveBeenCalledWith(SCREEN_HOME))
  expect(hub.read(KEY_GAME_RESULT)).toBeUndefined()

  // The same mounted screen gets a second result after the first was cleared, so it must follow
  // the state and not keep the notice about the missing award.
  await finish()
  await award()
  expect(screen.queryByText(strings.game_over_award_missing)).toBeNull()
  await press(strings.game_over_continue)
  await vi.waitFor(() => expect(push).toHaveBeenCalledWith(SCREEN_GAME_OVER_HONOR), {timeout: 15_000})
})

test('the board shows through while the hint is held, also by a key', async () => {
  await finish()
  await show(GameOver)
  const hint = screen.getByRole('button', {name: strings.game_over_peek})
  // Reads the style anew on each call, since the polling below has to see it change.
  const opacity = () => getComputedStyle(screen.getByTestId('game-over')).opacity
  fireEvent.keyDown(hint, {key: 'Enter'})
  await vi.waitFor(() => expect(opacity()).toBe('0'))
  fireEvent.keyUp(hint, {key: 'Enter'})
  await vi.waitFor(() => expect(opacity()).not.toBe('0'))
})

test('the older form has every way on the board, with and without an award', async () => {
  hub.dispatch(playAgainSet({playAgain: {gameMode: 'en'}}))
  // The player is not among the winners, so the defeat title is expected although the status names
  // the villagers.
  await finish({useReworkedGameOverScreen: false}, ['ann'])
  await show(GameOver)
  // A button without a label adds an empty list, which flatMap drops, so only labelled buttons are
  // compared.
  const names = () => screen.getAllByRole('button').flatMap(button => button.getAttribute('aria-label') ?? [])
  expect([names(), screen.queryByText(strings.common_defeat) !== null]).toEqual([
    [strings.common_home, strings.game_over_play_again],
    true,
  ])
  // Each award replaces the one before. In the third case the total is still 85 from the defaults,
  // yet the title names the skill: a gain in skill goes before experience. Lost skill with a total
  // of 0 gives no button at all.
  for (const [awarded, title] of [
    [{}, '+85 xp'],
    [{awardedRoleCardsGold: 30}, '85 xp + 30'],
    [{skillChange: 12}, '+12 skill points'],
    [{skillChange: -12, awardedTotalXp: 0}, undefined],
  ] as const) {
    await award(awarded)
    expect(names()).toEqual([strings.common_home, strings.game_over_play_again, ...(title ? [title] : [])])
  }
})

test('the details announce a level only when one was gained', async () => {
  await finish()
  // Zero levels must count as none, so testing merely whether the field is present would not do.
  await award({awardedLevels: 0})
  hub.dispatch(showModal(MODAL_GAME_OVER_STATS))
  await show(StackDialogs, {render: () => <GameOverStatsModal />})
  expect(screen.queryByText(strings.game_over_level_reached)).toBeNull()
  // The dialog stays open and has to pick up the new award by itself.
  await award({awardedLevels: 1})
  expect(screen.queryByText(strings.game_over_level_reached)).not.toBeNull()
})

test('lost skill is counted out', async () => {
  await show(SkillReward, {gameFinishedAward: {skillChange: -2, newSkill: 900}, animateCounter: true})
  const text = () => screen.getByTestId('skill-reward').textContent
  // The pattern is anchored at the start, so the count has to arrive at -2. The limit of the whole
  // test, 20 seconds, lies above these 15, so a count that never arrives fails here with the text
  // last seen.
  await vi.waitFor(() => expect(text()).toMatch(/^-2 skill points/), 15_000)
}, 20_000)

test('the chat marks mentions whatever the setting, and on a phone it closes with the keyboard', async () => {
  // The device object is shared, so the platform is put back when the test ends, whether it passes
  // or fails.
  Object.assign(device, {os: 'android'})
  onTestFinished(() => void Object.assign(device, {os: 'web'}))
  await hub.dispatch(initSettings())
  // Highlighting is switched off on purpose: the mark expected below must appear in spite of it.
  await hub.dispatch(changeSettings({highlightOnPing: false}))
  await finish()
  await tell('public-chat-line', {id: 'line', authorId: 'ann', msg: 'well played, 1'})
  const handleCloseChat = vi.fn()
  await show(GameOverChat, {handleCloseChat})
  // The mark is recognised by its colour in the inline style of an element around the text, so
  // another colour for mentions has to be changed here too.
  expect(screen.getByText(/well played/).closest('[style*="255, 64, 129"]')).not.toBeNull()
  fireEvent.blur(screen.getByRole('textbox'))
  expect(handleCloseChat).toHaveBeenCalledOnce()
})

test('the honor screen opens the list of players', async () => {
  await finish()
  await show(GameOverHonorScreen, {route: {params: undefined}})
  // Searching only inside a dialog keeps a name shown elsewhere on the screen from counting as the
  // open list.
  expect(screen.queryByText(/Ann/, {selector: '[role=dialog] *'})).toBeNull()
  await press(strings.common_players)
  expect(await screen.findByText(/Ann/, {selector: '[role=dialog] *'})).toBeTruthy()
})

test('one player can be honored, but not oneself and nobody who fled; then it goes on', async () => {
  await finish()
  await show(GameOverHonorScreen, {route: {params: undefined}})
  const seat = (index: number) => screen.getByTestId(`honor-seat-${index}`)
  // Seat 0 is the player, seat 1 is Ann, seat 2 is Bo who fled, and seat 3 is empty. Null means
  // that the attribute is absent, so only Ann can be chosen.
  expect([0, 1, 2, 3].map(index => seat(index).getAttribute('aria-disabled'))).toEqual(['true', null, 'true', 'true'])
  // Both taps arrive before the next screen does.
  await act(async () => {
    fireEvent.click(seat(1))
    fireEvent.click(seat(1))
  })
  // The whole lists of calls are compared, so a second honor or a second step forward from the
  // second tap would fail.
  expect([emit.mock.calls, push.mock.calls]).toEqual([
    [['honor-player', JSON.stringify({targetPlayerId: 'ann'})]],
    [[SCREEN_GAME_OVER_REWARDS]],
  ])
})
test('whoever has left early goes where they wanted to after the honor', async () => {
  await finish()
  await show(GameOverHonorScreen, {route: {params: {nextScreen: 'SCREEN_PLAY'}}})
  await press(strings.honor_skip)
  // The chosen screen replaces the rewards, and the result is cleared just as on the way home.
  expect([resetOne.mock.calls, hub.read(KEY_GAME_RESULT)]).toEqual([[['SCREEN_PLAY']], undefined])
})

test('rewards that are missing leave the way home open, and take their place when they come', async () => {
  await finish()
  await show(GameOverRewardsScreen)
  // Without an award the screen shows the notice and the button home, and no experience.
  expect([
    screen.queryByText(strings.game_over_award_late) !== null,
    screen.queryByRole('button', {name: strings.common_home}) !== null,
    screen.queryByTestId('xp-reward'),
  ]).toEqual([true, true, null])
  await award()
  expect([screen.queryByText(strings.game_over_award_late), screen.getByTestId('xp-reward').textContent]).toEqual([
    null,
    expect.stringContaining(strings.game_over_xp_village),
  ])
  // Honor comes in an event of its own, so its reward appears without a new award.
  await tell('game-honor-received', {awardedHonor: 2})
  expect(screen.queryByTestId('honor-reward')).not.toBeNull()
})

test('a chest that only the doubled experience has brought is shown, and opens with home beneath it', async () => {
  await finish()
  await award()
  await show(GameOverRewardsScreen)
  // The first award had no chest. This one arrives while the rewards are already on screen, so the
  // list must take up the addition.
  await award({awardedInventoryRewards: [{reason: 'LEVEL_UP', type: 'LOOT_BOX', amount: 1}]})
  const chest = () => within(screen.getByTestId('inventory-rewards')).getByRole('button')
  // The rewards come in one after the other, so the chest is given up to four seconds to appear.
  await vi.waitFor(() => expect(chest()).toBeTruthy(), {timeout: 4000})
  fireEvent.click(chest())
  await vi.waitFor(() => expect(reset).toHaveBeenCalledWith([SCREEN_HOME, SCREEN_LOOTBOX]))
})

test('doubled experience is offered only while the server can still be asked for it', async () => {
  await finish()
  await award({canClaimDoubleXp: true})
  // The award stays the same for both readings, so the difference can only come from the
  // connection.
  const offers = [true, false].map(connected => {
    hub.dispatch(connectedSet({connected}))
    return hub.read(canDoubleXp)
  })
  expect(offers).toEqual([true, false])
})

test('experience that waits for a lost connection to be doubled says so, but not while a slow server answers', async () => {
  await finish()
  await award({canClaimDoubleXp: true})
  await show(GameOverRewardsScreen)
  const notice = () => screen.queryByText(strings.rewards_double_xp_pending)
  const setConnected = (connected: boolean) => act(() => hub.dispatch(connectedSet({connected})))
  setConnected(true)
  act(() => hub.dispatch(claimDoubleXpOnReconnectSet({claim: true})))
  // The claim is pending but the connection stands. The pause gives a notice that comes with a
  // delay time to show up, so its absence means something.
  await act(() => settled(1200))
  expect(notice()).toBeNull()
  setConnected(false)
  await vi.waitFor(() => expect(notice()).not.toBeNull(), {timeout: 4000})
  setConnected(true)
  // Checked without polling: the notice has to be gone as soon as the connection is back.
  expect(notice()).toBeNull()
})

test('a host who plays again waits for the line, asks again once it is back, and can call it off', async () => {
  // The line is down but still being restored. If it were not trying, the loop would stop with an
  // error instead of waiting.
  const line = vi.spyOn(connection, 'isConnected').mockReturnValue(false)
  vi.spyOn(connection, 'isTrying').mockReturnValue(true)
  await finish()
  receive(hub, 'game-info', {gameId: 'g', serverUrl: 'u', gameMode: 'custom', playerCountForGameMode: 16})
  hub.dispatch(hostPlayerIdSet({hostPlayerId: own}))
  hub.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({customGamesPlayAgainActive: true})}))
  // Presses the positive button and hands back the running promise. It is wrapped in an object
  // because an async function that returned the bare promise would wait for it, and the test could
  // not act in between.
  const ask = async () => {
    await hub.dispatch(playAgain())
    const question = KEY_ALERT(hub.getState())!
    return {question, answer: question.handlePositive!() as Promise<void>}
  }
  const given = await ask()
  // Hiding the alert ends the first loop after its current pause. Awaiting it makes sure that only
  // the second question is still running when the line returns.
  given.question.handleNegative!()
  await given.answer
  const {answer} = await ask()
  // Covers about three pauses of 100 ms without a connection, in which nothing may be sent.
  await settled(300)
  expect(emit).not.toHaveBeenCalled()
  line.mockReturnValue(true)
  // The counter stood at 0 while the line was down, so the question goes out in the next round. A
  // repeat would be due only five seconds later, hence exactly one call.
  await vi.waitFor(() => expect(emit).toHaveBeenCalledExactlyOnceWith('custom-game-play-again'))
  receive(hub, 'lobby-next-game', {kind: 'custom', gameId: 'next', serverUrl: 'https://games'})
  await answer
  expect([KEY_ALERT(hub.getState()), resetOne.mock.calls[0]?.[0]]).toEqual([undefined, SCREEN_LOBBY])
})

test('playing again leads to the same people first, then to the same kind of game, and never out of an empty hand', async () => {
  // Plays one ending and returns the arguments of the first navigation, or undefined when there
  // was none. The mode is set before the preparation, so that the preparation can take it away
  // again.
  const again = async (prepare: () => unknown) => {
    await finish()
    hub.dispatch(playAgainSet({playAgain: {gameMode: 'en'}}))
    await prepare()
    // Clearing drops the recorded calls but keeps the stubs, so only navigation caused by playing
    // again is returned.
    resetOne.mockClear()
    reset.mockClear()
    await hub.dispatch(playAgain())
    return [...resetOne.mock.calls, ...reset.mock.calls][0]
  }
  // Returns a function, so it can be passed as a preparation; called directly it needs a second
  // pair of brackets.
  const custom = (host: string, isActive: boolean) => () => {
    receive(hub, 'game-info', {gameId: 'g', serverUrl: 'u', gameMode: 'custom', playerCountForGameMode: 16})
    hub.dispatch(hostPlayerIdSet({hostPlayerId: host}))
    hub.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({customGamesPlayAgainActive: isActive})}))
  }
  const next = {gameId: 'next', serverUrl: 'https://games'}
  // A guest waits only where the host opens a next game.
  for (const isActive of [false, true]) {
    custom('ann', isActive)()
    expect(hub.read(showWaitingForHost)).toBe(isActive)
  }
  // The loop above has left a custom game behind. This makes it an ordinary one again, since
  // custom games are decided first.
  receive(hub, 'game-info', {gameId: 'g', serverUrl: 'u', gameMode: 'en', playerCountForGameMode: 16})
  expect(await again(() => {})).toEqual([SCREEN_GAME, {gameMode: 'en'}])
  expect(await again(() => receive(hub, 'lobby-next-game', {kind: 'friends', ...next}))).toEqual([
    SCREEN_LOBBY,
    {gameIdAndServerUrl: next},
  ])
  expect(await again(() => hub.dispatch(playAgainSet({})))).toEqual([SCREEN_HOME])
  // The outer brackets are the argument list and the inner ones the stack of screens, because this
  // way takes all entries as one array.
  expect(await again(custom(own, false))).toEqual([[SCREEN_CUSTOM_GAMES, SCREEN_CUSTOM_GAMES_GAME_SETTINGS]])
  expect(await again(custom('ann', false))).toEqual([[SCREEN_CUSTOM_GAMES]])
  // With no next game open yet the guest stays where they are, and the result is still there.
  expect([await again(custom('ann', true)), hub.read(KEY_GAME_RESULT) !== undefined]).toEqual([undefined, true])
  expect(
    await again(() => {
      custom('ann', true)()
      receive(hub, 'lobby-next-game', {kind: 'custom', ...next})
    }),
  ).toEqual([SCREEN_LOBBY, {gameIdAndServerUrl: next, gameMode: 'custom'}])
  // For the host the question comes first, so nothing navigates before it is answered.
  expect([await again(custom(own, true)), KEY_ALERT(hub.getState())?.msg]).toEqual([
    undefined,
    strings.custom_play_again_host_hint,
  ])
})

test('a ranked game needs its price; an ad that is due comes first, and the game starts whatever came of it', async () => {
  let price = 1_000_000
  let shown = 0
  fakeFeatureHooks({
    // Read on each call, so lowering the price later in the test takes effect without new hooks.
    rankedGamePrice: () => price,
    ads: {
      ...featureHooks().ads,
      isDue: () => true,
      // Resolves with nothing, just as playing again asks for no outcome before it starts the
      // game.
      showBeforeGame: () => async () => {
        shown++
      },
    },
  })
  await finish()
  hub.dispatch(playAgainSet({playAgain: {gameMode: 'en-ranked'}}))
  await hub.dispatch(playAgain())
  // The price is checked before the ad, so a player who cannot pay sees the shortage and no ad.
  expect([resetOne.mock.calls, KEY_ALERT(hub.getState())?.title, shown]).toEqual([
    [],
    strings.inventory_not_enough_gold_title,
    0,
  ])
  // No amount of gold from zero up is below 0, so the check passes whatever the hub's player owns.
  price = 0
  await hub.dispatch(playAgain())
  expect([resetOne.mock.calls, shown]).toEqual([[[SCREEN_GAME, {gameMode: 'en-ranked'}]], 1])
})
