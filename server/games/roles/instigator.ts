/** Starts with two recruits, who keep their roles: a recruited werewolf stays in the pack. Kills once both are dead. */
import {mayHarm} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {addEffect, findEffects, hasEffect, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {victoryOf, type Outcome} from '../engine/outcome.ts'
import {huntsWithPack} from '../engine/pack.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {livingAllies, sendToFollowers, SWORN} from './followers.ts'

/**
 * Recruitment exists only as SWORN effects whose source is the instigator. They can be read from
 * either end, and bandOf joins both directions into one list. onStart lays them down for the whole
 * game, and knowledge, the ban on harm, groups and the outcome all derive the band from them again
 * when asked. The kill is held back at the ballot by mayKill, so the night attack merely carries
 * out what that ballot yields.
 */
const isInstigator = ({role}: Seat) => role === 'instigator'
const recruitsOf = (game: Game, source: Seat) => targetsOf(game, {kind: SWORN, source})
/**
 * A SWORN effect without a source, such as the one a lurker gets on joining a team, yields no
 * recruiter. That is how hangersOn tells such players from recruits.
 */
const recruiterOf = (game: Game, target: Seat) => game.seatOf(findEffects(game, {kind: SWORN, target})[0]?.sourceId)

/** The instigator first. Empty for a player who belongs to none. */
function bandOf(game: Game, seat: Seat) {
  const head = isInstigator(seat) ? seat : recruiterOf(game, seat)
  return head ? [head, ...recruitsOf(game, head)] : []
}
/** Those who joined the team later, without being recruited. */
const hangersOn = (game: Game) => livingAllies(game, 'INSTIGATOR').filter(seat => !bandOf(game, seat).length)

/**
 * An instigator who found no recruits may kill at once, since some() is false for an empty list.
 * If a werewolf recruit has fled while a villager recruit lives, the first half fails and the flag
 * decides.
 */
function mayKill(game: Game, self: Seat) {
  const recruits = recruitsOf(game, self)
  const hasLostKiller = recruits.some(seat => seat.hasFled && seat.team !== 'VILLAGER')
  return !recruits.some(seat => seat.isAlive) || (hasLostKiller && !!game.flags.instigatorKillIfRecruitFledActive)
}

/** Recruits win with their band only, and do not count towards the werewolves' majority. */
function outcomeWithBands(game: Game, outcome: Outcome | undefined) {
  // Hangers-on must not stand in the way of the band's victory. With the instigator, one recruit
  // and one hanger-on alive, the two rivals left are both in the band, so it wins.
  const rivals = game.living.filter(seat => !hangersOn(game).includes(seat))
  const band = rivals[0] ? bandOf(game, rivals[0]) : []
  // The length check matters when no rival is left, because every() is true for an empty list. A
  // declared outcome is never replaced. Dead members share the victory, fled ones do not.
  if (!game.declaredOutcome && band.length && rivals.every(seat => band.includes(seat)))
    return victoryOf(
      game,
      'INSTIGATOR',
      band.filter(seat => !seat.hasFled),
    )
  // Returned untouched, so a recruit who is also a lover stays among the winners.
  if (!outcome || outcome.status === 'STATUS_GAME_OVER_WINNER_LOVERS') return outcome

  const loyalWolves = livingAllies(game, 'WEREWOLF').length
  const isWolvesWin = outcome.status === 'STATUS_GAME_OVER_WINNER_WEREWOLVES'
  // With 6 alive and 3 werewolves, one of them recruited, 2 * 2 < 6 cancels the win and the game
  // goes on. With 4 alive and 2 loyal wolves, 4 < 4 is false and the win stands.
  if (isWolvesWin && loyalWolves * 2 < game.living.length) return undefined
  return {...outcome, winners: outcome.winners.filter(seat => !recruiterOf(game, seat))}
}

export const instigator: Role = {
  id: 'instigator',
  onStart(game, self) {
    // Skipping players who are already sworn keeps two instigators from sharing a recruit.
    const free = game.random
      .shuffle(game.living)
      .filter(seat => mayHarm(game, self, seat) && !hasEffect(game, seat, SWORN))
    const villagers = free.filter(({team}) => team === 'VILLAGER')
    // One villager and one member of the pack, or a second villager if no pack member is free.
    // Either place can stay undefined, hence the check in the loop.
    const recruits = [villagers[0], free.find(seat => huntsWithPack(game, seat)) ?? villagers[1]]
    for (const target of recruits)
      if (target) addEffect(game, {kind: SWORN, source: self, target, during: 'game', data: {team: 'INSTIGATOR'}})
  },
  commands: {
    'instigator-msg': {
      when: 'day',
      isChat: true,
      run(game, self, {msg}) {
        const readers = [...recruitsOf(game, self).filter(seat => seat.isAlive), ...hangersOn(game)]
        return sendToFollowers(game, self, readers, 'instigator-chat', msg)
      },
    },
  },
  night: {
    attack: (game, self) =>
      attack(game, {target: game.seatOf(game.voting('instigator').of(self.id)), cause: 'INSTIGATOR', by: self}),
  },
  global: {
    knows: (game, viewer, seat) => bandOf(game, viewer).includes(seat),
    forbidsHarm: (game, self, target) => bandOf(game, self).includes(target),
    ballots: {
      instigator: {
        when: 'night',
        stoppedBy: 'newMoon',
        mayVote: (game, voter) => isInstigator(voter) && mayKill(game, voter),
        mayTarget: mayHarm,
        maySee: (_game, viewer) => isInstigator(viewer),
      },
    },
    view(game, viewer) {
      const band = viewer ? bandOf(game, viewer) : []
      // A death that hides the role hides the allegiance too.
      const exposed = game.seats.filter(
        seat =>
          seat.isRevealed && recruiterOf(game, seat) && game.state.deaths.some(({targetId}) => targetId === seat.id),
      )
      return {
        ...(band.length > 0 && {'instigator-team': {playerIds: band.map(({id}) => id)}}),
        ...(exposed.length > 0 && {'instigator-recruits-revealed': {playerIds: exposed.map(({id}) => id)}}),
      }
    },
    groups: game => game.seats.filter(isInstigator).map(head => bandOf(game, head)),
    outcome: outcomeWithBands,
  },
}
