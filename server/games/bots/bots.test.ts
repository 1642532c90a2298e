import {expect, test} from 'vitest'
import {simulate} from '../simulate.ts'
import {Mind, type Other} from './mind.ts'
import {understand} from './understand.ts'

function table(roles: readonly string[] = ['seer', 'werewolf', 'villager']) {
  const mind = new Mind(roles)
  const players = [0, 1, 2].map((seat): Other => {
    const known = {role: undefined, claim: undefined, suspicion: 0, begging: 0, reasons: [], linesSaid: 0}
    return {id: `p${seat}`, seat, name: '', isAlive: true, ...known}
  })
  for (const player of players) mind.others.set(player.id, player)
  const says = (text: string) => understand(text, ['', '', '']).forEach(remark => mind.heard(players[1]!, remark))
  return {mind, players, says, suspects: () => players.filter(({suspicion}) => suspicion > 0).map(({id}) => id)}
}

test('a seer is believed, but not after the only one has died, and no confessed werewolf is', () => {
  const [honest, late, confessed] = [table(), table(), table()]
  late.mind.died(late.players[0]!, 'seer', false, {})
  confessed.says('I am a werewolf')
  for (const {says} of [honest, late, confessed]) says("I'm the seer. 3 is a werewolf")
  expect([honest.suspects(), late.suspects(), confessed.suspects()]).toEqual([['p2'], ['p1'], ['p1']])
})

test('an exposed werewolf has lied: whom it blamed is cleared, whom it covered is suspected', () => {
  const {mind, players, says} = table()
  says("I'm the seer. 1 is a werewolf, 3 is good")
  expect(players[0]!.suspicion).toBeGreaterThan(1)
  mind.died(players[1]!, 'werewolf', true, {})
  expect(players[0]!.suspicion).toBeLessThan(0)
  expect(players[2]!.suspicion).toBeGreaterThan(0)
})

test('where a fool is about, nobody who begs for the rope is given it', () => {
  const suspicionOf = (roles: readonly string[]) => {
    const {players, says} = table(roles)
    says('I am a werewolf, hang me')
    return players[1]!.suspicion - players[1]!.begging
  }
  expect(suspicionOf(['seer', 'werewolf', 'villager'])).toBeGreaterThan(1)
  expect(suspicionOf(['seer', 'werewolf', 'fool'])).toBeLessThan(0)
})

test('no line is said twice in a game', () => {
  const lines = simulate(1)
    .game.publicChat.historyFor('')
    .flatMap(({msg}) => msg ?? [])
  expect(lines.length).toBeGreaterThan(20)
  expect(new Set(lines).size).toBe(lines.length)
})

test('bots without a habit use their abilities and the items they are given', () => {
  const events = new Set<string>()
  for (const seed of [1, 2, 3, 4, 5, 6, 7, 8])
    simulate(seed, {
      roles: ['forger', 'forger', 'time-traveler', 'werewolf'],
      watch: ({event, payload}) => events.add(event === 'game-victims' ? (payload as any).victims[0].cause : event),
    })
  expect([...events]).toEqual(
    expect.arrayContaining(['forger-sword-given', 'FORGER_SWORD_KILL', 'game-backup-restored']),
  )
})
