/** Going about in the village: back, by keyboard, in another light and another language. */
import {expect, test} from 'vitest'
import {browser, PHONE, WIDE} from './browser.ts'
import {button, chooseLanguage, enterAsReadyPlayer as enter, on} from './page.ts'

/**
 * Uses the app by means of the browser itself, its history, keys, full screen and language, and
 * reads the outcome from visible screens, computed styles, attributes and positions. The steps
 * within a test build on each other: going back undoes what was opened last, and a new text
 * direction shows only after a reload.
 */
const {visit} = browser()

test("the browser's back button closes what is open, walks back through the screens, and leaves at last", async () => {
  const page = await visit()
  await enter(page)
  await page.getByLabel('Settings').first().click()
  await button(page, 'Help').click()
  await page.getByRole('button', {name: 'Book of roles'}).click()
  const dialog = page.getByTestId('MODAL_LEARN_ROLE_OVERVIEW')
  await dialog.waitFor()
  await page.goBack()
  await dialog.waitFor({state: 'detached'})
  // The dialog has an entry of its own in the history, so one step back closes it and leaves the
  // help screen where it was.
  expect(await on(page, 'HELP').isVisible()).toBe(true)
  await page.goBack()
  await on(page, 'SETTINGS').waitFor()
  await page.goBack()
  await on(page, 'HOME').waitFor()
  await page.goBack()
  // The fourth step back: the first closed the dialog, the next two led to the settings and home,
  // and this one leaves for the blank page on which the tab began.
  await page.waitForURL('about:blank')
})

test('a dark village is dark everywhere, also on the screens behind', async () => {
  const page = await visit({size: WIDE})
  await enter(page)
  const ground = () => button(page, 'Roles').evaluate(node => getComputedStyle(node).backgroundColor)
  const byDay = await ground()
  await button(page, 'Settings').click()
  await button(page, 'Preferences').focus()
  await page.keyboard.press('Enter')
  await page.getByRole('switch', {name: 'Dark mode'}).focus()
  await page.keyboard.press('Space')
  await page.keyboard.press('Escape')
  await page.goBack()
  await on(page, 'HOME').waitFor()
  // Home was drawn by day and lay behind the settings during the switch. Its button is compared
  // with its own earlier color, so the test needs no fixed value.
  await expect.poll(ground).not.toBe(byDay)
})

test('a village that fills the screen keeps it lit, until it is left by whatever key', async () => {
  const page = await visit({size: WIDE})
  const lit = () => page.evaluate(() => Number(document.documentElement.dataset.lit))
  // Counts the locks that are held: a request adds one and a release takes it away, so 1 means lit
  // and 0 dark. Init scripts run when a page loads, which is why the reload has to follow.
  await page.addInitScript(() => {
    const count = (by: number) => {
      const {dataset} = document.documentElement
      dataset.lit = `${Number(dataset.lit ?? 0) + by}`
    }
    Object.defineProperty(navigator, 'wakeLock', {
      value: {
        request: async () => {
          count(1)
          return {release: async () => count(-1)}
        },
      },
    })
  })
  await page.reload()
  await enter(page)
  await button(page, 'Fill the screen').click()
  await expect.poll(lit).toBe(1)
  // Leaves full screen through the browser and not through a button of the app, which therefore
  // has to notice the change by itself.
  await page.evaluate(() => document.exitFullscreen())
  await expect.poll(lit).toBe(0)
})

test('whoever speaks German is spoken to in German, by what is drawn before the texts have come too', async () => {
  const page = await visit({locale: 'de-AT'})
  await button(page, 'Akzeptieren').waitFor()
  await page.getByTestId('CookieBanner').getByText('Alle akzeptieren').waitFor()
  expect(await page.locator('html').getAttribute('lang')).toBe('de')
})

test('Arabic mirrors the layout from the next start on, and English turns it back', async () => {
  const page = await visit()
  await enter(page)
  async function choose(...language: [name: string, labels: {settings: string; language: string; yes: string}]) {
    await chooseLanguage(page, ...language)
    await page.getByText(/Text direction changed|تغيّر اتجاه النص/).waitFor()
    await page.reload()
    await on(page, 'HOME').waitFor()
  }
  // Takes the left edge of the label: on a page 390 wide, an x of 20 is on the left and one of 340
  // is not.
  const isOnTheLeft = async (label: string) => (await page.getByLabel(label).first().boundingBox())!.x < PHONE.width / 2
  const wasOnTheLeft = await isOnTheLeft('Settings')

  await choose('العربية', {settings: 'Settings', language: 'Language', yes: 'Yes'})
  expect(await page.locator('html').getAttribute('dir')).toBe('rtl')
  await expect.poll(() => isOnTheLeft('الإعدادات')).toBe(!wasOnTheLeft)

  // The labels are those of the language still in use, so the way back to English is found by
  // Arabic ones.
  await choose('English', {settings: 'الإعدادات', language: 'اللغة', yes: 'نعم'})
  await expect.poll(() => isOnTheLeft('Settings')).toBe(wasOnTheLeft)
})
