import type {HonorSeason} from '~/core/records/honor'
import type {Player} from '~/core/records/player'

/** Honor from an earlier season does not count. */
export const honorInSeason = (player: Player | undefined, season: HonorSeason) =>
  player?.honorSeasonNumber === season.number ? (player?.honor ?? 0) : 0

/** The tier that a player works towards, and how far they are in it. After the last tier the bar stays full. */
export function honorProgress(honor: number, {requiredHonorMap}: HonorSeason) {
  let reached = 0
  let before = 0
  for (let tier = 0; tier < requiredHonorMap.size; tier++) {
    const required = requiredHonorMap.get(tier)
    if (!required) continue
    if (required > honor) return {tier, current: honor - reached, needed: required - reached}
    before = reached
    reached = required
  }
  return {tier: requiredHonorMap.size, current: reached - before, needed: reached - before}
}
