/** Equipped talismans weigh the roles that a person can be dealt. */
import type {RoleId} from '~/game/protocol/kit'
import type {GameSnapshot} from '~/game/protocol/messages'
import type {Wish} from './deal.ts'
import {ownRoleOf} from './engine/advancedRoles.ts'
import type {Random} from './engine/random.ts'
import {rowOf} from './engine/seat.ts'
import {talismanPerk} from './roleCards.ts'
import type {Table} from './table.ts'
import type {Member} from './types.ts'

export interface Talisman {
  readonly talismanId: string
  /** A team as "TEAM_VILLAGER", a role as "AURA_SEER". */
  readonly type: string
  readonly strength: number
  readonly inverted: boolean
  readonly count: number
}
const INVERTED_WEIGHT = 0.1
const WIN_BY_VOTE: readonly string[] = ['FOOL', 'HEADHUNTER', 'ANARCHIST']

function teamTypeOf(role: RoleId) {
  const {team} = rowOf(role)
  if (team === 'VILLAGER' || team === 'WEREWOLF') return `TEAM_${team}`
  return WIN_BY_VOTE.includes(team) ? 'TEAM_VOTING' : 'TEAM_KILLER'
}
const concerns = ({type}: Talisman, role: RoleId) =>
  type === role.toUpperCase().replaceAll('-', '_') || type === teamTypeOf(role)

/**
 * Nothing when no talisman concerns any of the roles. A talisman is used up when it got its way:
 * the role is its own or, for an inverted one, is not.
 */
function drawWithTalismans(
  roles: readonly RoleId[],
  equipped: readonly Talisman[],
  random: Random,
  boostOf: (role: RoleId) => number,
) {
  const talismans = equipped.filter(talisman => roles.some(role => concerns(talisman, role)))
  if (!talismans.length) return undefined
  const weights = roles.map(role =>
    talismans
      .filter(talisman => concerns(talisman, role))
      .reduce(
        (weight, {inverted, strength}) => weight * (inverted ? INVERTED_WEIGHT : strength * (1 + boostOf(role))),
        1,
      ),
  )
  let point = random.next() * weights.reduce((sum, weight) => sum + weight)
  const role = roles.find((_, place) => (point -= weights[place]!) < 0) ?? roles[0]!
  const applied = talismans.map(talisman => ({...talisman, consumed: concerns(talisman, role) !== talisman.inverted}))
  return {role, applied}
}

/** Gives those who have no wish yet the role that their talismans draw. Call `reveal` once the game has started. */
export function applyTalismans(
  table: Table,
  players: readonly Member[],
  roles: readonly RoleId[],
  wishes: readonly Wish[],
) {
  const {village, random, settings, draft} = table
  const left = [...roles]
  const reveals: (() => void)[] = []
  const helpedIds = new Set<string>()
  const usedCounts = new Map<string, number>()
  function drawFor(playerId: string) {
    const boostOf = (role: RoleId) => talismanPerk(table, playerId, role, 'talismans-increase-effect')
    const draw = drawWithTalismans(left, village.equippedTalismans(playerId), random, boostOf)
    if (!draw) return undefined
    const {role, applied} = draw
    left.splice(left.indexOf(role), 1)
    const consumed = applied.filter(talisman => talisman.consumed)
    if (consumed.some(({inverted}) => !inverted)) helpedIds.add(playerId)
    const chanceToKeep = talismanPerk(table, playerId, role, 'talismans-no-consume')
    const areKept = consumed.length > 0 && chanceToKeep > 0 && random.happens(chanceToKeep)
    if (areKept) reveals.push(() => table.tell(playerId, 'role-card-no-talisman-consumed', {}))
    else {
      for (const {talismanId} of consumed) village.useTalisman(playerId, talismanId)
      usedCounts.set(playerId, consumed.length)
    }
    table.members.get(playerId)!.talismans = {applied, areKept}
    reveals.push(() => {
      const game = table.game!
      table.tell(playerId, 'game-own-role', {...ownRoleOf(game, game.seatOf(playerId)!), appliedTalismans: applied})
    })
    return role
  }
  const isAllowed = !!settings.talismansEnabled && !draft
  return {
    wishes: wishes.map(wish =>
      isAllowed && !wish.role ? {...wish, role: drawFor(players[wish.seat]!.person.id)} : wish,
    ),
    /** The players whose role a talisman has brought. */
    helpedIds,
    /** How many talismans each player has used up. */
    usedCounts,
    reveal: () => reveals.forEach(tell => tell()),
  }
}

/** For a player who comes back while the wheel still turns. */
export function talismanSnapshot({game, members}: Table, playerId: string): GameSnapshot {
  const talismans = members.get(playerId)?.talismans
  const seat = game?.seatOf(playerId)
  if (!talismans || !seat || game?.day !== 0) return {}
  return {
    'game-own-role': {...ownRoleOf(game, seat), appliedTalismans: talismans.applied},
    ...(talismans.areKept && {'role-card-no-talisman-consumed': {}}),
  }
}
