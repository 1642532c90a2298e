/** The game's screen as a whole: what makes way when the game takes it over, and what each window size shows. */
import {act, fireEvent, render, screen, within} from '@testing-library/react'
import {afterEach, expect, onTestFinished, test, vi} from 'vitest'
import {AllModals} from '~/app/AllModals'
import {createStore} from '~/base/createStore'
import {showError} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {SCREEN_GAME, SCREEN_PRIVATE_CHAT} from '~/base/screenIds'
import type {Action, Operation} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {fullScreenChatInfo} from '~/game/chat/state'
import {GameScreen} from '~/game/screen/GameScreen'
import {chatShownSet, KEY_SHOW_CHAT} from '~/game/state/chatView'
import {draftingTurnSet} from '~/game/state/drafting'
import {phaseChanged} from '~/game/state/phase'
import {KEY_PLAYERS, playerSet} from '~/game/state/players'
import {gameStatusSet} from '~/game/state/status'
import {called, device} from '~/platform/fake/current'
import {Roles} from '~/roles/records/roles'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {gameMoment, type Moment} from '../../../tests/gameMoment'
import {openScreens} from '../../../tests/screens'

// Starting a game becomes an operation that does nothing. Vitest lifts these mocks above the
// imports, so the screen already gets the replacements.
vi.mock('~/game/screen/operations/startGame', () => ({startGame: () => () => {}}))
vi.mock('~/platform/captureView', () => ({captureView: async () => 'file:///board.png'}))
// Undoes spies such as the one on the window's size, which would otherwise carry over into the
// next test.
afterEach(() => {
  vi.restoreAllMocks()
})

/**
 * Draws the screen at the given moment, by default in a window as narrow as a phone's. The store
 * is filled before rendering, so the first picture already shows that moment, with `p0` as the own
 * player.
 */
function open(moment: Moment, width = 390) {
  vi.spyOn(device, 'windowSize').mockReturnValue({width, height: 844})
  const store = createStore()
  store.dispatch(settingsSet({settings: Settings.createDefault()}))
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season41QOLEnabled: true})}))
  store.dispatch(gameMoment(moment))
  store.dispatch(ownPlayerSet({player: new Player({id: 'p0', level: 30})}))
  render(
    <Provider store={store}>
      <GameScreen route={{key: 'game'}} />
      <AllModals />
      <AlertModal />
    </Provider>,
  )
  // `act` finishes the rendering and the effects, so the next line of a test can look at the
  // result at once. `void` drops what the dispatch returns: a promise would make `act`
  // asynchronous.
  return (work: Action | Operation) => act(() => void store.dispatch(work as Action))
}

test('an open chat does not cover the reveal of the own role', () => {
  const happens = open({status: 'lobby', day: 0, role: 'doctor'})
  happens(chatShownSet({show: true}))
  expect(screen.queryByTestId('full-screen-chat')).not.toBeNull()
  happens(gameStatusSet({status: 'running'}))
  expect(screen.queryByTestId('full-screen-chat')).toBeNull()
  // The role's description proves that the reveal is really drawn, and not merely that the chat
  // has gone.
  expect(screen.queryByText(Roles.DOCTOR.description!)).not.toBeNull()
})

// Each row holds the title, the moment at the start, what then changes about the own player, and
// the chat expected after it.
test.each([
  ['the dead turn to the public chat', {phase: 'night'}, {isAlive: false}, 'PUBLIC'],
  ['whoever only watches a lobby stays in its chat', {status: 'lobby'}, {spectate: true}, 'LOBBY'],
] as const)('in a wide window %s', (_, moment, change, type) => {
  const happens = open(moment, 1440)
  // The change comes after the first rendering, so the mounted screen has to react to it rather
  // than start out with it.
  happens((dispatch, getState) => dispatch(playerSet({player: KEY_PLAYERS(getState()).p0!.copy(change)})))
  // Dispatched as an operation only to get at the state. The second value, false, says that the
  // chat type has changed without the chat being marked as opened.
  happens((_dispatch, getState) => {
    expect([fullScreenChatInfo(getState()).chatType, KEY_SHOW_CHAT(getState())]).toEqual([type, false])
  })
})

test('whoever chats with a friend is called back when the game begins, but may chat on while it runs', async () => {
  const happens = open({status: 'lobby', day: 0, role: 'doctor'})
  const {names} = openScreens(SCREEN_GAME, SCREEN_PRIVATE_CHAT)
  // The start of the game takes the private chat off the stack.
  happens(gameStatusSet({status: 'running'}))
  expect(names()).toEqual([SCREEN_GAME])
  // Opened again during the game, the chat has to survive a change of phase. Only the beginning
  // calls the player back.
  await NavigationService.push(SCREEN_PRIVATE_CHAT, {friendId: 'p3'})
  happens(phaseChanged({phase: 'night', day: 1}))
  expect(names()).toEqual([SCREEN_GAME, SCREEN_PRIVATE_CHAT])
})

