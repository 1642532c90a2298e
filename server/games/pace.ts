/** Keeps a game from dragging: phases end once everybody has acted or the vote is settled, and the clock speeds up once no person is alive. */
import {gamePhases, votingIds} from '~/game/protocol/ids'
import {isAvailable} from './engine/abilities.ts'
import type {Game} from './engine/game.ts'
import type {Conditions} from './engine/role.ts'
import type {Seat} from './engine/seat.ts'
import {fasterBy} from './engine/settings.ts'
import {canVoteNow, isVerdictCertain} from './engine/voting.ts'
import type {Table} from './table.ts'

const CHECK_EVERY_MS = 1000
/** Time to change one's mind after everybody has acted. */
const GRACE_MS = 5000
const QUIET_MS = 3000
const SPEED_WITHOUT_PEOPLE = 3

function hasSomethingToDo(game: Game, seat: Seat) {
  const owesVote = [...game.votings.values()].some(votes => canVoteNow(game, seat, votes.id) && !votes.of(seat.id))
  if (owesVote || !game.isNight) return owesVote
  if (game.actedIds.has(seat.id)) return false
  const abilities: Conditions[] = Object.values(game.roleOf(seat).commands ?? {})
  return abilities.some(ability => isAvailable(game, seat, ability))
}

function isEverybodyDone(table: Table, game: Game) {
  // A person's command may be only the first of several.
  if (table.village.clock.now() - table.lastInputAt < QUIET_MS / table.speed) return false
  return table.players.every(({person, bot, connection}) => {
    const seat = game.seatOf(person.id)
    // A player who has lost the connection gets the whole phase to come back.
    return bot ? bot.isIdle : !seat || !(hasSomethingToDo(game, seat) || (seat.isAlive && !connection))
  })
}

/** In the vote, nobody who may still change it could turn the result. */
function isVoteSettled(table: Table, game: Game) {
  if (game.phase !== gamePhases.DAY_VOTING) return false
  const votes = game.voting(votingIds.VOTING_DAY_VILLAGE)
  return isVerdictCertain(game, ({id}) => table.members.get(id)?.bot?.isWavering ?? !votes.of(id))
}

/** Not for custom games, whose host has chosen the durations, nor for games that only bots were dealt into. */
export function keepPace(table: Table, game: Game) {
  if (table.hasFixedPace || table.kind === 'custom' || table.players.every(({bot}) => bot)) return
  const normal = game.settings
  const fast = fasterBy(normal, SPEED_WITHOUT_PEOPLE)
  let pace = normal

  function check() {
    if (game.isOver) return
    const isPersonAlive = table.people.some(({person}) => game.seatOf(person.id)?.isAlive)
    const settings = isPersonAlive ? normal : fast
    if (settings !== pace) {
      pace = settings
      // Advanced roles may have taken the place of dealt ones since the start.
      table.settings = game.settings = {...settings, roles: game.settings.roles}
      table.tellAll('game-settings', {gameSettings: game.settings})
    }

    const grace = GRACE_MS / table.speed
    const canShorten = game.isOpen && game.phase !== 'day-discussion' && game.phaseEndsAt - game.clock.now() > grace
    if (canShorten && (isVoteSettled(table, game) || isEverybodyDone(table, game))) game.setTimeLeft(grace)
    table.after(CHECK_EVERY_MS, check)
  }
  table.after(CHECK_EVERY_MS, check)
}
