/** Whole games, as players play them: with a finger on a phone, with mouse and keyboard in a wide window. */
import type {Locator, Page} from 'playwright-core'
import {afterEach, test} from 'vitest'
import {DOUBLE_TAP_MS} from '~/game/board/doubleTap'
import {votingIds} from '~/game/protocol/ids'
import {gameServers} from '../server/games/gameServer.ts'
import {browser, PHONE, WIDE} from './browser.ts'
import {button, dialog, enterAsReadyPlayer, on} from './page.ts'
import {findWerewolves, stillGame, type StillGame} from './stillGame.ts'

const {visit, world} = browser()
const {VOTING_DAY_VILLAGE, VOTING_WEREWOLVES} = votingIds
afterEach(() => {
  for (const server of gameServers(world)) server.close()
})

async function onSlowMachine(page: Page, run: () => Promise<void>) {
  const client = await page.context().newCDPSession(page)
  await client.send('Emulation.setCPUThrottlingRate', {rate: 15})
  await run()
  await client.send('Emulation.setCPUThrottlingRate', {rate: 1})
}

/** Somebody's hands. */
function playerAt(page: Page, touches: boolean) {
  const press = (what: Locator) => (touches ? what.tap() : what.click())
  return {
    page,
    press,
    seat: ({gridIdx}: {readonly gridIdx: number}) => page.getByTestId(`seat-${gridIdx}`),
    title: (text: string) => page.getByTestId('game-title').getByText(text).waitFor(),
    async say(words: string) {
      if (touches) await press(page.getByTestId('open-chat'))
      // Whatever was clicked last: letters belong to the chat.
      if (touches) await page.getByRole('textbox').pressSequentially(words)
      else await page.keyboard.type(words)
      if (touches) await press(button(page, 'Send'))
      else await page.keyboard.press('Enter')
      await page.getByText(words).last().waitFor()
      // A tap on the lines leads back to the seats.
      if (touches) await page.getByTestId('full-screen-chat').tap({position: {x: 200, y: 400}})
    },
  }
}
type Player = ReturnType<typeof playerAt>

/** What a role does in its first night, and what the village reads in the morning. */
const nights: Readonly<Record<string, (player: Player, game: StillGame) => Promise<string>>> = {
  async villager({page}, game) {
    await page.getByText('Sleep well').waitFor()
    const prey = game.other('villager')
    game.othersVote(VOTING_WEREWOLVES, prey)
    return `${prey.label} (Villager) was killed`
  },
  async werewolf({press, seat, say}, game) {
    const prey = game.other('villager')
    await press(seat(prey))
    await game.votedFor(VOTING_WEREWOLVES, prey)
    await say('I am hungry')
    return `${prey.label} (Villager) was killed`
  },
  async seer({page, press, seat}, game) {
    await press(seat(game.other('werewolf')))
    await page.getByTestId('night-panel').getByText('Werewolf').waitFor()
    return 'Everybody has survived'
  },
  doctor: protect,
  bodyguard: protect,
}
async function protect({press, seat}: Player, game: StillGame) {
  const friend = game.other('villager')
  await press(seat(friend))
  await seat(friend).getByRole('button', {name: 'Take back'}).waitFor()
  game.othersVote(VOTING_WEREWOLVES, friend)
  return 'Everybody has survived'
}

/** An arrow leads from the empty chat to the seats, where digits jump. */
async function voteByKeyboard({keyboard}: Page, {gridIdx}: {readonly gridIdx: number}) {
  await keyboard.press('ArrowUp')
  await keyboard.type(String(gridIdx + 1))
  await keyboard.press('Enter')
}

