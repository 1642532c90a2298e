/**
 * A computer player. It receives the events that an app would and answers with the same commands, so it knows no more than a person.
 * What it says is in `talk.ts`; how it plays a role is a habit in `roles/groups/`.
 */
import type {ChatLine} from '~/game/protocol/chats'
import type {Command, GivenTo, PayloadOf, ServerEvent} from '~/game/protocol/messages'
import type {PlainObject} from '~/base/record'
import type {Clock} from '../engine/clock.ts'
import type {Random} from '../engine/random.ts'
import {isWerewolfRole, type Person} from '../engine/seat.ts'
import type {Settings} from '../engine/settings.ts'
import {habits} from '../roles/cast.ts'
import {planAbilities} from './abilities.ts'
import {allyHearing} from './allies.ts'
import {packSaid, packVoted, planHunt} from './hunt.ts'
import {knownWolf, Mind, type Other} from './mind.ts'
import {prisonerHearing} from './prisoners.ts'
import {answerPrivately} from './privateTalk.ts'
import {afterGame, chatInLobby, planDay, planRose, reply} from './talk.ts'
import type {TableTalk} from './tableTalk.ts'
import {understand, type Remark} from './understand.ts'
import {planVote} from './voting.ts'

export interface Around {
  readonly clock: Clock
  readonly random: Random
  readonly settings: Settings
  readonly talk: TableTalk
  act<C extends Command>(command: C, given: GivenTo<C>): boolean
}

export class Bot {
  mind = new Mind()
  role = ''
  seat = -1
  isAlive = true
  phase = 'lobby'
  day = 0
  /** The teammates that the bot knows. */
  mates = new Set<string>()
  /** The player being checked, or a headhunter's target. */
  targetId: string | undefined
  /** What the own role has found out: players and their roles or auras. */
  readonly found = new Map<Other, string>()
  hasTold = new Set<Other>()
  repliesToday = 0
  privateAnswersToday = 0
  accusersToday = 0
  hasClaimed = false
  /** The night's vote of the pack, and how often the bot has changed its mind. */
  packVotes: Readonly<Record<string, readonly string[]>> = {}
  changes = 0
  readonly chattiness: number
  private pendingTimers = 0

  constructor(
    readonly person: Person,
    readonly around: Around,
  ) {
    this.chattiness = around.random.between(0.25, 1)
  }
  get id() {
    return this.person.id
  }
  get isWerewolf() {
    return isWerewolfRole(this.role)
  }
  get random() {
    return this.around.random
  }
  /** Has done all that it had planned. */
  get isIdle() {
    return this.pendingTimers === 0
  }
  act<C extends Command>(command: C, payload: GivenTo<C>) {
    return this.around.act(command, payload)
  }
  /** Dropped if the phase has changed by then. */
  after(ms: number, run: () => void) {
    const {day, phase} = this
    this.pendingTimers++
    this.around.clock.after(ms, () => {
      this.pendingTimers--
      if (this.day === day && this.phase === phase) run()
    })
  }
  hear<E extends ServerEvent>(event: E, payload: PayloadOf<E>) {
    hearing[event]?.(this, payload)
    habits[this.role]?.hears?.[event]?.(this, payload)
  }

  other(id: string | undefined) {
    return id === undefined ? undefined : this.mind.others.get(id)
  }
  /** The living, without oneself. */
  get others() {
    return this.mind.living.filter(({id}) => id !== this.id)
  }
  /** The living who are not known teammates. */
  get strangers() {
    return this.others.filter(({id}) => !this.mates.has(id))
  }
  get dead() {
    return [...this.mind.others.values()].filter(({isAlive}) => !isAlive)
  }
  meet(player: PlainObject) {
    const {id, gridIdx, username, role, isAlive} = player as {
      id: string
      gridIdx: number
      username: string
      role?: string
      isAlive?: boolean
    }
    if (id === this.id) {
      this.seat = gridIdx
      return
    }
    this.mind.others.set(id, {
      id,
      seat: gridIdx,
      name: username,
      isAlive: isAlive !== false,
      role,
      claim: undefined,
      suspicion: this.around.random.between(-0.3, 0.5),
      reasons: [],
      linesSaid: 0,
    })
    if (this.isWerewolf && isWerewolfRole(role)) this.mates.add(id)
  }
  read(line: ChatLine): readonly Remark[] {
    const names: string[] = []
    for (const {seat, name} of this.mind.others.values()) if (seat >= 0) names[seat] = name.toLowerCase()
    if (this.seat >= 0) names[this.seat] = this.person.username.toLowerCase()
    return this.around.talk.meaningOf(line, () =>
      understand(
        line.msg ?? '',
        Array.from(names, name => name ?? ''),
      ),
    )
  }
  learns(id: string | undefined, what: string, isWolf: boolean, isSure = true) {
    const other = this.other(id)
    if (!other) return
    this.found.set(other, what)
    other.suspicion += isWolf ? 10 : isSure ? -10 : 0
  }
}

export type Hearing = {readonly [E in ServerEvent]?: (bot: Bot, payload: PayloadOf<E>) => void}

