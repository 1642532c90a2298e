/**
 * What the game server tells becomes actions. Each part of the game and each role has a table of its own:
 *
 *     hear({'game-info': gameInfoSet})
 *
 * A handler gives the actions that follow from the payload, and operations for what else has to be done: those before the
 * first action run before the change, the others after it.
 */
import {Logger} from '~/base/logger'
import {rootReducer, batch, type Action, type Dispatch, type Operation, type RootState} from '~/base/store'
import {currentGame, type Game} from '~/game/connection/currentGame'
import {unpack} from '~/game/protocol/kit'
import {eventMessage, isServerEvent, serverEvents, type PayloadOf, type ServerEvent} from '~/game/protocol/messages'

type Consequence = Action | Operation<unknown>
export type Handler<E extends ServerEvent> = (
  payload: PayloadOf<E>,
  state: RootState,
) => Consequence | readonly Consequence[] | undefined
export type EventHandlers = {readonly [E in ServerEvent]?: Handler<E>}
interface Store {
  readonly dispatch: Dispatch
  getState(): RootState
}

const handlers = new Map<ServerEvent, Handler<any>>()
const order = Object.keys(serverEvents) as ServerEvent[]

/** The roles' code may still be loading when the first events for them arrive: those wait here, for this game only. */
const MOST_WAITING = 1000
let waiting: {readonly game: Game; readonly store: Store; readonly events: [ServerEvent, unknown][]} | undefined

export const isHeard = (name: ServerEvent) => handlers.has(name)

export function hear(table: EventHandlers) {
  for (const [name, handler] of Object.entries(table)) handlers.set(name as ServerEvent, handler as Handler<any>)
  if (!waiting || waiting.game.isOver) return
  const {store, events} = waiting
  const ready = events.filter(([name]) => name in table)
  waiting = {...waiting, events: events.filter(([name]) => !(name in table))}
  for (const event of ready) carryOut(store, [event])
}

function keepForLater(store: Store, event: [ServerEvent, unknown]) {
  const game = currentGame()
  if (waiting?.game !== game) waiting = {game, store, events: []}
  if (waiting.events.length < MOST_WAITING) waiting.events.push(event)
}

/** All that one message tells is one change, so that whoever watches the store looks once. Each part sees what the parts before it have changed. */
function carryOut(store: Store, events: readonly [ServerEvent, unknown][]) {
  const before: Operation<unknown>[] = []
  const actions: Action[] = []
  const after: Operation<unknown>[] = []
  let state = store.getState()
  for (const [name, payload] of events)
    try {
      const handler = handlers.get(name)
      if (!handler) {
        keepForLater(store, [name, payload])
        continue
      }
      const consequences = [handler(payload, state) ?? []].flat() as Consequence[]
      const changes = consequences.filter(each => typeof each !== 'function')
      const first = consequences.findIndex(each => typeof each !== 'function')
      if (events.length > 1) state = changes.reduce(rootReducer, state)
      actions.push(...changes)
      consequences.forEach((each, i) => {
        if (typeof each === 'function') (i < first ? before : after).push(each)
      })
    } catch (error) {
      Logger.logError(error)
    }
  for (const operation of before) void run(store, operation)
  try {
    if (actions.length) store.dispatch(actions.length === 1 ? actions[0]! : batch(...actions))
  } catch (error) {
    Logger.logError(error)
  }
  for (const operation of after) void run(store, operation)
}
async function run({dispatch}: Store, operation: Operation<unknown>) {
  try {
    await dispatch(operation)
  } catch (error) {
    Logger.logError(error)
  }
}

/**
 * The states that each server has told, and whether that was before the connection was lost: such a state may have ended
 * since. What has been told on the present connection has not, even if a snapshot lacks it.
 */
const toldStates = new WeakMap<Store, Map<ServerEvent, {readonly isStale: boolean}>>()
function statesToldTo(store: Store) {
  const states = toldStates.get(store) ?? new Map<ServerEvent, {readonly isStale: boolean}>()
  toldStates.set(store, states)
  return states
}

/** For when a lost connection is back: the next snapshot ends the states that it no longer holds. */
export function connectionWasLost(store: Store) {
  const states = statesToldTo(store)
  for (const name of states.keys()) states.set(name, {isStale: true})
}

/** A snapshot is read part by part, in the order of the protocol. */
function partsOf(store: Store, snapshot: Readonly<Record<string, unknown>>) {
  const states = statesToldTo(store)
  return order.flatMap((name): [ServerEvent, unknown][] => {
    const message = eventMessage(name)
    const hasEnded = !(name in snapshot) && states.get(name)?.isStale
    if (hasEnded) states.delete(name)
    const payload = hasEnded ? message.ended : name in snapshot && message.isState && unpack(message, snapshot[name])
    return payload ? [[name, payload]] : []
  })
}

/** Never throws: a message that is unknown, damaged or incomplete is passed over. */
export function receive(store: Store, name: string, raw: unknown) {
  const payload = isServerEvent(name) ? unpack(eventMessage(name), raw) : undefined
  if (payload === undefined) {
    Logger.logErrorDev(`The game server said ${name} in a way that nobody understands`)
    return
  }
  const isSnapshot = name === 'game-snapshot'
  const events = isSnapshot ? partsOf(store, payload) : [[name, payload] as [ServerEvent, unknown]]
  for (const event of isSnapshot ? Object.keys(payload) : [name])
    if (isServerEvent(event) && eventMessage(event).isState) statesToldTo(store).set(event, {isStale: false})
  carryOut(store, events)
}
