/*
 * Tests linking and unlinking accounts, creator pledges and promoted items against the test
 * server. Most tests dispatch operations on a hub and compare the store, the requests sent and the
 * calls to the fake device; a few render the dialog or the link handler. `decide` stands in for
 * the player on the provider's page, and `authorize` runs the whole way from the start to the
 * parsed callback. `hub.next` shapes the next answer of a path, to make it fail or come late.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react'
import {beforeEach, expect, onTestFinished, test} from 'vitest'
import {hideModal, showModal} from '~/base/modals'
import {Provider} from '~/base/react'
import {SCREEN_GAME, SCREEN_SETTINGS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {avatarItemsById} from '~/core/state/catalogue'
import {KEY_QUESTIONS} from '~/dashboard/state'
import {claimItem} from '~/inventory/operations/claiming'
import {communityItemIds} from '~/inventory/state/offeredItems'
import {linkedAccountApi} from '~/linking/accounts/api'
import {
  extractCallbackDataFromUrl,
  MAX_CODE_LENGTH,
  MIN_CODE_LENGTH,
  providerOfCallback,
} from '~/linking/accounts/callbacks'
import {DeepLinkHandler} from '~/linking/accounts/DeepLinkHandler'
import {getLinkedAccount, handleOAuthCallback, startOAuth, unlinkAccount} from '~/linking/accounts/operations'
import {ERROR_CANCELLED} from '~/linking/accounts/records'
import {linkStates} from '~/linking/accounts/state'
import {MODAL_CREATOR_PLEDGE, MODAL_DISCORD_AUTHORIZATION, MODAL_TWITCH_AUTHORIZATION} from '~/linking/dialogIds'
import {getOwnPledge, removePledge, setPledge} from '~/linking/creators/operations'
import {KEY_OWN_PLEDGE} from '~/linking/creators/state'
import {answer, called, device} from '~/platform/fake/current'
import {servers} from '~/platform/servers'
import {getAndSetPlayer} from '~/core/operations/player'
import {READY_PLAYER, VETERAN} from '../../server/auth/accounts.ts'
import {ask} from '../../server/server.ts'
import {openScreens} from '../../tests/screens'
import {createStore, settled, visitHub, type Hub} from '../../tests/visitHub'
import {press, SLOW, visitShop} from '../../tests/visitShop'

let hub: Hub
// A new hub for each test, so links and pledges do not carry over. The address has to be set
// before an authorization starts.
beforeEach(async () => {
  hub = await visitHub()
  hub.world.address = servers.home
})
const {discord} = linkStates

/** Presses a button on the provider's page, and gives the link that leads back. */
async function decide(address: unknown, decision: 'allow' | 'deny') {
  // Expects an address that already has a query, to which the decision is appended.
  const {pathname: path, searchParams: query} = new URL(`${address}&decision=${decision}`)
  const reply = await ask(hub.world, {method: 'GET', path, query, headers: {}, read: async () => undefined})
  return (reply as {headers: {Location: string}}).headers.Location
}
async function authorize(decision: 'allow' | 'deny') {
  await hub.dispatch(startOAuth('discord'))
  // Takes the most recent page left for, so it also works when a test authorizes more than once.
  return extractCallbackDataFromUrl(await decide(called('device.leavePage').at(-1)![0], decision))!
}

test('callback links are recognized, parsed and checked', () => {
  // The shortest code allowed; `slice(1)` below makes it one character too short, and the repeat
  // one too long.
  const code = 'c'.repeat(MIN_CODE_LENGTH)
  // In the fourth case neither the short first code nor the '=rest' after the second one ends up
  // in the result. A state with forbidden characters or a broken percent sequence spoils the whole
  // callback, so nothing of it is used. A refusal has no code and yields an empty one.
  const cases = [
    [`code=${code}`, {code}],
    [`code=${code.slice(1)}`, undefined],
    [`code=${'c'.repeat(MAX_CODE_LENGTH + 1)}`, undefined],
    [`code=short&code=${code}=rest&state=abcd-1234`, {code, state: 'abcd-1234'}],
    [`code=${code}&state=<script>`, undefined],
    [`code=${code}%E0%A4%A`, undefined],
    [
      'error=access_denied&error_description=No%20thanks',
      {code: '', error: 'access_denied', errorDescription: 'No thanks'},
    ],
  ] as const
  expect(cases.map(([query]) => extractCallbackDataFromUrl(`brindlemoor://twitch/callback?${query}`))).toEqual(
    cases.map(([, data]) => data),
  )
  // The provider comes from the query of a web link or from the host of an app link. The last link
  // names one but carries neither code nor error, so it is no callback.
  const links = [
    'https://x/?callback=discord&code=1',
    'brindlemoor://twitch/callback?error=x',
    'https://x/?callback=discord',
  ]
  expect(links.map(providerOfCallback)).toEqual(['discord', 'twitch', undefined])
})

