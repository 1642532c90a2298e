/** Twice per game poisons a player: no guard helps them against that night's attack of the pack. */
import {onPlayer} from '../engine/abilities.ts'
import {isPackAttack} from '../engine/attacks.ts'
import {isBlocked} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import type {Role} from '../engine/role.ts'
import {paidChoice} from './paidChoice.ts'

const victim = paidChoice('toxic-wolf', 2)
/** For the coming night. Under the older rules the choice is made in the night itself, from the second one on. */
const picksByDay = ({flags}: Game) => !!flags.season37RoleQOLRoles?.includes('toxic-wolf')
const mayPick = (game: Game) => (picksByDay(game) ? !game.isNight : game.isNight && game.day > 1)

function poisonedIds(game: Game) {
  if (!game.isNight) return []
  const wolves = game.seats.filter(({role}) => role === 'toxic-wolf')
  const victims = picksByDay(game)
    ? wolves.flatMap(wolf => victim.previous(game, wolf))
    : wolves.flatMap(wolf => (isBlocked(game, wolf) ? [] : victim.all(game, wolf)))
  return victims.map(({id}) => id)
}

export const toxicWolf: Role = {
  id: 'toxic-wolf',
  commands: {'toxic-wolf-poison': onPlayer({when: 'any', if: mayPick, target: 'nonWerewolf'}, victim.toggle)},
  view: (game, self) => ({
    'toxic-wolf-state': {
      day: game.day,
      selectionTargetPlayerIds: victim.ids(game, self),
      selectedTargetPlayerIds: poisonedIds(game),
      remainingUses: victim.left(self),
    },
  }),
  global: {
    view(game, viewer) {
      const targetPlayerIds = viewer && game.knowsPack(viewer) ? poisonedIds(game) : []
      return targetPlayerIds.length ? {'toxic-wolf-poisoned': {targetPlayerIds, day: game.day}} : {}
    },
    beforeAttack(game, attack) {
      if (!isPackAttack(attack) || !poisonedIds(game).includes(attack.target.id)) return
      attack.pierces ??= 'guards'
      attack.cause = 'WEREWOLVES_VOTE_TOXIC'
    },
  },
}
