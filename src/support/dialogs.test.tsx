/*
 * Plays through the support dialogs by pressing controls found by their text, with a fake server
 * behind them. It covers reports from a chat and from a game log, the renewal of the support PIN,
 * the rating prompt, and the consent before the mentor page. `show` renders the modals with the
 * hub as their store, `press` walks through a row of labels, and `hub.next` prepares the answer to
 * a coming request. Results are read from the screen, the state of the hub or the reports kept in
 * its world.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react'
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {AllModals} from '~/app/AllModals'
import {config} from '~/base/config'
import {showModal, KEY_ALERT} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'
import {MODAL_REPORT_PLAYER} from '~/game/dialogIds'
import {called, device, stored} from '~/platform/fake/current'
import {MODAL_RATE_APP, MODAL_SUPPORT_PIN} from '~/support/dialogIds'
import {supportDialogs} from '~/support/dialogs'
import {getGameLogs, handleLogMessage} from '~/support/gameLogs/operations'
import {KEY_GAME_LOGS} from '~/support/gameLogs/state'
import {SupportScreen} from '~/support/mentor/SupportScreen'
import {initRating, onGameVictory} from '~/support/operations/rating'
import {showRating} from '~/support/state/rating'
import {KEY_SUPPORT_PIN} from '~/support/state/supportPin'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {READY_PLAYER, VETERAN} from '../../server/auth/accounts.ts'
import {reports} from '../../server/core/reports.ts'
import {villagers} from '../../server/core/villagers.ts'
import {visitHub, type Hub} from '../../tests/visitHub'

// A frame would try to load its page.
vi.mock('~/support/mentor/MentorPage', () => ({
  MentorPage: ({address}: {address: string}) => <a href={address}>Page</a>,
}))

// The dialogs are imported on demand, so they are loaded here once and the tests do not have to
// wait for an import.
await Promise.all(Object.values(supportDialogs).map(load => load()))

let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
})
/**
 * `AlertModal` is rendered along with the dialogs because questions and outcomes appear in it as
 * alerts.
 */
const show = (content?: React.ReactNode) =>
  render(
    <Provider store={hub}>
      {content}
      <AllModals />
      <AlertModal />
    </Provider>,
  )
async function press(...labels: string[]) {
  for (const label of labels) {
    // Waits until the label appears, so one row of labels can lead through several steps. It
    // throws when two elements have the same text.
    const control = await screen.findByText(label)
    await act(async () => fireEvent.click(control))
  }
}
const comment = (value: string) => fireEvent.change(screen.getByRole('textbox'), {target: {value}})

test('a chat report needs a comment, and survives a refusal and a lost answer', async () => {
  const player = new Player({id: 'resident-1', username: 'Quill'})
  hub.dispatch(showModal(MODAL_REPORT_PLAYER, {player, isClanChatReport: true}))
  show()
  await press(strings.report_reason_chat_spam, 'Next')
  // Nine characters are one too few, and the ten entered further down are just enough.
  comment('123456789')
  await press('Next')
  screen.getByText('Please write at least 10 characters.')
  comment('1234567890')
  // Escape goes a step back and loses nothing.
  fireEvent.keyDown(document, {key: 'Escape'})
  await press('Next')
  expect(screen.getByRole('textbox')).toHaveProperty('value', '1234567890')
  hub.next('/reports/outsideGame', {status: 400})
  // `Back` goes from the comment to the reasons, the first `Next` returns to the comment, and the
  // second leads to the step with the submit button.
  await press('Back', 'Next', 'Next', strings.report_submit)
  await screen.findByText(strings.report_failed)
  // Status 0 plays the lost answer. The player is thanked all the same after this second attempt.
  hub.next('/reports/outsideGame', {status: 0})
  await press('OK', strings.report_submit)
  await screen.findByText(strings.report_thank_you)
  // The lengths of the arrays are compared too, so exactly one report exists: the refused attempt
  // left none, and the lost answer did not cause a double.
  expect(reports(hub.world)).toMatchObject([
    {reportedId: 'resident-1', reason: 'CHAT_SPAM', comment: '1234567890', origin: 'clan'},
  ])
})

test('a report that is being sent can be left, but not changed', async () => {
  hub.dispatch(showModal(MODAL_REPORT_PLAYER, {player: new Player({id: 'resident-1'}), isClanChatReport: true}))
  show()
  await press(strings.report_reason_chat_spam, 'Next')
  comment('1234567890')
  await press('Next')
  // The delay keeps the request open during the steps back and forth, and the refusal gives an
  // outcome that can be told from a success.
  hub.next('/reports/outsideGame', {delayMs: 1000, status: 400})
  await press(strings.report_submit)
  // The `busy` option matches only a button that is marked as busy, so this fails if the step
  // forgets the running request.
  const findBusySubmit = () => screen.findByRole('button', {name: strings.report_submit, busy: true})
  await findBusySubmit()
  const goBack = () => fireEvent.keyDown(document, {key: 'Escape'})
  goBack()
  expect(screen.getByRole('textbox')).toHaveProperty('readOnly', true)
  await press('Next')
  await findBusySubmit()
  // Three steps back lead from submitting to the comment, to the reasons, and then to the question
  // whether to leave.
  goBack()
  goBack()
  goBack()
  await press('Yes')
  // The dialog is closed before the answer arrives, and the failure must still be shown.
  expect(screen.queryByRole('dialog')).toBeNull()
  await screen.findByText(strings.report_failed)
})