const hearing: Hearing = {
  'lobby-chat-line': chatInLobby,
  'game-started'(bot, {role, players}) {
    bot.role = role ?? ''
    bot.phase = 'reveal'
    // Some of those who were in the lobby are gone.
    bot.mind = new Mind(bot.around.settings.roles, bot.role)
    for (const player of players) bot.meet(player)
  },
  'game-own-role'(bot, {role}) {
    if (role) bot.role = role
  },
  'game-player': (bot, {player}) => bot.meet(player),
  'game-player-seat'(bot, {playerId, gridIdx}) {
    const player = playerId === bot.id ? bot : bot.other(playerId)
    if (player) player.seat = gridIdx
  },
  // Bots get a snapshot only when time is turned back. Like people, they remember the roles they have seen.
  'game-snapshot'(bot, snapshot) {
    bot.role = snapshot['game-own-role']?.role ?? bot.role
    for (const {id, isAlive, gridIdx} of snapshot['game-players']?.players ?? []) {
      const player = id === bot.id ? bot : bot.other(id as string)
      if (player) Object.assign(player, {isAlive, seat: gridIdx})
    }
  },
  'game-night-started'(bot, {day}) {
    if (bot.phase.startsWith('day')) bot.mind.dayEnds(bot.day)
    Object.assign(bot, {phase: 'night', day, changes: 0, packVotes: {}})
    bot.mind.foundDead = []
    if (bot.isAlive && bot.isWerewolf) planHunt(bot)
    planAbilities(bot, 'night', bot.around.settings.nightDurationInMs)
  },
  'game-day-started'(bot, {day}) {
    Object.assign(bot, {phase: 'day-discussion', day, repliesToday: 0, privateAnswersToday: 0, accusersToday: 0})
    for (const other of bot.others) other.linesSaid = 0
    planAbilities(bot, 'day', bot.around.settings.dayDiscussionDurationInMs)
    if (!bot.isAlive) return
    planDay(bot)
    planRose(bot)
  },
  'game-state-update'(bot, {gamePhase, gameStatus}) {
    if (gameStatus !== 'running' || gamePhase !== 'day-voting' || bot.phase === 'day-voting') return
    bot.phase = 'day-voting'
    bot.mind.votesSeen({})
    planAbilities(bot, 'voting', bot.around.settings.dayVotingDurationInMs)
    if (bot.isAlive) planVote(bot)
  },
  'game-votes'(bot, {votings = {}}) {
    if (votings['day-village']) bot.mind.votesSeen(votings['day-village'])
    if (votings.werewolves) packVoted(bot, votings.werewolves)
  },
  'game-victims'(bot, {victims}) {
    const lastVotes = bot.mind.lastVotes()
    for (const {targetPlayerId, targetPlayerRole, cause} of victims) {
      const dead = bot.other(targetPlayerId)
      if (targetPlayerId === bot.id) {
        bot.isAlive = false
        reply(bot, 'lastWords', 0.3)
      } else if (dead) bot.mind.died(dead, targetPlayerRole, cause === 'VILLAGE_VOTE', lastVotes)
    }
  },
  'game-player-revived'(bot, {targetPlayerId}) {
    const back = bot.other(targetPlayerId)
    if (back) {
      back.isAlive = true
      // The village has seen the role.
      if (back.role && !knownWolf(back)) back.suspicion = -5
    } else if (targetPlayerId === bot.id) bot.isAlive = true
  },
  'game-role-revealed'(bot, {playerId, roleId}) {
    const other = bot.other(playerId)
    // The seer has heard it already.
    if (!other || bot.found.get(other) === roleId) return
    other.role = roleId
    if (!isWerewolfRole(roleId)) other.suspicion -= 5
    else if (bot.isWerewolf) bot.mates.add(playerId)
    else other.suspicion += 10
  },
  'public-chat-line'(bot, line) {
    if (line.msgArgs?.otherPlayerId) return answerPrivately(bot, line)
    const by = bot.other(line.authorId)
    if (!by || line.authorAlive === false || bot.phase === 'over') return
    by.linesSaid++
    for (const remark of bot.read(line)) {
      bot.mind.heard(by, remark)
      if (!bot.isAlive) continue
      if (remark.seat === bot.seat && remark.kind === 'accuse') {
        bot.accusersToday++
        reply(bot, 'denial', 0.55)
      } else if (remark.seat === bot.seat && remark.kind === 'name') reply(bot, 'noIdea', 0.7)
      else if (
        remark.kind === 'accuse' &&
        !bot.mind.isDiscredited(by) &&
        (bot.mind.bySeat(remark.seat)?.suspicion ?? 0) > 0.5
      )
        reply(bot, 'agree', 0.06, bot.mind.bySeat(remark.seat))
      else if (remark.kind === 'ask') reply(bot, 'noIdea', 0.8 / (bot.others.length + 1))
    }
  },
  'werewolves-chat-line': packSaid,
  ...prisonerHearing,
  ...allyHearing,
  'game-finished'(bot, {playersWinnerMapping}) {
    bot.phase = 'over'
    afterGame(bot, !!playersWinnerMapping[bot.id])
  },
}
