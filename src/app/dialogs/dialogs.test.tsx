/*
 * Tests the dialogs as a player meets them: drawn in a DOM, pressed, and left by keyboard or back
 * button. Most tests call `open`, which sets up a new store with the layers for dialogs and
 * alerts, then dispatch to that store and look at what is on the page. `happen` plays the device's
 * back button. Tests that provoke an error take it from the log and count it.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import {useEffect, useRef, useState, type ReactNode} from 'react'
import {expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {AllModals} from '~/app/AllModals'
import {FetchedDialog} from '~/app/FetchedDialog'
import {createStore} from '~/base/createStore'
import {followScreens, KEY_OPEN_DIALOGS, frontDialog, hideModal, modalId, showAlert, showModal} from '~/base/modals'
import {MODAL_QUESTION} from '~/dashboard/dialogIds'
import {happen} from '~/platform/fake/current'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {Confirmation} from '~/ui/dialog/Confirmation'
import {Dialog} from '~/ui/dialog/Dialog'
import {Foreground} from '~/ui/dialog/Foreground'
import {StackDialogs, CloseIfEmpty} from '~/ui/dialog/context'
import {later} from '~/ui/later'
import {takeLoggedErrors} from '../../../tests/loggedErrors'

/** What it shows stands in its data. */
const PLAIN = MODAL_QUESTION
/**
 * A function is given the id of each open dialog and can draw them differently; a plain node is
 * drawn the same for every id. The button outside the dialogs gives the focus somewhere to come
 * from and return to.
 */
function open(dialog?: ReactNode | ((id: string) => ReactNode)) {
  const store = createStore()
  render(
    <Provider store={store}>
      <button>Opener</button>
      <AllModals />
      {dialog && <StackDialogs render={typeof dialog === 'function' ? dialog : () => dialog} />}
      <AlertModal />
    </Provider>,
  )
  return {
    ...store,
    // Functions, so that each call reads the page or the store as it is at that moment.
    titles: () => screen.queryAllByRole('heading').map(({textContent}) => textContent),
    front: () => frontDialog(store.getState())?.modalId,
  }
}
/**
 * A name given as a string must match in full, so 'Post' does not find 'Post another'.
 */
const press = (name: string) => userEvent.click(screen.getByRole('button', {name}))

test("a dialog is gone before its button's work begins, unless it stays; work that fails takes nothing with it", async () => {
  const {dispatch, titles, getState} = open()
  let below: unknown
  const next = () => {
    // Noted while the handler runs: the empty list expected below proves that 'One' had already
    // left the store.
    below = KEY_OPEN_DIALOGS(getState())
    dispatch(
      showModal(PLAIN, {
        title: 'Two',
        positiveBtnText: 'Stay',
        doNotHideOnBtnTouch: true,
        // The rejection must leave 'Two' open and be logged exactly once.
        handlePositive: () => Promise.reject(new Error('no')),
      }),
    )
  }
  dispatch(showModal(PLAIN, {title: 'One', positiveBtnText: 'Go', handlePositive: next}))
  await screen.findByText('One')
  await press('Go')
  await press('Stay')
  expect([below, titles()]).toEqual([[], ['Two']])
  expect(takeLoggedErrors()).toHaveLength(1)
})

