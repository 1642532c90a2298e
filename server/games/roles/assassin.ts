/**
 * Gives crowns during the discussion; nobody can vote against their wearers that day. The last one or two assassins win.
 * At the convention the most votes are enough, a tie goes to one run-off, and the favourite of the dead earns a crown.
 */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, hasEffect, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, sharedMemory, uses} from '../engine/memory.ts'
import type {Outcome} from '../engine/outcome.ts'
import {postPrivately} from '../engine/privateChat.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {Votes} from '../engine/votes.ts'
import {villageLeaders} from '../engine/voting.ts'

/**
 * Starts at one and can grow, as the favourite of the dead is given another.
 */
export const crowns = uses('assassin', 1)
/**
 * Has no limit of its own, because the number of crowns left changes; toggleCrown enforces it.
 */
const crowned = choice('assassin', {max: Infinity})
/**
 * One record for the whole game, not for each assassin.
 */
const convention = sharedMemory('assassin', () => ({deadVote: {} as Record<string, string>, runOffDay: 0}))

const isConvention = (game: Game) => !!game.settings.assassinsConvention
const idsWith = (game: Game, kind: string) => targetsOf(game, {kind}).map(({id}) => id)
const immunity = (game: Game) => ({
  immunePlayerIds: idsWith(game, 'outOfRunOff'),
  playersImmuneByCrown: idsWith(game, 'crown'),
})
/** A crown that was meant for somebody who has died since is free again. */
const livingCrowned = (game: Game, self: Seat) => crowned.all(game, self).filter(({isAlive}) => isAlive)

/**
 * Taking a crown back is always possible, a new one only while fewer are planned than are left.
 * With two left and two living wearers a third is refused; if one of the wearers dies, it is
 * accepted.
 */
function toggleCrown(game: Game, self: Seat, target: Seat) {
  const wearers = livingCrowned(game, self)
  if (!wearers.includes(target) && wearers.length >= crowns.left(self)) return false
  crowned.toggle(game, self, target)
  return true
}

/**
 * Returning true asks for the vote to be repeated. The day is noted first, so a second tie on the
 * same day returns false.
 */
function startRunOff(game: Game) {
  const {targets} = villageLeaders(game)
  if (!isConvention(game) || targets.length < 2 || convention(game).runOffDay === game.day) return false
  convention(game).runOffDay = game.day
  // Everybody but the tied leaders is barred from votes. Crown wearers are skipped, since their
  // crown bars votes already.
  for (const target of game.living)
    if (!targets.includes(target.id) && !hasEffect(game, target, 'crown'))
      addEffect(game, {kind: 'outOfRunOff', target, during: 'day', barsVotesAgainst: true})
  game.report('all', 'assassin', 'chat_assassin_run_off')
  return true
}

/**
 * Votes for somebody who has died since are left out, and the record is emptied even if nobody
 * earns a crown. Chance decides between equal leaders. The favourite need not be an assassin.
 */
function rewardFavourite(game: Game) {
  const votes = new Votes('day-village')
  for (const [voterId, targetId] of Object.entries(convention(game).deadVote))
    if (game.seatOf(targetId)?.isAlive) votes.set(voterId, targetId)
  convention(game).deadVote = {}
  const favourite = game.seatOf(game.random.pick(votes.leaders().targets))
  if (!favourite) return
  crowns.add(favourite)
  game.report('all', 'assassin', 'chat_assassin_crown_earned', favourite)
}

/**
 * Takes over only when all the living are assassins and nothing has been declared. Three or more
 * get undefined instead of the usual outcome, so the game goes on; two share a tie and one wins
 * alone.
 */
function outcome(game: Game, usual: Outcome | undefined): Outcome | undefined {
  const {living} = game
  if (game.declaredOutcome || !living.length || living.some(({team}) => team !== 'ASSASSIN')) return usual
  if (living.length > 2) return undefined
  const status = living.length === 1 ? 'STATUS_GAME_OVER_WINNER_ASSASSIN' : 'STATUS_GAME_OVER_ASSASSIN_TIE'
  return {
    status,
    winners: living,
    xpReasons: Object.fromEntries(living.map(({id}) => [id, 'GAME_RESULT_WIN_ASSASSIN'])),
  }
}

export const assassin: Role = {
  id: 'assassin',
  commands: {
    'assassin-give-immunity': onPlayer({when: 'discussion', target: 'living'}, toggleCrown),
    'game-chat-private-msg': {when: 'any', isChat: true, run: postPrivately},
  },
  view: (game, self) => ({
    'assassin-state': {
      immunities: crowns.left(self),
      targetPlayerIds: crowned.ids(game, self),
      ...immunity(game),
      immuneDay: game.day,
      deadVote: convention(game).deadVote,
    },
  }),
  // Until now the crowns were only planned and could be changed at no cost. Here each living
  // wearer gets the effect and costs one crown, and the plan is cleared so that it is not paid for
  // twice.
  onVotingStart(game, self) {
    for (const target of livingCrowned(game, self)) {
      addEffect(game, {kind: 'crown', source: self, target, during: 'day', barsVotesAgainst: true})
      crowns.spend(game, self)
    }
    crowned.clear(game, self)
  },
  global: {
    commands: {
      'game-vote-of-the-dead': {
        when: 'voting',
        actor: 'dead',
        ignoresBlock: true,
        if: isConvention,
        // Stored under the voter's id, so a later vote replaces the earlier one.
        run(game, self, {targetPlayerId}) {
          if (!game.seatOf(targetPlayerId)?.isAlive) return false
          convention(game).deadVote[self.id] = targetPlayerId
          return true
        },
      },
    },
    view: game => ({
      'assassin-immune-players': {...immunity(game), day: game.day},
      'assassin-dead-vote': {deadVote: convention(game).deadVote},
    }),
    // With undefined the convention rule stays out of it.
    votesNeeded: game => (isConvention(game) ? 1 : undefined),
    repeatsVoting: startRunOff,
    onDayEnd: rewardFavourite,
    outcome,
  },
}
