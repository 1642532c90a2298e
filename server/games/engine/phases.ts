/** The sequence of nights and days, and the order of what happens at each change. */
import {gamePhases, votingIds} from '~/game/protocol/ids'
import {advancedRolesOf, autoPickAdvancedRoles, takeAdvancedRoles} from './advancedRoles.ts'
import {restoreBackup, saveBackup} from './backup.ts'
import {carryOutDelayed, resolveDeaths} from './deaths.ts'
import {isBlocked} from './effects.ts'
import type {Game} from './game.ts'
import {inCatalogueOrder, runHook, runHookFor, someHook} from './hooks.ts'
import {TIE} from './outcome.ts'
import {NIGHT_STEPS} from './role.ts'
import {markRolesSent, sync} from './sync.ts'
import {playerFor, roleIconsFor, spectatorFor, votesSeenBy} from './view.ts'
import {carryOutVerdict, recountVotes} from './voting.ts'

const {NIGHT, DAY_DISCUSSION, DAY_VOTING} = gamePhases
/** After so many days without a death the game ends in a tie. */
const QUIET_DAYS = 4

/** False when time was turned back, so that the night never ended. */
function resolveNight(game: Game) {
  // Fixed beforehand: a player who is killed or converted tonight still does what they chose.
  let actors = inCatalogueOrder(game.living).map(seat => ({seat, hooks: game.roleOf(seat).night}))
  // Within a step, rules act before roles. `isNight` is asked again before each hook because any
  // of them may call `rewind`, and what remains of the night must then not run.
  for (const step of NIGHT_STEPS) {
    // Filtered anew at each step, so a block placed during `block` counts from `redirect` on.
    // Whoever drops out stays out for the rest of the night.
    actors = actors.filter(({seat}) => !isBlocked(game, seat))
    if (step === 'redirect') recountVotes(game)
    // Delayed kills and the deaths from earlier steps are settled before the `chain` hooks run;
    // the second `resolveDeaths` below settles the deaths that those hooks cause.
    if (step === 'chain') {
      carryOutDelayed(game, 'kills')
      resolveDeaths(game)
    }
    if (step === 'revive') carryOutDelayed(game, 'revives')

    for (const rule of game.rules) if (game.isNight) rule.night?.[step]?.(game)
    for (const {seat, hooks} of actors) if (game.isNight) hooks?.[step]?.(game, seat)
    if (!game.isNight) return false
    if (step === 'chain') resolveDeaths(game)
  }
  return true
}

export class Phases {
  private next = () => {}
  private cancelTimer = () => {}
  constructor(private readonly game: Game) {}

  start() {
    const {game} = this
    const {startGameDelayInMs} = game.settings
    // Players who still have an advanced role to choose are left out of this `onStart` run and
    // handed to `takeAdvancedRoles` once the start delay is over.
    const choosing = game.seats.filter(seat => advancedRolesOf(game, seat).length)
    runHookFor(
      game,
      game.seats.filter(seat => !choosing.includes(seat)),
      'onStart',
    )
    // The audience also holds ids without a seat; their message has no role of their own.
    for (const id of game.audience) {
      const seat = game.seatOf(id)
      game.tell([id], 'game-started', {
        ...(seat && {role: seat.role}),
        players: game.seats.map(other => playerFor(game, seat, other)),
        spectators: [...game.spectators.values()].map(spectatorFor),
        roleToRoleIconIdMap: roleIconsFor(game, seat),
        remainingTimeInMs: startGameDelayInMs,
        advancedRoles: seat ? advancedRolesOf(game, seat) : [],
      })
      markRolesSent(game, id)
    }
    autoPickAdvancedRoles(game)
    sync(game)
    this.wait(startGameDelayInMs, () => {
      takeAdvancedRoles(game, choosing)
      this.startNight()
    })
  }
  /**
   * The timer is cancelled first, or it would run the same step a second time.
   */
  endPhase() {
    this.cancelTimer()
    if (!this.game.isOver) this.next()
  }
  /**
   * Only the end moves; the step that follows stays the same.
   */
  setTimeLeft(ms: number) {
    this.wait(ms, this.next)
    this.game.tellAll('game-state-update', this.game.stateUpdate())
  }
  stop() {
    this.cancelTimer()
  }
  /**
   * Without a backup for that day nothing has changed when it returns false. Otherwise the phase
   * leaves `NIGHT`, which is how a running `resolveNight` notices and stops.
   */
  rewind(day: number) {
    const {game} = this
    const backup = game.backups.get(day)
    if (!backup) return false
    restoreBackup(game, backup)
    game.day = day
    game.phase = DAY_DISCUSSION
    // Lines held back during the undone night would otherwise be released by `startDay`.
    game.heldLines.length = 0
    this.resetPhase()
    game.tellAll('game-backup-restored', {dayVotes: backup.votes})
    for (const id of game.audience) {
      game.tell([id], 'game-snapshot', game.snapshot(id))
      markRolesSent(game, id)
    }
    this.startDay({isReplay: true})
    return true
  }

