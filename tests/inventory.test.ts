/** Dressing up, as a player does it. */
import type {Page} from 'playwright-core'
import {afterEach, expect, test, vi} from 'vitest'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {catalogue} from '../server/core/catalogue.ts'
import {tables} from '../server/core/gameModes.ts'
import {villagers} from '../server/core/villagers.ts'
import {gameServers} from '../server/games/gameServer.ts'
import {browser, PHONE, WIDE} from './browser.ts'
import {hideAndRecordNotifications, pushAndClick} from './notifications.ts'
import {button, dialog, enterAsReadyPlayer, on} from './page.ts'
import {stillGame} from './stillGame.ts'

const {visit, world, address} = browser()
afterEach(() => {
  for (const server of gameServers(world)) server.close()
})

test('what is bought with gold and roses is worn after a reload, and in the next game', async () => {
  const owned = belongings(world, READY_PLAYER.id)
  owned.roseCount = 30
  // Takes the first item of the type that the player can buy but does not own yet. A missing price
  // is not greater than 0, so items that cost something else drop out.
  const forSale = (type: string, price: 'costInSilver' | 'costInRoses') =>
    catalogue(world).items.avatarItems.find(
      item => item.type === type && item[price]! > 0 && item.minLevel! <= 12 && !owned.owns('avatarItems', item.id),
    )!
  const gravestone = forSale('GRAVESTONE', 'costInSilver')
  const back = forSale('BACK', 'costInRoses')

  const page = await visit({size: WIDE})
  const cell = (id: string) => page.getByTestId(`item-${id}`).getByRole('button').first()
  /** Only the cells near the view exist. */
  const scrollTo = (id: string) =>
    vi.waitFor(
      async () => {
        // Returning ends the wait, and the error below is what makes vi.waitFor try again. Each
        // miss scrolls on by 150 pixels and starts over at the end: with 1000 pixels to scroll,
        // 900 leads to 1050 % 1000 = 50. At one try per 200 ms, 20 seconds allow for about 100
        // steps.
        if (await page.getByTestId(`item-${id}`).count()) return
        await page
          .locator('[data-testid=inventory-items] > div')
          .evaluate(list => list.scrollTo(0, (list.scrollTop + 150) % (list.scrollHeight - list.clientHeight)))
        throw new Error(`${id} is not in view`)
      },
      {timeout: 20_000, interval: 200},
    )
  await enterAsReadyPlayer(page)
  await button(page, 'Inventory').click()
  await page.getByTestId('category-HAT').waitFor()
  // Read before the first purchase, since the sum at the end is compared with it.
  const goldBefore = owned.silverCount
  for (const {type, id} of [gravestone, back]) {
    await page.getByTestId(`category-${type}`).click()
    await scrollTo(id)
    // By key, since a list takes no clicks while it scrolls.
    await cell(id).press('Enter')
    // An impatient double click must still pay once. A second payment would show in the sums
    // below.
    await button(page, 'Buy').dblclick()
    await page.getByTestId('MODAL_CLAIM_ITEM').waitFor({state: 'detached'})
    // Pressing a worn item takes it off again, so the key is pressed only if the purchase has not
    // already put the item on.
    if ((await cell(id).getAttribute('aria-pressed')) !== 'true') await cell(id).press('Enter')
  }
  await button(page, /One more avatar slot/).click()
  await page.getByTestId('MODAL_CLAIM_AVATAR_SLOT').getByRole('button', {name: /10/}).click()
  await page.getByTestId('MODAL_CLAIM_AVATAR_SLOT').waitFor({state: 'detached'})
  // Avatar 1 is chosen last, so the outfit checked below has to survive a change to another avatar
  // and back.
  await button(page, 'Avatar 2').click()
  await button(page, 'Avatar 1').click()
  // The outfit goes to the world when the inventory is left, not with each press, so the screen
  // has to be gone before the world is asked.
  await page.goBack()
  await on(page, 'INVENTORY').waitFor({state: 'detached'})

  // Gold is silverCount here, and only the gravestone costs any. Of the 30 roses, 10 went into the
  // avatar slot: a back for 5 would leave 15.
  expect([owned.silverCount, owned.roseCount]).toEqual([goldBefore - gravestone.costInSilver!, 20 - back.costInRoses!])
  expect(villagers(world).find(READY_PLAYER.id)!.outfit).toMatchObject({
    gravestoneId: gravestone.id,
    avatarBackId: back.id,
  })

  // After a reload the page has to get everything from the world again: the third avatar that was
  // paid for, and the back that is worn.
  await page.reload()
  await button(page, 'Inventory').click()
  await page.getByTestId('category-BACK').click()
  await button(page, 'Avatar 3').waitFor()
  await scrollTo(back.id)
  expect(await cell(back.id).getAttribute('aria-pressed')).toBe('true')
  await page.goBack()

  const game = stillGame(world)
  // Looks up the newest table at each call, since a Map keeps the order of insertion, and reads
  // what the table holds about its first person. A value kept from an earlier call could miss the
  // change of avatar below.
  const seenByOthers = () => [...gameServers(world)[0].tables.values()].at(-1)!.people[0]!.person.items
  await button(on(page, 'HOME'), /^play$/i).click()
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await game.isJoined()
  expect(seenByOthers()).toMatchObject({avatarBackId: back.id})

  await page.getByTestId('game-menu').click()
  await page.getByRole('menu').getByText('Avatar').click()
  await button(page, 'Avatar 2').click()
  await button(page, 'OK').click()
  // Avatar 2 does not wear the back that was bought for Avatar 1. The table hears of the change
  // some time after the OK, so the check is repeated until it holds.
  await vi.waitFor(() => expect(seenByOthers()).not.toMatchObject({avatarBackId: back.id}), {timeout: 20_000})
})

