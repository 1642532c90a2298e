/*
 * Tests chats, friends list, player search, status dialog, invitations and drawer against a
 * simulated server. Most tests visit the shop or the hub, act through the screen or by
 * dispatching, and then check the screen, the store or the server's `world`. `next` prepares the
 * answer to a coming request, while `asked` and `paths` tell which requests were made. Waiting for
 * a state comes before the next step, as answers arrive asynchronously. Changes to shared objects
 * such as `size` have to be undone after a test.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {Fragment, useState} from 'react'
import {expect, onTestFinished, test, vi} from 'vitest'
import {HOUR} from '~/base/durations'
import {followScreens, KEY_OPEN_DIALOGS, showModal} from '~/base/modals'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {Provider, useQuery} from '~/base/react'
import {SCREEN_GAME, SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {createStore} from '~/base/createStore'
import {PrivateChat} from '~/friends/chat/PrivateChat'
import {lastOnlineText} from '~/friends/chat/PrivateChatNavbar'
import {FriendsDrawerWrapper} from '~/friends/components/FriendsDrawerWrapper'
import {FriendsList} from '~/friends/components/FriendsList'
import {statusMark} from '~/friends/components/marks'
import {getAndSetPlayer} from '~/core/operations/player'
import {MODAL_FRIENDS_PRIVACY_SETTINGS, MODAL_INVITE_FRIENDS_REWARDS} from '~/friends/dialogIds'
import {getOldPalsNewHowlsGlobalEventInfo} from '~/friends/oldPals/operations'
import {closeFriendsDrawer, openFriendsDrawer} from '~/friends/operations/drawer'
import {friendsAdd} from '~/friends/operations/friendRequests'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {joinGameOfAFriend, showCareerProfile} from '~/friends/operations/listActions'
import {friendsSet, KEY_FRIENDS} from '~/friends/state/friends'
import {Friend} from '~/friends/records/friend'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {isDrawerOpen, selectionToggled} from '~/friends/state/drawer'
import {unreadPrivateMessageCount} from '~/friends/state/privateChat'
import {SearchFriendScreen} from '~/friends/screens/SearchFriendScreen'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {answer, called, size} from '~/platform/fake/current'
import {splitMentions} from '~/ui/chat/mentions'
import type {ListProps} from '~/ui/sharedProps'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {featureFlags} from '../../server/core/flags.ts'
import {friendships} from '../../server/core/friendships.ts'
import {villagers} from '../../server/core/villagers.ts'
import {gameServers} from '../../server/games/gameServer.ts'
import {settled, visitHub} from '../../tests/visitHub'
import {press, SLOW, visitShop} from '../../tests/visitShop'

// Draws every item at once, so no test depends on which rows would fit a measured screen. The
// `empty` element is not drawn, so an empty list shows nothing here.
vi.mock('~/ui/layout/List', () => ({
  List: ({items, draw, keyOf}: ListProps<unknown>) =>
    items.map((item, index) => <Fragment key={keyOf(item, index)}>{draw(item, index)}</Fragment>),
}))
// Applies to the tests of this file, several of which wait repeatedly for the screen.
vi.setConfig({testTimeout: 30_000})

const ME = READY_PLAYER.id
/**
 * Counts back from the moment of the call, so the times do not age with the file.
 */
const ago = (hours: number) => new Date(Date.now() - hours * HOUR)

/**
 * A new `key` makes React throw the chat away and mount a fresh one, so pressing "Back" closes and
 * reopens it. Whatever is still shown afterwards was kept outside the component.
 */
function Reopenable({friendId}: {friendId: string}) {
  const [opening, setOpening] = useState(0)
  return <PrivateChat key={opening} friendId={friendId} onClose={() => setOpening(opening + 1)} />
}

