/** The hooks and effect traits, each with the smallest role that needs it. These roles exist only here. */
import {describe, expect, test} from 'vitest'
import {Team} from '~/roles/records/team'
import {findRoleForTeam} from '~/roles/records/all'
import {ruleCase, TestTable} from '../roles/ruleCase.ts'
import {onPlayer, onPlayers} from './abilities.ts'
import {attack} from './attacks.ts'
import {post} from './chats.ts'
import {kill, killerOf, revive} from './deaths.ts'
import {addEffect} from './effects.ts'
import {convert, moveSeats, reveal} from './identity.ts'
import {choice} from './memory.ts'
import {NIGHT_STEPS, type Role, type Rule} from './role.ts'
import {visitsOfNight} from './visits.ts'
import {ballotResult} from './voting.ts'

const withRole = (role: Role) => ({roles: [role]})
const withRule = (rule: Rule) => ({rules: [rule]})

describe('the night', () => {
  test('runs its steps in order, also for a player killed on the way, and chains deaths after conversions', () => {
    const log: string[] = []
    const night = Object.fromEntries(NIGHT_STEPS.map(step => [step, () => log.push(step)]))
    new TestTable('werewolf spy', withRole({id: 'spy', night, onDeath: () => log.push('death')})).bite(1)
    expect(log.join(' ')).toBe('rewind block redirect visit give guard attack convert death chain revive results')
  })
  ruleCase('a killer who is killed still kills', 'werewolf serial-killer werewolf', t =>
    t.vote(1, 3, 'serial-killer').bite(1).dead(1, 3),
  )
  ruleCase('a block stops commands but does not protect', 'werewolf doctor', t => {
    t.effect(1, {kind: 'asleep', during: 'night', blocks: true}).refuses(1, 'doctor-protect', 2)
    t.told('game-player-effects', [1], {asleep: [{playerId: 'p1', day: 1}]})
      .bite(1)
      .dead(1)
    t.ended('game-player-effects', [1])
  })
  ruleCase(
    'a block in the block step cancels what was chosen and voted',
    'werewolf serial-killer doctor spy',
    t => t.act(2, 'doctor-protect', 4).vote(1, 4, 'serial-killer').bite(5).dead(4),
    withRole({
      id: 'spy',
      night: {
        block: game =>
          [0, 2].map(i => addEffect(game, {kind: 'test', target: game.seats[i]!, during: 'now', blocks: true})),
      },
    }),
  )
  ruleCase('a redirect moves attacks and protection, and visits are on record', 'werewolf doctor', t => {
    t.effect(2, {redirectToId: 'p3'}).act(1, 'doctor-protect', 2).bite(3).dead()
    t.bite(2).dead(3)
    expect(visitsOfNight(t.game, 1).map(v => `${v.visitorId}>${v.targetId} ${v.isAttack}`)).toEqual([
      'p1>p3 false',
      'p0>p3 true',
    ])
    expect(killerOf(t.game, t.seat(3))).toBe(t.seat(0))
    expect(t.game.victims[0]).not.toHaveProperty('playerIdCause')
  })
})

describe('attacks and deaths', () => {
  ruleCase('a guard can be against one side', 'werewolf serial-killer', t => {
    t.effect(2, {guard: 'protection', against: 'werewolves'}).bite(2).dead()
    t.night().vote(1, 2, 'serial-killer').day().dead(2)
  })
  ruleCase('only the first guard by rank is used', 'werewolf bodyguard doctor', t => {
    t.act(1, 'bodyguard-protect', 3).act(2, 'doctor-protect', 3).bite(3).dead()
    t.sees(1, 'bodyguard-state', {protectionsRemaining: 1})
  })
  ruleCase(
    'piercing passes guards, but finds nobody who is away',
    'werewolf doctor',
    t => t.act(1, 'doctor-protect', 2).bite(2).effect(3, {guard: 'away'}).bite(3).dead(2),
    withRule({beforeAttack: (_, attempt) => (attempt.pierces = 'guards')}),
  )
  ruleCase(
    'any death can be prevented or put off, except leaving',
    'werewolf',
    t => t.bite(1).dead().act(2, 'leave').dead(2).night().dead(1, 2),
    withRule({
      preventsDeath: (game, {target, cause}) =>
        cause !== 'WOUNDS' && !!addEffect(game, {kind: 'wound', target, during: 'day', kills: 'WOUNDS'}),
    }),
  )
  ruleCase('a delayed revival is told after the death, and keeps its giver', 'werewolf', t => {
    t.effect(1, {during: 'night', revives: 'ritualist'}).bite(1).dead()
    t.sees(2, 'game-revived-players', {medium: [], ritualist: ['p1']})
    const order = t.events.filter(({to, event}) => to === 'p2' && /victims|revived/.test(event))
    expect(order.map(({event}) => event)).toEqual(['game-victims', 'game-player-revived'])
  })
  ruleCase('nobody is revived who has left', 'werewolf', t => {
    expect(revive(t.act(1, 'leave').game, t.seat(1), 'medium')).toBe(false)
  })
})