test('a button stays busy while its title changes, but not on another step, nor in the alert that follows', async () => {
  // It never settles, so a button that waits for it stays busy to the end of the test.
  const send = () => new Promise(() => {})
  const Steps = () => {
    const [step, setStep] = useState('write')
    // The count changes the title from 'Post' to 'Post another' while the first sending still
    // runs.
    const [sentCount, setSentCount] = useState(0)
    const post = () => {
      setSentCount(count => count + 1)
      return send()
    }
    const buttons =
      step === 'write'
        ? {positiveBtnText: sentCount ? 'Post another' : 'Post', handlePositive: post, negativeBtnText: 'Back'}
        : {positiveBtnText: 'Write', handlePositive: () => setStep('write')}
    // `step` tells the dialog that its buttons now mean something else; both steps have a positive
    // button, and only the one on 'write' is busy.
    return <Dialog step={step} title="News" doNotHideOnBtnTouch {...buttons} handleNegative={() => setStep('list')} />
  }
  const {dispatch} = open(<Steps />)
  const isBusy = (name: string) => screen.getByRole('button', {name}).getAttribute('aria-busy')
  dispatch(showModal(modalId('MODAL_STEPS')))
  await screen.findByText('News')
  await press('Post')
  await waitFor(() => expect(isBusy('Post another')).toBe('true'))
  await press('Back')
  expect(isBusy('Write')).toBe('false')
  await press('Write')
  // Back on the first step the sending is still under way, so its button must be busy again.
  expect(isBusy('Post another')).toBe('true')

  const answer = vi.fn()
  // Opens a second alert from within the first one's unfinished work. Both have a button 'Yes', so
  // a busy state carried over would keep `answer` from being called.
  const ask = () => {
    dispatch(showAlert({title: 'Sure?', positiveBtnText: 'Yes', handlePositive: answer}))
    return send()
  }
  dispatch(showAlert({title: 'Leave?', positiveBtnText: 'Yes', handlePositive: ask}))
  await screen.findByText('Leave?')
  await press('Yes')
  await screen.findByText('Sure?')
  await press('Yes')
  expect(answer).toHaveBeenCalled()
})

test('the keyboard stays in the dialog in front, Escape closes it as the back button does, and the focus returns', async () => {
  const {dispatch, titles} = open()
  // Something must have the focus before the dialog opens, or there would be nothing to return it
  // to.
  screen.getByText('Opener').focus()
  dispatch(showModal(PLAIN, {title: 'Below', positiveBtnText: 'Yes', negativeBtnText: 'No'}))
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole('dialog', {name: 'Below'})))
  const walked = []
  // Two buttons and three steps: the third must come round to 'No' instead of leaving the dialog.
  for (let step = 0; step < 3; step++) {
    await userEvent.tab()
    walked.push(document.activeElement?.textContent)
  }
  expect(walked).toEqual(['No', 'Yes', 'No'])
  const declined = vi.fn()
  dispatch(showAlert({title: 'Above', handleNegative: declined}))
  await waitFor(() => expect(document.activeElement?.textContent).toBe('OK'))
  // Focus set from outside is brought back to the dialog in front.
  screen.getByText('Opener').focus()
  expect(document.activeElement?.textContent).toBe('OK')
  await userEvent.keyboard('{Escape}')
  // 'No' had the focus when the alert came, so it gets it back. Escape closes without declining,
  // hence the 0.
  expect([titles(), document.activeElement?.textContent, declined.mock.calls.length]).toEqual([['Below'], 'No', 0])
  expect(happen('backButton.addListener')).toBe(true)
  await waitFor(() => expect(titles()).toEqual([]))
  // False means that nobody listens to the back button any more, once the last dialog is gone.
  expect([document.activeElement?.textContent, happen('backButton.addListener')]).toEqual(['Opener', false])
})

function SearchLayer({close}: {readonly close: () => void}) {
  const field = useRef<HTMLInputElement>(null)
  // The field takes the focus as soon as the layer is mounted, so the layer must still know what
  // had it before.
  useEffect(() => field.current!.focus(), [])
  return (
    <Foreground passive onBack={close}>
      <input ref={field} />
    </Foreground>
  )
}
function Page() {
  const [isOpen, setIsOpen] = useState(false)
  // Pressing the chest's button removes it while it has the focus; the section around it stays and
  // should receive the focus.
  const [isOpened, setIsOpened] = useState(false)
  return (
    <main role="main">
      <button onClick={() => setIsOpen(true)}>Search</button>
      <section>{!isOpened && <button onClick={() => setIsOpened(true)}>Open the chest</button>}</section>
      {isOpen && <SearchLayer close={() => setIsOpen(false)} />}
    </main>
  )
}

test('the focus returns from a layer whose field took it at once, and stays near a control that goes away', async () => {
  render(<Page />)
  await press('Search')
  expect(document.activeElement?.tagName).toBe('INPUT')
  await userEvent.keyboard('{Escape}')
  expect(document.activeElement?.textContent).toBe('Search')
  await userEvent.tab()
  await userEvent.keyboard('{Enter}')
  await waitFor(() => expect(document.activeElement?.tagName).toBe('SECTION'))
})

