/** What the werewolves who check players have in common: what they see, sharing it, and resigning to hunt. */
import type {TextKey} from '~/base/texts/strings'
import type {VotingId} from '~/game/protocol/ids'
import type {RoleId} from '~/game/protocol/kit'
import {deliver} from '../engine/chats.ts'
import type {Game} from '../engine/game.ts'
import {appearanceOf} from '../engine/identity.ts'
import {memory, sharedMemory} from '../engine/memory.ts'
import type {Ability, Rule} from '../engine/role.ts'
import {isWerewolfRole, type Seat} from '../engine/seat.ts'
import {roleSeenBy} from '../engine/view.ts'
import {visit} from '../engine/visits.ts'

/** A check by the pack: it is not fooled by a disguise as one of its own. */
export function roleSeenByPack(game: Game, self: Seat, target: Seat): RoleId {
  const host = visit(game, self, target)
  const {role} = appearanceOf(game, host)
  return isWerewolfRole(role) ? host.role : role
}

/** On phones the pack's chat takes the place of the night panel, and its first line only speaks of hunting. */
export function remindInPackChat(game: Game, self: Seat, text: TextKey) {
  const line = game.line({authorId: 'system', msgKey: 'game-role-result', msgArgs: {role: self.role, text, args: []}})
  deliver(game, {name: 'werewolves', event: 'werewolves-chat-line', readers: [self]}, line)
}

interface Info {
  readonly finderId: string
  readonly role: RoleId
  readonly isBlindWerewolfInfo: boolean
}
const packInfo = sharedMemory('werewolf-info', (): Record<string, Info> => ({}))

export function tellPack(game: Game, self: Seat, target: Seat, role: RoleId, isBlindWerewolfInfo = false) {
  packInfo(game)[target.id] = {finderId: self.id, role, isBlindWerewolfInfo}
}
/** The finder is left out, since the role's own state shows the result. */
export const sharedFindings: Rule = {
  view(game, viewer) {
    if (!viewer || !game.knowsPack(viewer)) return {}
    const entries = Object.entries(packInfo(game))
      .filter(([, {finderId}]) => finderId !== viewer.id)
      .map(([playerId, {role, isBlindWerewolfInfo}]) => [playerId, {role, isBlindWerewolfInfo}] as const)
    return entries.length ? {'game-werewolf-info': {werewolfInfo: Object.fromEntries(entries)}} : {}
  },
}

export const resignationOf = memory('pack-seer', () => ({resigned: false}))

/** By the roles that the player knows, which is how the app decides it too. */
const isLastWerewolf = (game: Game, self: Seat) =>
  !game.living.some(seat => seat !== self && isWerewolfRole(roleSeenBy(game, self, seat)))

export const stillSees = (game: Game, self: Seat) => !resignationOf(self).resigned && !isLastWerewolf(game, self)

export const resign: Ability<{}> = {
  when: 'any',
  fromDay: 2,
  ignoresBlock: true,
  if: stillSees,
  run(game, self) {
    resignationOf(self).resigned = true
    game.report([self], self.role, 'chat_wolf_seer_resigned')
  },
}

export const huntsOnceResigned = (game: Game, self: Seat, voting: VotingId) =>
  voting === 'werewolves' && stillSees(game, self) ? 0 : 1