test('an account is linked once, and stays linked until the server has unlinked it', async () => {
  const callback = await authorize('allow')
  await hub.dispatch(handleOAuthCallback('discord', callback))
  // The same callback again, as after reloading the page: it must not send a second request.
  await hub.dispatch(handleOAuthCallback('discord', callback))
  // The slash matters, since it keeps '/unlink' from being counted.
  expect(hub.paths().filter(path => path.endsWith('/link'))).toHaveLength(1)

  hub.next('/discord/auth/unlink', {status: 403})
  expect(await hub.dispatch(unlinkAccount('discord'))).toBe(false)
  // Loads the account again, so the name below comes from the server and not from what the store
  // had kept.
  await hub.dispatch(getLinkedAccount('discord'))
  expect(hub.read(discord.KEY_LINKED_ACCOUNT)?.shownName).toBe('maren_howls')

  await hub.dispatch(unlinkAccount('discord'))
  // Compares the store and the server, as clearing just one of them would look right until the
  // next load.
  expect([hub.read(discord.KEY_LINKED_ACCOUNT), await linkedAccountApi.getDiscordLinkedAccount()]).toEqual([
    undefined,
    undefined,
  ])
})

test('a refusal is told, and links nothing', async () => {
  await hub.dispatch(handleOAuthCallback('discord', await authorize('deny')))
  // The code is the app's own, while the message is the provider's error as it came in the link.
  expect(hub.read(discord.KEY_LINKING_ERROR)).toEqual({code: ERROR_CANCELLED, message: 'access_denied'})
  expect(hub.read(KEY_QUESTIONS)).toMatchObject([{msg: expect.stringContaining('nothing was connected')}])
})