interface Way {
  readonly size?: typeof PHONE
  readonly leave: (page: Page) => Promise<unknown>
  /**
   * The screen that the way ends on. It is left out where no page remains to look at.
   */
  readonly arrive?: string
}
/**
 * Each key completes the name of its test. A way starts in the open inventory, with a hat just
 * pressed and its request about to be slowed down.
 */
const ways: Readonly<Record<string, Way>> = {
  "its bar's back button": {size: PHONE, leave: page => button(on(page, 'INVENTORY'), 'Back').click(), arrive: 'HOME'},
  "the browser's back button": {leave: page => page.goBack(), arrive: 'HOME'},
  "a friend's game": {
    async leave(page) {
      await button(page, /^Friends/).click()
      await button(page, /^Watch the game/)
        .first()
        .click()
      await button(dialog(page), 'Watch').click()
    },
    arrive: 'GAME',
  },
  'an invitation': {
    async leave(page) {
      const [server] = gameServers(world)
      server.inviteToHostedGames(READY_PLAYER.id)
      // The push has to name the game that the server has just invited to, so its data are taken
      // from the stored invitation.
      const {gameId, gameMode} = tables(world).invitations.find(each => each.targetPlayerId === READY_PLAYER.id)!
      const data = {action: 'friends-invited-to-game', gameId, gameMode, serverUrl: `${address()}/${server.name}`}
      await page.evaluate(hideAndRecordNotifications)
      await pushAndClick(page, address(), data, 'Join me')
    },
    arrive: 'LOBBY',
  },
  'signing out': {
    async leave(page) {
      await button(page, 'Settings').first().click()
      await button(on(page, 'SETTINGS'), 'Sign out').click()
      await button(dialog(page), 'Sign out').click()
    },
    arrive: 'LOGIN_CHOOSER',
  },
  'closing the tab': {leave: page => page.close({runBeforeUnload: true})},
}
test.each(Object.entries(ways))(
  'others see the chosen hat after %s, also when the world is slow',
  async (_, way) => {
    const owned = belongings(world, READY_PLAYER.id)
    const {id} = catalogue(world).items.avatarItems.find(
      item => item.type === 'HAT' && owned.owns('avatarItems', item.id),
    )!
    const isSeenByOthers = () => villagers(world).find(READY_PLAYER.id)!.outfit.avatarHatId === id
    const page = await visit({size: way.size ?? WIDE})
    await page.context().grantPermissions(['notifications'])
    await enterAsReadyPlayer(page)
    await button(page, 'Inventory').click()
    const hat = page.getByTestId(`item-${id}`).getByRole('button').first()
    // A press turns the hat over, so the goal depends on where the world stands: if the hat is
    // already worn, the test takes it off and waits for others to see it gone.
    const isChosen = !isSeenByOthers()
    await hat.press('Enter')
    // Right after the press the button shows the new choice while the world still has the old one.
    // This is what makes the way out matter: the change is still to be sent.
    expect([await hat.getAttribute('aria-pressed'), isSeenByOthers()]).toEqual([String(isChosen), !isChosen])
    // Planned before leaving, so that the request sent on the way out is the one held up for a
    // second. The poll below waits for up to five, well beyond that delay.
    world.planned.push({method: 'PUT', path: '/core/equippedItems', times: 1, delayMs: 1000})
    await way.leave(page)
    if (way.arrive) await on(page, way.arrive).waitFor()
    await expect.poll(isSeenByOthers, {timeout: 5000}).toBe(isChosen)
  },
  60_000,
)
