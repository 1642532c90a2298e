/** For a feature's `api.test.ts`: the local world answers each request, and the app reads what it needs from the answer. */
import {beforeAll, describe, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {coreApi} from '~/core/api'
import {PurchasableItems} from '~/core/records/catalogue'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {tables} from '../server/core/gameModes.ts'
import {visitWorld} from './visitWorld.ts'

export const NOW = Date.parse('2030-12-06T10:00:00Z')
export const OWN_ID = READY_PLAYER.id

/** The class of the record, or of each in a list; or what must hold for a plain answer. */
type Expected = (abstract new (...args: any[]) => object) | ((answer: any) => unknown)
type Args<Call> = Call extends (...args: infer A) => unknown ? A[0] : never
/** A function gives the arguments when the request's turn has come, and can prepare the world for it. */
type Row<Call> = readonly [args: Args<Call> | (() => Args<Call> | Promise<Args<Call>>), expected: Expected]

const isClass = (expected: Expected): expected is abstract new () => object => String(expected).startsWith('class')
export const nothing = (answer: unknown) => answer === undefined

/** The world that answers, and its catalogue. There once the tests run. */
export const here = {} as ReturnType<typeof visitWorld> & {items: PurchasableItems}
export const ownBelongings = () => belongings(here.world, OWN_ID)

/** Sends each request once, in the order of the rows; a later one may build on what an earlier one has done. */
export function testRequests<Api extends object>(api: Api, rows: {readonly [N in keyof Api]?: Row<Api[N]>}) {
  describe('the local world answers', () => {
    beforeAll(async () => {
      vi.useFakeTimers({toFake: ['Date'], now: NOW})
      Object.assign(here, visitWorld())
      here.items = PurchasableItems.fromMinimizedObject((await coreApi.getAllPurchasableItems())!)
      Object.assign(ownBelongings(), {silverCount: 50_000, gemCount: 5000, roseCount: 500, ownsTalismansPremium: true})
      return () => {
        vi.useRealTimers()
      }
    })
    test.each(Object.keys(rows) as (keyof Api & string)[])('%s', async name => {
      const [args, expected] = rows[name]!
      const request = api[name] as (args: unknown) => Promise<unknown>
      const answer = await request(typeof args === 'function' ? await (args as () => unknown)() : args)
      if (!isClass(expected)) {
        const isRight = (expected as (answer: unknown) => unknown)(answer)
        return expect(isRight, JSON.stringify(answer)?.slice(0, 300)).toBeTruthy()
      }
      const records = Array.isArray(answer) ? answer : [answer]
      expect(records.length).toBeGreaterThan(0)
      for (const record of records) expect(record).toBeInstanceOf(expected)
    })
  })
}

export const gameServerUrl = config.api.gamesUrl
/** The player plays in "game-1", is invited to it by a friend, and can have the seat of another. */
export function joinGame() {
  const {sittings, invitations, heroSeats} = tables(here.world)
  const game = {gameId: 'game-1', gameMode: 'en', server: 'games'}
  sittings.set(OWN_ID, {...game, isAlive: true, role: 'seer', isDrafting: true})
  invitations.push({
    ...game,
    hostPlayerId: 'resident-1',
    hostPlayerUsername: 'Alder',
    targetPlayerId: OWN_ID,
    invitationTimestamp: NOW,
  })
  heroSeats.push({...game, playerId: 'resident-9'})
}
