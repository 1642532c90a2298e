/** Which roles a ranked league is played with. */
import {strings} from '~/base/texts/strings'
import type {RoleRotationForGameMode} from '~/play/records/activeGameModes'

const leagues = {'ranked-league-2': 'ranked_league_standard', 'ranked-league-3': 'ranked_league_advanced'} as const

export class RoleRotationsForRanked {
  constructor(
    readonly gameMode: string,
    readonly roleRotations: readonly RoleRotationForGameMode[],
  ) {}
  /** In the language of the moment; other leagues have no name. */
  get name(): string | undefined {
    return this.gameMode in leagues ? strings[leagues[this.gameMode as keyof typeof leagues]] : undefined
  }
}
