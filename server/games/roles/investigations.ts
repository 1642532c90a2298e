/** What the roles that look for killers have in common. */
import {onPlayer} from '../engine/abilities.ts'
import {killerOf} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Seat} from '../engine/seat.ts'
import {visit, visitsOfNight} from '../engine/visits.ts'

/** Up to two players to watch tonight. One who dies meanwhile stays on the list and frees a place. */
export function watchList(name: string) {
  const watched = choice(name, {max: Infinity})
  return {
    ...watched,
    toggle(game: Game, self: Seat, target: Seat) {
      const others = watched.all(game, self).filter(seat => seat.isAlive && seat !== target)
      if (others.length >= 2) return false
      watched.toggle(game, self, target)
    },
    visitAll(game: Game, self: Seat) {
      for (const target of watched.all(game, self)) visit(game, self, target)
    },
  }
}

/** Whom the player has really reached tonight, after redirects. */
export const hostsOf = (game: Game, self: Seat) =>
  game.seatsOf(visitsOfNight(game).flatMap(({visitorId, targetId}) => (visitorId === self.id ? targetId : [])))

/** The killers among some other players, living ones if possible. In the order of the seats, which gives nothing away. */
export function suspectsAround(game: Game, self: Seat, killers: readonly Seat[], decoyCount: number) {
  const others = game.random.shuffle(game.seats.filter(seat => seat !== self && !killers.includes(seat)))
  const decoys = others.sort((a, b) => Number(b.isAlive) - Number(a.isAlive)).slice(0, decoyCount)
  return [...new Set([...killers, ...decoys])].sort((a, b) => a.gridIdx - b.gridIdx)
}

/** One of the killers' victims each night, and each of them once. */
export function inquest(name: string, onExamined: (game: Game, self: Seat, body: Seat, killer: Seat) => void) {
  const body = choice(name)
  const checkedIds = memory(`${name}/checked`, (): string[] => [])
  const victimsOf = (game: Game) => game.seats.filter(seat => !seat.isAlive && killerOf(game, seat))
  return {
    examine: onPlayer(
      {
        when: 'night',
        if: (game, self) => !body.get(game, self),
        target: (game, self, target) => victimsOf(game).includes(target) && !checkedIds(self).includes(target.id),
      },
      (game, self, target) => {
        body.set(game, self, [target])
        checkedIds(self).push(target.id)
        onExamined(game, self, target, killerOf(game, target)!)
      },
    ),
    view: (game: Game, self: Seat) => ({
      targetPlayerId: body.get(game, self)?.id,
      victimIds: victimsOf(game).map(({id}) => id),
      checkedPlayerIds: checkedIds(self),
    }),
  }
}
