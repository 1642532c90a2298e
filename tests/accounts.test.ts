/** Signing up, in and out, in the browser. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {codeAt} from '../server/auth/secrets.ts'
import {browser, PHONE, WIDE, type Visit} from './browser.ts'
import {acceptTerms, button, on} from './page.ts'

/**
 * The tests share this one `world`, so each new player gets an address and a name of their own.
 */
const {visit, world, address} = browser({verifyEmails: true})
const PASSWORD = 'candle77'

/** Past the questions that come once on a device. */
async function arrive(how?: Visit) {
  // The order is that of a new device: first the cookie banner, then the terms, and only then the
  // sign-in chooser.
  const page = await visit(how)
  page.setDefaultTimeout(20_000)
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await on(page, 'LOGIN_CHOOSER').waitFor()
  return page
}
async function enterAsReadyPlayer(how?: Visit) {
  const page = await arrive(how)
  await button(page, 'Play as Maren').click()
  await on(page, 'HOME').waitFor()
  return page
}
/**
 * Starts from a screen that has a settings button. `first()` is there because Playwright refuses
 * to click when a label matches several elements.
 */
async function openAccount(page: Page) {
  await page.getByLabel('Settings').first().click()
  await button(page, 'Account').click()
  await on(page, 'CHANGE_USER_PROFILE').waitFor()
}
async function signOut(page: Page) {
  await page.getByLabel('Settings').first().click()
  await button(page, 'Sign out').click()
  // The button that confirms has the same name as the one that asked, so it is looked for inside
  // the alert.
  await page.getByTestId('alert').getByRole('button', {name: 'Sign out'}).click()
  await on(page, 'LOGIN_CHOOSER').waitFor()
}
async function signIn(page: Page, email: string, password: string) {
  // Works from the chooser as well as from the form itself. `isVisible` answers at once without
  // waiting, so one of the two has to be on screen before the call. The outcome is left to the
  // caller, which lets refusals be tested too.
  if (await on(page, 'LOGIN_CHOOSER').isVisible()) await button(page, 'Sign in with e-mail').click()
  const form = on(page, 'LOGIN_WITH_EMAIL')
  await form.getByPlaceholder('E-mail').fill(email)
  await form.getByPlaceholder('Password').fill(password)
  await page.keyboard.press('Enter')
}
async function openLetter(page: Page, to: string) {
  // The newest letter counts, since one address may get several, first to confirm it and later to
  // reset the password. Nothing waits here: a letter that has not been sent yet makes the next
  // lines fail.
  const letter = world.accounts.inbox.findLast(one => one.to === to)!
  // A tab of its own leaves the page under test where it is.
  const opened = await page.context().newPage()
  await opened.goto(address() + letter.link)
  return opened
}
async function chooseAtProvider(page: Page, open: () => Promise<void>, email: string) {
  // Listening for the popup has to begin before `open` clicks, or a quick popup would go
  // unnoticed.
  const [provider] = await Promise.all([page.waitForEvent('popup'), open()])
  await provider.getByRole('textbox').fill(email)
  await provider.getByText('Be somebody new').click()
}
/** Everything that the browser keeps of this page. */
const kept = (page: Page) =>
  page.evaluate(async () => {
    // IndexedDB answers by events, so the reading is wrapped in a promise that `evaluate` can
    // await.
    const values = await new Promise<unknown[]>(resolve => {
      const opening = indexedDB.open('brindlemoor')
      opening.onsuccess = () => {
        const all = opening.result.transaction('values').objectStore('values').getAll()
        all.onsuccess = () => {
          // An open connection could block the page from later deleting or upgrading its database.
          opening.result.close()
          resolve(all.result)
        }
      }
    })
    // All of it becomes one string, so a single pattern can search the database, both storages and
    // the address.
    return JSON.stringify([values, {...localStorage}, {...sessionStorage}, location.href])
  })