describe('identity', () => {
  ruleCase('checks see a disguise', 'werewolf seer aura-seer', t => {
    t.effect(0, {appearsAs: 'doctor'}).act(1, 'seer-check', 0).act(2, 'aura-seer-check', 0)
    t.knows(1, 0, 'doctor').told('aura-seer-result', [2], {result: 'GOOD'})
  })
  ruleCase('a death can be hidden or forged', 'werewolf seer doctor', t => {
    t.effect(undefined, {during: 'night', diesAs: {}}).bite(1).knows(3, 1, undefined)
    t.sees(3, 'game-victims-history', {cleanedPlayerIds: ['p1']})
    t.effect(2, {diesAs: {role: 'fool', cause: 'WITCH'}})
      .bite(2)
      .knows(3, 2, 'fool')
    expect(JSON.stringify([t.game.snapshot('p3'), t.events.filter(({to}) => to === 'p3')])).not.toMatch(/seer|doctor/)
  })
  ruleCase('a reveal is marked for everybody', 'werewolf', t => {
    reveal(t.game, t.seat(0), {mark: 'loudmouth'})
    t.knows(1, 0, 'werewolf').sees(1, 'game-revealed-players', {loudmouth: ['p0']})
  })
  ruleCase('a new role brings its global rule along', 'werewolf', t => {
    convert(t.game, t.seat(1), {role: 'serial-killer'})
    t.vote(1, 2, 'serial-killer').day().dead(2)
  })
  ruleCase('seats can move', 'werewolf', t => {
    moveSeats(t.game, [t.seat(5), t.seat(2)])
    expect([t.seat(5).gridIdx, t.seat(2).gridIdx]).toEqual([2, 5])
    t.told('game-player-seat', [0, 1, 2, 3, 4, 5, 6, 7, 8], {playerId: 'p5', gridIdx: 2})
  })
  ruleCase('who takes over a seat inherits what pointed at it', 'werewolf doctor', t => {
    t.act(1, 'doctor-protect', 2).act(2, 'leave')
    t.game.takeSeat('p2', {id: 'hero', username: 'Hero', level: 1, items: {}})
    t.sees(1, 'doctor-state', {targetPlayerId: 'hero'})
    expect(t.game.victims.map(({targetPlayerId}) => targetPlayerId)).toEqual(['p2'])
  })

  const zombies: Rule = {
    knows: (_, viewer, seat) => viewer.team === 'ZOMBIE' && seat.team === 'ZOMBIE',
    ballots: {zombies: {when: 'night', mayVote: (_, voter) => voter.team === 'ZOMBIE'}},
    commands: {
      'game-chat-zombie-msg': {
        when: 'night',
        isChat: true,
        if: (_, self) => self.team === 'ZOMBIE',
        run(game, self, written) {
          const readers = game.living.filter(({team}) => team === 'ZOMBIE')
          return post(game, self, {name: 'zombies', event: 'zombie-chat-line', readers}, written)
        },
      },
    },
    night: {
      convert(game) {
        const {target} = ballotResult(game, 'zombies')
        if (target) convert(game, target, {role: 'zombie'})
      },
    },
  }
  ruleCase(
    'a team has its own knowledge, ballot and chat',
    'werewolf zombie',
    t => {
      t.vote(1, 2, 'zombies').told('game-votes', [1]).night().knows(1, 2, 'zombie').knows(0, 2, undefined)
      t.told('game-role-revealed', [1], {playerId: 'p2'}).told('game-role-revealed', [2], {playerId: 'p1'})
      t.act(2, 'game-chat-zombie-msg', {msg: 'hi', pId: 'a'}).told('zombie-chat-line', [1, 2])
    },
    withRole({id: 'zombie', global: zombies}),
  )
})

