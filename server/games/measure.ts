/**
 * How quick games among bots go: `node scripts/run.mjs tsx --tsconfig tsconfig.server.json server/games/measure.ts [games] [first seed]`.
 * With `--read` it prints the first game as somebody at the table would follow it.
 */
import type {ChatLine} from '~/game/protocol/chats'
import type {Game} from './engine/game.ts'
import {simulate} from './simulate.ts'

const MANY = 12

interface Day {
  readonly living: number
  readonly lines: readonly number[]
  /** How many votes each target got, the most first. */
  readonly votes: readonly number[]
  readonly isHanged: boolean
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)
const mean = (values: readonly number[]) => sum(values) / values.length
const share = <T>(items: readonly T[], holds: (item: T) => boolean) => items.filter(holds).length / items.length
const percent = (value: number) => `${Math.round(value * 100)} %`
const decimal = (value: number) => value.toFixed(1)

/** When people spoke during a day, as parts of its whole length. */
function linesByDay(game: Game) {
  const {dayDiscussionDurationInMs, dayVotingDurationInMs} = game.settings
  const length = dayDiscussionDurationInMs + dayVotingDurationInMs
  const days: number[][] = []
  let startedAt = 0
  for (const {
    line: {date = 0, msg, msgKey, authorAlive},
  } of game.publicChat.all) {
    if (msgKey === 'game-day-discussion-intro') {
      startedAt = date
      days.push([])
    } else if (msg && authorAlive && date - startedAt <= length) days.at(-1)?.push((date - startedAt) / length)
  }
  return days
}

function daysOf(game: Game): Day[] {
  const {deaths} = game.state
  const lines = linesByDay(game)
  return [...game.backups].map(([day, {votes}]) => {
    const counts = new Map<string, number>()
    for (const target of Object.values(votes).flat()) counts.set(target, (counts.get(target) ?? 0) + 1)
    return {
      living:
        game.seats.length - deaths.filter(death => death.day < day || (death.day === day && death.atNight)).length,
      lines: lines[day - 1] ?? [],
      votes: [...counts.values()].sort((a, b) => b - a),
      isHanged: deaths.some(death => death.day === day && death.cause === 'VILLAGE_VOTE'),
    }
  })
}

function measure(games: readonly Game[]) {
  const days = games.flatMap(daysOf)
  const full = days.filter(({living}) => living >= MANY)
  const ballots = days.filter(({votes}) => votes.length)
  const agreement = ({votes}: Day) => votes[0]! / sum(votes)
  const withFool = games.filter(({seats}) => seats.some(({originalRole}) => originalRole === 'fool'))
  const wonBy = (team: string) => (game: Game) => game.result!.status.endsWith(`_${team}`)
  const quarters = [0, 1, 2, 3].map(quarter => {
    const spoken = full.flatMap(({lines}) => lines.filter(at => Math.min(3, Math.floor(at * 4)) === quarter))
    return decimal(spoken.length / full.length)
  })
  return {
    'share of the vote for the leader': percent(mean(ballots.map(agreement))),
    'votes in which over 85 % agree': percent(share(ballots, day => agreement(day) > 0.85)),
    'days on which nobody is hanged': percent(share(days, day => !day.isHanged)),
    'lines a day': decimal(mean(days.map(({lines}) => lines.length))),
    [`lines a day while ${MANY} live`]: decimal(mean(full.map(({lines}) => lines.length))),
    'in each quarter of such a day': quarters.join(', '),
    'the fool wins, if there is one': percent(share(withFool, wonBy('FOOL'))),
    'games that end on day 1': percent(share(games, ({day}) => day === 1)),
    'the village wins': percent(share(games, wonBy('VILLAGERS'))),
    'the werewolves win': percent(share(games, wonBy('WEREWOLVES'))),
    'days in a game': decimal(mean(games.map(({day}) => day))),
  }
}

function read(seed: number) {
  const lines: string[] = []
  const reader = {id: ''}
  const {game} = simulate(seed, {
    setup: 'quick',
    watch({to, event, payload, at}) {
      reader.id ||= to
      if (to !== reader.id) return
      if (event === 'public-chat-line') lines.push(lineOf(payload as ChatLine, at))
    },
  })
  const seats = game.seats.map(({gridIdx, label, originalRole}) => `${gridIdx + 1} ${label} (${originalRole})`)
  return [seats.join(', '), ...lines].join('\n')
}
const lineOf = ({authorId, msg, msgKey, msgArgs}: ChatLine, at: number) =>
  `${String(Math.round(at / 1000)).padStart(4)}  ${msg ? `${authorId}: ${msg}` : `${msgKey} ${JSON.stringify(msgArgs)}`}`

const [count = 200, firstSeed = 7000] = process.argv.slice(2).filter(Number).map(Number)
if (process.argv.includes('--read')) console.log(read(firstSeed))
else {
  const games = Array.from({length: count}, (_, index) => simulate(firstSeed + index, {setup: 'quick'}).game)
  for (const [what, value] of Object.entries(measure(games))) console.log(`${value.padStart(8)}  ${what}`)
}
