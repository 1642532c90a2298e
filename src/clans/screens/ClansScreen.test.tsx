/*
 * Plays whole stories on the clan screen against a server world held in memory: founding, editing,
 * managing members, leaving, being removed and using a bot. The tests press and type by visible
 * text, then check the world, the requests sent or the client's store. Changes made straight in
 * the world reach the client only through a later load, so the order of the two matters.
 */
import {act, fireEvent, render, screen, waitFor, within} from '@testing-library/react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {AllModals} from '~/app/AllModals'
import {dialogs} from '~/app/dialogs'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {cancelUpdateClan} from '~/clans/operations/edit'
import {getOwnClan} from '~/clans/operations/ownClan'
import {Provider} from '~/base/react'
import {SCREEN_CLANS, SCREEN_HOME} from '~/base/screenIds'
import {accountLeft} from '~/base/store'
import {MODAL_OWN_PLAYER_BOT} from '~/clans/bots/dialogIds'
import {KEY_OWN_PLAYER_BOT} from '~/clans/bots/state'
import {
  MODAL_CLAN_MEMBER_KICK_REASON,
  MODAL_CLAN_PLAYER_BOTS,
  MODAL_SELECT_CLAN_ICON,
  MODAL_SELECT_CLAN_LANGUAGE,
} from '~/clans/dialogIds'
import {updates} from '~/clans/operations/updates'
import {iconOf} from '~/clans/records/icons'
import {ClansScreen} from '~/clans/screens/ClansScreen'
import {KEY_CLAN_TO_EDIT, KEY_OWN_CLAN, isInClan} from '~/clans/state/clan'
import {loadInventory} from '~/inventory/operations/inventory'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {initSettings} from '~/settings/operations'
import {setting} from '~/settings/state'
import {MODAL_GEM_OFFER_CLAIM_CONFIRMATION} from '~/shop/dialogIds'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {clans} from '../../../server/clans/clans.ts'
import {placeInClan} from '../../../server/clans/control.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {visitClan} from '../../../tests/visitClan'
import {visitHub, type Hub} from '../../../tests/visitHub'

const USED_DIALOGS = [
  MODAL_SELECT_CLAN_ICON,
  MODAL_SELECT_CLAN_LANGUAGE,
  MODAL_CLAN_MEMBER_KICK_REASON,
  MODAL_CLAN_PLAYER_BOTS,
  MODAL_OWN_PLAYER_BOT,
  MODAL_GEM_OFFER_CLAIM_CONFIRMATION,
]
// Loads the dialogs before the first test, so that none has to wait for its code when it opens. An
// id without a loader fails the file at once.
await Promise.all(USED_DIALOGS.map(id => dialogs[id]!()))

beforeEach(() => {
  // Nothing really navigates; the calls are recorded, and some tests count them.
  vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  // Code that asks which screen is in front is told that it is the clan screen, and no other.
  vi.spyOn(NavigationService, 'isScreenInForeground').mockImplementation(id => id === SCREEN_CLANS)
})
afterEach(() => {
  // Spies are made anew for each test, so "exactly once" counts the calls of one test alone.
  vi.restoreAllMocks()
})

/**
 * Settings and feature flags are in the store before the first render. The modals and the alert
 * are mounted beside the screen, as it does not draw them itself.
 */
async function show(hub: Hub) {
  await hub.dispatch(initSettings())
  await hub.dispatch(loadFeatureFlags())
  return render(
    <Provider store={hub}>
      <ClansScreen />
      <AllModals />
      <AlertModal />
    </Provider>,
  )
}
const press = async (text: string) => fireEvent.click(await screen.findByText(text))
const pressLabel = async (label: string) => fireEvent.click(await screen.findByLabelText(label))
const enter = async (label: string, value: string) =>
  fireEvent.change(await screen.findByLabelText(label), {target: {value}})
/** Presses a button of the alert, and waits until that alert has gone. */
async function answer(text: string) {
  const alert = await screen.findByRole('alertdialog')
  // Remembered because one alert may follow another, as when deleting a clan. Waiting for no alert
  // at all would then time out, while a changed text shows that this one is answered.
  const question = alert.textContent
  // The same words can stand in the title and on the button, so the last match is pressed.
  fireEvent.click(within(alert).getAllByText(text).at(-1)!)
  await waitFor(() => expect(screen.queryByRole('alertdialog')?.textContent).not.toBe(question))
}