test('a line that was not sent stays marked in the chat, and goes out once on a second try', async () => {
  const {next, asked} = await visitShop(<Reopenable friendId="resident-1" />)
  const field = await screen.findByPlaceholderText('Type a message', {}, SLOW)
  // Prepared for a single POST, so the second try gets the server's normal answer.
  next('/privateChat', {method: 'POST', status: 500})
  fireEvent.change(field, {target: {value: 'Are you there'}})
  await press(/^Send$/)
  await screen.findByText('Not sent', {}, SLOW)

  // The failed line must still be there in the newly mounted chat, or there would be no "Send
  // again" to press.
  await press('Back')
  await press('Send again')
  // Two requests are the failed one and its repeat; a third would mean that the line was sent
  // twice.
  await vi.waitFor(() =>
    expect(asked.filter(({method, path}) => method === 'POST' && path.endsWith('/privateChat'))).toHaveLength(2),
  )
  await press('Back')
  // Exactly one copy shows that the repeat replaced the failed line and was not added beside it.
  expect(await screen.findAllByText('Are you there', {}, SLOW)).toHaveLength(1)
  expect(screen.queryByText('Not sent')).toBeNull()
})

test('an answer arrives in the open chat although notifications are not allowed', async () => {
  const {world} = await visitShop(<PrivateChat friendId="resident-1" onClose={() => {}} />)
  // Pins the world's random draw, so that the outcome does not vary between runs.
  vi.spyOn(world, 'chance').mockReturnValue(0.4)
  // An hour ahead, the time cannot slip into the past while the test is running.
  villagers(world).find('resident-1')!.profile.lastOnline = new Date(Date.now() + HOUR).toISOString()
  fireEvent.change(await screen.findByPlaceholderText('Type a message', {}, SLOW), {target: {value: 'Hello'}})
  await press(/^Send$/)
  // Any of these wordings will do: the test is about the arrival of an answer, not its text.
  await screen.findByText(/Slept well|Good to see you|neighbour/, {}, SLOW)
})

test('without permission for notifications, home asks for messages, and the open drawer for friends, too', async () => {
  Object.assign(size, {width: 1440, height: 900})
  // `size` is shared by the tests. Registering the reset right after the change restores the
  // narrow screen even if an assertion fails later.
  onTestFinished(() => void Object.assign(size, {width: 390, height: 844}))
  const {dispatch, asked, next, read} = await visitShop(<FriendsDrawerWrapper />)
  await act(() => dispatch(getFriendsAndFriendRequests()))
  // Fakes intervals alone, so repeated requests can be brought on by hand while promises and
  // `setTimeout` go on as usual.
  vi.useFakeTimers({toFake: ['setInterval', 'clearInterval']})
  // Forgets earlier requests, moves the intervals on and compares the paths without a leading
  // "/core" and without the query; they are sorted, so `paths` must be in alphabetical order. The
  // second check after 100 ms catches a surplus request that comes late. Without it, an expected
  // empty list would pass before anything had a chance to arrive.
  const expectRequests = async (seconds: number, paths: readonly string[]) => {
    asked.length = 0
    act(() => void vi.advanceTimersByTime(seconds * 1000))
    const check = () => expect(asked.map(({path}) => path.replace(/^\/core|\?.*/g, '')).sort()).toEqual(paths)
    await vi.waitFor(check, SLOW)
    await act(() => settled(100))
    check()
  }
  // No screen has been reported yet, so nothing may be asked for, even in half a minute.
  await expectRequests(30, [])
  act(() => dispatch(followScreens([{key: 'home', name: SCREEN_HOME}])))
  // Must be prepared before the intervals move on, as the request for messages is what picks it
  // up.
  next('/privateChat', {body: [{authorId: 'resident-1', msg: 'Are you there', date: ago(0).toISOString()}]})
  await expectRequests(15, ['/privateChat'])
  expect(read(unreadPrivateMessageCount)).toBe(1)

  act(() => dispatch(openFriendsDrawer()))
  // Two seconds pass here and three more after the chat is opened, so the requests expected below
  // come five seconds after the drawer opened, although a chat was opened in between.
  act(() => void vi.advanceTimersByTime(2000))
  act(() => dispatch(openFriendsDrawer('resident-2')))
  await screen.findByPlaceholderText('Type a message', {}, SLOW)
  await act(() => settled(300))
  await expectRequests(3, ['/friendRequests', '/friends/minimized', '/privateChat'])
  await expectRequests(2, [])
  // Once notifications are allowed, the regular requests have to stop, though home and the drawer
  // are both still open.
  answer('pushMessaging.hasPermission', 'authorized')
  await expectRequests(30, [])
})

