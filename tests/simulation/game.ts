/** One game of sixteen with one app in it, in a time of its own. The same seed plays it again. */
import {HOUR} from '~/base/durations'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {joinMode} from '~/game/operations/join'
import {clearGameState} from '~/game/operations/leave'
import {KEY_GAME_RESULT, KEY_GAME_FINISHED_AWARD} from '~/game/state/results'
import {KEY_PHASE_TIMER_START_TIME, KEY_PHASE_TIMER_START_SECONDS} from '~/game/state/phase'
import {KEY_GAME_STATUS} from '~/game/state/status'
import type {QuickClock} from '../../server/games/engine/clock.ts'
import type {Game} from '../../server/games/engine/game.ts'
import {Random} from '../../server/games/engine/random.ts'
import {GameServer} from '../../server/games/gameServer.ts'
import {playedRoles} from '../../server/games/roles/cast.ts'
import {anyRoles} from '../../server/games/simulate.ts'
import type {Hub} from '../visitHub'
import {differences} from './differences'
import {leadTo, line} from './connection'
import {mishap, type Mishaps} from './mishaps'
import {playAtRandom} from './player'
import {breath, leaveToChance} from './time'
import {appsView, worldsView} from './views'

const SEATS = 16
/** The roles whose abilities the player uses, and the spectator. Every second game has one of them, the others any role. */
const ACTIVE_ROLES = ['werewolf', 'seer', 'doctor', 'bodyguard', undefined] as const

/**
 * `found` gathers each disagreement as a line of text and stays empty when the app kept up;
 * `compared` tells how often the two sides were looked at.
 */
interface Played extends Mishaps {
  compared: number
  readonly found: string[]
}

/**
 * Builds a server and a line from the seed, joins through the app's own operation, then moves the
 * clock in small steps. Just before a phase ends, and once more at the close, the server's view of
 * the game is compared with the app's. Differences are returned, not thrown; only a game that
 * lasts over two hours throws.
 */
export async function playGame(hub: Hub, clock: QuickClock, seed: number): Promise<Played> {
  // What the last game has left behind happens before this one.
  clock.pass(HOUR - (clock.now() % HOUR))
  await breath()
  const left = Object.keys(hub.getState().game ?? {}).map(key => `${key} is left from the game before`)
  const played: Played = {compared: 0, cuts: 0, naps: 0, restarts: 0, found: left}
  const began = clock.now()

  const random = new Random(`simulation ${seed}`)
  const slowest = random.pick([30, 300, 2500])!
  // Odd seeds draw from all played roles. Even ones walk through the list by half their value:
  // seed 4 gives index 2, the doctor, and seed 8 gives index 4, `undefined`, which makes the app a
  // spectator.
  const role = seed % 2 ? random.pick(playedRoles) : ACTIVE_ROLES[(seed / 2) % ACTIVE_ROLES.length]
  const roles = anyRoles(SEATS, random)
  const server = new GameServer(hub.world, 'games', clock)
  const me = ownPlayerId(hub.getState())!
  // Looked up anew at each call; it gives `undefined` while the player sits at no table.
  const game = () => [...server.tables.values()].find(({members}) => members.has(me))?.game
  leaveToChance(random.fork('chance'))
  leadTo({server, random: random.fork('line'), slowest, doubles: 0.1, inOtherWords: seed % 3 === 2})
  server.nextDeal = {seed, seats: SEATS, roles, ...(role && {role})}

  let isDone = false
  // Each pause is drawn only after the run before it. A turn that falls due once the game is done
  // neither runs nor plans another.
  const nowAndThen = (from: number, to: number, run: (random: Random) => void) => {
    const own = random.fork(`every ${from}`)
    const wait = () => {
      clock.after(own.between(from, to), () => {
        if (!isDone) {
          run(own)
          wait()
        }
      })
    }
    wait()
  }
  nowAndThen(200, 4000, own => {
    if (!line.isAsleep) playAtRandom(hub, own)
  })
  nowAndThen(5000, 90_000, own => mishap(hub, clock, own, played))

  let latestTime = 0
  let wasRewound = false
  // An app that was offline when time was turned back still shows the roles that its player had seen before.
  const isRemembered = (difference: string) => wasRewound && difference.includes('.role: undefined in the world')

  async function compare(now: Game | undefined) {
    // While the line is down or asleep the app cannot know the latest, so a difference would mean
    // nothing.
    if (!now || !line.isUp || line.isAsleep) return
    // What arrives can make either side speak again, so this repeats until a round finds nothing
    // under way.
    do await breath()
    while (line.hurry())
    played.compared++
    const found = [...differences(worldsView(now, me), appsView(hub.getState()))].filter(what => !isRemembered(what))
    // A phase has begun when its news arrives, and seconds are told as whole ones.
    const ms =
      (hub.read(KEY_PHASE_TIMER_START_TIME) ?? 0) + (hub.read(KEY_PHASE_TIMER_START_SECONDS) ?? 0) * 1000 - Date.now()
    // Near the end of a phase the countdown should be close to 0. With `slowest` at 300, up to
    // 1800 ms either way is accepted.
    if (now.isOpen && Math.abs(ms) > slowest + 1500) found.push(`the countdown is wrong by ${ms} ms`)
    played.found.push(...found.map(what => `Day ${now.day}, ${now.phase}${now.isOpen ? '' : ', after it'}: ${what}`))
  }

  let phaseEnd = 0
  let isDue = false
  let forget = () => {}
  await hub.dispatch(joinMode('en', {spectate: !role}))
  while (!isDone) {
    const pause = clock.now() + 1000
    // Stops as soon as something moves on the line or a comparison is due, and otherwise after
    // about a second, so that the app's own waiting work gets its turn.
    clock.runUntil(() => line.hasMoved || isDue || clock.now() > pause)
    await breath()
    const now = game()
    // A game's time that runs backwards means it was set back to an earlier moment.
    if (now && now.time < latestTime) wasRewound = true
    latestTime = now?.time ?? 0
    if (now && now.phaseEndsAt !== phaseEnd) {
      phaseEnd = now.phaseEndsAt
      forget()
      // One millisecond before the end, the phase is still the one that both sides should show.
      // The timer for the former end is dropped first, since the end may have moved.
      forget = clock.after(phaseEnd - clock.now() - 1, () => {
        isDue = true
      })
    }
    if (isDue) {
      isDue = false
      await compare(now)
    }
    // The server being finished is not enough: the app must also have received its award, or as a
    // spectator the result.
    isDone = !!now?.isOver && !!(role ? hub.read(KEY_GAME_FINISHED_AWARD) : hub.read(KEY_GAME_RESULT))
    if (clock.now() - began > 2 * HOUR)
      throw new Error(
        `Game ${seed} does not end: ${JSON.stringify({...played, status: hub.read(KEY_GAME_STATUS), isUp: line.isUp})}`,
      )
  }
  await compare(game())
  // Clears the app's game state, which the next game would otherwise report as left behind.
  await hub.dispatch(clearGameState())
  server.close()
  return played
}
