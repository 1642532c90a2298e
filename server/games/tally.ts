/** What a player's statistics count of a game, besides how it ended. */
import type {RoleStatsCount} from '~/profile/records/stats'
import type {DeathRecord} from './engine/deaths.ts'
import type {Game} from './engine/game.ts'
import type {Seat} from './engine/seat.ts'

/**
 * Counts are optional: a way of dying that did not happen has no entry at all, while the counts
 * listed by name in `tallyOf` are present even at 0.
 */
export type Tally = {readonly [Count in RoleStatsCount]?: number}

/** Nothing for whoever left, and for deaths that nobody else has caused. */
function killedBy(game: Game, {cause, killerId, targetId}: DeathRecord): RoleStatsCount | undefined {
  // Both votes are told by their cause alone, before any killer is looked up, so they count
  // whoever `killerId` names.
  if (cause === 'VILLAGE_VOTE') return 'gotKilledByVillageLynchCount'
  if (cause.startsWith('WEREWOLVES_VOTE')) return 'gotKilledByWerewolvesLynchCount'
  const killer = killerId === targetId ? undefined : game.seatOf(killerId)
  if (!killer) return undefined
  // Asked before the team, so a werewolf's kill counts as one whatever team that seat has.
  if (killer.isWerewolf) return 'gotKilledByWerewolvesAbilitiesCount'
  return killer.team === 'VILLAGER' ? 'gotKilledByVillageAbilitiesCount' : 'gotKilledBySoloAbilitiesCount'
}

/** A rose without a receiver is one for each of the others. */
function rosesOf({roses, seats}: Game, {id}: Seat) {
  let [sent, received] = [0, 0]
  for (const {rose} of roses) {
    const {fromPlayerId, targetPlayerId, amount} = rose
    // With 16 seats, an amount of 1 for everybody is 15 sent for the giver and 1 received for each
    // other seat.
    if (fromPlayerId === id) sent += targetPlayerId ? amount : amount * (seats.length - 1)
    else if (!targetPlayerId || targetPlayerId === id) received += amount
  }
  return {sentRosesCount: sent, receivedRosesCount: received}
}

export function tallyOf(game: Game, seat: Seat): Tally {
  const {deaths, revived} = game.state
  const ownDeaths = deaths.filter(({targetId}) => targetId === seat.id)
  const killers = ownDeaths.map(death => killedBy(game, death))
  // Each name is paired with its full count, and `Object.fromEntries` merges the repeats: two
  // deaths by the village vote make two equal pairs and one entry of 2.
  const timesIn = (counts: readonly (RoleStatsCount | undefined)[]) =>
    Object.fromEntries(counts.flatMap(name => (name ? [[name, counts.filter(each => each === name).length]] : [])))
  return {
    ...timesIn(killers),
    ...rosesOf(game, seat),
    messagesSentCount: seat.messagesSent,
    emojisPlayedCount: seat.emojisShown,
    playedAsHeroCount: Number(seat.isHero),
    killedFirstNightCount: Number(ownDeaths.some(({day, atNight}) => day === 1 && atNight)),
    gotRevivedCount: Object.values(revived)
      .flat()
      .filter(id => id === seat.id).length,
  }
}