test("a half-typed line waits for the chat's next opening, until it is sent", async () => {
  // The chat is mounted while the drawer is open and removed when it closes, so a half-typed line
  // has to be kept outside the component.
  const Panel = () => useQuery(isDrawerOpen) && <PrivateChat friendId="resident-1" onClose={() => {}} />
  const {dispatch} = await visitShop(<Panel />)
  // Closes before opening so that each call ends with a newly mounted field. On the first call the
  // drawer is not open yet, and the call simply opens it.
  const reopen = () => {
    act(() => void dispatch(closeFriendsDrawer()))
    act(() => dispatch(openFriendsDrawer()))
    return screen.findByPlaceholderText<HTMLTextAreaElement>('Type a message', {}, SLOW)
  }
  fireEvent.change(await reopen(), {target: {value: 'I was about to s'}})
  expect((await reopen()).value).toBe('I was about to s')
  await press(/^Send$/)
  // Sending has to clear the stored line as well as the field, or the old text would come back
  // here.
  expect((await reopen()).value).toBe('')
})

test('a request can be read but not answered until it is accepted; then the event can be joined', async () => {
  const {world, dispatch} = await visitShop(<PrivateChat friendId="resident-13" onClose={() => {}} />)
  villagers(world).find('resident-13')!.profile.level = 20
  await act(() => dispatch(getOldPalsNewHowlsGlobalEventInfo()))
  await screen.findByText('Accept the request to answer.', {}, SLOW)
  await press('Accept')
  await screen.findByPlaceholderText('Type a message', {}, SLOW)
  // Looks at the server's friendships, as the field alone would not prove that the acceptance got
  // there.
  expect(friendships(world).of(ME)).toContain('resident-13')
  await press('Invite')
  await screen.findByText(/taking part together/, {}, SLOW)
})

test('selected friends are marked as favourites, and removed after a question', async () => {
  const {world, dispatch} = await visitShop(<FriendsList closeDrawer={() => {}} />)
  // Selects through the store and not by pressing rows. The action toggles, so calling this again
  // while both are still selected would deselect them.
  const select = () => act(() => ['resident-1', 'resident-2'].forEach(id => dispatch(selectionToggled({id}))))
  await screen.findByText('Friends (9)', {}, SLOW)
  select()
  await press('Add to favourites')
  // The missing "Remove" shows that the selection has been cleared; only then does the next
  // `select()` select again.
  await vi.waitFor(() => expect(screen.queryByText('Remove')).toBeNull())
  expect(friendships(world).isFavourite(ME, 'resident-1')).toBe(true)

  select()
  await press('Remove')
  await screen.findByText(/Remove 2 friends/)
  // The first "Remove" opens the question, this one confirms it. Of 9 friends, 7 remain.
  await press('Remove')
  await screen.findByText('Friends (7)', {}, SLOW)
  expect(friendships(world).of(ME).size).toBe(7)
})

test('the drawer knows at once who is playing, though the list on the device is hours old', async () => {
  const hub = await visitHub()
  await hub.dispatch(getFriendsAndFriendRequests())
  // Makes the stored list five hours old, so it cannot tell by itself who is playing now.
  const friends = hub.read(KEY_FRIENDS).map(friend => friend.copy({lastOnline: ago(5)}))
  hub.dispatch(friendsSet({friends}))
  // Drops the requests made while loading the list, so that those counted below come from the
  // drawer.
  hub.asked.length = 0
  render(
    <Provider store={hub}>
      <FriendsList closeDrawer={() => {}} />
    </Provider>,
  )
  await vi.waitFor(() => expect(hub.paths().filter(path => path.endsWith('idsOfPlayers')).length).toBeGreaterThan(0))
})

test('a pending request offers a chat only where the server allows it', async () => {
  const {world, dispatch, read} = await visitHub()
  await dispatch(getFriendsAndFriendRequests())
  // Reads the titles from the opened dialog's state, so nothing has to be rendered. An entry that
  // is not a button passes through as it is.
  const buttons = () => {
    dispatch(showCareerProfile('resident-13', {withChat: true}))
    return read(KEY_OPEN_DIALOGS)[0]!.buttons!.map(button => button && button.title)
  }
  expect(buttons()).toEqual(['Decline', 'Chat'])
  // Changes the flag on the server; the client goes by its old value until the flags are loaded
  // again.
  featureFlags(world).friendRequestChatEnabled = false
  await dispatch(loadFeatureFlags())
  expect(buttons()).toEqual(['Decline'])
})

