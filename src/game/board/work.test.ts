/** How much work one event of the server causes, with every question about every seat asked again after it. */
import {expect, test, vi} from 'vitest'
import {rootReducer, select} from '~/base/store'
import {ChatMessage} from '~/game/records/chatMessage'
import {Victim} from '~/game/records/victim'
import {Voting} from '~/game/records/voting'
import {publicChatLineAdded} from '~/game/state/chats'
import {victimsAdded} from '~/game/state/deaths'
import {phaseTimeUpdated} from '~/game/state/phase'
import {seats, whoSitsThere} from '~/game/board/seats'
import {showsVoteCount, voteTargetOf} from '~/game/board/votes/visibleVotes'
import {cannotKillTargetCauseOfGameState} from '~/game/state/queries/bonds'
import {votingChanged} from '~/game/state/votes'
import {gameMoment} from '../../../tests/gameMoment'

const computed = vi.hoisted((): string[] => [])
vi.mock('~/base/store', async importOriginal => {
  const store = await importOriginal<typeof import('~/base/store')>()
  const select: typeof store.select = (inputs, compute) =>
    store.select(inputs, (...values) => {
      computed.push(compute.name || String(compute).slice(0, 60))
      return compute(...values)
    })
  return {...store, select}
})

/** Also what the board asks of the votes, and a role that works something out for each seat. */
const questions = seats.map(seat => ({
  ...seat,
  showsVoteCount: showsVoteCount(seat),
  voteTarget: voteTargetOf(seat),
  roleSeesVotes: select([seat.votingCount, seat.isPlayerAlive], function votesOfSeat(votes, alive) {
    return alive ? votes : 0
  }),
  roleMayChoose: select(
    [seat.playerId, seat.isPlayerAlive, whoSitsThere(cannotKillTargetCauseOfGameState)(seat.index)],
    function choiceOfSeat(id, alive, spared) {
      return !!id && alive && !spared
    },
  ),
}))

let state = rootReducer({}, gameMoment())

const ask = () =>
  questions.map(seat =>
    Object.fromEntries(
      Object.entries(seat).map(([name, query]) => [name, typeof query === 'function' ? query(state) : query]),
    ),
  )
function after(action: Parameters<typeof rootReducer>[1]) {
  const before = ask()
  computed.length = 0
  state = rootReducer(state, action)
  const now = ask()
  const changedSeats = now.flatMap((seat, i) =>
    Object.keys(seat).some(name => !Object.is(seat[name], before[i]![name])) ? [i] : [],
  )
  return {changedSeats, ofSeats: computed.filter(name => name.endsWith('OfSeat')).length, all: computed.length}
}

test('an event makes only those seats work that it changes', () => {
  expect(after(phaseTimeUpdated({seconds: 12}))).toEqual({changedSeats: [], ofSeats: 0, all: 0})
  // One list of lines for all bubbles is made anew; only its speaker's seat gets another one.
  expect(after(publicChatLineAdded({chatMessage: new ChatMessage({msg: 'It was not me', authorId: 'p3'})}))).toEqual({
    changedSeats: [3],
    ofSeats: 0,
    all: 1,
  })
  expect(
    after(publicChatLineAdded({chatMessage: new ChatMessage({msgKey: 'somebody-voted', authorId: 'system'})})),
  ).toEqual({changedSeats: [], ofSeats: 0, all: 1})
  // The voter shows a number, the target a vote.
  expect(after(votingChanged({voting: new Voting('day-village').setVote('p4', 'p7')}))).toEqual({
    changedSeats: [4, 7],
    ofSeats: 1,
    all: 1,
  })
  const death = after(victimsAdded({victims: [new Victim({targetPlayerId: 'p7', cause: 'VILLAGE_VOTE'})], ownId: 'p0'}))
  expect(death.changedSeats).toEqual([4, 7])
  expect(death.ofSeats).toBe(2)
  expect(death.all).toBeLessThan(8)
})