/** From the lobby to the rewards: a night, a day, the own death, and the end that the others make of it. */
async function playThrough(player: Player, role: string, game: StillGame) {
  const {page, press, seat, title, say} = player
  const isWolf = role === 'werewolf'
  await game.isJoined()
  game.begin()
  await page
    .getByText(new RegExp(`^${role}$`, 'i'))
    .first()
    .waitFor()
  game.endPhase()
  await title('Night 1')
  const morning = await nights[role]!(player, game)
  const morningBegins = async () => {
    game.next()
    await title('Day 1')
    await page.getByText(morning).last().waitFor()
    if (role === 'villager') await say('It was not me')
  }
  // What is typed at once must not be lost, however long the chat takes to render.
  await (role === 'villager' ? onSlowMachine(page, morningBegins) : morningBegins())

  // A fast machine needs less for the night than for a double tap, and the second tap on a seat would not count.
  await page.waitForTimeout(DOUBLE_TAP_MS)
  game.endPhase()
  await title('Vote')
  const innocent = game.other('villager')
  const wolf = game.other('werewolf')
  if (role === 'villager') await voteByKeyboard(page, innocent)
  else await press(seat(innocent))
  await game.votedFor(VOTING_DAY_VILLAGE, innocent)
  await press(seat(wolf))
  await game.votedFor(VOTING_DAY_VILLAGE, wolf)
  if (role === 'villager') {
    await say('he is a wolf')
    await game.votedFor(VOTING_DAY_VILLAGE, wolf)
  }
  game.othersVote(VOTING_DAY_VILLAGE, wolf)
  game.next()

  // The pack takes its revenge; a werewolf lives until the village finds out.
  await title('Night 2')
  if (!isWolf) game.othersVote(VOTING_WEREWOLVES, game.me!)
  game.next()
  if (!isWolf) await page.getByText('You are dead. Only the dead can hear you.').first().waitFor()
  if (role === 'villager') await say('Cold down here')
  game.endPhase()
  await title('Vote')
  game.othersVote(VOTING_DAY_VILLAGE, isWolf ? game.me! : game.other('werewolf'))
  game.next()

  await page
    .getByTestId('game-over')
    .getByText(isWolf ? 'Defeat' : 'Victory')
    .waitFor()
  await press(button(page.getByTestId('game-over'), 'Continue'))
  await press(button(on(page, 'GAME_OVER_HONOR'), `Honor ${innocent.gridIdx + 1} ${innocent.person.username}`))
  await on(page, 'GAME_OVER_REWARDS').getByTestId('xp-reward').waitFor()
  await game.once(() => game.me!.hasHonored)
}

/** Gives up the seat in the lobby, and talks with the dead. */
async function watchThrough({page, press, title, say}: Player, game: StillGame) {
  await game.isJoined()
  await press(button(page, 'Watch'))
  await press(button(dialog(page), 'Watch'))
  await game.once(() => !game.hasPeopleOnSeats)
  game.begin()
  await page.getByText('You are watching').waitFor()
  game.endPhase()
  await title('Night 1')
  await say('Boo')
  await findWerewolves(page, game)
  await press(button(page.getByTestId('game-over'), 'Continue'))
  await on(page, 'HOME').waitFor()
}

test.each([
  {hands: 'a finger on a phone', size: PHONE, dark: true},
  {hands: 'mouse and keyboard in a wide window', size: WIDE, dark: false},
])(
  'with $hands each role can be played to the end, alive and dead, and a game be watched',
  async ({size, dark}) => {
    const page = await visit({size, dark})
    const player = playerAt(page, size === PHONE)
    const {press} = player
    await enterAsReadyPlayer(page, press)
    await press(button(on(page, 'HOME'), 'Play').first())
    let enter = button(on(page, 'PLAY'), /quick/i).first()
    for (const role of Object.keys(nights)) {
      const game = stillGame(world, role)
      await press(enter)
      await playThrough(player, role, game)
      enter = button(on(page, 'GAME_OVER_REWARDS'), 'Play again')
    }
    const game = stillGame(world)
    await press(enter)
    await watchThrough(player, game)
  },
  180_000,
)