  /**
   * At most one timer is pending, since each call cancels the one before. With the clock at 1000
   * and `ms` at 5000, the phase ends at 6000.
   */
  private wait(ms: number, next: () => void) {
    const {game} = this
    this.cancelTimer()
    this.next = next
    game.phaseEndsAt = game.clock.now() + ms
    this.cancelTimer = game.clock.after(ms, next)
  }
  private open(ms: number, next: () => void) {
    this.game.isOpen = true
    this.game.actedIds.clear()
    this.wait(ms, next)
  }
  /** Leaves the players time to see what has happened. */
  private pause(next: () => void) {
    // When `settle` returns true no next phase is scheduled.
    if (!this.game.settle()) this.wait(this.game.settings.pauseInMs, next)
  }
  private resetPhase() {
    this.game.skippers.clear()
    for (const voting of this.game.votings.values()) voting.clear()
  }

  private startNight() {
    const {game} = this
    game.phase = NIGHT
    game.day++
    // An effect whose `until` equals the current time is kept; it goes at the first night after
    // that.
    game.state.effects = game.state.effects.filter(({until}) => until >= game.time)
    this.resetPhase()
    this.open(game.settings.nightDurationInMs, () => this.endNight())
    game.tellAll('game-night-started', {day: game.day})
    runHook(game, 'onNightStart')
    game.settle(game.audience)
  }
  private endNight() {
    this.game.isOpen = false
    if (resolveNight(this.game)) this.pause(() => this.startDay())
  }
  private startDay({isReplay = false} = {}) {
    const {game} = this
    const {dayDiscussionDurationInMs} = game.settings
    game.phase = dayDiscussionDurationInMs ? DAY_DISCUSSION : DAY_VOTING
    this.resetPhase()
    // Saved before the `onDayStart` hooks, so that a rewind to this day can run them again without
    // their first results.
    saveBackup(game)
    this.open(dayDiscussionDurationInMs, () => this.startVoting())
    const weather = game.rules.find(rule => rule.weather)?.weather?.(game)
    game.tellAll('game-day-started', {day: game.day, transition: weather?.transition})
    game.announce('game-day-discussion-intro', {day: game.day, ...(weather && {weather: weather.name})})
    // Must be asked before `releaseHeldLines`. A replay skips the line, because the night it
    // speaks of was not played again.
    if (!isReplay && !game.heldLines.length) game.announce('game-night-without-victims', {day: game.day})
    game.releaseHeldLines()
    runHook(game, 'onDayStart')
    // With no discussion time, voting opens at once, and its `wait` replaces the timer of 0 ms set
    // above.
    if (!game.settle(game.audience) && !dayDiscussionDurationInMs) this.startVoting()
  }
  private startVoting() {
    const {game} = this
    game.phase = DAY_VOTING
    this.open(game.settings.dayVotingDurationInMs, () => this.endVoting())
    game.tellAll('game-state-update', game.stateUpdate())
    game.announce('game-day-voting-intro', {'required-vote-count': game.votesNeeded})
    runHook(game, 'onVotingStart')
    game.settle()
  }
  /**
   * Unlike `startVoting`, this clears the votes and does not run `onVotingStart`. It ends in
   * `endVoting`, which asks `repeatsVoting` again, so a hook has to stop returning true at some
   * point.
   */
  private startRunOff() {
    const {game} = this
    this.resetPhase()
    this.open(game.settings.dayVotingDurationInMs, () => this.endVoting())
    game.tellAll('game-state-update', game.stateUpdate())
    game.settle()
  }
  private endVoting() {
    const {game} = this
    if (someHook(game, 'repeatsVoting')) return this.startRunOff()
    game.isOpen = false
    runHook(game, 'onVotingEnd')
    // `startDay` has saved this day's backup, so the entry exists. The votes are added before the
    // verdict, and `rewind` sends them as `dayVotes`.
    game.backups.get(game.day)!.votes = votesSeenBy(game, undefined, game.voting(votingIds.VOTING_DAY_VILLAGE))!
    carryOutVerdict(game)
    resolveDeaths(game)
    runHook(game, 'onDayEnd')
    // Comes after `onDayEnd`, so kills that those hooks delay are still carried out today, and
    // before the revives.
    carryOutDelayed(game, 'kills')
    resolveDeaths(game)
    carryOutDelayed(game, 'revives')
    // With the last death on day 3, day 6 gives 3 and play goes on; day 7 gives 4 and ends in a
    // tie.
    if (game.day - game.state.lastDeathOn >= QUIET_DAYS) game.win(TIE)
    this.pause(() => this.startNight())
  }
}