test('typing searches from five letters on, and a hit can be asked', async () => {
  const {world, paths} = await visitShop(<SearchFriendScreen />)
  // Three changes in quick succession: "Wini" has four letters and is too short, "Winif" has five
  // and searches, and "Winifr" comes too soon after that. Hence the single search counted at the
  // end.
  for (const value of ['Wini', 'Winif', 'Winifr'])
    fireEvent.change(screen.getByPlaceholderText('Search'), {target: {value}})
  await press(/Winifred/)
  await press('Yes')
  await screen.findByText('Friend', {}, SLOW)
  expect(paths().filter(path => path.includes('search'))).toHaveLength(1)
  expect(friendships(world).of(ME)).toContain(villagers(world).named('Winifred')!.id)
})

test('a late refusal names the player who was asked, as somebody else may have been asked since', async () => {
  const {next, alert} = await visitShop(<SearchFriendScreen />)
  // Invented hits whose id equals their name, prepared because the search itself does not matter
  // here.
  const hits = ['Winifred', 'Mirela'].map(username => ({id: username, username}))
  next('/players/search', {body: hits})
  fireEvent.change(screen.getByPlaceholderText('Search'), {target: {value: 'Winif'}})
  // The refusal takes a second, which leaves time to press the next player before it arrives.
  next('/friendRequests', {method: 'POST', delayMs: 1000, status: 204})
  await press(/Winifred/)
  await press('Yes')
  await press(/Mirela/)
  // The message has to start with the first player's name although the second was pressed last.
  await vi.waitFor(() => expect(alert()?.msg).toMatch(/^Winifred\n\nThis player takes no/), SLOW)
})

test('the search shows what was asked for last, and nothing once the field is empty', async () => {
  const {next} = await visitShop(<SearchFriendScreen />)
  const field = screen.getByPlaceholderText('Search')
  // The names have three letters, too few to search while typing, so pressing Enter is what sends
  // each request.
  const ask = (value: string) => {
    fireEvent.change(field, {target: {value}})
    fireEvent.keyDown(field, {key: 'Enter'})
  }
  // Answers are used up in this order, one for each search. "Slow" is asked for first but arrives
  // after "Quick".
  for (const [delayMs, username] of [
    [60, 'Slow'],
    [0, 'Quick'],
    [60, 'Late'],
  ] as const)
    next('/players/search', {delayMs, body: [{id: username, username}]})
  ask('Slo')
  ask('Qui')
  await screen.findByText('Quick', {}, SLOW)
  // 80 ms outlast the 60 ms of the slow answer, so it has come in by now and must have been
  // dropped.
  await act(() => settled(80))
  expect([screen.queryByText('Slow'), screen.queryByText('Quick')]).toEqual([null, expect.anything()])
  ask('Lat')
  // Empties the field while "Late" is still on its way: the present hits have to go, and the late
  // ones must not appear.
  fireEvent.change(field, {target: {value: ''}})
  await act(() => settled(80))
  expect([screen.queryByText('Quick'), screen.queryByText('Late')]).toEqual([null, null])
})

test('a status that could not be saved keeps its dialog open', async () => {
  const {world, dispatch, next, alert, openDialogs} = await visitShop()
  act(() => void dispatch(showModal(MODAL_FRIENDS_PRIVACY_SETTINGS)))
  fireEvent.click(await screen.findByRole('radio', {name: 'Invisible'}, SLOW))
  // Refuses one request, so the second "Apply" reaches the server's normal handling.
  next('/players/statusV2', {status: 400})
  await press('Apply')
  await vi.waitFor(() => expect(alert()).toBeDefined())
  await press('OK')
  // Applies again without choosing anew, which works only if the dialog kept "Invisible" as the
  // choice.
  await press('Apply')
  await vi.waitFor(() => expect(openDialogs()).toEqual([]))
  // The permissions were not touched, so friend requests must still be allowed after the status is
  // saved.
  expect(villagers(world).find(ME)!.profile).toMatchObject({playerStatus: 'OFFLINE', allowFriendRequests: true})
})

