/** Roses that somebody at the table has given. */
import {text} from '~/base/record'
import type {Person} from './seat.ts'

export interface Rose {
  readonly fromPlayerId: string
  readonly roseSkinId: string | undefined
  readonly targetPlayerId?: string
  readonly amount: number
  readonly traded?: boolean
}
export interface GivenRose {
  readonly rose: Rose
  /** Everybody, when absent. */
  readonly seenBy?: readonly string[] | undefined
}

/** In the skin that the giver has equipped. */
export const roseFrom = ({id, items}: Person) => ({fromPlayerId: id, roseSkinId: text.read(items.roseSkinId)})

export function rosesSeenBy(viewerId: string, given: readonly GivenRose[]) {
  const seen = given.filter(({seenBy}) => !seenBy || seenBy.includes(viewerId)).map(({rose}) => rose)
  return {
    rosesForPlayer: seen.filter(({targetPlayerId}) => targetPlayerId),
    rosesBouquets: seen.filter(({targetPlayerId}) => !targetPlayerId),
  }
}