test.each([false, true])(
  'a field has the cursor after a spinner and over another dialog; passive: %s',
  async isPassive => {
    // A promise runs its function at once, so `arrive` is set before anyone can call it.
    let arrive!: () => void
    const script = new Promise<void>(resolve => (arrive = resolve))
    const Form = () => (
      <Dialog title="Form" positiveBtnText="Save" allowBackgroundTouchesAndHideOutline={isPassive}>
        <input autoFocus />
      </Dialog>
    )
    // The form can't be drawn until `arrive` is called; until then the spinner stands in its
    // place.
    const LateForm = later(() => script.then(() => Form))
    const {dispatch} = open(() => (
      <FetchedDialog close={() => {}}>
        <LateForm />
      </FetchedDialog>
    ))
    // The position of the focused field among all on the page, or -1 if none has the focus. With
    // two forms open, 0 is the lower and 1 the upper.
    const withCursor = () => [...document.querySelectorAll('input')].indexOf(document.activeElement as HTMLInputElement)
    screen.getByText('Opener').focus()
    dispatch(showModal(modalId('MODAL_BELOW')))
    await screen.findByRole('dialog', {busy: true})
    await act(async () => arrive())
    expect(withCursor()).toBe(0)
    await act(async () => void dispatch(showModal(modalId('MODAL_ABOVE'))))
    expect(withCursor()).toBe(1)
  },
)

test('a dialog on the stack keeps its state while others close, and a successor starts afresh', async () => {
  const store = createStore()
  render(
    <Provider store={store}>
      <StackDialogs render={id => <input aria-label={id} />} />
    </Provider>,
  )
  // Looks the field up anew each time, since a remount would leave a kept element outside the
  // page.
  const field = () => screen.getByLabelText<HTMLInputElement>('FORM')
  const FORM = modalId('FORM')
  // The result of the dispatch is what `hideModal` takes to close this very dialog.
  const lower = store.dispatch(showModal(PLAIN))
  const upper = store.dispatch(showModal(FORM))
  await userEvent.type(await screen.findByLabelText('FORM'), 'hello')

  // The lower one goes from beneath; the text survives only if the upper one isn't mounted again.
  await act(async () => void store.dispatch(hideModal(lower)))
  expect(field().value).toBe('hello')

  // Closed and opened in one go, under the same id. If the id alone told dialogs apart, the old
  // field would remain with its 'hello'.
  await act(async () => {
    store.dispatch(hideModal(upper))
    store.dispatch(showModal(FORM))
  })
  expect(field().value).toBe('')
})

test('the dialogs of a covered screen are neither seen nor asked by the back button, and go on where they were', async () => {
  const pay = vi.fn()
  function Paying() {
    // Runs once per mount, so a count of 1 at the end proves that the dialog stayed mounted while
    // its screen was covered.
    useEffect(() => void pay(), [])
    return <Dialog title="Paying" />
  }
  const {dispatch, getState} = open(<Paying />)
  // Sets the whole stack of screens, the front one last: 'shop', 'chat' means that the chat covers
  // the shop.
  const at = (...keys: string[]) => act(() => dispatch(followScreens(keys.map(key => ({key, name: key})))))
  at('shop')
  act(() => void dispatch(showModal(modalId('MODAL_PAYING'))))
  await screen.findByRole('dialog', {name: 'Paying'})
  at('shop', 'chat')
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(happen('backButton.addListener')).toBe(false)
  at('shop')
  expect([frontDialog(getState())?.modalId, pay.mock.calls.length]).toEqual(['MODAL_PAYING', 1])
  expect(happen('backButton.addListener')).toBe(true)
})

test.each([undefined, 'Header'])('the image of a hint is drawn as a picture, with the header %s', async header => {
  const {dispatch} = open(<Dialog header={header && <h1>{header}</h1>} />)
  // The picture comes with the dialog's data, not from its props, and must appear with and without
  // a header.
  dispatch(showModal(modalId('MODAL_HINT'), {hintImage: {uri: '/hint.png'}}))
  await screen.findByRole('dialog')
  expect(document.body.innerHTML).toContain('/hint.png')
})

