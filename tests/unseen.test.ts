/** What somebody hears who plays by a screen reader and the keyboard alone. */
import type {Page} from 'playwright-core'
import {test, vi} from 'vitest'
import {votingIds} from '~/game/protocol/ids'
import {browser, WIDE} from './browser.ts'
import {button, enterAsReadyPlayer, on, pressEnter} from './page.ts'
import {stillGame} from './stillGame.ts'

/**
 * Drives the app in a real browser by key presses and waits for what its live regions announce.
 * Both tests enter as the ready player first and start listening before they act, since earlier
 * announcements are not recorded. Focus and aria labels show that the keys landed on the intended
 * element. The seer's test also moves its game on from the world's side, between key presses.
 */
const {visit, world} = browser()

/** Follows the live regions: what is returned waits for words, and forgets what came before them. */
async function listen(page: Page) {
  const heard: string[] = []
  // Must come before the script below, which takes `hear` from the window. The words then gather
  // in Node, where the waiting is done.
  await page.exposeFunction('hear', (text: string) => heard.push(text))
  await page.evaluate(() => {
    const {hear} = window as unknown as {hear(text: string | null): void}
    const observer = new MutationObserver(changes => {
      // Reads the children of each added node, not the node itself: a bare text node put straight
      // into a region has none and goes unheard.
      for (const {addedNodes} of changes)
        for (const news of addedNodes) for (const {textContent} of news.childNodes) hear(textContent)
    })
    // Without `subtree`, only nodes added directly to a region count, and only regions that stand
    // under the body by now are followed.
    for (const region of document.querySelectorAll('body > [aria-live]')) observer.observe(region, {childList: true})
  })
  return (words: string) =>
    vi.waitFor(
      () => {
        const at = heard.findIndex(text => text.includes(words))
        if (at < 0) throw new Error(`"${words}" is not among ${JSON.stringify(heard)}`)
        // Drops the match and all before it, so successive waits also check the order: after
        // "Night 1" is found, an older "Seer. " can no longer match.
        heard.splice(0, at + 1)
      },
      {timeout: 20_000, interval: 50},
    )
}

// Before the game below, which home would offer to rejoin.
test('a red hat is found and bought by keys, and worn at once', async () => {
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  const hears = await listen(page)
  const press = (name: string | RegExp) => pressEnter(button(page, name).first())
  await press('Inventory')
  await press('Filter and sort')
  await page.getByLabel('Tag').selectOption('Colour')
  await page.getByLabel('Colour', {exact: true}).selectOption('Red')
  await press('OK')
  const hat = button(page, /^Hat \d+, Red, .*gold$/).first()
  // Keeps the first two parts of the label: "Hat 12, Red, 300 gold" gives "Hat 12, Red", which
  // still fits once the price is gone.
  const name = (await hat.getAttribute('aria-label'))!.split(', ', 2).join(', ')
  await pressEnter(hat)
  await page.getByRole('dialog').getByRole('img', {name}).waitFor()
  await press('Buy')
  await hears('Bought. You have ')
  // What was just bought is worn.
  await page.locator(`[aria-label^="${name}"][aria-pressed=true]`).waitFor()
})

test('a seer finds a werewolf and votes by keys, and hears who votes for whom', async () => {
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  const hears = await listen(page)
  const hasFocus = (name: string) => page.locator(`:focus[aria-label^="${name}"]`).waitFor()
  const chooseSeat = async ({gridIdx}: {readonly gridIdx: number}, action: string) => {
    await page.keyboard.press('ArrowRight')
    // Seats are typed counting from one: `gridIdx` 0 is typed as "1".
    await page.keyboard.type(String(gridIdx + 1))
    // Enter acts on whatever has focus, so it has to wait until the seat has it.
    await hasFocus(action)
    await page.keyboard.press('Enter')
  }
  await pressEnter(button(on(page, 'HOME'), 'Play').first())
  await page.waitForFunction(() => document.title.startsWith('Play · '))
  await hasFocus('Play')

  const game = stillGame(world, 'seer')
  await pressEnter(button(on(page, 'PLAY'), /quick/i).first())
  await game.isJoined()
  game.begin()
  await hears('Seer. ')
  game.endPhase()
  await hears('Night 1')
  await hears('Tap a player to learn their role.')
  await page.keyboard.press('ArrowRight')
  await hasFocus('Look at')
  const wolf = game.other('werewolf')
  await chooseSeat(wolf, `Look at ${wolf.label}`)
  await hears(wolf.label)
  await hasFocus(wolf.label)

  game.next()
  await hears('Day 1')
  game.endPhase()
  await hears('It takes')
  game.othersVote(votingIds.VOTING_DAY_VILLAGE, game.me!)
  await hears(' against you. Votes: 15, needed: ')
  await chooseSeat(wolf, `Vote for ${wolf.label}`)
  await hasFocus(`Take back the vote for ${wolf.label}`)
})
