/*
 * Plays games through the engine's own commands on simulated time and checks votes, endings,
 * awards, secrecy and repeatability. Most tests build a `village` with chosen roles and a fixed
 * seed, send commands for its seats, and move on from phase to phase; timers run only when a test
 * advances the clock. What players are told is recorded in `sent`, while `snapshot` shows what one
 * player may see at that moment. The last two tests use `simulate` instead, which plays a whole
 * game from a seed.
 */
import {describe, expect, test} from 'vitest'
import type {Command, CommandPayload} from '~/game/protocol/messages'
import {createGame} from '../createGame.ts'
import {simulate, type SentEvent} from '../simulate.ts'
import {QuickClock} from './clock.ts'
import type {Seat} from './seat.ts'
import {settingsOf} from './settings.ts'

type RoleId = Seat['role']

/** A village whose players are called by their seat: `v.act(0, 'seer-check', {playerId: 'p1'})`. */
function village(roles: readonly RoleId[], rules: object = {}) {
  // Time stands still between calls that run this clock, so several commands in a row fall at the
  // same moment.
  const clock = new QuickClock()
  const sent: {to: string; event: string; payload: any}[] = []
  const settings = settingsOf(rules)
  const people = roles.map((_, seat) => ({id: `p${seat}`, username: `Player${seat}`, level: 1, items: {}}))
  const game = createGame({
    id: 'g',
    seed: 1,
    clock,
    settings,
    people,
    roles,
    tell: (to, event, payload) => {
      sent.push({to, event, payload})
    },
  })
  game.start()
  const v = {
    game,
    clock,
    sent,
    act: <C extends Command>(seat: number, command: C, payload: CommandPayload<C>) =>
      game.act(`p${seat}`, command, payload),
    vote: (seat: number, target: number, voting = 'day-village') =>
      v.act(seat, 'game-vote', {voting, targetPlayerId: `p${target}`}),
    until(phase: string, day = game.day) {
      // The end of the game also stops the wait, so a test can go on to look at the result. If the
      // timers run out first, `runUntil` returns false and the expectation fails. A phase that is
      // already open is accepted without running a timer.
      expect(clock.runUntil(() => game.isOver || (game.isOpen && game.phase === phase && game.day >= day))).toBe(true)
      return v
    },
    // A night and the day after it share a day number, so the coming night is the one numbered a
    // day higher. Called during a night, this goes on to the next one.
    night: () => v.until('night', game.day + 1),
    /** The wolves' choice, and the morning after it. */
    kill(wolf: number, target: number) {
      v.vote(wolf, target, 'werewolves')
      return v.until('day-discussion')
    },
    living: () => game.living.map(({gridIdx}) => gridIdx),
  }
  return v.until('night', 1)
}

// Each row gives pairs of voter and target, then the seats still alive. With six players three
// votes suffice and two do not. In the last row p3 moves from p1 to p2, which leaves p1 with 2
// votes and p2 with 1.
test.each([
  [
    'a majority sends somebody away',
    [
      [0, 1],
      [2, 1],
      [3, 1],
    ],
    [0, 2, 3, 4, 5],
  ],
  [
    'a tie sends nobody away',
    [
      [0, 1],
      [2, 1],
      [3, 1],
      [1, 0],
      [4, 0],
      [5, 0],
    ],
    [0, 1, 2, 3, 4, 5],
  ],
  [
    'too few votes send nobody away',
    [
      [0, 1],
      [2, 1],
    ],
    [0, 1, 2, 3, 4, 5],
  ],
  [
    'a changed vote counts once',
    [
      [0, 1],
      [2, 1],
      [3, 1],
      [3, 2],
    ],
    [0, 1, 2, 3, 4, 5],
  ],
])('by day, %s', (_, votes, living) => {
  const v = village(['werewolf', 'villager', 'villager', 'villager', 'villager', 'villager']).until('day-voting')
  for (const [voter, target] of votes) expect(v.vote(voter!, target!)).toBe(true)
  // `night` stops when night 2 opens, before an attack is carried out, so the list reflects the
  // vote alone.
  expect(v.night().living()).toEqual(living)
})