test('a newcomer signs up, confirms the letter, chooses a name, leaves without a trace, and comes back with a new password', async () => {
  const email = 'wren@example.com'
  const page = await arrive()
  await button(page, 'Sign up with e-mail').click()
  const form = on(page, 'REGISTER_WITH_EMAIL')
  // This address is taken, so the first attempt has to fail.
  await form.getByPlaceholder('E-mail').fill('rowan@brindlemoor.example')
  await form.getByPlaceholder('Password').fill(PASSWORD)
  await page.keyboard.press('Enter')
  await form.getByText('already belongs to a player').waitFor()
  // What was typed is still there, and only the mistake has to be mended.
  await form.getByPlaceholder('E-mail').fill(email)
  await button(page, 'Sign up').click()

  await on(page, 'EMAIL_VERIFICATION_REQUIRED').getByText(email).waitFor()
  // A refused change of the address stays at its form and says why.
  await button(page, 'More options').click()
  await button(page, 'Change e-mail').click()
  const change = on(page, 'CHANGE_EMAIL')
  await change.getByPlaceholder('E-mail').fill('rowan@brindlemoor.example')
  await change.getByPlaceholder('Password').fill(PASSWORD)
  await button(change, 'OK').click()
  await change.getByText('already belongs to a player').waitFor()
  // Going back gives up the change, so the newcomer's own address stays the one to be confirmed.
  await page.goBack()
  await (await openLetter(page, email)).getByText('is confirmed').waitFor()
  // On a slow machine the screen has found out by itself.
  await button(page, 'I have confirmed it')
    .click({timeout: 3000})
    .catch(() => {})

  const name = on(page, 'REGISTER_USER_PROFILE').getByPlaceholder('Name')
  // A leading underscore is refused while typing, before anything can be sent. The next name is
  // well formed but taken, and the last shows that an underscore further in is allowed.
  await name.fill('_wren')
  await page.getByText('Use only letters').waitFor()
  expect(await button(page, 'OK').isEnabled()).toBe(false)
  await name.fill('Maren')
  await page.keyboard.press('Enter')
  await on(page, 'REGISTER_USER_PROFILE').getByText('already has this name').waitFor()
  await name.fill('Wren_77')
  await page.keyboard.press('Enter')
  await on(page, 'HOME').waitFor()

  await signOut(page)
  // Ignoring case, the pattern finds both the name and the address of the player who has left, and
  // a stored refresh token by its key.
  expect(await kept(page)).not.toMatch(/wren|refreshToken/i)
  await button(page, 'Sign in with e-mail').click()
  await button(page, 'Forgot your password?').click()
  await on(page, 'FORGOT_PASSWORD').getByPlaceholder('E-mail').fill(email)
  await page.keyboard.press('Enter')
  await button(page, 'OK').click()
  // By now the same address has had two letters, and this has to be the later one.
  const letter = await openLetter(page, email)
  await letter.getByLabel('New password').fill('lantern99')
  await letter.getByText('Save', {exact: true}).click()
  await letter.getByText('Saved').waitFor()
  // The old password has to stop working once the new one is saved.
  await signIn(page, email, PASSWORD)
  await on(page, 'LOGIN_WITH_EMAIL').getByText('do not match').waitFor()
  // The refusal has left the form open, so this time `signIn` skips the chooser and fills the
  // fields again.
  await signIn(page, email, 'lantern99')
  await on(page, 'HOME').waitFor()
})

test('an outside account opens the door, can be connected to another one, and disconnected again', async () => {
  const page = await arrive({size: WIDE, dark: false})
  // An outside account brings its address along, so only a name is asked for and no letter has to
  // be confirmed.
  await chooseAtProvider(page, () => button(page, 'Sign up with Google').click(), 'pell@example.com')
  await on(page, 'REGISTER_USER_PROFILE').getByPlaceholder('Name').fill('Pell_1')
  await page.keyboard.press('Enter')
  await on(page, 'HOME').waitFor()

  await openAccount(page)
  await chooseAtProvider(page, () => button(page, 'Connect Apple').click(), 'pell@orchard.example')
  // Closes the notice that follows connecting; while it is open it would be in the way of the next
  // button.
  await page.getByTestId('alert').getByRole('button').click()
  await button(page, 'Disconnect Google').click()
  const alert = page.getByTestId('alert')
  await alert.getByRole('button', {name: 'Disconnect Google'}).click()
  // The second question has its buttons the other way round, and a touch beside it changes nothing.
  await alert.getByRole('button').first().getByText('Disconnect Google').waitFor()
  // The corner lies beside the alert. The question closes unanswered, so both have to be gone
  // through from the start.
  await page.mouse.click(5, 5)
  await button(page, 'Disconnect Google').click()
  await alert.getByRole('button', {name: 'Disconnect Google'}).click()
  // Taking the first button and then its text checks the swapped order as well; a search by name
  // alone would find the button in either place.
  await alert.getByRole('button').first().getByText('Disconnect Google').click()
  await button(page, 'Connect Google').waitFor()
  // Only the account that was named is gone; the other still opens the door.
  expect(await button(page, 'Disconnect Apple').isVisible()).toBe(true)
})

