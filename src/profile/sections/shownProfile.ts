import type {Player} from '~/core/records/player'

/** What a running game hides of a profile. */
export interface GameRules {
  readonly isRanked?: boolean
  /** Players are known by their seats only. */
  readonly isAnonymous?: boolean
  readonly isCensored?: boolean
}

export interface ShownProfile extends GameRules {
  readonly player: Player
  readonly isSelf: boolean
}