test('a clan is founded with its flag and badge, for exactly its price', async () => {
  const hub = await visitHub()
  // This is the world's own object: setting a count here changes what the server knows, not what
  // the client shows.
  const purse = belongings(hub.world, READY_PLAYER.id)
  await show(hub)
  await pressLabel('Create a clan')
  await enter('Name', 'Bell Ringers')
  await press('Language')
  await pressLabel('DE')
  await press('Icon')
  await pressLabel('dog')
  await press('Create it: 1,500')
  // The first try ends in an alert, and cancelling it must leave no request behind.
  await answer('Cancel')
  expect(hub.paths()).not.toContain('POST /clans')

  // Exactly the price, so that a correct charge leaves 0 at the end.
  purse.silverCount = config.clans.createClanGoldCosts
  // Tells the client of the new balance; without it the store would keep the old one.
  await act(() => hub.dispatch(loadInventory()))
  await press('Create it: 1,500')
  await screen.findByText('Edit clan')
  expect(clans(hub.world).of(READY_PLAYER.id)!.settings).toMatchObject({language: 'DE', icon: iconOf('dog')})
  expect(purse.silverCount).toBe(0)
})

test('whoever has no clan always finds a form for one, and leaving the screen drops what was typed', async () => {
  const hub = await visitHub()
  const {unmount} = await show(hub)
  await pressLabel('Create a clan')
  await enter('Name', 'Bell Ringers')
  expect(hub.read(KEY_CLAN_TO_EDIT)?.name).toBe('Bell Ringers')
  // Cancelling does not lead to an empty screen: a player without a clan gets a fresh form, with
  // the typed name gone.
  act(() => void hub.dispatch(cancelUpdateClan()))
  expect((await screen.findByLabelText<HTMLInputElement>('Name')).value).toBe('')
  unmount()
  // Here the draft is dropped for good, as no screen is left to start another.
  expect(hub.read(KEY_CLAN_TO_EDIT)).toBeUndefined()
})

test('the leader accepts, promotes, switches quests off and kicks', async () => {
  const hub = await visitClan({as: 'leader'})
  const {entries, log} = hub.clan
  await show(hub)
  await pressLabel('Accept: Yorick')
  await pressLabel('Manage Yorick')
  await pressLabel('Make co-leader: Yorick')
  // The label flips once the promotion has arrived, so the next press meets the updated row. The
  // wait after the quest switch does the same.
  await screen.findByLabelText('Make plain member: Yorick')
  await pressLabel('Take off quests: Yorick')
  await screen.findByLabelText('Put on quests: Yorick')
  expect(entries.get('visitor-77')).toMatchObject({status: 'ACCEPTED', coLeader: true, participateInClanQuests: false})

  // Removing takes two steps: the alert asks first, then a dialog wants the reason.
  await pressLabel('Remove: Yorick')
  await answer('Remove')
  await enter('Reason', 'Bit the baker')
  // Searched within the dialog, because other controls on the screen are about removing too.
  fireEvent.click(within(screen.getByTestId(MODAL_CLAN_MEMBER_KICK_REASON)).getByRole('button', {name: 'Remove'}))
  await waitFor(() => expect(screen.queryByText('Yorick')).toBeNull())
  expect(log.at(-1)).toMatchObject({type: 'PLAYER_KICKED', targetPlayerId: 'visitor-77', comment: 'Bit the baker'})
})

test('the leader of a clan with a short name can put its old badge back', async () => {
  const hub = await visitClan({as: 'leader'})
  const old = iconOf('jedi')
  // The icon and the two-letter name are put straight into the world, so the clan must be loaded
  // after this and before the screen is shown.
  hub.clan.ownedIcons.add(old)
  hub.clan.settings = {...hub.clan.settings, name: 'Eb'}
  await hub.dispatch(getOwnClan())
  await show(hub)
  await press('Edit clan')
  await press('Icon')
  await screen.findByText('Owned by your clan')
  await pressLabel('jedi')
  await press('Save')
  // The button is back once the form has closed, which means that saving went through.
  await screen.findByText('Edit clan')
  expect(hub.clan.settings).toMatchObject({name: 'Eb', icon: old})
})