test('a status that is chosen while another is being saved is still there to be saved', async () => {
  const {world, dispatch, next, openDialogs} = await visitShop()
  const {profile} = villagers(world).find(ME)!
  const choose = async (name: string) => fireEvent.click(await screen.findByRole('radio', {name}, SLOW))
  act(() => void dispatch(showModal(MODAL_FRIENDS_PRIVACY_SETTINGS)))
  await choose('Invisible')
  // The delay keeps the first save running while the next status is being chosen.
  next('/players/statusV2', {delayMs: 100})
  await press('Apply')
  await choose(strings.player_status_dnd)
  await vi.waitFor(() => expect(profile.playerStatus).toBe('OFFLINE'), SLOW)
  // Gives the dialog time to close by mistake; checked at once, it might be open merely because
  // the answer had not been handled.
  await act(() => settled(100))
  expect(openDialogs()).toEqual([MODAL_FRIENDS_PRIVACY_SETTINGS])
  await press('Apply')
  await vi.waitFor(() => expect(openDialogs()).toEqual([]), SLOW)
  expect(profile.playerStatus).toBe('DND')
})

test('a status that another device has set while the dialog is open stays', async () => {
  const {world, dispatch, openDialogs} = await visitShop()
  act(() => void dispatch(showModal(MODAL_FRIENDS_PRIVACY_SETTINGS)))
  await screen.findByRole('radio', {name: 'Invisible'}, SLOW)
  const {profile} = villagers(world).find(ME)!
  // Sets the status directly on the server, as another device would, and the line below brings it
  // to the client. Nothing was chosen in the dialog, so applying must not write the former status
  // back.
  profile.playerStatus = 'DND'
  await act(() => dispatch(getAndSetPlayer(true)))
  await press('Apply')
  await vi.waitFor(() => expect(openDialogs()).toEqual([]))
  expect(profile.playerStatus).toBe('DND')
})

test('an invitation that was called off is not shared once its link is there', async () => {
  const {dispatch} = await visitShop()
  answer('shareSheet.open', true)
  const invite = async (leave?: () => Promise<void>) => {
    // Replaced by the promise's own `resolve` once the link is asked for, so the test decides when
    // the link arrives. `leave` runs before that, while the invitation is still waiting.
    let answerLate = (_: string) => {}
    answer('referralLinks.buildShortLink', () => new Promise(resolve => (answerLate = resolve)))
    act(() => void dispatch(showModal(MODAL_INVITE_FRIENDS_REWARDS, {})))
    await press('Invite')
    await leave?.()
    await act(async () => answerLate('https://x/1'))
    // Leaves time for the share sheet to be opened before its calls are counted.
    await act(() => settled())
    return called('shareSheet.open').length
  }
  // The invitations run one after the other: the cancelled one shares nothing, the second opens
  // the sheet once.
  expect([await invite(() => press('Cancel')), await invite()]).toEqual([0, 1])
})

test('a game behind a password is watched once the right one is typed', async () => {
  const {dispatch, world} = await visitShop()
  // Stands in for the navigation, so entering the game is recorded and no screen is changed.
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  const [server] = gameServers(world)
  const {gameId} = server.openCustomGames.find(({password}) => password)!
  const game = {gameId, serverUrl: config.api.gamesUrl}
  act(() => dispatch(joinGameOfAFriend(new GameIdAndServerUrl(game))))
  const tryPassword = async (value: string) => {
    fireEvent.change(await screen.findByTestId('game-password', {}, SLOW), {target: {value}})
    await press('OK')
  }
  // A wrong password has to leave the field in place, since the next try types into it again.
  await tryPassword('sun')
  const refusal = await screen.findByText(strings.common_password_wrong, {}, SLOW)
  // The second one is new, so that a screen reader says it, too.
  await tryPassword('star')
  // Holding on to the first element makes the replacement visible: had its text just been set
  // again, the node would still be connected.
  await vi.waitFor(() => expect(refusal.isConnected).toBe(false), SLOW)
  await screen.findByText(strings.common_password_wrong, {}, SLOW)
  expect(reset).not.toHaveBeenCalled()
  await tryPassword('moon')
  // The password was typed as "moon" and is passed on in capitals.
  await vi.waitFor(
    () => expect(reset).toHaveBeenCalledWith(SCREEN_GAME, {spectate: true, gameIdAndServerUrl: game, password: 'MOON'}),
    SLOW,
  )
})