test('a dialog that has nothing to show, or no longer, closes itself', async () => {
  const GONE = modalId('MODAL_GONE')
  // For `GONE` there is never anything beside `CloseIfEmpty`; for other ids there is, until
  // `Vanishing` runs out of steps.
  const {dispatch, front} = open(id => (
    <>
      {id !== GONE && <Vanishing />}
      <CloseIfEmpty />
    </>
  ))
  dispatch(showModal(GONE))
  await waitFor(() => expect(front()).toBeUndefined())
  dispatch(showModal(modalId('MODAL_VANISHING')))
  await screen.findByText('One')
  await press('Next')
  await screen.findByText('Two')
  // Between the steps one dialog is replaced by another, and that change must not count as being
  // empty.
  expect(front()).toBeDefined()
  await press('Next')
  await waitFor(() => expect(front()).toBeUndefined())
})
function Vanishing() {
  const [step, setStep] = useState(0)
  // Step 2 is past the end and gives undefined, so the component then draws nothing.
  const title = ['One', 'Two'][step]
  const next = () => setStep(step + 1)
  return title && <Dialog key={title} title={title} doNotHideOnBtnTouch positiveBtnText="Next" handlePositive={next} />
}

// 'OK' is added only when the alert has no other button: a text for declining or a button of its
// own is enough to leave it out.
test.each([
  ['a message alone', {msg: 'Hello'}, ['OK']],
  ['a way out of its own', {msg: 'Hello', negativeBtnText: 'Later'}, ['Later']],
  ['a third choice', {buttons: [{title: 'Perhaps'}]}, ['Perhaps']],
])('an alert with %s can be closed by a button, and beside it', async (_, alert, buttons) => {
  const {dispatch} = open()
  const handleNegative = vi.fn()
  dispatch(showAlert({...alert, handleNegative}))
  const shown = await screen.findByRole('alertdialog')
  expect([...shown.querySelectorAll('[role=button], button')].map(({textContent}) => textContent)).toEqual(buttons)
  fireEvent.click(screen.getByTestId('dialog-background'))
  // Unlike Escape, a touch beside the alert counts as declining, so the handler is called once.
  expect([screen.queryByRole('alertdialog'), handleNegative.mock.calls.length]).toEqual([null, 1])
})

test('a confirmation tells what went wrong, can be tried again, and closes when the work is done', async () => {
  const LEAVE = modalId('MODAL_LEAVE')
  // Three tries: the first is rejected, the second resolves to false, which also counts as failed,
  // and the third resolves to undefined, which closes the dialog.
  const run = vi
    .fn()
    .mockRejectedValueOnce(new Error('refused'))
    .mockResolvedValueOnce(false)
    .mockResolvedValue(undefined)
  const {dispatch, front} = open(
    <Confirmation
      title="Leave?"
      positiveBtnText="Leave"
      run={run}
      errorMsg={error => (error ? 'Refused' : undefined)}
    />,
  )
  dispatch(showModal(LEAVE))
  await screen.findByText('Leave?')
  await press('Leave')
  expect((await screen.findByRole('alert')).textContent).toBe('Refused')
  await press('Leave')
  // An alert with 'Refused' is already there, so this waits for the text to change. Without an
  // error `errorMsg` gives undefined, and the general message takes over.
  await waitFor(() => expect(screen.getByRole('alert').textContent).toBe('Something went wrong'))
  await press('Leave')
  await waitFor(() => expect(front()).toBeUndefined())
  // Only the rejection is logged; the false is not.
  expect(takeLoggedErrors()).toHaveLength(1)
})
test('an alert is read out with its message', async () => {
  const {dispatch} = open()
  dispatch(showAlert({title: 'Gender', msg: 'Nobody sees it.'}))
  // The search is itself the check: it fails unless the title is the alert's name and the message
  // its description.
  await screen.findByRole('alertdialog', {name: 'Gender', description: 'Nobody sees it.'})
})
