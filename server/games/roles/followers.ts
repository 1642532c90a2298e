/** What the roles that gather followers share: whose side somebody is on, who can be won over, and messages by day. */
import {Team, type TeamId} from '~/roles/records/team'
import {mayHarm} from '../engine/abilities.ts'
import {cleaned} from '../engine/chats.ts'
import {findEffects, hasEffect, traitOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import type {Seat} from '../engine/seat.ts'

/** An effect for one who keeps role and team, but wins with `data.team`. */
export const SWORN = 'sworn'

export const swornTeam = (game: Game, seat: Seat) =>
  findEffects(game, {kind: SWORN, target: seat})[0]?.data?.team as TeamId | undefined
export const allegianceOf = (game: Game, seat: Seat) => swornTeam(game, seat) ?? seat.team
export const livingAllies = (game: Game, team: TeamId) => game.living.filter(seat => allegianceOf(game, seat) === team)

/** Werewolves, killers and those who follow somebody else resist. */
export function isConvertible(game: Game, by: Seat | undefined, target: Seat) {
  const isFree = target.team === 'VILLAGER' || Team.VOTING_TEAMS.includes(target.team)
  return isFree && !hasEffect(game, target, SWORN) && (by ? mayHarm(game, by, target) : target.isAlive)
}

/** A line of the public chat that only the readers get; `mark` gives it its colour. Refused when nobody else would read it. */
export function sendToFollowers(game: Game, writer: Seat, readers: readonly Seat[], mark: string, msg: string) {
  const text = cleaned(msg)
  if (!text || traitOf(game, writer, 'mutes') || readers.every(reader => reader === writer)) return false
  const line = game.line({msg: text, authorId: writer.id, authorAlive: true, msgArgs: {[mark]: true}})
  game.say(line, [...new Set([writer, ...readers])])
  return true
}
