/** Entrances up to three players in one night and drowns two of them a night afterwards. A new song replaces the last. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {reach} from './reach.ts'

/**
 * Links one night to a later one through a stored song. The commands only fill two choices,
 * players to enchant and players to drown; the attack step drowns first and then records whom the
 * new song reached, and on which day. Only players in the stored song can be drowned, so a pick
 * made tonight cannot be drowned until a later night.
 */
const MAX_PICKS = 3
const MAX_DROWNINGS = 2
const picks = choice('siren-entrance', {max: MAX_PICKS})
const drowning = choice('siren-drown', {max: MAX_DROWNINGS})
const song = memory('siren-song', (): {playerIds: string[]; day?: number} => ({playerIds: []}))

const livingPicks = (game: Game, self: Seat) => picks.all(game, self).filter(seat => seat.isAlive)

/** By the newer rules a night is for singing or for drowning. By the older ones she must sing first, and a song lasts two nights. */
function mayDrown(game: Game, self: Seat) {
  const {day} = song(self)
  if (day === undefined || drowning.ids(game, self).length === MAX_DROWNINGS) return false
  const hasSung = livingPicks(game, self).length > 0
  // By the older rules a song of day 3 still serves on day 5, since 5 - 3 is 2, but not on day 6.
  // By the newer ones any living pick of tonight rules out drowning.
  return game.flags.season41RoleQOLRoles?.includes('siren') ? !hasSung : hasSung && game.day - day <= 2
}

function isDrownable(game: Game, self: Seat, target: Seat) {
  const isTaken = [...picks.all(game, self), ...drowning.all(game, self)].includes(target)
  return song(self).playerIds.includes(target.id) && !isTaken && mayHarm(game, self, target)
}

export const siren: Role = {
  id: 'siren',
  commands: {
    'siren-entrance': onPlayer({when: 'night', if: (game, self) => !drowning.get(game, self)}, (game, self, target) => {
      // Dead picks are dropped first, so they do not use up one of the three places.
      const picked = livingPicks(game, self)
      // With three living picks a fourth player is refused, but one of the three can still be
      // taken back.
      if (picked.length === MAX_PICKS && !picked.includes(target)) return false
      picks.set(game, self, picked)
      picks.toggle(game, self, target)
    }),
    'siren-drown': onPlayer({when: 'night', if: mayDrown, target: isDrownable}, drowning.toggle),
  },
  view(game, self) {
    const drownedPlayerIds = game.isNight ? drowning.ids(game, self) : []
    return {
      'siren-state': {
        day: game.day,
        selectedPlayerIds: game.isNight ? picks.ids(game, self) : [],
        enchantedPlayerIds: song(self).playerIds,
        selectedDay: song(self).day,
        killedPlayerCount: drownedPlayerIds.length,
        drownedPlayerIds,
      },
    }
  },
  night: {
    attack(game, self) {
      for (const target of drowning.all(game, self)) attack(game, {target, cause: 'SIREN', by: self})
      const playerIds = reach(game, self, picks.all(game, self)).map(({id}) => id)
      // If the song reaches nobody, the old one stays with its day and its players. Otherwise both
      // are replaced together, so the day always belongs to the listed players.
      if (playerIds.length) Object.assign(song(self), {playerIds, day: game.day})
    },
  },
  global: {
    view(game, viewer) {
      const songs = game.seats.filter(({role}) => role === 'siren').map(song)
      // Songs that do not hold the viewer turn into an empty list, which flatMap drops. A viewer
      // held by songs of day 2 and day 4 is shown 4.
      const days = songs.flatMap(({playerIds, day}) => (viewer && playerIds.includes(viewer.id) && day) || [])
      return days.length ? {'siren-self-enchanted': {day: Math.max(...days)}} : {}
    },
  },
}
