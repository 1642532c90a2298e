/** The modes that take a few lines each. */
import {votingIds} from '~/game/protocol/ids'
import type {Game} from '../engine/game.ts'
import {sharedMemory} from '../engine/memory.ts'
import type {Rule} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {boardSide} from '../engine/settings.ts'
import {makeCouple} from '../roles/lovers.ts'

/** At an odd table, one player stays single. */
export const allCoupled: Rule = {
  onStart(game) {
    const singles = game.random.shuffle(game.seats)
    while (singles.length > 1) makeCouple(game, singles.splice(0, 2))
  },
}

/** Whoever has not voted has voted against themselves. */
export const mandatoryVote: Rule = {
  onVotingEnd(game) {
    const votes = game.voting(votingIds.VOTING_DAY_VILLAGE)
    for (const {id} of game.living) if (!votes.of(id)) votes.set(id, id, 1)
  },
}

function neighboursOf(game: Game, {gridIdx}: Seat) {
  const side = boardSide(game.settings)
  const isNear = (other: number) =>
    Math.abs((other % side) - (gridIdx % side)) <= 1 &&
    Math.abs(Math.floor(other / side) - Math.floor(gridIdx / side)) <= 1
  return game.seats.filter(seat => isNear(seat.gridIdx))
}
/** The living hear only the eight seats around their own; the dead and spectators hear everybody. */
export const proximityChat: Rule = {
  hearers: (game, speaker) => [
    ...neighboursOf(game, speaker).map(({id}) => id),
    ...game.audience.filter(id => !game.seatOf(id)?.isAlive),
  ],
  view(game, viewer) {
    const heard = viewer?.isAlive ? neighboursOf(game, viewer) : game.seats
    return {'game-proximity-chat-set-state': {playerIds: heard.map(({id}) => id)}}
  },
}

export const clearChatDaily: Rule = {
  onNightStart(game) {
    if (game.day === 1) return
    game.publicChat.clear()
    game.tellAll('public-chat-history', [])
  },
}

const PHASES = ['nightDurationInMs', 'dayDiscussionDurationInMs', 'dayVotingDurationInMs'] as const
const chosenDurations = sharedMemory('random-phases', (): Record<string, number> => ({}))
/** Each phase lasts between half and one and a half of what the host chose. */
function drawDurations(game: Game) {
  const chosen = chosenDurations(game)
  const drawn = PHASES.map(phase => {
    chosen[phase] ??= game.settings[phase]
    return [phase, Math.round(chosen[phase] * (0.5 + game.random.next()))]
  })
  game.settings = {...game.settings, ...Object.fromEntries(drawn)}
  game.tellAll('game-settings', {gameSettings: game.settings})
}
export const randomPhaseDuration: Rule = {onStart: drawDurations, onDayEnd: drawDurations}
