/** The check for all roles must find each of these planted faults. */
import {findProblems, withSimulatedTime} from '../../../tests/simulation/roles/check'
import {afterEach, expect, test, vi} from 'vitest'
import {hear} from '~/game/connection/receive'
import type {RoleId} from '~/game/protocol/kit'
import * as doctor from '~/game/roles/doctor/state'
import {views} from '~/game/roles/views'
import {poison} from '~/game/roles/witch/state'
import {send} from '~/game/send'
import {revive} from '../../../server/games/engine/deaths.ts'
import type {Game} from '../../../server/games/engine/game.ts'
import {cast} from '../../../server/games/roles/cast.ts'

withSimulatedTime()
/**
 * Kept before any fault is planted, since the first fault replaces this entry in the shared views
 * object.
 */
const gunnerViews = views.gunner!
// Takes back the three kinds of fault that outlive a game: spies on shared objects, the replaced
// gunner views, and the doctor's handler that throws. Faults planted on a game need no such step,
// because they sit on that game object alone. A new fault that changes anything shared has to be
// undone here too.
afterEach(() => {
  vi.restoreAllMocks()
  Object.assign(views, {gunner: gunnerViews})
  hear(doctor.events)
})

/** Runs after each accepted command of the doctor. */
const afterProtecting = (run: (game: Game) => void) => (game: Game) => {
  // The original is bound before the property is overwritten. Calling game.act inside the
  // replacement would call itself without end.
  const act = game.act.bind(game)
  game.act = (playerId, command, payload) => {
    const isAccepted = act(playerId, command, payload)
    if (isAccepted && command === 'doctor-protect') run(game)
    // The verdict is passed on unchanged, so the caller sees the same acceptance as without the
    // fault.
    return isAccepted
  }
}
/**
 * Works on a deep copy, so that a fault can delete or overwrite fields in what the viewer receives
 * without changing anything the engine still holds. The change function's return value is ignored,
 * which lets a fault be a bare delete expression.
 */
const changeSnapshot = (change: (snapshot: Record<string, any>, game: Game) => unknown) => (game: Game) => {
  const snapshotFor = game.snapshot.bind(game)
  game.snapshot = viewerId => {
    const snapshot = structuredClone(snapshotFor(viewerId))
    change(snapshot, game)
    return snapshot
  }
}

/**
 * Brings the dead back before each phase ends. The fault of the missing revivals needs this,
 * because without a revival the snapshot would have nothing to lose.
 */
function reviveTheDead(game: Game) {
  const endPhase = game.endPhase.bind(game)
  game.endPhase = () => {
    for (const seat of game.seats) if (!seat.isAlive) revive(game, seat, 'medium')
    endPhase()
  }
}

/**
 * The third entry is a part of the expected problem text, and must be specific enough not to match
 * some other problem. The last one plants the fault and may return anything.
 */
const faults: [fault: string, role: RoleId, finding: string, plant: (game: Game) => unknown][] = [
  [
    'a button is left out',
    'gunner',
    'never reached: gunner-shoot',
    () => Object.assign(views, {gunner: {...gunnerViews, controlItem: []}}),
  ],
  [
    'the poison is offered in the first night',
    'witch',
    'offered but refused: witch-kill',
    () => {
      // Both spies are needed: the first shows the button as ready when the ability would not be,
      // the second skips the ability's own conditions and sends the command for a fixed player.
      vi.spyOn(poison, 'isEnabled').mockReturnValue(true)
      vi.spyOn(poison, 'press').mockReturnValue(() => void send('witch-kill', {playerId: 'p5'}))
    },
  ],
  [
    'the engine forgets to tell the choice',
    'doctor',
    'leaves no trace: doctor-protect',
    () => vi.spyOn(cast.doctor!, 'view').mockReturnValue({'doctor-state': {}}),
  ],
  [
    'held items are missing from the snapshot',
    'forger',
    'comes back, the bar loses',
    changeSnapshot(snapshot => delete snapshot['forger-own-items']),
  ],
  [
    'revivals are missing from the snapshot',
    'doctor',
    'comes back, the seat N loses',
    game => [reviveTheDead(game), changeSnapshot(snapshot => delete snapshot['game-revived-players'])(game)],
  ],
  [
    "a role's event goes to everybody",
    'doctor',
    'secret: doctor-state reaches another role',
    afterProtecting(game => game.tellAll('doctor-state', {})),
  ],
  [
    'a night action is written in the public chat',
    'doctor',
    'secret: doctor-protect at night',
    afterProtecting(game => game.announce('game-discussion-skipped', {})),
  ],
  [
    'everybody sees every role',
    'doctor',
    'secret: roles are shown',
    changeSnapshot((snapshot, game) => {
      // Puts the true role on each player in the list, whoever is looking. Every listed player
      // must have a seat, or this line throws.
      for (const player of snapshot['game-players'].players) player.role = game.seatOf(player.id)!.role
    }),
  ],
  [
    'a handler throws',
    'doctor',
    'logs an error',
    () =>
      hear({
        'doctor-state': () => {
          // Takes the place of the doctor's real handler until afterEach registers the real events
          // again.
          throw new Error('planted')
        },
      }),
  ],
]

test.each(faults)(
  '%s',
  async (_, role, finding, plant) => {
    const problems = await findProblems(role, {companions: [], prepare: plant}, {stopsAt: finding, maxGames: 6})
    // One problem containing the text is enough. Other problems may be found beside it, since a
    // fault can have several effects. The limit of 120,000 milliseconds gives each fault two
    // minutes.
    expect(problems).toContainEqual(expect.stringContaining(finding))
  },
  120_000,
)
