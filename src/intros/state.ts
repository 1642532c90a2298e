/** What the player has already been shown: visits are counted, hints are on or off. */
import {sameItems, select, selectFor, slice, type Query} from '~/base/store'
import {roleHintIds} from '~/intros/ids'
import {KEY_SETTINGS} from '~/settings/state'

export type Intros = {readonly [id: string]: number | boolean}

const intro = slice('intro', {ofDevice: true})
/** False until the stored record has been read. */
export const KEY_INTROS = intro.key<Intros | false>('intros', false)
export const introsSet = intro.sets('SET_INTROS', {intros: KEY_INTROS})

const valueOf =
  (id: string): Query<number | boolean | undefined> =>
  state => {
    const intros = KEY_INTROS(state)
    return intros ? intros[id] : undefined
  }
const roleHintsOn: Query<boolean> = state => KEY_SETTINGS(state)?.showRoleHints ?? false

const shownInGrid = select([KEY_INTROS, roleHintsOn], (intros, on) =>
  intros && on ? Object.values(roleHintIds).filter(id => intros[id]) : [],
)
let last: readonly string[] = []

/** Also true for a player who has switched the intros off. */
export const introWasVisited = selectFor(
  (id: string): Query<boolean> =>
    state =>
      KEY_SETTINGS(state)?.showIntros === false || Number(valueOf(id)(state) ?? 0) > 0,
)
/** What the player could try next: one thing at a time is marked. */
export const firstNotVisited =
  (ids: readonly (string | undefined)[]): Query<string | undefined> =>
  state =>
    KEY_INTROS(state) ? ids.find(id => id && !introWasVisited(id)(state)) : undefined
export const hintEnabled = selectFor(
  (id: string): Query<boolean> =>
    state =>
      !!valueOf(id)(state),
)
export const roleHintEnabled = selectFor(
  (id: string): Query<boolean> =>
    state =>
      roleHintsOn(state) && !!valueOf(id)(state),
)
/** Every seat asks for this list: it stays the same while nothing in it changes. */
export const gameGridHints: Query<readonly string[]> = state => {
  const next = shownInGrid(state)
  return (last = sameItems(last, next) ? last : next)
}