test('a player tapped in a log is reported by position; other messages of the page do nothing', async () => {
  hub.signIn(hub.world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
  await hub.dispatch(getGameLogs())
  const {id, gameChatLogs} = hub.read(KEY_GAME_LOGS)[0]!
  // The first message lacks the original position, the second has a string as its position, and
  // the third has position 0. None of them may open the question.
  for (const message of [{position: 2}, {position: '2', originalPosition: 2}, {position: 0, originalPosition: 2}])
    hub.dispatch(handleLogMessage(id, message))
  expect(hub.read(KEY_ALERT)).toBeUndefined()

  // The two positions differ on purpose: 7 is the number shown in the title, while 2 finds the
  // player in the log. The last expectation checks that the reported player is the one at 2.
  hub.dispatch(handleLogMessage(id, {position: 7, originalPosition: 2}))
  show()
  await press('Yes')
  await screen.findByText('Report player#7')
  // Going back from the reasons of the chat group allows another group to be chosen.
  await press(strings.report_group_chat, 'Next', 'Back', strings.report_group_profile, 'Next')
  await press(strings.report_reason_username, 'Next', 'Next')
  // The answer is held back so that the steps back below happen while the report is still being
  // sent.
  hub.next(`/gameLogs/${id}/reports`, {delayMs: 500})
  await press(strings.report_submit)
  // Going back to where no reason is chosen does not hide the outcome.
  for (let step = 0; step < 3; step++) fireEvent.keyDown(document, {key: 'Escape'})
  screen.getByText(strings.report_group_profile)
  await screen.findByText(strings.report_thank_you)
  // The default `{}` makes a missing report fail at the expectation below and not while it is
  // taken apart.
  const [{reportedId, reason} = {}] = reports(hub.world)
  expect(reason).toBe('USERNAME')
  expect(gameChatLogs!.chatMetaHTML.join('')).toContain(
    `data-original-position="2">2 ${villagers(hub.world).find(reportedId)!.profile.username}<`,
  )
})

test('after a failed renewal the old PIN is gone, and the renewal can be tried again', async () => {
  const pin = () => hub.read(KEY_SUPPORT_PIN)
  hub.dispatch(showModal(MODAL_SUPPORT_PIN))
  show()
  hub.next('/supportPins/refresh', {status: 500})
  await press(strings.support_pin_refresh)
  await screen.findByText(strings.support_pin_load_failed)
  expect(pin()).toBeUndefined()
  await press(strings.common_try_again)
  // The code on the screen must be the one in the state, so a leftover of the old PIN would not
  // pass.
  expect((await screen.findByText(/^\d{6}$/)).textContent).toBe(pin()?.code)
  // Trying again repeats the renewal and does not merely read the PIN.
  expect(hub.paths().at(-1)).toBe('POST /supportPins/refresh')
})

test('the rating prompt comes with enough victories on a phone, returns after "later", and never after rating', async () => {
  const isOffered = () => hub.read(showRating)
  // The victories are dispatched together without waiting for one another, so none may be lost in
  // counting.
  const win = (count: number) => Promise.all(Array.from({length: count}, () => hub.dispatch(onGameVictory())))
  const answerWith = async (label: string) => {
    act(() => hub.dispatch(showModal(MODAL_RATE_APP)))
    await press(label)
  }
  // One victory short of the limit, so a single win reaches it.
  stored.set('RatingStorage.games_victory_count', String(config.ratingMinVictoryCount - 1))
  // The victory comes before the stored count has been read.
  await Promise.all([win(1), hub.dispatch(initRating())])
  // The count is high enough by now, but the device is still `web`. Changing it to `ios` is what
  // brings the offer.
  expect(isOffered()).toBe(false)
  Object.assign(device, {os: 'ios'})
  // The device object is shared between tests, so it is set back even when an expectation fails.
  onTestFinished(() => void Object.assign(device, {os: 'web'}))
  expect(isOffered()).toBe(true)

  show()
  await answerWith(strings.common_later)
  // "Later" started the count again: one victory fewer than the limit is not enough, and the next
  // one is.
  await win(config.ratingMinVictoryCount - 1)
  expect(isOffered()).toBe(false)
  await win(1)
  expect(isOffered()).toBe(true)
  await answerWith(strings.settings_rate_confirm)
  await waitFor(() => expect(called('device.open')).toEqual([[config.storeUrls.appStore]]))
  // Initialising again must not bring the prompt back once the player has rated.
  await hub.dispatch(initRating())
  expect(isOffered()).toBe(false)
})

test('the mentor page is not loaded before the player has agreed', async () => {
  const back = vi.spyOn(NavigationService, 'back')
  show(<SupportScreen />)
  await press('Cancel')
  // Refusing leads back once and leaves the page out.
  expect([back.mock.calls.length, screen.queryByText('Page')]).toEqual([1, null])
  await press(strings.support_start_chat, strings.mentor_chat_consent_accept)
  // The mocked page is a link, so the address and the name in its query can be read from `href`.
  expect(screen.getByText('Page').getAttribute('href')).toBe(`${config.mentorChatUrl}/?username=Maren`)
})
