/*
 * Plays seeded games between one person and a table of bots, on a clock that the tests move by
 * hand. The helper seats the person, starts the game and gathers the public chat lines sent to
 * them. The tests then run the clock to a morning and look at who speaks up or who is still alive.
 */
import {expect, test} from 'vitest'
import type {ChatLine} from '~/game/protocol/chats'
import {World} from '../../world.ts'
import {QuickClock} from '../engine/clock.ts'
import {start} from '../opening.ts'
import {Table} from '../table.ts'
import {neighbourhood} from '../village.ts'

/** A person among bots. */
function sitDown(seed: number, gamesPlayed: number, role?: string) {
  const clock = new QuickClock()
  const heard: ChatLine[] = []
  const village = {
    ...neighbourhood(new World({seed: 1})),
    gamesOf: () => gamesPlayed,
    equippedTalismans: () => [],
    clock,
    serverUrl: '',
    changed() {},
    invited() {},
    // Reads a const that is assigned further down, so it may only be called once the constructor
    // has returned.
    next: () => table,
  }
  const deal = {seed, ...(role && {role})}
  const table: Table = new Table(village, {id: `t${seed}`, kind: 'match', gameMode: 'en', deal})
  table.enter(
    {id: 'me', username: 'Me', level: 1, items: {}},
    {tell: (event, payload) => event === 'public-chat-line' && heard.push(payload as ChatLine), close() {}},
  )
  start(table)
  const game = table.game!
  // The end of the game stops the clock too, because the wanted day may then never come.
  const isMorning = (day: number) => clock.runUntil(() => game.isOver || (game.day === day && !game.isNight))
  /** Who speaks within so many seconds. */
  function speakersAfter(msg: string, seconds: number) {
    table.do('me', 'game-chat-public-msg', {msg, pId: msg})
    // Taken after the person's line is sent, so that the slice holds only what is heard while the
    // clock runs on.
    const before = heard.length
    clock.pass(seconds * 1000)
    return heard.slice(before).flatMap(line => (line.msg ? [game.seatOf(line.authorId)!.gridIdx + 1] : []))
  }
  return {table, game, clock, me: game.seatOf('me')!, isMorning, speakersAfter}
}

test('whoever is named by a person answers within seconds, and a question to all gets several answers', () => {
  for (const seed of [1, 2, 3, 4]) {
    const {game, me, isMorning, speakersAfter} = sitDown(seed, 50, 'villager')
    isMorning(1)
    const [asked, accused] = game.living.filter(seat => seat !== me).map(({gridIdx}) => gridIdx + 1)
    expect(speakersAfter(`${asked}, what is your role?`, 5)).toContain(asked)
    expect(speakersAfter(`${accused} is a werewolf`, 5)).toContain(accused)
    expect(speakersAfter('whom do you suspect?', 6).length).toBeGreaterThan(1)
  }
})

test('people live through the first night, and newcomers, with an easy role, until the second morning', () => {
  for (let seed = 0; seed < 25; seed++) {
    const regular = sitDown(seed, 50)
    regular.isMorning(1)
    expect(regular.me.isAlive).toBe(true)
    // The seed is the same as for the regular, so only the games played differ: 2 against 50.
    const newcomer = sitDown(seed, 2)
    expect(['villager', 'seer', 'doctor', 'bodyguard', 'werewolf']).toContain(newcomer.me.role)
    newcomer.isMorning(2)
    expect(newcomer.me.isAlive).toBe(true)
  }
})
