/** Once a game, three players wake up in ribbons. All but werewolves are blocked, until one gives their life or the yule wolf dies. */
import {onPlayers} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, findEffects, hasEffect, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Players are selected in `targets`, and `onDayStart` ties the living ones with a `ribbons` effect
 * each. Those effects link a wearer to the wolf and to the fellow wearers: the blocking, the
 * sacrifice and the view all work from them. `progress` outlives the effects and remembers that
 * the ability was used and whether somebody gave their life.
 */
const RIBBONS = 'ribbons'
const COUNT = 3
export const targets = choice('yule-wolf', {max: COUNT, persists: true})
/**
 * `isTied` is not reset when the ribbons come off, which limits this to once a game.
 */
const progress = memory('yule-wolf', () => ({isTied: false, hasSacrifice: false}))

/**
 * Several yule wolves may have tied the same player.
 */
const wolvesWhoTied = (game: Game, target: Seat) =>
  game.seatsOf(findEffects(game, {kind: RIBBONS, target}).map(({sourceId}) => sourceId))
const untie = (game: Game, source: Seat) => removeEffects(game, findEffects(game, {kind: RIBBONS, source}))

/** Somebody in ribbons may have changed sides overnight. */
function tightenRibbons(game: Game) {
  for (const ribbons of findEffects(game, {kind: RIBBONS})) {
    const wearer = game.seatOf(ribbons.targetId)!
    // Worked out anew each morning, so a wearer who joined the werewolves is no longer blocked.
    ribbons.blocks = wearer.isAlive && !wearer.isWerewolf
  }
}

export const yuleWolf: Role = {
  id: 'yule-wolf',
  commands: {
    'yule-wolf-select': onPlayers(
      {when: 'any', if: (game, self) => !progress(self).isTied && (game.day > 1 || !game.isNight)},
      (game, self, chosen) => {
        // None or three: an empty list withdraws the selection, one or two are refused.
        if (chosen.length !== 0 && chosen.length !== COUNT) return false
        targets.set(game, self, chosen)
      },
    ),
  },
  view: (game, self) => ({
    'yule-wolf-state': {
      targetPlayerIds: targets.ids(game, self),
      selectedPlayerIds: progress(self).isTied ? targets.ids(game, self) : [],
      playerKilled: progress(self).hasSacrifice,
    },
  }),
  onDayStart(game, self) {
    // If one of three died overnight, the other two are tied. If all died, `isTied` stays false
    // and the wolf may select again.
    const living = targets.all(game, self).filter(seat => seat.isAlive)
    if (progress(self).isTied || !living.length) return
    progress(self).isTied = true
    for (const target of living) addEffect(game, {kind: RIBBONS, source: self, target, during: 'game'})
    // The new effects have no `blocks` yet. Setting it here makes the order of this hook and the
    // global one irrelevant.
    tightenRibbons(game)
  },
  onDeath(game, self, {target}) {
    if (target === self) untie(game, self)
  },
  global: {
    onDayStart: tightenRibbons,
    // A wearer's death takes off their own ribbons only; the fellows stay tied.
    onDeath: (game, {target}) => removeEffects(game, findEffects(game, {kind: RIBBONS, target})),
    commands: {
      'yule-wolf-self-sacrifice': {
        when: 'any',
        ignoresBlock: true,
        if: (game, self) => hasEffect(game, self, RIBBONS) && !self.isWerewolf,
        run(game, self) {
          // The fellows are untied before the kill, so they are already free when this death is
          // handled.
          for (const wolf of wolvesWhoTied(game, self)) {
            progress(wolf).hasSacrifice = true
            untie(game, wolf)
          }
          kill(game, self, 'YULE_WOLF_SACRIFICE')
        },
      },
    },
    view(game, viewer) {
      const fellows = viewer
        ? wolvesWhoTied(game, viewer).flatMap(source => targetsOf(game, {kind: RIBBONS, source}))
        : []
      // A viewer in ribbons is among `fellows`, so an empty list means they wear none. The last
      // wearer still gets `selected: true`, with no other ids.
      if (!fellows.length) return {}
      const selectedPlayerIds = fellows.flatMap(seat => (seat === viewer ? [] : seat.id))
      return {'yule-wolf-self-selected': {selected: true, selectedPlayerIds}}
    },
  },
}
