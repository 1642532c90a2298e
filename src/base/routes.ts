/**
 * The navigation state as plain data, and the pure functions that change it. The root holds three stacks and shows one;
 * `history` tells in which order they came to the front. A stack that is left by going back forgets its screens.
 */
import {STACK_INIT, stackOf, type AnyScreenId, type StackId} from '~/base/screenIds'

export interface Route {
  readonly key?: string
  readonly name: string
  readonly params?: object
  readonly state?: StackRoutes
}
export interface StackRoutes {
  readonly index?: number
  readonly routes: readonly Route[]
  readonly stale?: boolean
}
export interface RootRoutes {
  readonly index: number
  readonly routes: readonly Route[]
  readonly history?: readonly {readonly type: 'route'; readonly key: string; readonly params?: object}[]
}
export interface Screen {
  readonly name: AnyScreenId
  readonly params?: object
}

let lastKey = 0
const route = ({name, params}: Screen): Route => ({key: `${name}-${++lastKey}`, name, ...(params && {params})})
const top = (stack: StackRoutes | undefined) => stack?.routes[stack.index ?? stack.routes.length - 1]
const front = (state: RootRoutes) => state.routes[state.index]!
/** Nested routes given without `stale: false` are completed by their stack. */
const stackWith = (old: StackRoutes | undefined, routes: readonly Route[]): StackRoutes => ({
  ...old,
  routes,
  index: routes.length - 1,
})

export const current = (state: RootRoutes) => top(front(state).state)

export function pushed(state: RootRoutes, name: AnyScreenId, params?: object): RootRoutes {
  const stack = stackOf(name, front(state).name as StackId)
  const index = state.routes.findIndex(({name}) => name === stack)
  const target = state.routes[index]!
  const history = state.history ?? []
  const visited = history.some(({key}) => key === target.key)
  const screens = visited ? (target.state?.routes ?? []) : []
  return show(state, index, stackWith(visited ? target.state : undefined, [...screens, route({name, params})]), [
    ...history.filter(({key}) => key !== target.key),
    {type: 'route', key: target.key!},
  ])
}

/** Undefined when there is nowhere to go back to. */
export function popped(state: RootRoutes): RootRoutes | undefined {
  const shown = front(state)
  const screens = shown.state?.routes ?? []
  if (screens.length > 1) return show(state, state.index, stackWith(shown.state, screens.slice(0, -1)), state.history)
  const history = (state.history ?? []).slice(0, -1)
  const before = history.at(-1)
  const index = state.routes.findIndex(({key}) => key === before?.key)
  if (index < 0) return undefined
  const routes = state.routes.map(item => (item === shown ? {key: item.key, name: item.name} : item))
  return {...state, routes, index, history}
}

/** Replaces the whole state. Consecutive screens of the same stack are stacked in that order. */
export function replaced(state: RootRoutes, screens: readonly Screen[]): RootRoutes {
  const groups: {stack: string; routes: Route[]}[] = []
  for (const screen of screens) {
    const stack = stackOf(screen.name, (groups.at(-1)?.stack ?? front(state).name ?? STACK_INIT) as StackId)
    if (groups.at(-1)?.stack !== stack) groups.push({stack, routes: []})
    groups.at(-1)!.routes.push(route(screen))
  }
  // A stack can be shown once only: its last group wins.
  const last = new Map<string, (typeof groups)[number]>()
  for (const group of groups) {
    last.delete(group.stack)
    last.set(group.stack, group)
  }
  const routes = state.routes.map(({key, name}) => {
    const group = last.get(name)
    if (!group) return {key, name}
    // A stack in the background would be restored with its old screens, so it gets a new key.
    return {
      key: name === front(state).name ? key : `${name}-${++lastKey}`,
      name,
      state: stackWith(undefined, group.routes),
    }
  })
  const history = [...last.keys()].map(name => ({
    type: 'route' as const,
    key: routes.find(item => item.name === name)!.key!,
  }))
  return {...state, routes, index: routes.findIndex(({key}) => key === history.at(-1)!.key), history}
}

function show(state: RootRoutes, index: number, stack: StackRoutes, history: RootRoutes['history']): RootRoutes {
  return {
    ...state,
    index,
    history,
    routes: state.routes.map((item, i) => (i === index ? {key: item.key, name: item.name, state: stack} : item)),
  }
}
