/**
 * A computer player. It receives the events that an app would and answers with the same commands, so it knows no more than a person.
 * What it says is in `talk.ts`; how it plays a role is a habit in `roles/groups/`.
 */
import type {ChatLine} from '~/game/protocol/chats'
import type {Command, CommandPayload, PayloadOf, ServerEvent} from '~/game/protocol/messages'
import type {PlainObject} from '~/base/record'
import {NEWCOMER_GAMES} from '~/core/records/player'
import type {Clock} from '../engine/clock.ts'
import type {Random} from '../engine/random.ts'
import {isWerewolfRole, type Person} from '../engine/seat.ts'
import type {Settings} from '../engine/settings.ts'
import {habits} from '../roles/cast.ts'
import {planAbilities} from './abilities.ts'
import {allyHearing} from './allies.ts'
import {answer} from './answers.ts'
import {packSaid, packVoted, planHunt} from './hunt.ts'
import {Mind, type Other} from './mind.ts'
import {prisonerHearing} from './prisoners.ts'
import {answerPrivately} from './privateTalk.ts'
import {isEvil} from './sides.ts'
import {afterGame, chatInLobby, lastWords, planDay, planRose} from './talk.ts'
import type {TableTalk} from './tableTalk.ts'
import {understand, type Remark} from './understand.ts'
import {planVote, pleaHeard, votesChanged} from './voting.ts'

interface Around {
  readonly clock: Clock
  readonly random: Random
  readonly settings: Settings
  readonly talk: TableTalk
  act<C extends Command>(command: C, given: CommandPayload<C>): boolean
  /** How many games a person at the table has played; undefined for a bot. Bots are good hosts to people. */
  gamesOf?(playerId: string): number | undefined
}

export class Bot {
  mind = new Mind()
  role = ''
  isAlive = true
  phase = 'lobby'
  day = 0
  /** The teammates that the bot knows. */
  mates = new Set<string>()
  /** The player being checked, or a headhunter's target. */
  targetId: string | undefined
  /** What the own role has found out: players and their roles or auras. */
  readonly found = new Map<Other, string>()
  readonly hasTold = new Set<Other>()
  hasToldToday = false
  readonly hasPraised = new Set<Other>()
  /** About whom the bot has taken a side today. */
  readonly hasSided = new Set<Other>()
  /** The role that the bot has admitted to, true or not. */
  story: string | undefined
  hasClaimed = false
  /** Whom the bot has exposed, and so votes for. */
  accused: Other | undefined
  /** Whom it has spoken against last. */
  suspect: Other | undefined
  hasPleaded = false
  /** Has not made up its mind about today's vote. */
  isWavering = false
  /** Until the night has been talked over. */
  isMorning = false
  answersToday = 0
  privateAnswersToday = 0
  accusersToday = 0
  claimsToday = 0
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
  get seat() {
    return this.mind.ownSeat
  }
  set seat(seat: number) {
    this.mind.ownSeat = seat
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
  act<C extends Command>(command: C, payload: CommandPayload<C>) {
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
  /** While the village talks and votes. */
  get isDaytime() {
    return this.phase === 'day-discussion' || this.phase === 'day-voting'
  }
  isPerson({id}: Other) {
    return this.around.gamesOf?.(id) !== undefined
  }
  /** Nobody is out before they have played: people live through the first night, and newcomers also through the next day and night. */
  isSpared({id}: Other) {
    const games = this.around.gamesOf?.(id)
    if (games === undefined) return false
    return games < NEWCOMER_GAMES
      ? this.day < 2 || (this.day === 2 && this.phase === 'night')
      : this.day < 2 && this.phase === 'night'
  }
  /** Strangers whom the bot may harm or suspect. */
  get targets() {
    return this.strangers.filter(other => !this.isSpared(other))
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
      suspicion: this.around.random.between(-0.6, 0.6),
      begging: 0,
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
    if (what === 'fool') other.begging = 10
  }
}

export type Hearing = {readonly [E in ServerEvent]?: (bot: Bot, payload: PayloadOf<E>) => void}

const hearing: Hearing = {
  'lobby-chat-line': chatInLobby,
  'game-started'(bot, {role, players}) {
    bot.role = role ?? ''
    bot.phase = 'reveal'
    // Some of those who were in the lobby are gone.
    bot.mind = new Mind(bot.around.settings.roles, bot.role, bot.random.between(0.4, 1.4))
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
    const noneToday = {answersToday: 0, privateAnswersToday: 0, accusersToday: 0, claimsToday: 0, hasToldToday: false}
    Object.assign(bot, {phase: 'day-discussion', day, ...noneToday})
    for (const other of bot.others) other.linesSaid = 0
    bot.hasSided.clear()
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
    if (votings['day-village']) {
      bot.mind.votesSeen(votings['day-village'])
      if (bot.phase === 'day-voting') votesChanged(bot)
    }
    if (votings.werewolves) packVoted(bot, votings.werewolves)
  },
  'game-victims'(bot, {victims}) {
    const lastVotes = bot.mind.lastVotes()
    for (const {targetPlayerId, targetPlayerRole, cause} of victims) {
      const dead = bot.other(targetPlayerId)
      if (targetPlayerId === bot.id) {
        bot.isAlive = false
        lastWords(bot)
      } else if (dead) bot.mind.died(dead, targetPlayerRole, cause === 'VILLAGE_VOTE', lastVotes)
    }
  },
  'game-player-revived'(bot, {targetPlayerId}) {
    const back = bot.other(targetPlayerId)
    if (back) {
      back.isAlive = true
      // The village has seen the role.
      if (isEvil(back.role)) bot.mind.suspect(back, 10, 'exposed')
      else if (back.role) back.suspicion = -5
    } else if (targetPlayerId === bot.id) bot.isAlive = true
  },
  'game-role-revealed'(bot, {playerId, roleId}) {
    const other = bot.other(playerId)
    // The seer has heard it already.
    if (!other || bot.found.get(other) === roleId) return
    other.role = roleId
    if (!isEvil(roleId)) other.suspicion -= 5
    else if (bot.isWerewolf && isWerewolfRole(roleId)) bot.mates.add(playerId)
    else other.suspicion += 10
  },
  'public-chat-line'(bot, line) {
    if (line.msgArgs?.otherPlayerId) return answerPrivately(bot, line)
    // What a bot still had to say about the vote, it keeps to itself.
    if (line.msgKey?.startsWith('game-day-vote-result')) bot.phase = 'day-over'
    const by = bot.other(line.authorId)
    if (!by || line.authorAlive === false || bot.phase === 'over') return
    by.linesSaid++
    const remarks = bot.read(line)
    for (const remark of remarks) {
      bot.mind.heard(by, remark)
      if (remark.seat === bot.seat && remark.kind === 'accuse') bot.accusersToday++
      if (remark.kind === 'claim') bot.claimsToday++
      if (remark.kind === 'plead' || remark.kind === 'claim') pleaHeard(bot, by)
    }
    if (bot.isAlive) answer(bot, by, line, remarks)
  },
  'werewolves-chat-line': packSaid,
  ...prisonerHearing,
  ...allyHearing,
  'game-finished'(bot, {playersWinnerMapping}) {
    bot.phase = 'over'
    afterGame(bot, !!playersWinnerMapping[bot.id])
  },
}
