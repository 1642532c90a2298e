/** The state of roles. It must be JSON (player ids, never seats), because backups copy it. Names are unique across roles. */
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'

/** State per player. Do not keep the returned object across a rewind. */
export function memory<T extends object>(name: string, initial: () => T) {
  return (self: Seat) => (self.memory[name] ??= initial()) as T
}
/** State per game. */
export function sharedMemory<T extends object>(name: string, initial: () => T) {
  return (game: Game) => (game.state.memory[name] ??= initial()) as T
}

export type Uses = ReturnType<typeof uses>
/** A counted ability. `oncePerDay` counts a night and the day after it as one. */
export function uses(name: string, count: number, {oncePerDay = false, survivesRewind = false} = {}) {
  function stateOf(self: Seat) {
    const store = survivesRewind ? self.permanentMemory : self.memory
    return (store[`uses/${name}`] ??= {left: count, lastDay: 0}) as {left: number; lastDay: number}
  }
  return {
    left: (self: Seat) => stateOf(self).left,
    /** 0 before the first use. */
    lastDay: (self: Seat) => stateOf(self).lastDay,
    isAvailable(game: Game, self: Seat) {
      const {left, lastDay} = stateOf(self)
      return left > 0 && !(oncePerDay && lastDay === game.day)
    },
    spend(game: Game, self: Seat) {
      const state = stateOf(self)
      state.left--
      state.lastDay = game.day
    },
    add(self: Seat, amount = 1) {
      stateOf(self).left += amount
    },
  }
}

/**
 * The players that a role has selected. A selection lasts for its day number (a night and the day after it),
 * or until it is changed if `persists` is set. Beyond `max`, the oldest selected player is dropped.
 */
export function choice(name: string, {max = 1, persists = false} = {}) {
  const byDay = memory(`choice/${name}`, (): Record<number, string[]> => ({}))
  const key = (game: Game) => (persists ? 0 : game.day)
  const ids = (game: Game, self: Seat): readonly string[] => byDay(self)[key(game)] ?? []
  const get = (game: Game, self: Seat) => game.seatOf(ids(game, self)[0])
  const all = (game: Game, self: Seat) => game.seatsOf(ids(game, self))
  function set(game: Game, self: Seat, targets: readonly Seat[]) {
    byDay(self)[key(game)] = targets.slice(-max).map(({id}) => id)
  }
  return {
    ids,
    get,
    all,
    set,
    clear: (game: Game, self: Seat) => set(game, self, []),
    /** Selecting a selected player takes the selection back. */
    toggle(game: Game, self: Seat, target: Seat) {
      const selected = all(game, self)
      set(game, self, selected.includes(target) ? selected.filter(seat => seat !== target) : [...selected, target])
    },
    /** The selection of the previous day number: at night, last night's or the one made by day for tonight. */
    previous: (game: Game, self: Seat) => game.seatsOf(byDay(self)[game.day - 1] ?? []),
    /** The fields by which most state events report a single selection. */
    view(game: Game, self: Seat) {
      const target = get(game, self)
      return target ? {targetPlayerId: target.id, day: game.day} : {}
    },
  }
}
