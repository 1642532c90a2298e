/*
 * Plants game logs with script and redirects in the world's answers, opens them through the
 * settings, and checks that their frame stays cut off from the app. Both tests share one world
 * whose planned answers outlast a test, so the second clears them before adding its own. The first
 * goes by what the frame can read and which messages the app heeds, the second by the requests and
 * the console.
 */
import {expect, test} from 'vitest'
import {browser, WIDE} from './browser.ts'
import {button, enterAsReadyPlayer} from './page.ts'

const {visit, world} = browser()

/**
 * An attempt counts as blocked when it throws, so a readable cookie alone would give "3 of 4
 * blocked". The count is written by the script itself: the test also needs the log's script to
 * run.
 */
const INTRUDER = `<p id="result"></p><script>
  const attempts = [() => parent.document.title, () => localStorage.length, () => parent.localStorage.length, () => document.cookie]
  const isBlocked = attempt => { try { attempt(); return false } catch { return true } }
  result.textContent = attempts.filter(isBlocked).length + ' of 4 blocked'
</script><button onclick="parent.postMessage({position: 3, originalPosition: 3}, '*')">3 Quill</button>`

test("script in a log reaches neither the app nor its storage, and only the log's own page can name a player", async () => {
  const log = {id: 'past', roleId: 'seer', gameChatLogs: {chatMetaHTML: [], gameChatHTML: [INTRUDER]}}
  world.planned.push({path: '/core/gameLogs', times: 9, body: [log]})
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  await button(page, 'Settings').click()
  await button(page, 'My last games').click()
  await page.getByTestId('log-past').click()
  const chat = page.frameLocator('iframe[title="Day"]')
  expect(await chat.getByText('blocked').textContent()).toBe('4 of 4 blocked')

  await button(chat.locator('body'), '3 Quill').press('Enter')
  const question = page.getByText('Do you want to report')
  await question.waitFor()
  // The page sends itself a message naming player 9. The timeout resolves only after the other
  // listeners have had it too, and the report must still be about player 3.
  await page.evaluate(
    () =>
      new Promise(resolve => {
        addEventListener('message', ({data}) => data.position === 9 && setTimeout(resolve))
        postMessage({position: 9, originalPosition: 9}, '*')
      }),
  )
  await button(page, 'Yes').click()
  await page.getByText('Report player#3').waitFor()
})

test('a log cannot put a foreign page in its place', async () => {
  const leaving = 'Good morning<meta http-equiv="refresh" content="0;url=https://elsewhere.example/">'
  const log = {id: 'past', roleId: 'seer', gameChatLogs: {chatMetaHTML: [], gameChatHTML: [leaving]}}
  world.planned.length = 0
  world.planned.push({path: '/core/gameLogs', times: 9, body: [log]})
  const page = await visit({size: WIDE})
  const requested: string[] = []
  page.on('request', request => requested.push(request.url()))
  await enterAsReadyPlayer(page)
  await button(page, 'Settings').click()
  await button(page, 'My last games').click()
  await page.getByTestId('log-past').click()
  const greeting = page.frameLocator('iframe').last().getByText('Good morning')
  await greeting.waitFor()
  // Leaves the redirect in the markup time to happen; the navigation by script follows below.
  await page.waitForTimeout(500)
  expect(await greeting.isVisible()).toBe(true)

  const refusal = page.waitForEvent('console', message => message.text().includes('frame-src'))
  await greeting.evaluate(() => location.assign('https://elsewhere.example/'))
  expect((await refusal).text()).toContain('elsewhere.example')
  expect(requested.filter(url => url.includes('elsewhere'))).toEqual([])
})
