/** Roses that are given at a table. Trades are in `roseTrades.ts`. */
import type {Command, CommandPayload} from '~/game/protocol/messages'
import {isAmount} from './engine/commands.ts'
import {roseFrom} from './engine/rose.ts'
import type {Table} from './table.ts'

interface Roses {
  readonly packageId: string
  readonly amount: number
  readonly targetPlayerId?: string
}

/** Nothing for a command that gives no roses. */
export function rosesIn<C extends Command>(command: C, payload: CommandPayload<C>): Roses | undefined {
  if (command === 'roses-for-all') return payload as Roses
  if (command === 'roses-for-player')
    return {packageId: 'rose-single', ...(payload as CommandPayload<'roses-for-player'>)}
  return undefined
}

/** In the lobby, or from a spectator: the engine knows only the roses of those who play. */
export function giveRosesWithoutSeat(table: Table, fromPlayerId: string, roses: Roses) {
  const {packageId, amount, targetPlayerId} = roses
  const giver = table.members.get(fromPlayerId)?.person
  if (!giver || !isAmount(amount)) return false
  if (packageId === 'rose-single') {
    if (!targetPlayerId || targetPlayerId === fromPlayerId) return false
    if (!table.members.has(targetPlayerId) && !table.game?.seatOf(targetPlayerId)) return false
    const rose = {...roseFrom(giver), targetPlayerId, amount}
    const seenBy = [fromPlayerId, targetPlayerId]
    table.game?.roses.push({rose, seenBy})
    for (const id of seenBy) table.tell(id, 'game-roses-given', rose)
  } else {
    const bouquet = {...roseFrom(giver), amount}
    table.game?.roses.push({rose: bouquet})
    table.tellAll('game-roses-given-to-all', bouquet)
  }
  handOverRoses(table, fromPlayerId, roses)
  return true
}
/** A bouquet has a rose for everybody at the table. */
export function handOverRoses(table: Table, fromPlayerId: string, {packageId, amount, targetPlayerId}: Roses) {
  const others = [...table.members.keys()].filter(id => id !== fromPlayerId)
  table.village.gaveRoses(fromPlayerId, packageId, amount, targetPlayerId ? [targetPlayerId] : others)
}
