/** What a series gives on top of its outfits, as the player collects them. */
import type {OutfitSeries} from '~/shop/records/offerTypes'
import {gravestoneSteps, hasGravestones, outfitsNeededFor, seriesPrizes} from '~/shop/records/seriesPrizes'
import {releasedSets} from './goods.ts'
import type {Goods} from './offers.ts'

const GRAVESTONES = ['lpgv', 's015', '4sis']

/** All that so many outfits have earned, also what fewer have earned before. */
export function prizesFor(series: OutfitSeries, ownedCount: number, total: number): Goods {
  const prizes = seriesPrizes[series] ?? []
  const won = prizes.filter((_, index) => ownedCount >= outfitsNeededFor(index, prizes.length, total))
  const steps = hasGravestones(series) ? [...gravestoneSteps[series], total] : []
  const gravestones = GRAVESTONES.slice(-steps.length).filter((_, index) => ownedCount >= (steps[index] ?? Infinity))
  const outfits = releasedSets.filter(({id}) => won.some(prize => prize.itemSetId === id))
  return {
    avatarItemIds: [...gravestones, ...[...won, ...outfits].flatMap(prize => prize.avatarItemIds ?? [])],
    emojiIds: won.flatMap(prize => prize.emojiId ?? []),
    backgroundIds: won.flatMap(prize => prize.backgroundId ?? []),
    loadingScreenIds: won.flatMap(prize => prize.loadingScreenId ?? []),
  }
}
