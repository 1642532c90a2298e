/** The effects that the app knows by name. An effect of one of these kinds is reported without any code in its role. */
import type {GameSnapshot} from '~/game/protocol/messages'
import {appliesTo, findEffects, isVoteCancelled, type Effect} from './effects.ts'
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'

const PLAYER_EFFECTS = ['asleep', 'corrupted', 'influenced', 'concussed']
const DAY_EFFECTS = [
  'newMoon',
  'butcherFeeding',
  'jailedByJailer',
  'jailedByWarden',
  'shadowWolfDoubleVotes',
  'stormWolfHideVotes',
  'kittenConversion',
  'fogHidesVotes',
  'timeTravelerAbility',
]

function isVisible(game: Game, effect: Effect, viewer: Seat | undefined) {
  if (appliesTo(effect, viewer) || effect.visibleTo === 'all') return true
  if (!viewer || !effect.visibleTo) return false
  return effect.sourceId === viewer.id || (effect.visibleTo === 'pack' && game.knowsPack(viewer))
}

export function effectsView(game: Game, viewer: Seat | undefined): GameSnapshot {
  if (!game.state.effects.length) return {}
  const {day} = game
  const active = findEffects(game)

  const playerEffects: Record<string, object[]> = {}
  for (const effect of active) {
    if (!PLAYER_EFFECTS.includes(effect.kind) || !isVisible(game, effect, viewer)) continue
    const mark = {playerId: effect.targetId, day, ...(effect.kind === 'concussed' && {blockNight: game.isNight})}
    playerEffects[effect.kind] = [...(playerEffects[effect.kind] ?? []), mark]
  }

  // The app stores these by day number, so a night's effect is still reported on the day after it.
  const dayEffects: Record<string, number> = {}
  for (const effect of game.state.effects) {
    const isToday = effect.from <= game.time && effect.until >= day * 2
    if (isToday && DAY_EFFECTS.includes(effect.kind) && isVisible(game, effect, viewer)) dayEffects[effect.kind] = day
  }

  const mutedIds = active.flatMap(({mutes, targetId}) => (mutes && targetId) || [])
  return {
    ...(Object.keys(playerEffects).length > 0 && {'game-player-effects': playerEffects}),
    ...(Object.keys(dayEffects).length > 0 && {'game-day-effects': dayEffects}),
    ...(mutedIds.length > 0 && {'chat-muted-players': {playerIds: mutedIds}}),
    ...(isVoteCancelled(game) && {'game-voting-disabled': {day}}),
  }
}
