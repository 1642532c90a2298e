/**
 * The screens that are open, oldest first, as plain data: the last is in front, and going back leads to the one before.
 * Here are the functions that change the list, and what the store knows of it.
 */
import type {AnyScreenId} from '~/base/screenIds'
import {sameItems, set, slice, type Query} from '~/base/store'

export interface Screen {
  readonly name: AnyScreenId
  readonly params?: object
}
export interface Route extends Screen {
  readonly key: string
}
/** The navigator keeps more beside them. */
export interface Routes {
  readonly index: number
  readonly routes: readonly Route[]
}

let lastKey = 0
const route = ({name, params}: Screen): Route => ({key: `${name}-${++lastKey}`, name, ...(params && {params})})
const holding = (state: Routes, routes: readonly Route[]): Routes => ({...state, routes, index: routes.length - 1})

export const pushed = (state: Routes, screen: Screen) => holding(state, [...state.routes, route(screen)])
/** Undefined when there is nowhere to go back to. */
export const popped = (state: Routes) =>
  state.routes.length > 1 ? holding(state, state.routes.slice(0, -1)) : undefined
/** Undefined when there is nothing to close over the newest of these screens. */
export function poppedTo(state: Routes, names: readonly AnyScreenId[]) {
  const at = state.routes.findLastIndex(({name}) => names.includes(name))
  return at >= 0 && at < state.routes.length - 1 ? holding(state, state.routes.slice(0, at + 1)) : undefined
}
export const replaced = (state: Routes, screens: readonly Screen[]) => holding(state, screens.map(route))

const screens = slice('screens', {ofDevice: true})
export const KEY_SCREENS = screens.key<readonly Route[]>('open', [], sameItems)
export const screensChanged = screens.on<{open: readonly Route[]}>('SCREENS_CHANGED', (state, {open}) =>
  set(state, KEY_SCREENS, open),
)
export const frontScreen: Query<Route | undefined> = state => KEY_SCREENS(state).at(-1)
