/** Joins the first team that visits or attacks at night, and survives that attack. */
import {Team, type TeamId} from '~/roles/records/team'
import {addEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import {SHARED_TEAMS, victoryOf, type Outcome} from '../engine/outcome.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visitsOfNight} from '../engine/visits.ts'
import {allegianceOf, SWORN, swornTeam} from './followers.ts'

/**
 * Joining is recorded twice: a SWORN effect holds the team, and the persistent choice holds the
 * visitor who brought the lurker in. It happens either in survives, during an attack, or in the
 * night's results, from the visits. Views and outcome then read the team back, and a lurker
 * without one adds nothing to them.
 */
const host = choice('lurker', {persists: true})
const isLurker = ({role}: Seat) => role === 'lurker'

function join(game: Game, self: Seat, visitor: Seat, team = allegianceOf(game, visitor)) {
  // The first team is final. A lurker who already has one gets false here, and so does not survive
  // a later attack through join.
  if (swornTeam(game, self) || team === 'LURKER' || Team.VOTING_TEAMS.includes(team)) return false
  // No source is given, so the lurker counts as having joined a team, not as someone's recruit.
  addEffect(game, {kind: SWORN, target: self, during: 'game', data: {team}})
  host.set(game, self, [visitor])
  game.report([self], 'lurker', 'role_lurker_taken_in')
  return true
}

/** Villagers do not know each other, so of them only the visitor is in on it. */
function companyOf(game: Game, self: Seat, team: TeamId) {
  if (team === 'VILLAGER') return host.all(game, self)
  // For the werewolves, knowing the pack decides, not allegiance.
  const isMember = (seat: Seat) => (team === 'WEREWOLF' ? game.knowsPack(seat) : allegianceOf(game, seat) === team)
  return game.seats.filter(seat => seat !== self && isMember(seat))
}

/** A killer need not outlive the own lurker, who shares the victory. */
function withLurker(game: Game, outcome: Outcome | undefined, self: Seat) {
  const team = swornTeam(game, self)
  if (!team || self.hasFled) return outcome
  // Lurkers sworn to the same team are no rivals, so they do not delay its victory.
  const others = game.living.filter(seat => !isLurker(seat) || swornTeam(game, seat) !== team)
  const isShared = SHARED_TEAMS.includes(team)
  // A lone killer with their lurker leaves one other player alive, which decides the game. Two
  // such killers make it two, and it goes on. A shared team may have several alive, but not zero.
  const isDecided = others.every(seat => seat.team === team) && (isShared ? others.length > 0 : others.length === 1)
  const result = outcome ?? (isDecided ? victoryOf(game, team, isShared ? undefined : others) : undefined)
  // The lurker is added only if the status is that of their own team's victory. Otherwise the
  // result passes through unchanged.
  return result?.status === victoryOf(game, team).status ? {...result, winners: [...result.winners, self]} : result
}

export const lurker: Role = {
  id: 'lurker',
  // An attack by the pack's side counts as the werewolves' even if the attacker's own allegiance
  // lies elsewhere. By day, or without an attacker, the lurker gets no rescue.
  survives: (game, self, {by, side}) =>
    game.isNight && !!by && join(game, self, by, side === 'werewolves' ? 'WEREWOLF' : undefined),
  night: {
    results(game, self) {
      if (!self.isAlive) return
      const visits = visitsOfNight(game).filter(({targetId}) => targetId === self.id)
      // Visitors are tried in turn until one has a team that can be joined. After that, join
      // refuses the rest.
      for (const visitor of game.seatsOf(visits.map(({visitorId}) => visitorId))) join(game, self, visitor)
    },
  },
  view(game, self) {
    const team = swornTeam(game, self)
    if (!team) return {}
    return {
      'lurker-converter-team': {converterTeam: team},
      'lurker-converter-team-members': {playerIds: companyOf(game, self, team).map(({id}) => id)},
    }
  },
  global: {
    view(game, viewer) {
      const known = game.seats.filter(isLurker).flatMap(seat => {
        const team = swornTeam(game, seat)
        return team && viewer && companyOf(game, seat, team).includes(viewer) ? [[seat.id, team] as const] : []
      })
      return known.length ? {'game-converted-lurkers': {lurkerTeamMapping: Object.fromEntries(known)}} : {}
    },
    // Each lurker works on the result of the one before, so several can be added to the same
    // victory.
    outcome: (game, outcome) =>
      game.seats.filter(isLurker).reduce((result, seat) => withLurker(game, result, seat), outcome),
  },
}
