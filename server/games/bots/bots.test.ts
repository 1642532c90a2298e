/*
 * Checks what bots conclude from talk and how they behave over whole games. The first tests feed
 * sentences through `understand` into a bare `Mind` and compare suspicions before and after a
 * death or under other role lists. The later ones run `simulate` with fixed seeds and look through
 * the chat or the events it produced. Where chance decides whether something happens at all, they
 * gather results over several seeds and also check that there was something to gather.
 */
import {expect, test} from 'vitest'
import {isWerewolfRole} from '../engine/seat.ts'
import {simulate} from '../simulate.ts'
import {because, lines} from './lines.ts'
import {Mind, type Other} from './mind.ts'
import {understand} from './understand.ts'

/**
 * A mind that watches three players, `p0` to `p2`, all starting at suspicion 0, so any other value
 * comes from what the test does. Seats count from 0 but are spoken of from 1: "3 is a werewolf" is
 * about `p2`. The speaker is always `p1`, who calls himself or herself number 2.
 */
function table(roles: readonly string[] = ['seer', 'werewolf', 'villager']) {
  const mind = new Mind(roles)
  const players = [0, 1, 2].map((seat): Other => {
    // Built inside the callback so that each player gets a `reasons` array of their own.
    const known = {role: undefined, claim: undefined, suspicion: 0, begging: 0, reasons: [], linesSaid: 0}
    return {id: `p${seat}`, seat, name: '', isAlive: true, ...known}
  })
  for (const player of players) mind.others.set(player.id, player)
  // One text may hold several remarks, such as a claim and an accusation; they are heard in the
  // order in which `understand` returns them.
  const says = (text: string) => understand(text, ['', '', '']).forEach(remark => mind.heard(players[1]!, remark))
  return {mind, players, says, suspects: () => players.filter(({suspicion}) => suspicion > 0).map(({id}) => id)}
}

// The same sentence from `p1` is heard under three conditions. With nothing against the claim, the
// blamed `p2` becomes the suspect. When the only seer of the role list is already dead, or the
// speaker has confessed before, the suspicion falls on `p1` instead and `p2` stays at 0 or below.
test('a seer is believed, but not after the only one has died, and no confessed werewolf is', () => {
  // Three separate tables, because suspicion adds up within a mind and one case would colour the
  // next.
  const [honest, late, confessed] = [table(), table(), table()]
  late.mind.died(late.players[0]!, 'seer', false, {})
  confessed.says('I am a werewolf')
  for (const {says} of [honest, late, confessed]) says("I'm the seer. 3 is a werewolf")
  expect([honest.suspects(), late.suspects(), confessed.suspects()]).toEqual([['p2'], ['p1'], ['p1']])
})

// `p1` blames `p0` and covers `p2`, then dies as a werewolf, which turns both statements round.
test('an exposed werewolf has lied: whom it blamed is cleared, whom it covered is suspected', () => {
  const {mind, players, says} = table()
  says("I'm the seer. 1 is a werewolf, 3 is good")
  // Shows that the blame was believed at first; without this the check below could pass though
  // nothing had been reversed.
  expect(players[0]!.suspicion).toBeGreaterThan(1)
  // `true` marks a death by the village's vote. The votes are left empty, so the change can only
  // come from the role and from what was said, not from who voted for whom.
  mind.died(players[1]!, 'werewolf', true, {})
  expect(players[0]!.suspicion).toBeLessThan(0)
  expect(players[2]!.suspicion).toBeGreaterThan(0)
})

// The same plea is made at two tables that differ only in the third role. The value compared is
// suspicion minus begging, the score by which `mostSuspect` in `habits.ts` ranks its targets, so a
// high suspicion can still end below 0.
test('where a fool is about, nobody who begs for the rope is given it', () => {
  const suspicionOf = (roles: readonly string[]) => {
    const {players, says} = table(roles)
    says('I am a werewolf, hang me')
    return players[1]!.suspicion - players[1]!.begging
  }
  expect(suspicionOf(['seer', 'werewolf', 'villager'])).toBeGreaterThan(1)
  expect(suspicionOf(['seer', 'werewolf', 'fool'])).toBeLessThan(0)
})