test('an open alert turns dark with the night', () => {
  const happens = open({role: 'villager', phase: 'day-voting'})
  happens(showError('No connection'))
  // Looks the text up anew at each call, so it reads the colour of what is drawn now. The test
  // asks only for a difference and is not tied to particular colours.
  const textColor = () => getComputedStyle(screen.getByText('No connection')).color
  const byDay = textColor()
  happens(gameMoment({role: 'villager', phase: 'night'}))
  expect(textColor()).not.toBe(byDay)
})

test('in a wide window a zombie is asked to bite, not sent to sleep', () => {
  open({role: 'zombie', phase: 'night'}, 1440)
  expect(screen.getByTestId('night-panel').textContent).toContain('Tap whom to bite')
})

test('in a wide window whoever has no chat at night can read what the village has said', () => {
  open({role: 'villager', phase: 'night'}, 1440)
  // Without a chat of their own, villagers first see the night panel alone. The button adds the
  // chat, and the panel has to stay beside it.
  expect(screen.queryByTestId('game-chat')).toBeNull()
  fireEvent.click(screen.getByRole('button', {name: 'Read the chat: Village'}))
  expect(screen.queryByTestId('game-chat')).not.toBeNull()
  expect(screen.queryByTestId('night-panel')).not.toBeNull()
})

const ownTurn = draftingTurnSet({possibleRoles: [Roles.WITCH, Roles.FOOL]})
/**
 * Title, starting moment and the event that takes over the screen. The events match the three
 * values of `cover` in useCloseWhenCovered: reveal, drafting and game over. The spectator has no
 * role to be shown, yet the phase alone is enough to close the menu.
 */
const covers: [string, Moment, Action][] = [
  [
    "a spectator's reveal",
    {status: 'lobby', day: 0, players: {0: {spectate: true, gridIdx: -1}}},
    gameStatusSet({status: 'running'}),
  ],
  ['the own turn of the drafting', {status: 'drafting', day: 0}, ownTurn],
  ['the end of the game', {role: 'villager'}, gameStatusSet({status: 'game-over'})],
]
test.each(covers)('the menu closes for %s', (_, moment, event) => {
  const happens = open(moment)
  // The menu must be seen open first, otherwise its absence after the event would prove nothing.
  fireEvent.click(screen.getByTestId('game-menu'))
  expect(screen.queryByTestId('game-menu-entries')).not.toBeNull()
  happens(event)
  expect(screen.queryByTestId('game-menu-entries')).toBeNull()
})
test('the own turn of the drafting takes the focus from the list of players, and closes it', async () => {
  const happens = open({status: 'drafting', day: 0})
  fireEvent.click(screen.getByTestId('show-players'))
  // The element itself is kept, so that the last line can tell when this very list has left the
  // page.
  const list = screen.getByRole('dialog', {name: 'Players'})
  happens(ownTurn)
  // The focus goes to the element around the choice, not to the choice itself.
  expect(document.activeElement).toBe(screen.getByTestId('drafting-choice').parentElement)
  // The focus moves at once, but the list may take a while to go, so its removal is awaited for up
  // to five seconds.
  await vi.waitFor(() => expect(list.isConnected).toBe(false), {timeout: 5000})
})

test.each([1100, 1440])('the role board names 25 roles at a width of %i, unless names are switched off', width => {
  // One seer and 24 villagers make 25 names. The pattern below is anchored at both ends, so a
  // longer text that merely contains a role's name is not counted.
  const roles = ['seer', ...Array<string>(24).fill('villager')]
  const happens = open({role: 'villager', seats: 25, settings: {is25PlayerGame: true, roles}}, width)
  const names = () => within(screen.getByTestId('role-board')).queryAllByText(/^(Seer|Villager)$/)
  expect(names()).toHaveLength(25)
  happens(settingsSet({settings: Settings.createDefault().copy({webHideRoleNames: true})}))
  expect(names()).toEqual([])
})

test('on a phone a picture of the board goes from the menu to the share sheet', async () => {
  Object.assign(device, {os: 'android'})
  // The fake device is shared and was changed directly, not through a spy, so restoring the mocks
  // would not bring the old value back.
  onTestFinished(() => void Object.assign(device, {os: 'web'}))
  open({role: 'villager'})
  fireEvent.click(screen.getByTestId('game-menu'))
  fireEvent.click(screen.getByText('Share'))
  // The second press is on what the first one brings up, which may appear only later and is
  // therefore awaited.
  fireEvent.click(await screen.findByText('Share'))
  // The address is the one that the mocked capture returns, so the board's picture has come all
  // the way through.
  await vi.waitFor(() => expect(called('shareSheet.open')).toMatchObject([[{url: 'file:///board.png'}]]))
})
