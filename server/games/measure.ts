/**
 * How quick games among bots go: `node scripts/run.mjs tsx --tsconfig tsconfig.server.json server/games/measure.ts [games] [first seed]`.
 * `--read [seed]` prints one game instead, as somebody at the table would follow it.
 */
import type {ChatLine} from '~/game/protocol/chats'
import type {PayloadOf} from '~/game/protocol/messages'
import type {Game} from './engine/game.ts'
import {simulate, type SentEvent} from './simulate.ts'

const FULL_TABLE = 12

interface Day {
  readonly living: number
  /**
   * Moments from 0, the start of the discussion, to 1, the end of the voting.
   */
  readonly lines: readonly number[]
  /** How many votes each target got, the most first. */
  readonly votes: readonly number[]
  readonly isHanged: boolean
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)
/**
 * An empty list gives NaN, here and in `share`, so a run without a single fool prints `NaN %` for
 * the fool.
 */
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
  for (const {line} of game.publicChat.all) {
    const at = Number(line.date)
    // The intro opens a new day, so a line spoken before the first one has no day to go to and is
    // dropped.
    if (line.msgKey === 'game-day-discussion-intro') {
      startedAt = at
      days.push([])
    } else if (line.msg && line.authorAlive && at - startedAt <= length) days.at(-1)?.push((at - startedAt) / length)
  }
  return days
}

function daysOf(game: Game): Day[] {
  const {deaths} = game.state
  const lines = linesByDay(game)
  return [...game.backups].map(([day, {votes}]) => {
    const counts = new Map<string, number>()
    for (const target of Object.values(votes).flat()) counts.set(target, (counts.get(target) ?? 0) + 1)
    // The living are counted after the night and before the vote. Of 16 seats, one killed in night
    // 1 and one hanged on day 1 give 15 for day 1 and, after a quiet night, 14 for day 2.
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
  const full = days.filter(({living}) => living >= FULL_TABLE)
  const ballots = days.filter(({votes}) => votes.length)
  // Votes of 9, 2 and 1 give the leader 9 of 12, that is 75 %. This relies on `daysOf` sorting the
  // largest count first, and on `ballots` leaving out days without votes.
  const agreement = ({votes}: Day) => votes[0]! / sum(votes)
  const withFool = games.filter(({seats}) => seats.some(({originalRole}) => originalRole === 'fool'))
  const wonBy = (team: string) => (game: Game) => game.result!.status.endsWith(`_${team}`)
  const quarters = [0, 1, 2, 3].map(quarter => {
    // A line at 0.5 falls in quarter 2, counted from 0. One at exactly 1 would give 4 and is put
    // into the last quarter.
    const spoken = full.flatMap(({lines}) => lines.filter(at => Math.min(3, Math.floor(at * 4)) === quarter))
    return decimal(spoken.length / full.length)
  })
  return {
    'share of the vote for the leader': percent(mean(ballots.map(agreement))),
    'votes in which over 85 % agree': percent(share(ballots, day => agreement(day) > 0.85)),
    'days on which nobody is hanged': percent(share(days, day => !day.isHanged)),
    'lines a day': decimal(mean(days.map(({lines}) => lines.length))),
    [`lines a day while ${FULL_TABLE} live`]: decimal(mean(full.map(({lines}) => lines.length))),
    'in each quarter of such a day': quarters.join(', '),
    'the fool wins, if there is one': percent(share(withFool, wonBy('FOOL'))),
    'games that end on day 1': percent(share(games, ({day}) => day === 1)),
    'the village wins': percent(share(games, wonBy('VILLAGERS'))),
    'the headhunter wins': percent(share(games, wonBy('HEADHUNTER'))),
    'a serial killer wins': percent(share(games, wonBy('SERIAL_KILLER'))),
    'the werewolves win': percent(share(games, wonBy('WEREWOLVES'))),
    'days in a game': decimal(mean(games.map(({day}) => day))),
  }
}

/** The public chat and the village's votes, as the player on the first seat gets them. */
function read(seed: number) {
  const sent: SentEvent[] = []
  // The messages are gathered while the game runs and written out afterwards, when seats and roles
  // can be looked up.
  const {game} = simulate(seed, {setup: 'quick', watch: each => sent.push(each)})
  const {seats} = game
  const labelOf = (id: string | undefined) => game.seatOf(id)?.label ?? ''
  const lines: string[] = [seats.map(seat => `${seat.label} (${seat.originalRole})`).join(', ')]
  let votes: Readonly<Record<string, readonly string[]>> = {}
  for (const {to, event, payload, at} of sent) {
    if (to !== seats[0]!.id) continue
    const write = (text: string) => lines.push(`${String(Math.round(at / 1000)).padStart(4)}  ${text}`)
    if (event === 'public-chat-line') {
      const {authorId, msg, msgKey, msgArgs} = payload as ChatLine
      write(msg ? `${labelOf(authorId)}: ${msg}` : `* ${msgKey} ${Object.values(msgArgs ?? {}).join(' ')}`)
    }
    // An update without the village's vote leaves `votes` as it was. Any other is compared with
    // the last one, so a line is written just for a voter whose first target is new.
    const changed = event === 'game-votes' && (payload as PayloadOf<'game-votes'>).votings?.['day-village']
    if (!changed) continue
    for (const [voter, [target]] of Object.entries(changed))
      if (target && votes[voter]?.[0] !== target) {
        // Counted over the new update as a whole: if two voters join a target that had 3, both
        // lines say 5.
        const count = Object.values(changed)
          .flat()
          .filter(id => id === target).length
        write(`        ${labelOf(voter)} votes for ${labelOf(target)} (${count})`)
      }
    votes = changed
  }
  return lines.join('\n')
}

/**
 * Flags turn into NaN and are filtered out, and so is 0, which therefore cannot be given as a
 * count or a seed.
 */
const numbers = process.argv.slice(2).filter(Number).map(Number)
if (process.argv.includes('--read')) console.log(read(numbers[0] ?? 7000))
else {
  // Seeds run on from the first one: without arguments they are 7000 to 7199, one for each game.
  const [count = 200, firstSeed = 7000] = numbers
  const games = Array.from({length: count}, (_, index) => simulate(firstSeed + index, {setup: 'quick'}).game)
  for (const [what, value] of Object.entries(measure(games))) console.log(`${value.padStart(8)}  ${what}`)
}
