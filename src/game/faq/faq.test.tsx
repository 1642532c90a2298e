/*
 * Renders the dialog as the app would, from a store that holds the feature flag and the dialog's
 * data, and reads it by its visible words. The server's answer is replaced by a spy, so each test
 * decides what opening the order of the night brings. Rows are pressed through a helper that waits
 * for the loading to settle.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {beforeEach, expect, test, vi} from 'vitest'
import {ConnectionError} from '~/base/errors'
import {Provider} from '~/base/react'
import {showModal} from '~/base/modals'
import {FaqModal} from '~/game/faq/FaqModal'
import {faqApi} from '~/game/faq/api'
import {GameLogicInfo} from '~/game/faq/records'
import {MODAL_FAQ} from '~/game/screen/dialogIds'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {createStore} from '~/base/createStore'
import {StackDialogs} from '~/ui/dialog/context'

const getInfo = vi.spyOn(faqApi, 'getGameLogicInfo')
// Drops counted calls and unused answers, so the count of 2 further down belongs to its own test.
beforeEach(() => {
  getInfo.mockReset()
})

/**
 * These are the words on the screen, not text keys, so a changed wording has to be changed here
 * too.
 */
const LOGIC = 'Who acts first, and who stops whom?'
const MENTOR = 'Talk to a mentor'
const NOTE = /outside the game/
const LEARN = 'Where do I begin?'
const VOTE = 'How does the vote work?'
/**
 * Flag and dialog data are in the store before rendering, so the very first render already sees
 * them.
 */
function open(data: {showRulesOnly?: boolean; showFAQInGame?: boolean}, season43QolEnabled = true) {
  const store = createStore()
  store.dispatch(featureFlagsSet({featureFlags: FeatureFlags.createDefault().copy({season43QolEnabled})}))
  store.dispatch(showModal(MODAL_FAQ, data))
  render(
    <Provider store={store}>
      <StackDialogs render={() => <FaqModal />} />
    </Provider>,
  )
}
/**
 * The async `act` lets promises started by the press settle and their renders finish before the
 * next expectation.
 */
const tap = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', {name}))
  })

// Each row gives a name, the dialog's data, the flag, the texts that must appear and those that
// must not.
test.each([
  ['everything', {}, true, [VOTE, LOGIC, LEARN, MENTOR], [NOTE, 'Be kind']],
  ['in a game', {showFAQInGame: true}, true, [VOTE, LOGIC, NOTE], [LEARN, MENTOR]],
  ['where the servers tell no order', {}, false, [VOTE, LEARN], [LOGIC]],
  ['the rules', {showRulesOnly: true}, true, ['Be kind', 'When rules are broken'], [VOTE, MENTOR, NOTE]],
])('%s', (_, data, flag, shown, hidden) => {
  open(data, flag)
  for (const text of shown) expect(screen.getByText(text)).toBeTruthy()
  for (const text of hidden) expect(screen.queryByText(text)).toBeNull()
})

test('the order of a night is asked for each time; what is known stays when the connection is lost', async () => {
  // The role id is unknown on purpose: its description must appear even without an icon.
  getInfo.mockResolvedValueOnce(
    new GameLogicInfo({
      entries: [{title: 'At night', roles: [{roleId: 'no-such-role', description: 'Somebody acts'}]}],
    }),
  )
  open({})
  await tap(LOGIC)
  await tap('At night')
  expect(screen.getByText('Somebody acts')).toBeTruthy()
  // Queued before the closing press, which asks for nothing, so the next opening receives it.
  getInfo.mockRejectedValueOnce(new ConnectionError('No connection'))
  // The first of these presses closes the question and the second opens it again. That makes two
  // requests, and the entry from the first must survive the failure of the second.
  await tap(LOGIC)
  await tap(LOGIC)
  expect([getInfo.mock.calls.length, screen.queryByText('At night') !== null]).toEqual([2, true])
})

test('the promise stands under its rule only', async () => {
  open({showRulesOnly: true})
  // The question has two parts, so neither opens by itself and the button must still be absent.
  await tap('When rules are broken')
  expect(screen.queryByRole('button', {name: 'I promise'})).toBeNull()
  await tap('A promise')
  expect(screen.getByRole('button', {name: 'I promise'})).toBeTruthy()
})