describe('commands and views', () => {
  const pair = choice('test', {max: 2})
  ruleCase(
    'conditions and targets are checked',
    'werewolf detective',
    t => {
      t.refuses(1, 'avenger-select', 2).bite(1).voting()
      t.refuses(1, 'detective-compare', [2])
        .refuses(1, 'detective-compare', [2, 2])
        .refuses(1, 'detective-compare', [1, 2])
      t.act(1, 'detective-compare', [2, 3]).act(1, 'avenger-select', 4)
      expect(pair.ids(t.game, t.seat(1))).toEqual(['p3', 'p4'])
      expect(pair.ids(t.act(1, 'avenger-select').game, t.seat(1))).toEqual([])
    },
    withRole({
      id: 'detective',
      commands: {
        'detective-compare': onPlayers({when: 'voting', actor: 'dead', count: 2}, pair.set),
        'avenger-select': onPlayer({when: 'any', actor: 'dead'}, pair.toggle, pair.clear),
      },
    }),
  )
  ruleCase('the flood stops day abilities, the new moon night kills', 'werewolf gunner', t => {
    t.effect(undefined, {kind: 'newMoon', during: 'night'}).refuses(0, 'game-vote', {
      voting: 'werewolves',
      targetPlayerId: 'p2',
    })
    t.effect(undefined, {kind: 'flood', during: 'day'}).voting().refuses(1, 'gunner-shoot', 2)
    t.bite(2).act(1, 'gunner-shoot', 3)
  })
  ruleCase('effects of several roles share one event, and end with an empty one', 'werewolf jailer', t => {
    t.day().act(1, 'jailer-select', 2).effect(undefined, {kind: 'newMoon', during: 'night'}).night()
    t.sees(2, 'game-day-effects', {jailedByJailer: 2, newMoon: 2}).sees(3, 'game-day-effects', {
      jailedByJailer: undefined,
    })
    t.night().ended('game-day-effects', [...t.game.seats.keys()])
  })
  ruleCase('the muted cannot write, the garbled cannot be read', 'werewolf', t => {
    t.effect(1, {during: 'day', mutes: true})
      .effect(2, {garbles: true})
      .day()
      .sees(3, 'chat-muted-players', {playerIds: ['p1']})
    t.refuses(1, 'game-chat-public-msg', {msg: 'hi', pId: 'a'}).act(2, 'game-chat-public-msg', {
      msg: 'a secret',
      pId: 'b',
    })
    expect(t.game.publicChat.historyFor('p3').at(-1)!.msg).toMatch(/^\W \W{6}$/)
  })
  ruleCase('a report reaches only its readers', 'werewolf seer', t => {
    t.game.report([t.seat(1)], 'seer', 'chat_seer_result', t.seat(0))
    t.told('public-chat-line', [1], {msgKey: 'game-role-result'})
  })
})

describe("the village's vote", () => {
  const votesSeenBy = (t: TestTable, seat: number) => t.game.snapshot(`p${seat}`)['game-votes']!.votings!['day-village']

  ruleCase('weights apply to votes already cast', 'werewolf werewolf', t => {
    t.voting().vote(2, 0).vote(3, 0).effect(2, {extraVotes: 4}).effect(3, {extraVotes: -2}).night().dead(0)
  })
  ruleCase('a vote can be forced, barred, hidden, or cast by the dead', 'werewolf', t => {
    t.effect(1, {forcedVoteId: 'p5'}).effect(2, {barsVote: true}).effect(3, {votesWhenDead: true, hidesVote: true})
    t.bite(3).voting().vote(3, 5)
    for (const seat of [1, 2]) t.refuses(seat, 'game-vote', {voting: 'day-village', targetPlayerId: 'p0'})
    expect([votesSeenBy(t, 3), votesSeenBy(t, 4)]).toEqual([
      {p1: ['p5'], p3: ['p5']},
      {p1: ['p5'], p3: []},
    ])
  })
  ruleCase('it can be called off', 'werewolf', t => {
    t.voting().vote(1, 0).effect(1, {extraVotes: 9}).effect(undefined, {during: 'day', cancelsVote: true})
    t.sees(2, 'game-voting-disabled', {day: 1}).night().dead()
  })
  ruleCase(
    'the condemned can be spared by an effect or by a role',
    'werewolf spy',
    t => t.effect(2, {during: 'day', spares: true}).lynch(2).lynch(1).lynch(2).dead(2),
    withRole({id: 'spy', onVerdict: (_, self, verdict) => (verdict.isSpared ||= verdict.target === self)}),
  )
})

describe('wins', () => {
  const killerTeams = [...Team.SOLO_TEAMS.filter(team => team !== 'RANDOM_KILLER'), 'INSTIGATOR'] as const
  test.each(killerTeams)('the village does not win while %s lives, who wins alone and earns XP for it', team => {
    const {id} = findRoleForTeam(team)!
    const t = new TestTable(`werewolf ${id}`, withRole({id: id as Role['id']})).lynch(0).won(undefined)
    for (const seat of t.game.seats.slice(2)) kill(t.game, seat, 'GUNNER')
    t.game.settle()
    expect(t.game.result!.winners).toEqual([t.seat(1)])
    expect(t.game.awards.get('p1')!.awardedXp[0]).toMatchObject({reason: `GAME_RESULT_WIN_${team}`, xp: 150})
  })
  ruleCase(
    'a shared team wins together',
    'werewolf sect-leader',
    t => {
      for (const seat of t.game.seats.slice(2)) convert(t.game, seat, {team: 'SECT_LEADER'})
      attack(t.game, {target: t.seat(0), cause: 'SECT_LEADER_SACRIFICE_TARGET'})
      t.day().won('SECT_LEADER', 1, 2, 3, 4, 5, 6, 7, 8)
    },
    withRole({id: 'sect-leader'}),
  )
})
