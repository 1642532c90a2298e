/** Compares one living player's team with that of the last player who died the day before. */
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {appearanceOf, inspect} from '../engine/identity.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {noteFinding} from './findings.ts'

/**
 * Compares a living player with the one mourned from the day before, at most once a night. The
 * command does the comparison at once, notes and reports it, and stores the result for the view.
 * mourned decides both whether the command is open and whom the view names.
 */
const listener = choice('violinist')
const resultOf = memory('violinist', (): {hasDeadTeammate?: boolean; resultTeam?: string | undefined} => ({}))

function mourned(game: Game) {
  // At night with day 4 this looks for the last death by day on day 3. Night deaths and suicides
  // are passed over.
  const death = game.state.deaths.findLast(
    ({day, atNight, cause}) => day === game.day - 1 && !atNight && cause !== 'SUICIDE',
  )
  return game.isNight ? game.seatOf(death?.targetId) : undefined
}

export const violinist: Role = {
  id: 'violinist',
  commands: {
    'violinist-select': onPlayer(
      {when: 'night', if: (game, self) => !!mourned(game) && !listener.get(game, self)},
      (game, self, target) => {
        const dead = mourned(game)!
        const {role, team} = appearanceOf(game, dead)
        const hasDeadTeammate = inspect(game, self, target).team === team
        // The stored choice also closes the command for the rest of the night.
        listener.set(game, self, [target])
        noteFinding(game, self, {targetPlayerId: target.id, targetPlayer2Id: dead.id, isSus: hasDeadTeammate})
        // The team is named only if the death has already shown it.
        Object.assign(resultOf(self), {hasDeadTeammate, resultTeam: dead.shownRole === role ? team : undefined})
        game.report(
          [self],
          'violinist',
          `role_violinist_target_teammate_${hasDeadTeammate ? 'dead' : 'not_dead'}_deprecated`,
          target,
          dead,
        )
      },
    ),
  },
  view(game, self) {
    // resultOf isn't emptied between nights, so its content is sent only beside a current choice.
    const target = game.isNight && listener.get(game, self)
    return {
      'violinist-state': {
        comparedPlayerId: mourned(game)?.id,
        ...(target && {targetPlayerId: target.id, ...resultOf(self)}),
      },
    }
  },
}
