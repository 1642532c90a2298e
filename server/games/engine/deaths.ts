/** A death has three stages: `kill` records it, `resolveDeaths` runs the hooks, `publishDeaths` tells the players. */
import type {KilledCause} from '~/game/protocol/ids'
import {findEffects, removeEffects, traitOf} from './effects.ts'
import type {Game} from './game.ts'
import {runHookFor, someHook} from './hooks.ts'
import type {Seat} from './seat.ts'

export interface Death {
  readonly target: Seat
  readonly cause: KilledCause
  readonly by?: Seat | undefined
  /** Everybody is told who did it. */
  readonly openly?: boolean | undefined
  /** By day, what the hooks say about a death is held until the death itself has been announced. */
  readonly linesAfter: (() => void)[]
}
/** What really happened, for the roles that investigate. */
export interface DeathRecord {
  readonly day: number
  readonly atNight: boolean
  readonly targetId: string
  readonly killerId?: string | undefined
  readonly cause: KilledCause
}
/** What the players were told. */
export interface Victim {
  readonly targetPlayerId: string
  readonly targetPlayerRole?: string
  readonly playerIdCause?: string
  readonly cause: KilledCause
}
export type Reviver = 'medium' | 'ritualist' | 'wolfSummoner'

/** No guard helps against this; only `preventsDeath` does. True when the target dies. */
export function kill(
  game: Game,
  target: Seat | undefined,
  cause: KilledCause,
  {by, openly}: Pick<Death, 'by' | 'openly'> = {},
) {
  if (!target?.isAlive) return false
  const death = {target, cause, by, openly, linesAfter: []}
  if (cause !== 'SUICIDE' && someHook(game, 'preventsDeath', death)) return false
  target.isAlive = false
  target.cause = cause
  game.state.lastDeathOn = game.day
  game.state.deaths.push({day: game.day, atNight: game.isNight, targetId: target.id, killerId: by?.id, cause})
  game.unresolvedDeaths.push(death)
  game.unpublishedDeaths.push(death)
  return true
}

export const deathsOfNight = (game: Game, day = game.day) =>
  game.state.deaths.filter(death => death.day === day && death.atNight)
export const killerOf = (game: Game, victim: Seat) =>
  game.seatOf(game.state.deaths.findLast(({targetId}) => targetId === victim.id)?.killerId)

/** Runs `onDeath` until no further death follows. */
export function resolveDeaths(game: Game) {
  while (game.unresolvedDeaths.length) {
    const death = game.unresolvedDeaths.shift()!
    game.resolvingDeath = death
    runHookFor(game, [...new Set([...game.living, death.target])], 'onDeath', death)
    game.resolvingDeath = undefined
  }
}

/** The role of a player who left stays hidden, since somebody may take over the seat. */
function toVictim(game: Game, {target, cause, by, openly}: Death): Victim {
  const disguise = cause === 'SUICIDE' ? undefined : traitOf(game, target, 'diesAs')
  if (cause !== 'SUICIDE' && !game.settings.hideRoleOnDeath)
    target.shownRole = disguise ? (disguise.role ?? target.shownRole) : target.role
  target.shownCause = disguise?.cause ?? cause
  return {
    targetPlayerId: target.id,
    ...(target.shownRole && {targetPlayerRole: target.shownRole}),
    ...(by && openly && {playerIdCause: by.id}),
    cause: target.shownCause,
  }
}

/** A death names the role, but not the icon that its player has given it: those who learn the role now hear of that first. */
function tellRoleIcon(game: Game, {targetPlayerId: playerId, targetPlayerRole: roleId}: Victim) {
  const roleIconId = roleId && game.seatOf(playerId)?.person.roleIcons?.[roleId]
  if (!roleIconId) return
  const viewerIds = [...game.sent].filter(([id, {roles}]) => id !== playerId && !roles[playerId]).map(([id]) => id)
  game.tell(viewerIds, 'game-role-revealed', {playerId, roleId, roleIconId})
}

export function publishDeaths(game: Game) {
  const deaths = game.unpublishedDeaths.splice(0)
  const victims = deaths.map(death => toVictim(game, death))
  if (!victims.length) return
  for (const victim of victims) tellRoleIcon(game, victim)
  for (const [index, {targetPlayerId, targetPlayerRole, cause}] of victims.entries()) {
    const player = {...game.named(game.seatOf(targetPlayerId)!), 'player-role': targetPlayerRole}
    if (cause === 'VILLAGE_VOTE') game.announceByDay('game-day-vote-result-kill', player)
    else game.announceByDay('game-player-died', {...player, cause})
    for (const say of deaths[index]!.linesAfter) say()
    if (targetPlayerRole) for (const sent of game.sent.values()) sent.roles[targetPlayerId] = targetPlayerRole
  }
  game.state.victims.push(...victims)
  game.tellAll('game-victims', {victims})
}

/** False for the living and for those who have left the game. */
export function revive(game: Game, target: Seat | undefined, reviver: Reviver) {
  if (!target || target.isAlive || target.hasFled) return false
  // The app has to hear of the death first.
  publishDeaths(game)
  target.isAlive = true
  target.cause = undefined
  target.shownCause = undefined
  game.state.revived[reviver].push(target.id)
  const flag = reviver === 'wolfSummoner' ? 'wolf_summoner' : reviver
  game.tellAll('game-player-revived', {targetPlayerId: target.id, [flag]: true})
  game.announceByDay('game-player-revived', {...game.named(target), [flag]: true})
  return true
}

/** Carries out the delayed deaths or revivals that are due at the end of this night or day. */
export function carryOutDelayed(game: Game, trait: 'kills' | 'revives') {
  const due = findEffects(game).filter(effect => effect[trait] && effect.until === game.time)
  for (const {targetId, sourceId, kills, revives} of due) {
    const target = game.seatOf(targetId)
    if (trait === 'kills') kill(game, target, kills!, {by: game.seatOf(sourceId)})
    else revive(game, target, revives!)
  }
  removeEffects(game, due)
}
