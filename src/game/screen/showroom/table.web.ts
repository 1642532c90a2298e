/** A game among bots in this page, played quickly up to the moment that is asked for. From there on it goes at its own pace, and you have a seat. */
import * as avataaars from '@dicebear/avataaars'
import {createAvatar} from '@dicebear/core'
import type {PlainObject} from '~/base/record'
import {ImageInfo} from '~/core/records/imageInfo'
import {unpack} from '~/game/protocol/kit'
import {commandMessage, type Command} from '~/game/protocol/messages'
import {startBotTable} from '../../../../server/games/bots/botTable.ts'
import {QuickClock} from '../../../../server/games/engine/clock.ts'
import {NAMES} from '~/game/screen/showroom/names'
import {deal, rolesFor} from '../../../../server/games/deal.ts'
import {Random} from '../../../../server/games/engine/random.ts'
import {settingsOf} from '../../../../server/games/engine/settings.ts'

/** In the measures of the app's own figures. */
function look(seed: string): PlainObject {
  // The new view box adds 18 units on the left, 2 on the right and 56 above, and the drawing still
  // stands on the lower edge (-56 + 336 = 280).
  const drawn = createAvatar(avataaars, {seed, style: ['default']})
    .toString()
    .replace('viewBox="0 0 280 280"', 'viewBox="-18 -56 300 336" width="300" height="336"')
  // 100 by 112 has the same proportions as 300 by 336, so the picture is not distorted. The
  // drawing travels inside the record as a data address, and no image has to be fetched.
  const file: object = new ImageInfo({fileName: `${seed}.png`, width: 100, height: 112}, 'avatars')
  return {renderedAvatarImage: Object.assign(file, {source: {uri: `data:image/svg+xml,${encodeURIComponent(drawn)}`}})}
}

interface Moment {
  readonly seed: string
  readonly seats: number
  readonly self: number
  readonly role: string
  readonly day: number
  readonly phase: string
  /** In seconds, from the phase's start. */
  readonly after: number
  readonly settings: object
}
type Hear = (event: string, payload: unknown) => void

export function openTable({seed, seats, self, role, day, phase, after, settings: wished}: Moment, hear: Hear) {
  // One generator goes through the choice of roles, the deal and the bots' table in that order.
  // Moving one of these calls can change the game that a seed gives.
  const random = new Random(seed)
  const clock = new QuickClock()
  const roles = rolesFor(seats, [], random)
  // What is wished may replace the roles named in the settings, but not the two size flags, which
  // come last and follow the seats.
  const settings = settingsOf({roles, ...wished, is9PlayerGame: seats === 9, is25PlayerGame: seats === 25})
  const people = NAMES.slice(0, seats).map(username => ({
    id: username.toLowerCase(),
    username,
    level: 12,
    items: look(username),
  }))
  // `self` has to be an index below `seats`, otherwise there is nobody here to read an id from.
  const own = people[self]!.id
  let isLive = false
  // Asked anew at each call: while the game is played forward no seat is taken, and afterwards
  // only the own one is.
  const isTaken = (playerId: string) => isLive && playerId === own
  const {game} = startBotTable({
    id: 'showroom',
    seed,
    clock,
    random,
    settings,
    people,
    roles: deal(roles, [{seat: self, role}], random),
    isTaken,
    watch(to, event, payload) {
      if (isTaken(to)) hear(event, payload)
    },
  })
  // With `reveal` the condition holds from the start. A game that ends before the wished day and
  // phase stops the run too, so it does not go on for ever.
  clock.runUntil(() => phase === 'reveal' || game.isOver || (game.day === day && game.phase === phase && game.isOpen))
  // The own seat is not taken yet, so these seconds pass unheard as well. Only the next line hands
  // it over.
  clock.pass(after * 1000)
  isLive = true

  return {
    own,
    game,
    // Since earlier events were not passed on, this is how the page catches up with the game.
    snapshot: () => game.snapshot(own),
    act: (command: string, raw: unknown) =>
      game.act(own, command as Command, unpack(commandMessage(command as Command), raw) as never),
    pass: (ms: number) => clock.pass(ms),
    /** As if its phase were over. */
    next: () => game.endPhase(),
  }
}
