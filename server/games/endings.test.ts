/*
 * Plays simulated games to their end and holds each result against conditions stated here. The
 * status, cut down to a short name, picks the condition, which then looks at the final state of
 * the game and at the winners. Most conditions use `every`, which is true of an empty list, so the
 * loop itself checks that winners are missing in a tie and only there. Failures are collected with
 * their seeds and compared at the end, so one run shows them all.
 */
import {expect, test} from 'vitest'
import {endingOf} from '~/game/records/endings'
import {Team, type TeamId} from '~/roles/records/team'
import type {Game} from './engine/game.ts'
import {Random} from './engine/random.ts'
import type {Seat} from './engine/seat.ts'
import {allegianceOf} from './roles/followers.ts'
import {coupleOf} from './roles/lovers.ts'
import {anyRoles, simulate} from './simulate.ts'

const GAMES = 1000
type Condition = (game: Game, winners: readonly Seat[]) => boolean

/**
 * Goes by allegiance, which need not be the team of the seat's role.
 */
const isOn = (game: Game, team: TeamId) => (seat: Seat) => allegianceOf(game, seat) === team
const killerLives = ({living}: Game) => living.some(({team}) => team === 'INSTIGATOR' || Team.SOLO_TEAMS.includes(team))
const wasVotedOut = ({cause}: Seat) => cause === 'VILLAGE_VOTE'

/** Nobody else is alive, and nobody else wins. */
const outlives =
  (team: TeamId): Condition =>
  (game, winners) =>
    game.living.length > 0 && game.living.every(seat => winners.includes(seat)) && winners.every(isOn(game, team))

/** By status, as the rule book has them. Any other status belongs to the killer team of its name. */
const conditions: Readonly<Record<string, Condition>> = {
  // A living werewolf rules this ending out, except for the werewolf-fan.
  VILLAGERS: (game, winners) =>
    !killerLives(game) &&
    game.living.every(seat => !seat.isWerewolf || seat.role === 'werewolf-fan') &&
    winners.every(isOn(game, 'VILLAGER')),
  // Half of the living is enough: two of four pass, two of five do not.
  WEREWOLVES: (game, winners) =>
    !killerLives(game) &&
    game.living.filter(isOn(game, 'WEREWOLF')).length * 2 >= game.living.length &&
    winners.every(isOn(game, 'WEREWOLF')),
  LOVERS: (game, winners) =>
    game.living.length <= 2 && game.living.every(s => coupleOf(game, s) && winners.includes(s)),
  FOOL: (game, winners) => winners.every(seat => isOn(game, 'FOOL')(seat) && wasVotedOut(seat)),
  // It is the target who must have been voted out, not the winner.
  HEADHUNTER: (game, winners) =>
    winners.every(isOn(game, 'HEADHUNTER')) &&
    winners.every(seat => wasVotedOut(game.seatOf(game.roleState(seat)['headhunter-state']?.targetPlayerId)!)),
  ANARCHIST: (game, winners) => winners.every(isOn(game, 'ANARCHIST')),
  // The president's death alone is not enough: nobody on the village's side may win.
  PRESIDENT_KILLED: (game, winners) =>
    game.seats.some(seat => seat.role === 'president' && !seat.isAlive) && !winners.some(isOn(game, 'VILLAGER')),
  ZOMBIES: outlives('ZOMBIE'),
  INSTIGATORS: outlives('INSTIGATOR'),
  // Without a death for four days the game may end undecided: on day 7 if the last one was on day
  // 3.
  TIE: game => !game.living.length || game.day - game.state.lastDeathOn >= 4,
}

test('a thousand games with roles from the whole catalogue end, each with a rightful winner whom the app can name', () => {
  const problems: string[] = []
  const endings: string[] = []
  // Seeds 0, 40, 80 and so on fill the table, 25 games in all; the others have six to eight seats,
  // such as seven for seed 1.
  for (let seed = 0; seed < GAMES; seed++) {
    // A full table takes ten times as long as a small one.
    const seats = seed % 40 ? 6 + (seed % 3) : 16
    // The roles have a random source of their own, so a seed from the list of problems brings back
    // both the roles and the game.
    const {game} = simulate(seed, {seats, roles: anyRoles(seats, new Random(`roles ${seed}`))})
    const {status, winners} = game.result!
    // Both forms are cut: STATUS_GAME_OVER_WINNER_FOOL becomes FOOL, and STATUS_GAME_OVER_TIE
    // becomes TIE.
    const name = status.replace(/^STATUS_GAME_OVER_(WINNER_)?/, '')
    const holds = conditions[name] ?? outlives(name as TeamId)
    const isRightful = holds(game, winners) && (name === 'TIE') === (winners.length === 0)
    if (!isRightful || !endingOf(status))
      problems.push(`seed ${seed}: ${name}, won by ${winners.map(({role}) => role)}`)
    endings.push(name)
  }
  expect(problems).toEqual([])
  // Ties would satisfy the checks above too easily, so they must stay below 100 games.
  expect(endings.filter(name => name === 'TIE').length).toBeLessThan(GAMES / 10)
  // Guards the test's own reach: a few common endings alone would leave most conditions untried.
  expect(new Set(endings).size).toBeGreaterThan(20)
}, 300_000)
