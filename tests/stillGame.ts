/** Games whose time stands still: the others do what the test says, and a phase ends when it says so. However slow the machine is, nothing is missed. */
import type {Page} from 'playwright-core'
import {vi} from 'vitest'
import type {PlainObject} from '~/base/record'
import {votingIds, type VotingId} from '~/game/protocol/ids'
import {gameServers} from '../server/games/gameServer.ts'
import {start} from '../server/games/opening.ts'
import type {World} from '../server/world.ts'

/** The bots would need hours for their first word. */
const SPEED = 1e-4
const ROLES = ['werewolf', 'werewolf', 'seer', 'doctor', 'bodyguard', ...Array<string>(11).fill('villager')]

/** The next game that somebody joins, with that role for them. */
export function stillGame(world: World, role?: string) {
  const [server] = gameServers(world)
  const before = new Set(server.tables.keys())
  server.nextDeal = {speed: SPEED, seats: ROLES.length, roles: ROLES, ...(role && {role})}
  const table = () => [...server.tables.values()].find(({id}) => !before.has(id))
  const people = () => table()?.people ?? []
  const game = () => table()!.game!
  const me = () => game().seatOf(people()[0]?.person.id)
  const once = (holds: () => unknown) =>
    vi.waitFor(
      () => {
        if (!holds()) throw new Error(`Never happened: ${holds}`)
      },
      {timeout: 20_000, interval: 20},
    )
  return {
    once,
    isJoined: () => once(() => people().some(({connection}) => connection)),
    get hasPeople() {
      return people().length > 0
    },
    get hasPeopleOnSeats() {
      return people().some(({gridIdx}) => gridIdx >= 0)
    },
    setRules: (rules: PlainObject) => table()!.setRules(rules),
    begin: () => start(table()!),
    get me() {
      return me()
    },
    /** Somebody else who lives. */
    other: (role: string) => game().living.find(seat => seat.role === role && seat !== me())!,
    othersVote(voting: VotingId, {id: targetPlayerId}: {readonly id: string}) {
      for (const {id} of game().living) if (id !== me()?.id) game().act(id, 'game-vote', {voting, targetPlayerId})
    },
    /** The most votes are for that one. */
    votedFor: (voting: VotingId, {id}: {readonly id: string}) =>
      once(() => game().voting(voting).leaders().targets.join() === id),
    endPhase: () => game().endPhase(),
    /** The night or the vote ends, and after the pause that shows its victims comes the next day or night. */
    next() {
      game().endPhase()
      game().endPhase()
    },
  }
}
export type StillGame = ReturnType<typeof stillGame>

/** From the first night on: the others find a werewolf on each of two days, which ends the game. */
export async function findWerewolves(page: Page, game: StillGame) {
  const title = page.getByTestId('game-title')
  for (const day of [1, 2]) {
    await title.getByText(`Night ${day}`).waitFor()
    game.next()
    await title.getByText(`Day ${day}`).waitFor()
    game.endPhase()
    game.othersVote(votingIds.VOTING_DAY_VILLAGE, game.other('werewolf'))
    game.next()
  }
}