describe('endings', () => {
  const lynch = (v: ReturnType<typeof village>, target: number) => {
    v.until('day-voting')
    for (const seat of v.living()) if (seat !== target) v.vote(seat, target)
    // Stops once the voting closes, even if the game is not over yet; a caller that needs the end
    // must run the clock further.
    v.clock.runUntil(() => !v.game.isOpen || v.game.isOver)
  }
  test.each<[string, readonly RoleId[], (v: ReturnType<typeof village>) => void, readonly string[]]>([
    ['VILLAGERS', ['werewolf', 'villager', 'villager', 'seer'], v => lynch(v, 0), ['p1', 'p2', 'p3']],
    ['WEREWOLVES', ['werewolf', 'villager', 'villager'], v => v.kill(0, 1), ['p0']],
    ['FOOL', ['werewolf', 'fool', 'villager', 'villager'], v => lynch(v, 1), ['p1']],
    ['HEADHUNTER', ['werewolf', 'headhunter', 'villager', 'fool'], v => lynch(v, 2), ['p1']],
    [
      'LOVERS',
      ['werewolf', 'villager', 'cupid', 'villager'],
      v => {
        // The lovers come from opposing sides. After p3 and then the cupid p2 have died, only p0
        // and p1 are left, and the dead cupid wins with them.
        for (const id of ['p0', 'p1']) v.act(2, 'cupid-select', {playerId: id})
        v.kill(0, 3).night()
        v.kill(0, 2)
      },
      ['p0', 'p1', 'p2'],
    ],
    [
      'SERIAL_KILLER',
      ['serial-killer', 'villager', 'werewolf'],
      v => {
        // The werewolf goes first. One villager is then still alive beside the killer and the game
        // continues, so a second night is needed.
        v.vote(0, 2, 'serial-killer')
        v.until('day-discussion').night().vote(0, 1, 'serial-killer')
        v.until('day-discussion')
      },
      ['p0'],
    ],
  ])('%s win', (side, roles, play, winners) => {
    const v = village(roles)
    play(v)
    expect(v.game.result?.status).toBe(`STATUS_GAME_OVER_WINNER_${side}`)
    expect(v.game.result!.winners.map(({id}) => id).sort()).toEqual(winners)
  })

  test('who flees earns nothing, who was away earns less, and experience is doubled once', () => {
    const v = village(['werewolf', 'villager', 'villager', 'villager', 'villager'])
    v.act(1, 'surrender', {})
    v.game.setConnected('p2', false)
    lynch(v, 0)
    v.clock.runUntil(() => v.game.isOver)
    const total = (id: string) => v.game.awards.get(id)!.awardedTotalXp
    // p2 and p3 are both villagers and are set apart here only by the lost connection, which
    // accounts for 64 against 85.
    expect([total('p1'), total('p2'), total('p3')]).toEqual([0, 64, 85])
    // Array elements are evaluated from left to right, so the total is read after both commands:
    // 85 doubled once is 170, not 340.
    expect([v.act(3, 'game-over-double-xp', {}), v.act(3, 'game-over-double-xp', {}), total('p3')]).toEqual([
      true,
      false,
      170,
    ])
  })
})

test('a secret vote tells the others that it was given, and nobody for whom', () => {
  const v = village(['werewolf', 'villager', 'villager', 'villager'], {votesHidden: true}).until('day-voting')
  v.vote(1, 0)
  v.vote(2, 0)
  // An empty list means that a vote was given but its target is withheld. p1 sees the target of
  // their own vote only, and p3, who has not voted, sees neither.
  expect(['p1', 'p3'].map(id => v.game.snapshot(id)['game-votes']!.votings!['day-village'])).toEqual([
    {p1: ['p0'], p2: []},
    {p1: [], p2: []},
  ])
})

