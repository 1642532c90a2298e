/**
 * The game the player is in. Whatever waits (a timer, a request, a sound to come) belongs to one game and ends with it,
 * so that nothing of an old game reaches a new one.
 */
import {Logger} from '~/base/logger'

type Stop = () => void
/** What ends may take its time: leaving a voice channel does. */
type End = () => unknown

export class Game {
  #ending = new Set<End>()
  #isOver = false

  get isOver() {
    return this.#isOver
  }

  /** Runs once the game is left, or at once when it has been. Gives back the way to take that back. */
  onEnd(run: End): Stop {
    if (this.#isOver) {
      run()
      return () => {}
    }
    this.#ending.add(run)
    return () => {
      this.#ending.delete(run)
    }
  }
  after(ms: number, run: () => unknown): Stop {
    const timer = setTimeout(() => {
      forget()
      run()
    }, ms)
    const forget = this.onEnd(() => clearTimeout(timer))
    return () => {
      forget()
      clearTimeout(timer)
    }
  }
  every(ms: number, run: () => unknown): Stop {
    const timer = setInterval(run, ms)
    const forget = this.onEnd(() => clearInterval(timer))
    return () => {
      forget()
      clearInterval(timer)
    }
  }
  /** True when the time has passed and this is still the game. */
  wait(ms: number) {
    return new Promise<boolean>(resolve => {
      const stop = this.after(ms, () => {
        stopWaiting()
        resolve(true)
      })
      const stopWaiting = this.onEnd(() => {
        stop()
        resolve(false)
      })
    })
  }
  /** Resolves when everything has ended; what fails stops nothing else. */
  async end() {
    this.#isOver = true
    const ending = [...this.#ending].map(async run => {
      try {
        await run()
      } catch (error) {
        Logger.logFailure(error)
      }
    })
    this.#ending.clear()
    await Promise.all(ending)
  }
}

let game = new Game()
export const currentGame = () => game
/** Ends what the old game had going, and begins anew. */
export function nextGame() {
  const old = game
  game = new Game()
  return {game, ended: old.end()}
}
