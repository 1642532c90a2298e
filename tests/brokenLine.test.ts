/** Two people at one table, of whom one has a bad line. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {votingIds} from '~/game/protocol/ids'
import {gameServers} from '../server/games/gameServer.ts'
import {browser, PHONE, WIDE} from './browser.ts'
import {acceptTerms, button, enterAsReadyPlayer, on} from './page.ts'
import {stillGame} from './stillGame.ts'

const {visit, world} = browser()

/** A line that swallows what is said, until it breaks. */
async function badLine(page: Page) {
  // Both variables are shared by every connection that the page opens, so `die` and `breakOff` act
  // on the latest one.
  let isDead = false
  let cut = () => {}
  // The route only catches sockets opened after it is set, so this has to run before the player
  // enters.
  await page.routeWebSocket(/socket\.io/, line => {
    // A new connection starts alive. That is how the page gets through again after `breakOff`
    // without a further call.
    isDead = false
    const server = line.connectToServer()
    // Only the page's own messages are held up here. Playwright passes on what the server says, so
    // a dead line still hears but can't speak.
    line.onMessage(message => {
      if (!isDead) server.send(message)
    })
    // Both ends are closed, so the server loses the old connection as well as the page. Codes from
    // 4000 to 4999 are free for applications.
    cut = () => {
      void server.close()
      void line.close({code: 4000})
    }
  })
  return {
    die: () => {
      isDead = true
    },
    // `cut` is looked up at the time of the call. Handing over `cut` itself would keep the empty
    // function from before the first connection.
    breakOff: () => cut(),
  }
}

async function enterAsVeteran(page: Page) {
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, /^Or as Aldous/).click()
  await on(page, 'HOME').waitFor()
}

test('what was said to a dead line reaches the table once there is a new one, and the chat follows the talk', async () => {
  const [own, friend] = await Promise.all([visit({size: PHONE}), visit({size: WIDE})])
  const line = await badLine(own)
  await Promise.all([enterAsReadyPlayer(own), enterAsVeteran(friend)])
  const game = stillGame(world)
  for (const page of [own, friend]) {
    await button(on(page, 'HOME'), 'Play').first().click()
    await button(on(page, 'PLAY'), /quick/i).first().click()
    await game.isJoined()
  }
  // A Map keeps the order of insertion, so the last table is the newest one.
  const table = [...gameServers(world)[0].tables.values()].at(-1)!
  await game.once(() => table.people.length === 2)
  // Who sits first is dealt the role otherwise.
  table.people[0]!.wishedRole = 'doctor'
  game.begin()
  await own
    .getByText(/^doctor$/i)
    .first()
    .waitFor()
  game.endPhase()
  // This holds for the later waits on this page only, which include the time it takes to connect
  // again.
  own.setDefaultTimeout(15_000)
  const title = (text: string) => own.getByTestId('game-title').getByText(text).waitFor()
  const seat = ({gridIdx}: {readonly gridIdx: number}) => own.getByTestId(`seat-${gridIdx}`)
  await title('Night 1')

  const patient = game.other('villager')
  // The tap is swallowed, yet the page must offer to take it back. The choice is therefore shown
  // before the table knows of it.
  line.die()
  await seat(patient).tap()
  await seat(patient).getByRole('button', {name: 'Take back'}).waitFor()
  line.breakOff()
  // The table's own snapshot for this player proves the arrival; the page would show the same
  // button without it.
  await game.once(() => JSON.stringify(table.game!.snapshot(game.me!.id)).includes(`"targetPlayerId":"${patient.id}"`))
  await seat(patient).getByRole('button', {name: 'Take back'}).waitFor()

  game.next()
  await title('Day 1')
  await own.getByTestId('open-chat').tap()
  const lines = own.getByTestId('full-screen-chat').getByTestId('chat-lines')
  // The villager speaks straight at the table, so these messages don't depend on any page's line.
  const say = (msg: string) => table.game!.act(patient.id, 'game-chat-public-msg', {msg, pId: msg})
  for (let i = 0; i < 30; i++) say(`Line ${i}`)
  await lines.getByText('Line 29').waitFor()
  // The keyboard opens and closes, and the phone is turned.
  for (const size of [{width: 390, height: 500}, PHONE, {width: 844, height: 390}, PHONE]) {
    await own.setViewportSize(size)
    await own.waitForTimeout(300)
    // PHONE comes up twice in the loop, so the size alone would also match the earlier message.
    // The random number keeps each text apart.
    const news = `At ${size.width} by ${size.height}, ${Math.random()}`
    say(news)
    const {y} = (await own.getByRole('textbox').boundingBox())!
    expect(y).toBeLessThan(size.height)
    // The newest message must end up above the text box. One that isn't drawn counts as Infinity,
    // which fails the comparison and is polled again.
    await expect
      .poll(
        async () =>
          (
            await lines
              .getByText(news)
              .last()
              .boundingBox({timeout: 500})
              .catch(() => null)
          )?.y ?? Infinity,
      )
      .toBeLessThan(y)
  }
  // The loop ends on PHONE, whose height of 844 has room for y 400; the turned phone's 390 would
  // not.
  await own.getByTestId('full-screen-chat').tap({position: {x: 200, y: 400}})

  game.endPhase()
  await title('Vote')
  // The new connection has set `isDead` back, so the line must die again before the vote.
  line.die()
  await seat(patient).tap()
  line.breakOff()
  await game.votedFor(votingIds.VOTING_DAY_VILLAGE, patient)
  // The vote must also reach the other player's page, as a count of 1 on the same seat.
  await friend.getByTestId(`seat-${patient.gridIdx}`).getByText('1', {exact: true}).first().waitFor()
}, 180_000)
