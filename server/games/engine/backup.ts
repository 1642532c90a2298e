/** A copy of the game as each day begins, for turning back time. Chats, roses and connections are not part of it. */
import type {Game, GameState} from './game.ts'
import type {Seat} from './seat.ts'

export interface Backup {
  json: string
  /** The village's votes of that day, as everybody saw them. */
  votes: Record<string, readonly string[]>
}

const dataOf = ({role, team, gridIdx, isAlive, cause, shownCause, shownRole, knownRoles, memory}: Seat) => ({
  role,
  team,
  gridIdx,
  isAlive,
  cause,
  shownCause,
  shownRole,
  knownRoles,
  memory,
})
const serialize = (game: Game) => JSON.stringify({state: game.state, seats: game.seats.map(dataOf)})
function load(game: Game, json: string) {
  const saved = JSON.parse(json) as {state: GameState; seats: ReturnType<typeof dataOf>[]}
  game.state = saved.state
  game.seats.forEach((seat, index) =>
    Object.assign(seat, {cause: undefined, shownCause: undefined, shownRole: undefined}, saved.seats[index]),
  )
}

export function saveBackup(game: Game) {
  game.backups.set(game.day, {json: serialize(game), votes: {}})
}

/** Those who have left the game since stay dead, and those who have taken over a seat stay alive. */
export function restoreBackup(game: Game, {json}: Backup) {
  const fled = game.seats.filter(seat => seat.hasFled)
  const departures = game.victims.filter(({cause}) => cause === 'SUICIDE')
  load(game, json)
  for (const seat of game.seats) {
    if (fled.includes(seat)) Object.assign(seat, {isAlive: false, cause: 'SUICIDE', shownCause: 'SUICIDE'})
    else if (seat.hasFled) Object.assign(seat, {isAlive: true, cause: undefined, shownCause: undefined})
  }
  const isListed = (id: string) => game.victims.some(({targetPlayerId}) => targetPlayerId === id)
  game.state.victims.push(...departures.filter(({targetPlayerId}) => !isListed(targetPlayerId)))
}

/** When a seat is taken over, whatever pointed at its old player points at the new one; only the list of victims does not. */
export function replacePlayerId(game: Game, oldId: string, newId: string) {
  function rename(json: string) {
    const renamed = JSON.parse(json.replaceAll(JSON.stringify(oldId), () => JSON.stringify(newId)))
    renamed.state.victims = JSON.parse(json).state.victims
    return JSON.stringify(renamed)
  }
  load(game, rename(serialize(game)))
  for (const backup of game.backups.values()) backup.json = rename(backup.json)
}