test('a wrong command changes nothing', () => {
  const v = village(['werewolf', 'doctor', 'villager', 'villager', 'gunner'])
  // All of these are sent on night 1 with everybody alive. `toString` is a name that a plain
  // object inherits, so a lookup by property would wrongly find something.
  const wrong: [number, Command, object][] = [
    [2, 'doctor-protect', {playerId: 'p0'}],
    [1, 'doctor-protect', {playerId: 'p1'}],
    [1, 'doctor-protect', {playerId: 'nobody'}],
    [2, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p1'}],
    [0, 'game-vote', {voting: 'day-village', targetPlayerId: 'p1'}],
    [0, 'game-vote', {voting: 'toString', targetPlayerId: 'p1'}],
    [0, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p0'}],
    [2, 'game-chat-public-msg', {msg: 'hello', pId: 'a'}],
    [2, 'game-chat-werewolves-msg', {msg: 'hello', pId: 'a'}],
    [0, 'game-chat-werewolves-msg', {msg: 'x'.repeat(201), pId: 'a'}],
    [0, 'game-chat-werewolves-msg', {msg: ' \n ', pId: 'a'}],
    [4, 'gunner-shoot', {playerId: 'p0'}],
    [2, 'roses-for-player', {targetPlayerId: 'p1', amount: -3}],
    [2, 'honor-player', {targetPlayerId: 'p1'}],
    [2, 'game-over-double-xp', {}],
  ]
  // Comparing every player's snapshot catches a command that returns false but has already changed
  // something visible.
  const before = JSON.stringify(v.game.seats.map(({id}) => v.game.snapshot(id)))
  for (const [seat, command, payload] of wrong)
    expect([command, payload, v.game.act(`p${seat}`, command, payload as never)]).toEqual([command, payload, false])
  expect(JSON.stringify(v.game.seats.map(({id}) => v.game.snapshot(id)))).toBe(before)
  v.kill(0, 2)
  expect([v.vote(2, 0), v.act(4, 'gunner-shoot', {playerId: 'p0'}), v.act(9, 'leave', {})]).toEqual([
    false,
    false,
    false,
  ])
})

test('the dead talk among themselves, the pack at night, and who comes back reads what was heard', () => {
  const v = village(['werewolf', 'villager', 'villager', 'werewolf', 'villager', 'villager', 'villager'])
  v.act(0, 'game-chat-werewolves-msg', {msg: 'howl', pId: 'w'})
  v.kill(0, 1)
  v.act(1, 'game-chat-public-msg', {msg: 'ouch', pId: 'd'})
  v.act(2, 'game-chat-public-msg', {msg: 'good morning', pId: 'l'})
  // The public history comes before the pack's, hence 'good morning' ahead of the earlier 'howl'.
  // Lines without `msg` are dropped.
  const reads = (id: string) =>
    [...v.game.snapshot(id)['public-chat-history']!, ...(v.game.snapshot(id)['werewolves-chat-history'] ?? [])].flatMap(
      ({msg}) => msg ?? [],
    )
  expect([reads('p1'), reads('p2'), reads('p3')]).toEqual([
    ['ouch', 'good morning'],
    ['good morning'],
    ['good morning', 'howl'],
  ])
  // Only the writer's own copy of a line carries the `pId`.
  expect(
    v.sent.filter(({event, payload}) => event === 'public-chat-line' && payload.pId === 'l').map(({to}) => to),
  ).toEqual(['p2'])
})

test('nobody is told a role that only others know', () => {
  const leaks: string[] = []
  for (const seed of [1, 2, 3, 4, 5]) {
    const roles = new Map<string, string>()
    simulate(seed, {
      watch({to, event, payload}: SentEvent) {
        const content = payload as any
        if (event === 'game-started') roles.set(to, content.role)
        // A role in the player list may be one's own, or one wolf's shown to another; any other is
        // a leak.
        if (event === 'game-started')
          for (const {id, role} of content.players)
            if (role && id !== to && !(/wolf/.test(role) && /wolf/.test(content.role))) leaks.push(`${to} knows ${id}`)
        // `roles` keeps what each player was at the start, so a later change of role does not show
        // in it. `cursed-human` is therefore exempt here and in the vote check.
        if (event === 'werewolves-chat-line' && !/wolf/.test(roles.get(to)!) && roles.get(to) !== 'cursed-human')
          leaks.push(`${to} hears the pack`)
        if (
          event === 'game-votes' &&
          content.votings.werewolves &&
          !/wolf/.test(roles.get(to)!) &&
          roles.get(to) !== 'cursed-human'
        )
          leaks.push(`${to} sees the pack vote`)
      },
    })
  }
  expect(leaks).toEqual([])
})

test('four hundred games come to an end, every side wins some, and a seed repeats its game word for word', () => {
  const wins = new Map<string, number>()
  for (let seed = 0; seed < 400; seed++) {
    const {game} = simulate(seed)
    const {status} = game.result!
    // A bound on the days catches a game that drags on without a decision.
    expect(game.day).toBeLessThan(25)
    wins.set(status, (wins.get(status) ?? 0) + 1)
  }
  const share = (side: string) => (wins.get(`STATUS_GAME_OVER_WINNER_${side}`) ?? 0) / 400
  expect(share('VILLAGERS')).toBeGreaterThan(0.3)
  expect(share('WEREWOLVES')).toBeGreaterThan(0.2)

  // Recipient, event and payload are all compared in order, so a changed random draw or timer
  // order that alters any message fails the test.
  const record = () => {
    const lines: string[] = []
    simulate(42, {watch: ({to, event, payload}) => lines.push(`${to} ${event} ${JSON.stringify(payload)}`)})
    return lines
  }
  expect(record()).toEqual(record())
}, 180_000)
