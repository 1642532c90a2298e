/*
 * Gives every mini game type its texts and picture, and tells which types are on offer. Both rest
 * on the list of types in the records.
 */
import type {Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {MINI_GAME_TYPES, type MiniGameType} from '~/game/minigames/records'
import {featureFlag} from '~/settings/featureFlags/state'
import type {PictureName} from '~assets/out/pictures'

interface TypeInfo {
  readonly titleKey: TextKey
  readonly descriptionKey: TextKey
  readonly img: PictureName
}

/**
 * The Record type demands an entry for each type, so a type added to the list does not compile
 * until it is described here.
 */
export const miniGameTypeInfo: Record<MiniGameType, TypeInfo> = {
  TIC_TAC_TOE: {
    titleKey: 'mini_games_type_tic_tac_toe_title',
    descriptionKey: 'mini_games_type_tic_tac_toe_description',
    img: 'mini_game_tictactoe',
  },
  MEMORY: {
    titleKey: 'mini_games_memory_title',
    descriptionKey: 'mini_games_memory_description',
    img: 'mini_game_memory',
  },
  BATTLESHIP: {
    titleKey: 'mini_games_battleship_title',
    descriptionKey: 'mini_games_battleship_description',
    img: 'mini_game_battleship',
  },
  SIMPLE_MATH: {
    titleKey: 'mini_games_simple_math_title',
    descriptionKey: 'mini_games_simple_math_description',
    img: 'mini_game_simplemath',
  },
}

/**
 * Filtered once at load, so that the query returns the same array each time and a comparison by
 * identity sees no change.
 */
const WITHOUT_MATH = MINI_GAME_TYPES.filter(type => type !== 'SIMPLE_MATH')
export const offeredTypes: Query<readonly MiniGameType[]> = state =>
  featureFlag('miniGameSimpleMathEnabled')(state) ? MINI_GAME_TYPES : WITHOUT_MATH
