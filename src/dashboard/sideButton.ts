/** One of home's small buttons, as a row of `sideButtons.ts`. Where it stands follows from its rank. */
import {sameItems, type Operation, type Query, type RootState} from '~/base/store'
import {ownLevel} from '~/core/state/ownPlayer'
import type {ImageSource} from '~/platform/services'
import type {GlyphName} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

/**
 * The lower the rank, the sooner a button gets one of the few places; the others stand behind "More".
 * `urgent`: somebody or something waits for an answer. `claim`: something can be collected. `ending`: it is there for
 * a few days. `news`: something to read or to set up. `feature`: always there. `offer`: something for sale.
 */
const RANKS = ['urgent', 'claim', 'ending', 'news', 'feature', 'offer'] as const
export type Rank = (typeof RANKS)[number]

export interface SideButton {
  /** Stands below the picture: one or two short words. */
  readonly name: () => string
  readonly rank: Rank
  readonly isShown: Query<boolean>
  readonly picture: PictureName | Query<ImageSource | undefined>
  readonly press: () => Operation<unknown>
  /** Only buttons that are made at run time need one. */
  readonly key?: string
  readonly motion?: 'pulse' | 'swing' | 'none'
  /** In browsers the pictures stand still unless this is set. */
  readonly movesOnWeb?: boolean
  /** For what is done there. */
  readonly tick?: Query<GlyphName | undefined>
  /** Something new waits inside: a dot says so. */
  readonly hasNews?: Query<boolean>
  /** A small picture at the corner. */
  readonly badge?: PictureName
  /** The button leaves at that time by itself. It needs a key then. */
  readonly endsAt?: string | undefined
  /** Until the player has this level, a padlock and the level stand in its place. */
  readonly opensAtLevel?: number
}

const keys = new WeakMap<SideButton, string>()
/** For React. Names are texts, and in some languages two buttons share one. */
export function keyOf(button: SideButton) {
  const known = button.key ?? keys.get(button)
  if (known) return known
  const key = `button-${nextKey++}`
  keys.set(button, key)
  return key
}
let nextKey = 0

/** A row is a button, or a query for buttons that are made at run time. It returns the same ones while nothing changes. */
export type SideButtons = readonly (SideButton | Query<readonly SideButton[]>)[]

export const isLocked =
  ({opensAtLevel = 0}: SideButton): Query<boolean> =>
  state =>
    ownLevel(state) < opensAtLevel

const isOpen = (state: RootState, {isShown, picture}: SideButton) =>
  isShown(state) && (typeof picture === 'string' || !!picture(state))

const shownIn = (state: RootState, rows: SideButtons) =>
  rows
    .flatMap(row => (typeof row === 'function' ? row(state) : row))
    .filter(button => isLocked(button)(state) || isOpen(state, button))

/** What there is for the player now, by rank, and within a rank in the order of the table. */
export function openSideButtons(...tables: readonly SideButtons[]): Query<readonly SideButton[]> {
  let last: readonly SideButton[] = []
  return state => {
    const open = shownIn(state, tables.flat()).sort((a, b) => RANKS.indexOf(a.rank) - RANKS.indexOf(b.rank))
    return sameItems(last, open) ? last : (last = open)
  }
}

const MOST_AT_A_SIDE = 4
const isLasting = ({rank}: SideButton) => rank === 'feature' || rank === 'offer'

interface Places {
  /** What waits for the player. */
  readonly waiting: readonly SideButton[]
  /** Features and offers. */
  readonly lasting: readonly SideButton[]
  /** Behind "More", which takes the last place. */
  readonly rest: readonly SideButton[]
}

/** Two columns. They fill up each other's room only with "More", so that a button that leaves moves few others. */
export function inColumns(open: readonly SideButton[], mostAtASide = MOST_AT_A_SIDE): Places {
  const waiting = open.filter(button => !isLasting(button))
  const lasting = open.filter(isLasting)
  const fits = waiting.length <= mostAtASide && lasting.length <= mostAtASide
  const lastingPlaces = fits ? mostAtASide : mostAtASide - 1
  return {
    waiting: waiting.slice(0, mostAtASide),
    lasting: lasting.slice(0, lastingPlaces),
    rest: [...waiting.slice(mostAtASide), ...lasting.slice(lastingPlaces)],
  }
}

/** One row. "More" has a place of its own beside the four. */
export const inRow = (open: readonly SideButton[]): Pick<Places, 'waiting' | 'rest'> => {
  const places = open.length === MOST_AT_A_SIDE + 1 ? open.length : MOST_AT_A_SIDE
  return {waiting: open.slice(0, places), rest: open.slice(places)}
}