// `flatMap` with `?? []` leaves out chat lines without a text of their own, such as announcements
// that carry only a key.
test('no line is said twice in a game', () => {
  const lines = simulate(1)
    .game.publicChat.historyFor('')
    .flatMap(({msg}) => msg ?? [])
  // An almost empty chat would have no repeats either, so the game must have produced a fair
  // number of lines.
  expect(lines.length).toBeGreaterThan(20)
  expect(new Set(lines).size).toBe(lines.length)
})

// Walks through the chat of 16 games in order, so at each line `seen` and `morningEndsAt` hold
// what was known by then. Greetings are checked line by line; the seer's reasons are collected
// over all games and checked at the end, since a single game may have none.
test('nobody greets the others late in the day, and a seer who votes for a werewolf they have seen says why', () => {
  const seersReasons = new Set<string>()
  for (let seed = 1; seed <= 16; seed++) {
    const {game} = simulate(seed, {setup: 'quick'})
    // Looked up by `originalRole`, so the seat is found whatever its current role is when the game
    // has ended.
    const seer = game.seats.find(({originalRole}) => originalRole === 'seer')
    const seen: string[] = []
    // Until the first discussion is announced the limit is 0, so a greeting before that would fail
    // as well.
    let morningEndsAt = 0
    for (const {line} of game.publicChat.all) {
      const {msg = '', msgKey, msgArgs, authorId} = line
      // Each new discussion moves the limit to half of its length: one of 60000 ms that opens at
      // 100000 allows greetings before 130000.
      if (msgKey === 'game-day-discussion-intro')
        morningEndsAt = Number(line.date) + game.settings.dayDiscussionDurationInMs / 2
      // The name in the message begins with the player's number, and `parseInt` keeps just those
      // leading digits. Turned back into a string, it can be compared with the number caught from
      // a vote line.
      if (msgKey === 'game-seer-result' && isWerewolfRole(String(msgArgs?.['player-role'])))
        seen.push(String(parseInt(String(msgArgs!['player-username']))))
      if (lines.firstMorning.some(greeting => greeting === msg)) expect(Number(line.date)).toBeLessThan(morningEndsAt)
      const vote = authorId === seer?.id && /^(?:I vote|My vote is for|vote) (\d+)[,:] (.+)/.exec(msg)
      // `seen` is filled as the chat goes on, so a vote counts only if the seer had that result
      // before casting it.
      if (vote && seen.includes(vote[1]!)) seersReasons.add(vote[2]!)
    }
  }
  // With no reason collected, the next check would pass for an empty list.
  expect(seersReasons.size).toBeGreaterThan(0)
  // Each reason collected has to be one of `because.seen`; not every one of those has to turn up.
  expect(because.seen).toEqual(expect.arrayContaining([...seersReasons]))
})

// The roles are fixed so that swords and a turn back in time can occur. One game need not show all
// of it, so the events of eight games go into one set.
test('bots without a habit use their abilities and the items they are given', () => {
  const events = new Set<string>()
  for (const seed of [1, 2, 3, 4, 5, 6, 7, 8])
    simulate(seed, {
      roles: ['forger', 'forger', 'time-traveler', 'werewolf'],
      // Deaths are noted by the cause of the first victim, everything else by the event's name.
      // This is how a kill with the forger's sword can be told from other deaths.
      watch: ({event, payload}) => events.add(event === 'game-victims' ? (payload as any).victims[0].cause : event),
    })
  expect([...events]).toEqual(
    expect.arrayContaining(['forger-sword-given', 'FORGER_SWORD_KILL', 'game-backup-restored']),
  )
})