test('with two-step sign-in a password alone does not open the door, and a closed question leaves nobody waiting', async () => {
  const page = await arrive()
  const email = 'osk@example.com'
  await chooseAtProvider(page, () => button(page, 'Sign up with Facebook').click(), email)
  await on(page, 'REGISTER_USER_PROFILE').getByPlaceholder('Name').fill('Osk_1')
  await page.keyboard.press('Enter')
  await on(page, 'HOME').waitFor()
  await openAccount(page)
  // An account made through a provider has no password yet, and signing in with one further down
  // needs it.
  await button(page, 'Choose a password').click()
  await on(page, 'CHANGE_PASSWORD').getByPlaceholder('New password').fill(PASSWORD)
  await button(page, 'OK').click()
  await on(page, 'HOME').waitFor()

  await openAccount(page)
  await button(page, 'Turn on two-step sign-in').click()
  await button(page, 'Next').click()
  await button(page, 'Cannot scan the picture? Type a key instead.').click()
  // The key shown for typing is 32 characters of A to Z and 2 to 7. `codeAt` computes from it the
  // code that is valid at this moment, as an authenticator app would.
  const secret = (await page.getByText(/^[A-Z2-7]{32}$/).textContent())!
  await button(page, 'Next').click()
  // The field keeps digits alone, so a code pasted with spaces is accepted.
  await page.getByLabel('Code').fill('12 34 56 x')
  expect(await page.getByLabel('Code').inputValue()).toBe('123456')
  await page.getByLabel('Code').fill(codeAt(secret, Date.now()))
  await button(page, 'Save').last().click()
  // Backup codes are read off the screen as runs of six digits. They are collected now because one
  // of them signs in at the end.
  const codes = (await page.getByTestId('backup-codes').innerText()).match(/\d{6}/g)!
  expect(codes).toHaveLength(10)
  await button(page, 'OK').click()
  await page.getByTestId('alert').getByRole('button', {name: 'OK'}).click()
  await button(page, 'Turn off two-step sign-in').waitFor()
  await on(page, 'CHANGE_USER_PROFILE').getByTestId('navbar-back').click()

  // Two steps back, from the account to the settings and from there to home, where `signOut`
  // begins.
  await on(page, 'SETTINGS').getByTestId('navbar-back').click()
  await signOut(page)
  await signIn(page, email, PASSWORD)
  await page.getByTestId('MODAL_GET_2FA_CODE').waitFor()
  // Closing the question has to end the sign-in with a message. Were it left pending, the form
  // would stay busy and the next click could not start another try.
  await page.keyboard.press('Escape')
  await on(page, 'LOGIN_WITH_EMAIL').getByText('That code is missing or not right').waitFor()
  await button(page, 'Sign in').click()
  // A backup code stands in for one computed from the key.
  await page.getByLabel('Code').fill(codes[0]!)
  await page.keyboard.press('Enter')
  await on(page, 'HOME').waitFor()
})