test('the leader buys an icon, saves it, and deletes the clan after two questions', async () => {
  const hub = await visitClan({as: 'leader'})
  const {gold} = hub.clan
  await show(hub)
  await press('Edit clan')
  await press('Icon')
  await pressLabel('frog')
  await answer('Buy')
  // Waits for the client's copy of the clan to show the price of 500 taken off.
  await waitFor(() => expect(hub.read(KEY_OWN_CLAN)!.clan.gold).toBe(gold - 500))
  // Buying does not select the icon yet; the second press does, and `Save` then sends it.
  await pressLabel('frog')
  await press('Save')
  await press('Edit clan')
  expect(hub.clan.settings.icon).toBe(iconOf('frog'))

  await press('Delete clan')
  await answer('Delete')
  await screen.findByText('Are you sure?')
  // Dismissing the second question by its background counts as a no, even after the first was
  // answered with "Delete".
  await act(async () => fireEvent.click(screen.getByTestId('dialog-background')))
  expect(hub.paths()).not.toContain('DELETE /clans')
  await press('Delete clan')
  await answer('Delete')
  // `answer` returns only when the text has changed, so this press reaches the second question and
  // not the first again.
  await answer('Delete')
  await screen.findByLabelText('Create a clan')
  expect(clans(hub.world).all).not.toContain(hub.clan)
})

test('leaving counts only once the server has agreed', async () => {
  const hub = await visitClan()
  const wantsQuestNews = () => hub.read(setting('newClanQuestsAvailableNotifications'))
  await show(hub)
  // Makes the next request to leave fail; the retry further down goes through.
  hub.next(`/clans/byId/${hub.clan.id}/leave`, {status: 500})
  await press('Leave clan')
  await answer('Leave clan')
  await screen.findByText(/did not work/)
  await answer('OK')
  // After the failure the player is still in the clan and the quest setting is untouched.
  expect([wantsQuestNews(), hub.read(isInClan)]).toEqual([true, true])

  await press('Leave clan')
  await answer('Leave clan')
  await waitFor(() => expect(wantsQuestNews()).toBe(false))
  // One call in total also proves that the failed attempt did not lead home.
  expect(NavigationService.reset).toHaveBeenCalledExactlyOnceWith(SCREEN_HOME)
  // Whoever leaves by choice must not get the message meant for those who were removed.
  expect(screen.queryByText(/no longer a member/)).toBeNull()
})

// Two ways to find out: a refresh set off from outside, and an own request that the server turns
// down.
test.each([
  ['a push message', (hub: Hub) => act(() => hub.dispatch(updates.refreshClan()))],
  ['a refusal', () => pressLabel('Accept: Yorick')],
])('a player who learns of their removal by %s is led home with a word', async (_, learn) => {
  const hub = await visitClan({as: 'coLeader'})
  await show(hub)
  // The screen's own loads would find out too.
  await waitFor(() => expect(hub.paths()).toContain('GET /clanQuests/active'))
  await act(() => hub.dispatch(updates.load()))
  // The removal happens in the world alone, after the client's loads, so `learn` is what brings
  // the news.
  placeInClan(hub.world, {as: 'kicked'})
  await learn(hub)
  await screen.findByText('You are no longer a member of The Lamplighters.')
  expect(NavigationService.reset).toHaveBeenCalledExactlyOnceWith(SCREEN_HOME)
})

test('a bot is bought, gets a new token, joins the clan, and is forgotten at sign-out', async () => {
  const hub = await visitClan({as: 'leader'})
  // Set in the world first and then loaded, so that both sides agree that there are gems to spend.
  belongings(hub.world, READY_PLAYER.id).gemCount = 100
  await hub.dispatch(loadInventory())
  await show(hub)
  act(() => hub.dispatch(showModal(MODAL_OWN_PLAYER_BOT)))
  await screen.findByText('Terms')
  // Searched within the bot dialog, as the same number may stand elsewhere on the screen.
  fireEvent.click(within(screen.getByTestId(MODAL_OWN_PLAYER_BOT)).getByText('100'))
  await press('Reset token')
  // Read before the answer, so that there is an old token to compare the new one with.
  const {id, apiToken} = hub.read(KEY_OWN_PLAYER_BOT)!
  await answer('Reset')
  await waitFor(() => expect(hub.read(KEY_OWN_PLAYER_BOT)!.apiToken).not.toBe(apiToken))
  const newToken = hub.read(KEY_OWN_PLAYER_BOT)!.apiToken
  await screen.findByText(newToken)
  await press('OK')

  await press('Bots')
  await enter('Bot ID', id)
  await press('Add bot')
  await answer('Add bot')
  await screen.findByText('Connected bots')
  // The clan holds this one bot and no other, and the token is not on the screen any more.
  expect([[...hub.clan.botIds], screen.queryByText(newToken)]).toEqual([[id], null])

  act(() => void hub.dispatch(accountLeft()))
  // Searches the whole state as text, so a token left in a part other than `KEY_OWN_PLAYER_BOT`
  // would be found as well.
  expect(JSON.stringify(hub.getState())).not.toContain(newToken)
})
