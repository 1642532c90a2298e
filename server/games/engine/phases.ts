/** Night and day, one after the other, until somebody has won. */
import {gamePhases, votingIds} from '~/game/protocol/ids'
import type {Game} from './game.ts'
import {playerFor, roleSeenBy, spectatorFor} from './view.ts'

const {NIGHT, DAY_DISCUSSION, DAY_VOTING} = gamePhases
const {VOTING_DAY_VILLAGE, VOTING_WEREWOLVES} = votingIds
/** A game in which nobody dies any more ends in a tie. */
const QUIET_DAYS = 4

export class Course {
  private next: () => void = () => {}
  private stopWaiting = () => {}
  constructor(private readonly game: Game) {}

  start() {
    const {game} = this
    game.forEachRole((role, self) => role.begin?.(game, self))
    const {startGameDelayInMs} = game.settings
    for (const id of game.audience) {
      const seat = game.seatOf(id)
      game.tell([id], 'game-started', {
        ...(seat && {role: seat.role}),
        players: game.seats.map(other => playerFor(game, seat, other)),
        spectators: [...game.spectators.values()].map(spectatorFor),
        remainingTimeInMs: startGameDelayInMs,
        advancedRoles: [],
      })
      if (seat) game.tellRole(seat)
    }
    this.wait(startGameDelayInMs, () => this.startNight())
  }
  private wait(ms: number, next: () => void) {
    const {game} = this
    this.stopWaiting()
    this.next = next
    game.phaseEndsAt = game.clock.now() + ms
    this.stopWaiting = game.clock.after(ms, next)
  }
  private open(ms: number, next: () => void) {
    this.game.isOpen = true
    this.wait(ms, next)
  }
  /** Leaves the time to see what has happened. */
  private pause(next: () => void) {
    const {game} = this
    game.isOpen = false
    if (!game.settle()) this.wait(game.settings.pauseInMs, next)
  }
  endPhase() {
    this.stopWaiting()
    if (!this.game.isOver) this.next()
  }
  stop() {
    this.stopWaiting()
  }

  private startNight() {
    const {game} = this
    game.phase = NIGHT
    game.day++
    game.guards = []
    for (const voting of game.votings.values()) voting.clear()
    game.tellAll('game-night-started', {day: game.day})
    game.forEachRole((role, self) => {
      if (self.isAlive) role.dusk?.(game, self)
    })
    game.say(
      'werewolves',
      game.line({authorId: 'system', msgKey: 'game-werewolves-chat-night-intro', msgArgs: {day: game.day}}),
      game.werewolves.map(({id}) => id),
    )
    this.open(game.settings.nightDurationInMs, () => this.endNight())
  }
  private endNight() {
    const {game} = this
    game.isOpen = false
    // Whoever dies tonight has acted already: nobody is saved by being faster.
    const awake = new Set(game.living.filter(seat => !game.isLocked(seat)))
    game.forEachRole((role, self) => {
      if (awake.has(self)) role.guard?.(game, self)
    })
    const prey = game.seatOf(game.random.pick(game.voting(VOTING_WEREWOLVES).leaders().targets))
    if (prey) game.attack({target: prey, cause: 'WEREWOLVES_VOTE'})
    game.forEachRole((role, self) => {
      if (awake.has(self)) role.strike?.(game, self)
    })
    this.pause(() => this.startDay())
  }
  private startDay() {
    const {game} = this
    const {dayDiscussionDurationInMs: discussion} = game.settings
    game.phase = discussion ? DAY_DISCUSSION : DAY_VOTING
    game.skippers.clear()
    for (const voting of game.votings.values()) voting.clear()
    game.tellAll('game-day-started', {day: game.day})
    game.announce('game-day-discussion-intro', {day: game.day})
    if (!game.obituaries.length) game.announce('game-night-without-victims', {day: game.day})
    game.readObituaries()
    game.forEachRole((role, self) => {
      if (self.isAlive) role.dawn?.(game, self)
    })
    if (discussion) this.open(discussion, () => this.startVoting())
    else this.startVoting()
  }
  private startVoting() {
    const {game} = this
    game.phase = DAY_VOTING
    this.open(game.settings.dayVotingDurationInMs, () => this.endVoting())
    game.tellAll('game-state-update', game.stateUpdate())
    game.announce('game-day-voting-intro', {'required-vote-count': game.votesNeeded})
  }
  private endVoting() {
    const {game} = this
    game.isOpen = false
    const {
      targets: [first, ...others],
      count,
    } = game.voting(VOTING_DAY_VILLAGE).leaders()
    const condemned = game.seatOf(first)
    if (condemned && !others.length && count >= game.votesNeeded) {
      game.kill(condemned, 'VILLAGE_VOTE')
      game.obituaries.shift()
      game.announce('game-day-vote-result-kill', {
        ...game.named(condemned),
        'player-role': roleSeenBy(game, undefined, condemned),
      })
    } else game.announce('game-day-vote-result-nobody', {})
    if (game.day - game.lastDeathOn >= QUIET_DAYS) game.result ??= {status: 'STATUS_GAME_OVER_TIE', winners: []}
    this.pause(() => this.startNight())
  }
}