test('a deleted account can be kept until its day comes; what the server refuses does not look done', async () => {
  const page = await enterAsReadyPlayer({size: PHONE, dark: false})
  await openAccount(page)
  // Deleting asks twice, and `first()` checks that the second question has its buttons the other
  // way round.
  const remove = async () => {
    await button(page, 'Delete account').click()
    await page.getByTestId('alert').getByRole('button', {name: 'Delete'}).click()
    await page.getByTestId('alert').getByRole('button').first().getByText('Delete').click()
  }
  // Fails once only, so the same steps succeed when they are repeated.
  world.planned.push({method: 'POST', path: '/core/players/self/deletion', status: 500, times: 1})
  await remove()
  await page.getByText('could not be deleted').waitFor()
  await page.getByTestId('alert').getByRole('button').click()
  await remove()
  // A successful deletion signs the player out, although the account itself is kept for the days
  // that the next screen counts.
  await on(page, 'LOGIN_CHOOSER').waitFor()

  await signIn(page, 'rowan@brindlemoor.example', 'lantern42')
  await page.getByText('Days left until this account is deleted: 14').waitFor()
  // The refusal must leave the player on this screen with the account still due for deletion,
  // until the second try succeeds.
  world.planned.push({method: 'DELETE', path: '/core/players/self/deletion', status: 500, times: 1})
  await button(page, 'Keep my account').click()
  await page.getByText('will still be deleted').waitFor()
  await page.getByTestId('alert').getByRole('button').click()
  await button(page, 'Keep my account').click()
  await on(page, 'HOME').waitFor()
  // A reload drops what the page had in memory, so reaching home again shows that the decision was
  // kept.
  await page.reload()
  await on(page, 'HOME').waitFor()
})

test('a server that fails, is slow or cannot be reached leaves the form as it was, with words', async () => {
  const page = await arrive({size: WIDE})
  const path = '/auth/players/signInWithEmailAndPassword'
  const form = on(page, 'LOGIN_WITH_EMAIL')
  await button(page, 'Already a villager? Sign in').click()
  // Each pair holds a planned answer and the words expected at the form. The last message is one
  // the app does not know, which has to lead to the general advice to write.
  for (const [answer, words] of [
    [{status: 0}, 'did not answer'],
    [{status: 429}, 'Too many tries'],
    [{status: 403, body: {message: 'auth/user-disabled'}}, 'has been closed'],
    [{status: 400, body: {message: 'something new'}}, 'write to us: help@'],
  ] as const) {
    // A browser asks again by itself when a connection breaks.
    world.planned.push({path, ...answer, times: 20})
    await signIn(page, 'rowan@brindlemoor.example', 'lantern42')
    await form.getByText(words).waitFor()
    // Clears what is left of the twenty, or those answers would also meet the requests that
    // follow.
    world.planned.length = 0
    // The typed password survives the failure and the button can be pressed again, so another try
    // needs no typing.
    expect(await form.getByPlaceholder('Password').inputValue()).toBe('lantern42')
    expect(await button(page, 'Sign in').isEnabled()).toBe(true)
  }
  // The delay keeps the form busy long enough to be seen. The fields are still filled from the
  // last round, so pressing the button is enough.
  world.planned.push({path, delayMs: 700, times: 1})
  await button(page, 'Sign in').click()
  await form.locator('[aria-busy=true]').waitFor()
  await on(page, 'HOME').waitFor()
})

test('nobody reaches sign-in without accepting both, and a device is asked once', async () => {
  // Uses `visit` and not `arrive`, which would answer the very questions that are tested here.
  const page = await visit()
  const accept = button(page, 'Accept')
  await page.getByRole('checkbox', {name: /16 years/}).click()
  // One of the two boxes is not enough.
  expect(await accept.isEnabled()).toBe(false)
  await page.getByRole('checkbox', {name: /terms of use/}).click()
  // Its dialog lies over the banner that leads to it.
  await button(page, 'Cookie settings').click()
  await page.getByRole('dialog').getByRole('button', {name: 'Confirm'}).click()
  await accept.click()
  await on(page, 'LOGIN_CHOOSER').waitFor()
  await page.reload()
  await on(page, 'LOGIN_CHOOSER').waitFor()
  // `isVisible` does not wait, so the chooser has to be there first; asked earlier, it could say
  // no merely because nothing was drawn yet.
  expect(await page.getByTestId('CookieBanner').isVisible()).toBe(false)
})
