/** The desktop edition is the browser build in a shell that puts a bridge into the page. */
import {expect, test} from 'vitest'
import {browser, WIDE} from './browser.ts'
import {button, dialog} from './page.ts'

const {visit} = browser()
/**
 * For the types only: the callbacks of `evaluate` run in the page, where the script below sets
 * this on `window`.
 */
declare const shellCommands: string[]

test("the shell's account id reaches the server, and leaving the game is handed to the shell", async () => {
  const page = await visit({size: WIDE})
  // An init script runs on the next load, and `visit` has already loaded the page. Without the
  // reload below there would be no bridge.
  await page.addInitScript(() => {
    const commands: string[] = []
    const brindlemoorShell = {steamId: '7656119', send: (command: string) => commands.push(command)}
    Object.assign(window, {brindlemoorShell, shellCommands: commands})
  })
  await page.reload()
  // The wait starts before the click and is awaited after it, so a quick request isn't missed.
  const playerRequest = page.waitForRequest(/meAndCheckAppVersion/)
  await button(page, 'Play as Maren').click()
  expect((await playerRequest).postDataJSON()).toMatchObject({platform: 'steam', steamId: '7656119'})

  await button(page, 'Leave').click()
  // The first press only asks. The command goes out once the dialog's own button confirms it.
  expect(await page.evaluate(() => shellCommands)).toEqual([])
  await button(dialog(page), 'Leave').click()
  await expect.poll(() => page.evaluate(() => shellCommands)).toEqual(['EXIT_GAME'])
})
