/*
 * Maps the outcome of an autopsy to a picture and a text key that explains it. The tables serve as
 * the legend of the hint dialog, and causePictureOf picks from the same cause table, so a picture
 * and its explanation stay in step.
 */
import type {TextKey} from '~/base/texts/strings'
import type {AutopsyResult} from '~/game/abilities/records'
import type {GamePhase} from '~/game/protocol/ids'
import type {PictureName} from '~assets/out/pictures'

export interface AutopsyPicture {
  readonly picture: PictureName
  readonly meaning: TextKey
}

export const causePictures = {
  village: {picture: 'icon_villager_filled', meaning: 'kill_origin_village'},
  other: {picture: 'icon_not_villager_kill', meaning: 'kill_origin_not_village'},
  fled: {picture: 'icon_surrender', meaning: 'common_fled_players'},
} as const satisfies Record<string, AutopsyPicture>

/**
 * The record type demands an entry for each GamePhase, so a new phase does not compile without a
 * picture.
 */
export const phasePictures: Readonly<Record<GamePhase, AutopsyPicture>> = {
  'day-discussion': {picture: 'intro_day', meaning: 'kill_phase_discussion'},
  'day-voting': {picture: 'vote_day', meaning: 'kill_phase_voting_hint'},
  night: {picture: 'intro_night', meaning: 'kill_phase_night_hint'},
}

/** A known role stands in its place. */
export function causePictureOf({roleCauseOfDeath, suicide, villageKill}: AutopsyResult): AutopsyPicture | undefined {
  // The order decides: a known role wins over everything, and suicide is tested before
  // villageKill.
  if (roleCauseOfDeath) return undefined
  if (suicide) return causePictures.fled
  // Undefined means that the cause is not known, which differs from false: false gives the picture
  // for a kill by others.
  if (villageKill === undefined) return undefined
  return villageKill ? causePictures.village : causePictures.other
}
