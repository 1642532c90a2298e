/** One game of sixteen with one app in it, in a time of its own. The same seed plays it again. */
import {ownId} from '~/core/state/ownPlayer'
import {getCurrentGameState} from '~/game/operations/foreground'
import {gameActionCreators as actions} from '~/game/operations/gameActionCreators'
import {gameSelectors as ask} from '~/game/state/gameSelectors'
import type {QuickClock} from '../../server/games/engine/clock.ts'
import {Random} from '../../server/games/engine/random.ts'
import {GameServer} from '../../server/games/gameServer.ts'
import type {Hub} from '../visitHub'
import {differences} from './differences'
import {leadTo, line} from './line'
import {playAtRandom} from './player'
import {breath, leaveToChance} from './time'
import {appsView, worldsView} from './views'

const HOUR = 3_600_000
const ROLES = ['villager', 'werewolf', 'seer', 'doctor', 'bodyguard'] as const

export interface Played { readonly compared: number; readonly cuts: number; readonly restarts: number; readonly naps: number; readonly found: readonly string[] }

export async function playGame(hub: Hub, clock: QuickClock, seed: number): Promise<Played> {
  // What the last game has left behind happens before this one.
  clock.pass(HOUR - clock.now() % HOUR)
  await breath()
  const found = Object.keys(hub.getState().game ?? {}).map(key => `${key} is left from the game before`)
  const random = new Random(`simulation ${seed}`), role = ROLES[seed % (ROLES.length + 1)], watches = !role, me = ownId(hub.getState())!
  leaveToChance(random.fork('chance'))
  const server = new GameServer(hub.world, 'games', clock), game = () => [...server.tables.values()].find(({members}) => members.has(me))?.game
  const slowest = random.pick([30, 300, 2500])!
  leadTo({server, random: random.fork('line'), slowest, doubles: 0.1})
  server.nextDeal = {seed, seats: 16, ...(role && {role})}
  const played = {compared: 0, cuts: 0, restarts: 0, naps: 0, found}
  let isDone = false

  const now = random.fork('moments'), often = (from: number, to: number, run: () => void) => {
    const next = () => { if (!isDone) { run(); clock.after(now.between(from, to), next) } }
    clock.after(now.between(from, to), next)
  }
  const player = random.fork('player'), fate = random.fork('fate')
  often(200, 4000, () => { if (!line.isAsleep) playAtRandom(hub, player) })
  often(5000, 90_000, () => {
    const where = hub.read(ask.gameIdAndServerUrl)
    if (fate.happens(0.6)) { played.cuts++; line.cut() } else if (fate.happens(0.5)) {
      played.naps++
      line.sleep()
      clock.after(fate.between(1000, 40_000), () => {
        line.wake()
        hub.dispatch(getCurrentGameState())
      })
    } else if (where && hub.read(ask.gameIsRunning) && !watches) {
      // The player closes the app and opens it again.
      played.restarts++
      void hub.dispatch(actions.clearGameState()).then(() => hub.dispatch(actions.rejoin({gameIdAndServerUrl: where, gameMode: 'en'})))
    }
  })

  async function compare() {
    const played = game()
    if (!played || !line.isUp || line.isAsleep) return
    do await breath(); while (line.hurry())
    const moment = `day ${played.day}, ${played.phase}${played.isOpen ? '' : ', after it'}`
    const different = differences(worldsView(played, me), appsView(hub.getState())).map(difference => `${moment}: ${difference}`)
    // A phase has begun when its news arrives, and seconds are told as whole ones.
    const left = (hub.read(ask.phaseTimerStartTime) ?? 0) + (hub.read(ask.phaseTimerStartSeconds) ?? 0) * 1000 - Date.now()
    return played.isOpen && Math.abs(left) > slowest + 1500 ? [...different, `${moment}: the countdown is wrong by ${left} ms`] : different
  }
  async function look() {
    const different = await compare()
    if (different) played.compared++
    found.push(...different ?? [])
  }

  const began = clock.now()
  let phaseEnd = 0, isDue = false, forget = () => {}
  await hub.dispatch(actions.init(undefined, 'en', false, watches))
  while (!isDone) {
    const pause = clock.now() + 1000
    clock.runUntil(() => line.hasMoved || isDue || clock.now() > pause)
    await breath()
    const ends = game()?.phaseEndsAt ?? phaseEnd
    if (ends !== phaseEnd) {
      phaseEnd = ends
      forget()
      forget = clock.after(ends - clock.now() - 1, () => { isDue = true })
    }
    if (isDue) { isDue = false; await look() }
    isDone = !!game()?.isOver && !!(watches ? hub.read(ask.gameResult) : hub.read(ask.gameFinishedAward))
    if (clock.now() - began > 2 * HOUR) throw new Error(`Game ${seed} does not end: ${JSON.stringify({...played, status: hub.read(ask.gameState), isUp: line.isUp})}`)
  }
  await look()
  await hub.dispatch(actions.clearGameState())
  server.close()
  return played
}
