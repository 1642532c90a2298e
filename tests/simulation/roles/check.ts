/**
 * The check for every role. It plays random games through the role's real pieces and reports:
 * a command that cannot be reached, a move that is offered but refused or leaves no trace, a screen that differs
 * after a rejoin, a secret that reaches others, and any logged error. It does not test the rules or the layout.
 *
 * `ROLE_SEED=3` plays only that game; `ROLE_GAMES=100` plays more.
 */
import './mocks'
import {afterAll, beforeAll, expect, test} from 'vitest'
import type {RoleId} from '~/game/protocol/kit'
import type {StateTable} from '~/game/roles/kit/role'
import type {QuickClock} from '../../../server/games/engine/clock.ts'
import {takeLoggedErrors} from '../../loggedErrors'
import {ownTime, realTime} from '../time'
import {CheckedGame, commandsOf, type Findings, type RoleSetup} from './game'

const {ROLE_SEED: onlySeed, ROLE_GAMES: games = 6} = process.env
/** More games are played only while a command has not been reached. */
const MAX_GAMES = 40
/** Fixed like the seeds, so that every run plays the same games. */
const START_TIME = Date.UTC(2026, 5, 1)

let clock: QuickClock
export function withSimulatedTime() {
  beforeAll(() => {
    clock = ownTime(START_TIME)
  })
  afterAll(realTime)
}

interface Limits {
  readonly maxGames?: number
  /** No further game is played once a problem contains this text. */
  readonly stopsAt?: string
}

export async function findProblems(role: RoleId, setup: RoleSetup = {}, {maxGames = MAX_GAMES, stopsAt}: Limits = {}) {
  const findings: Findings = {problems: new Map(), reached: new Set()}
  const unreached = () => commandsOf(role).filter(name => !findings.reached.has(name) && !setup.unreachable?.[name])
  const play = async (seed: number) => {
    await new CheckedGame(role, seed, setup, clock, findings).play()
    for (const error of takeLoggedErrors()) findings.problems.set(`logs an error: ${error}`, seed)
  }

  const needsGame = (seed: number) => {
    if (stopsAt && [...findings.problems.keys()].some(problem => problem.includes(stopsAt))) return false
    return seed < Number(games) || (seed < maxGames && unreached().length > 0)
  }

  if (onlySeed) await play(Number(onlySeed))
  else for (let seed = 0; needsGame(seed); seed++) await play(seed)

  const problems = [...findings.problems].map(([problem, seed]) => `${problem} (ROLE_SEED=${seed})`)
  return onlySeed ? problems : [...problems, ...unreached().map(command => `never reached: ${command}`)]
}

const roleIdOf = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`) as RoleId

/** Declares a test for each role in a group's table. */
export function checkRoles<Table extends StateTable>(
  table: Table,
  setups: {readonly [Name in keyof Table]?: RoleSetup} = {},
) {
  const names = Object.keys(table)
  if (!names.length) return test.skip('the group has no roles', () => {})
  withSimulatedTime()
  test.each(names)(
    '%s',
    async name => {
      expect(await findProblems(roleIdOf(name), setups[name as keyof Table])).toEqual([])
    },
    Math.max(180_000, Number(games) * 20_000),
  )
}
