/** What tests and measures do on the app's pages. */
import type {Locator, Page} from 'playwright-core'

export const button = (at: Page | Locator, name: string | RegExp) =>
  at.getByRole('button', {name, ...(typeof name === 'string' && {exact: true})})
export const on = (page: Page, screen: string) => page.getByTestId(`SCREEN_${screen}`)

/** By key, as soon as it could be clicked: a button that is still busy takes no focus, and `press` would not wait for it. */
export async function pressEnter(control: Locator) {
  await control.click({trial: true})
  await control.press('Enter')
}

/** A small button of home's, which stands behind "More" while others are more urgent. */
export async function pressAtHome(page: Page, name: string) {
  const wanted = button(page, name)
  const isInFront = await wanted.click({timeout: 3000}).then(
    () => true,
    () => false,
  )
  if (isInFront) return
  await button(on(page, 'HOME'), /More/).click()
  await wanted.click()
}

/** An open dialog, or a question, which is an alert. */
export const dialog = (page: Page) => page.getByRole('dialog').or(page.getByRole('alertdialog'))

export const acceptButton = (page: Page) => page.getByRole('button', {name: 'Accept', exact: true})
/** Ticks the boxes for the age and the terms, and accepts. */
export async function acceptTerms(page: Page, press = (what: Locator) => what.click()) {
  for (const name of [/^I am at least/, /^I accept the terms/]) await press(page.getByRole('checkbox', {name}))
  await press(acceptButton(page))
}

/** From the first page that a device sees to home. */
export async function enterAsReadyPlayer(page: Page, press = (what: Locator) => what.click()) {
  await press(button(page, 'Decline all'))
  await acceptTerms(page, press)
  await press(button(page, 'Play as Maren'))
  await on(page, 'HOME').waitFor()
}

/** From home, by the labels of the present language. */
export async function chooseLanguage(
  page: Page,
  name: string,
  labels: Readonly<Record<'settings' | 'language' | 'yes', string>>,
) {
  await page.getByLabel(labels.settings).first().click()
  await button(on(page, 'SETTINGS'), new RegExp(`^${labels.language}`)).click()
  await page.getByTestId('MODAL_APP_LANGUAGE').getByText(name, {exact: true}).click()
  await button(page, labels.yes).click()
  await on(page, 'HOME').waitFor()
}

function countTimers() {
  const running = new Set<number>()
  const {setInterval, clearInterval} = window
  Object.assign(window, {
    running,
    setInterval(...args: Parameters<typeof setInterval>) {
      const timer = setInterval(...args)
      running.add(Number(timer))
      return timer
    },
    clearInterval(timer: number) {
      running.delete(timer)
      clearInterval(timer)
    },
  })
}
declare const running: ReadonlySet<number>

/** From the next page on: how many connections are open, and how many timers repeat and have not been stopped. */
export async function watchLeftovers(page: Page) {
  const sockets = new Set<unknown>()
  page.on('websocket', socket => {
    sockets.add(socket)
    socket.on('close', () => sockets.delete(socket))
  })
  await page.addInitScript(countTimers)
  return {
    sockets: () => sockets.size,
    timers: () => page.evaluate(() => running.size),
    /** Timers are numbered as they start, so a fresh number marks this moment. */
    mark: () => page.evaluate(() => Number(setTimeout(() => {}))),
    timersStartedBetween: (from: number, to: number) =>
      page.evaluate(([first, last]) => [...running].filter(id => id > first && id < last), [from, to] as const),
  }
}

/** After a game, back through its last screens without honoring anybody. */
export async function leaveByRewards(page: Page) {
  await button(page.getByTestId('game-over'), 'Continue').click()
  await on(page, 'GAME_OVER_HONOR').waitFor()
  await page.goBack()
  await on(page, 'GAME_OVER_REWARDS').waitFor()
  await page.goBack()
  await on(page, 'HOME').waitFor()
}