test('a friendship dates from the day it was made', async () => {
  const {dispatch, read, world} = await visitShop()
  await dispatch(friendsAdd('resident-20'))
  const {creationTime} = read(KEY_FRIENDS).find(({id}) => id === 'resident-20')!
  // Measures against the clock of the simulated world, as the friendship is made there.
  expect(world.now() - creationTime!.getTime()).toBeLessThan(HOUR)
})

test('the drawer makes way for pushed screens, returns after them, and stays closed after a game', () => {
  const {dispatch, getState} = createStore()
  // Takes the whole stack of screens, the visible one last, and tells whether the drawer is open
  // over it.
  const isOpenAt = (...keys: string[]) => {
    dispatch(followScreens(keys.map(key => ({key, name: key}))))
    return isDrawerOpen(getState())
  }
  isOpenAt('home')
  dispatch(openFriendsDrawer())
  // Pushing "shop" and "gems" over "home" hides the drawer, and coming back to "home" shows it
  // again. "game" replaces "home", which ends the memory of it: "home again" has another key, so
  // the drawer stays closed.
  const ways = [['home', 'shop'], ['home', 'shop', 'gems'], ['home'], ['game'], ['home again']]
  expect(ways.map(way => isOpenAt(...way))).toEqual([false, false, true, false, false])
})

test('a line that is being written beside the drawer outlives a look at another screen', async () => {
  Object.assign(size, {width: 1440, height: 900})
  onTestFinished(() => void Object.assign(size, {width: 390, height: 844}))
  const {dispatch} = await visitShop(<FriendsDrawerWrapper />)
  const show = (...keys: string[]) => act(() => dispatch(followScreens(keys.map(key => ({key, name: key})))))
  show('home')
  act(() => dispatch(openFriendsDrawer('resident-1')))
  const field = await screen.findByPlaceholderText<HTMLTextAreaElement>('Type a message', {}, SLOW)
  fireEvent.change(field, {target: {value: 'I was about to s'}})
  show('home', 'shop')
  await act(() => settled(300))
  // A query by role leaves out hidden elements, so this passes while the field is still mounted
  // out of sight.
  expect(screen.queryByRole('textbox')).toBeNull()
  show('home')
  // The very same element proves that the chat was hidden and not mounted anew.
  expect(screen.getByRole('textbox')).toBe(field)
  expect(field.value).toBe('I was about to s')
})

// The hours decide as much as the status: DND is "busy" at 0 hours and unmarked after 1, while
// PLAY is still "playAway" after 1 hour and unmarked after 100. OFFLINE is unmarked even when just
// seen.
test.each([
  ['DEFAULT', 0, 'online'],
  ['DND', 0, 'busy'],
  ['DND', 1, undefined],
  ['OFFLINE', 0, undefined],
  ['PLAY', 1, 'playAway'],
  ['PLAY', 100, undefined],
])('%s, last seen %d hours ago, is marked %s', (status, hours, mark) => {
  expect(statusMark({status, lastOnline: ago(hours)})).toBe(mark)
})

// An OFFLINE partner seen this moment reads "Today", so being online is not given away. The day
// goes by elapsed hours and not by midnight: 24.9 hours still read "Today", 25.1 read "Yesterday".
test.each([
  [0, 'DEFAULT', 'Ann is online'],
  [0, 'OFFLINE', 'Last online: Today'],
  [24.9, 'DEFAULT', 'Last online: Today'],
  [25.1, 'DEFAULT', 'Last online: Yesterday'],
])('after %d hours a %s partner reads "%s"', (hours, playerStatus, text) => {
  const friend = Friend.fromObject({username: 'Ann', playerStatus, lastOnline: ago(hours).toISOString()})!
  expect(lastOnlineText(friend)).toBe(text)
})

test('only the exact name of a member is a mention', () => {
  const ann = {playerId: 'a', username: 'Ann'}
  expect(splitMentions('@ann @Bob @Ann, @Anna @Ann', [ann])).toEqual(['@ann @Bob ', ann, ', @Anna ', ann])
})