test("neither the app nor the world takes a stranger's callback", async () => {
  const {code, state} = await authorize('allow')
  // Three callbacks that do not fit what was started: a foreign state, no state, and the right
  // pair for the other provider, where nothing was started.
  await hub.dispatch(handleOAuthCallback('discord', {code, state: 'somebody-else'}))
  await hub.dispatch(handleOAuthCallback('discord', {code}))
  await hub.dispatch(handleOAuthCallback('twitch', {code, state}))
  // Has to come before the direct call below, which requests this path itself.
  expect(hub.paths().filter(path => path.endsWith('/link'))).toEqual([])

  // Another player now presents the genuine code and state. Calling the API directly goes past the
  // app's own check, so the 403 is the server's.
  hub.signIn(hub.world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
  await expect(linkedAccountApi.linkWithDiscord({code, state})).rejects.toMatchObject({code: 403})
})

// One answer has no address at all, the other a plain http address on another host.
test.each([{}, {oauthUrl: 'http://elsewhere.example/?state=12345678'}])('the page is not left for %o', async body => {
  hub.next('/discord/auth/oauthUrl', {body})
  expect([await hub.dispatch(startOAuth('discord')), called('device.leavePage')]).toEqual([false, []])
})

test('the page is not left once the player has gone on', async () => {
  openScreens(SCREEN_SETTINGS)
  // Not awaited, so that the screen changes while the request for the address is still under way.
  const starting = hub.dispatch(startOAuth('discord'))
  openScreens(SCREEN_GAME)
  await starting
  expect(called('device.leavePage')).toEqual([])
})

test("the page is not left for one provider once the player looks at the other's dialog", async () => {
  hub.dispatch(showModal(MODAL_DISCORD_AUTHORIZATION))
  const starting = hub.dispatch(startOAuth('discord'))
  // The order imitates a player who closes one dialog and opens the other before the answer
  // arrives.
  hub.dispatch(hideModal(MODAL_DISCORD_AUTHORIZATION))
  hub.dispatch(showModal(MODAL_TWITCH_AUTHORIZATION))
  await starting
  expect(called('device.leavePage')).toEqual([])
  // With the matching dialog open the page is left, so the earlier attempt blocks nothing.
  await hub.dispatch(startOAuth('twitch'))
  expect(called('device.leavePage')).toHaveLength(1)
})

test('on a phone, a callback that starts the app waits for the sign-in', async () => {
  // The fake device is shared between tests, so its system is set back even if this one fails.
  Object.assign(device, {os: 'android'})
  onTestFinished(() => void Object.assign(device, {os: 'web'}))
  await hub.dispatch(startOAuth('twitch'))
  // On a phone the provider's page is opened through `device.open`, and the page is not left.
  const link = await decide(called('device.open')[0]![0], 'allow')
  expect(link).toMatch(/^brindlemoor:\/\/twitch\/callback\?code=/)

  answer('referralLinks.getInitialLink', link)
  // A new store, as after a fresh start of the app: what is known of the started authorization has
  // to come from storage.
  const store = createStore()
  render(
    <Provider store={store}>
      <DeepLinkHandler />
    </Provider>,
  )
  // The cleared query shows that the link has been picked up; only then does it mean something
  // that nothing is linked yet.
  await waitFor(() => expect(called('device.clearPageQuery')).toHaveLength(1))
  expect(await linkedAccountApi.getTwitchLinkedAccount()).toBeUndefined()
  // Loading the player completes the sign-in for which the callback was waiting.
  await act(() => store.dispatch(getAndSetPlayer()))
  await waitFor(() =>
    expect(KEY_QUESTIONS(store.getState())).toMatchObject([{msg: 'Your Twitch account maren_howls is now connected.'}]),
  )
})

test('a pledge outlasts a refused code and a failed removal', async () => {
  await hub.dispatch(setPledge('howl'))
  // A refused code resolves to undefined, whereas the failed removal below rejects.
  expect(await hub.dispatch(setPledge('nobody'))).toBeUndefined()
  hub.next('/creatorProgram/pledge', {status: 403})
  await expect(hub.dispatch(removePledge())).rejects.toMatchObject({code: 403})
  expect(hub.read(KEY_OWN_PLEDGE)?.creatorName).toBe('Howling Hazel')

  await hub.dispatch(removePledge())
  // Loads again, to see that the pledge is gone on the server too.
  await hub.dispatch(getOwnPledge())
  expect(hub.read(KEY_OWN_PLEDGE)).toBeUndefined()
})

// One code is accepted and one refused: the first must not clear the newer text, the second must
// not mark it as wrong.
test.each(['howl', 'nobody'])('what became of the code "%s" says nothing of the one typed since', async code => {
  const {dispatch, next} = await visitShop()
  act(() => void dispatch(showModal(MODAL_CREATOR_PLEDGE)))
  const field = await screen.findByRole<HTMLInputElement>('textbox', {}, SLOW)
  const write = (value: string) => fireEvent.change(field, {target: {value}})
  write(code)
  // Delays the answer by 100 ms, which leaves time to type 'moon' before it; waiting 200 ms
  // afterwards makes sure it has arrived.
  next('/creatorProgram/pledge', {method: 'PUT', delayMs: 100})
  await press('Support this creator')
  write('moon')
  await act(() => settled(200))
  expect([field.value, screen.queryByText(/No creator has this code/)]).toEqual(['moon', null])
})

test('a removal that fails is told, also to whoever types another code meanwhile', async () => {
  const {dispatch, next} = await visitShop()
  await dispatch(setPledge('howl'))
  act(() => void dispatch(showModal(MODAL_CREATOR_PLEDGE)))
  // The removal fails late, after the field has changed. Unlike a refused code, this message does
  // not depend on the text in the field.
  next('/creatorProgram/pledge', {method: 'DELETE', delayMs: 100, status: 403})
  await press(strings.creator_pledge_remove)
  fireEvent.change(screen.getByRole('textbox'), {target: {value: 'moon'}})
  await screen.findByText(strings.creator_pledge_failed, {}, SLOW)
})

test("another app's hat is free, and what is earned outside the game is not for sale", async () => {
  const items = hub.read(avatarItemsById)!
  // Empty ids are dropped, since they have no item in the catalogue.
  const earned = [...communityItemIds].filter(Boolean).map(id => items.get(id)!)
  expect(earned.filter(item => item.isPurchasable)).toEqual([])
  // The promoted item can be claimed directly, while claiming a community item resolves to false.
  expect([await hub.dispatch(claimItem(items.get('TPn')!)), await hub.dispatch(claimItem(earned[0]!))]).toEqual([
    true,
    false,
  ])
})
