/*
 * Simulates a whole game, keeps the events sent to one seat, and replays them into a real store
 * without a browser. After each event every query about the game is asked again on the new state,
 * and the time and the recomputations are noted per event. Two replays are thrown away, then five
 * are evaluated by their medians. The same timing around an action named NOTHING gives the cost of
 * the asking itself.
 */
import {createStore} from '~/base/createStore'
import {select, type Query} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import '~/game/roles/all'
import {seats} from '~/game/board/seats'
import {showsVoteCount, voteTargetOf} from '~/game/board/votes/visibleVotes'
import {gameStateCleared} from '~/game/state/slice'
import {simulate, type SentEvent} from '../../server/games/simulate.ts'
import {gameQueries} from '../../tests/simulation/gameQueries.ts'
import type {Measure} from '../run.ts'

/** What each event of a game of sixteen costs the app: the change, and every question about the game and its seats asked again. */
export const gameEvent: Measure = () => {
  let computed = 0
  const questions = seats.slice(0, 16).map(seat => ({
    ...seat,
    showsVoteCount: showsVoteCount(seat),
    voteTarget: voteTargetOf(seat),
    /** Works something out for each seat, like a role. */
    benchCounts: select([seat.player, seat.isPlayerAlive, seat.votingCount], (player, isAlive, votes) => {
      // Runs when the selection really computes and not when it answers from memory, so the
      // counter shows which seats were disturbed.
      computed++
      return player && isAlive ? votes : 0
    }),
  }))
  // The entries mix queries with plain values, such as a seat's own fields; the functions are
  // taken as queries.
  const queries = [...gameQueries, ...questions].flatMap(queryOrTable =>
    Object.values(queryOrTable).filter((query): query is Query<unknown> => typeof query === 'function'),
  )

  const sent: SentEvent[] = []
  const {game} = simulate(4, {
    watch: each => {
      sent.push(each)
    },
  })
  const me = game.seats[0]!.id
  // The store stands for one player's app, so it gets just what the server would send to that
  // seat.
  const ownEvents = sent.filter(({to}) => to === me)
  const store = createStore()
  store.dispatch(ownPlayerSet({player: new Player({id: me})}))
  const took = (happens: () => void) => {
    const began = performance.now()
    happens()
    const state = store.getState()
    for (const query of queries) query(state)
    return performance.now() - began
  }
  const play = () => {
    // Each replay begins from a cleared game, or the events would meet what the last replay left.
    store.dispatch(gameStateCleared())
    return ownEvents.map(({event, payload}) => {
      // Turned into text before the clock starts: `receive` takes JSON, and writing it is not the
      // app's cost.
      const json = JSON.stringify(payload)
      const before = computed
      const ms = took(() => receive(store, event, json))
      return {event, ms, computed: computed - before}
    })
  }
  // The first games warm up the engine.
  play()
  play()
  // Some kinds come once in a game: one sample would measure a pause of the machine.
  const events = Array.from({length: 5}, play).flat()
  // Sorts a copy, so the caller's list keeps its order. An even length gives the upper of the two
  // middle values: 1, 2, 3, 4 gives 3.
  const middle = (list: readonly number[]) => [...list].sort((a, b) => a - b)[Math.floor(list.length / 2)]!
  const kinds = [...new Set(events.map(({event}) => event))]
  // Holds the chat lines of all five replays, so the sum of recomputations below covers the five
  // together.
  const lines = events.filter(({event}) => event === 'public-chat-line')
  return [
    {
      what: 'an empty dispatch, with every question about the game',
      value: middle(
        Array.from({length: 200}, () =>
          took(() => {
            store.dispatch({type: 'NOTHING', payload: {}})
          }),
        ),
      ),
      unit: 'ms',
    },
    {
      what: `an event of a game of 16, with ${queries.length} questions`,
      value: middle(events.map(({ms}) => ms)),
      unit: 'ms',
      limit: 2,
    },
    {
      what: 'the dearest kind of event',
      value: Math.max(...kinds.map(kind => middle(events.filter(({event}) => event === kind).map(({ms}) => ms)))),
      unit: 'ms',
      limit: 2,
    },
    {
      what: `seats that work something out again for ${lines.length} chat lines`,
      value: lines.reduce((sum, line) => sum + line.computed, 0),
      unit: 'seats',
      limit: 0,
    },
  ]
}
