/** How the player has played. Some kinds of games ask for wins first. */
import {slice, type Query} from '~/base/store'
import {modeSelectors} from '~/core/state/modes'
import {GameModeCategory} from '~/play/records/gameModes'

const stats = slice('stats')
const KEY_TOTAL_WIN_COUNT = stats.key('total-win-count', 0)
export const totalWinCountSet = stats.sets('SET_TOTAL_WIN_COUNT', {totalWinCount: KEY_TOTAL_WIN_COUNT})

/** Also true while nobody has said how many wins it takes. */
const hasWinsFor = (category: string): Query<boolean> => state =>
  KEY_TOTAL_WIN_COUNT(state) >= (modeSelectors.activeGameModes(state)[category]?.minWinRequirement ?? 0)

export const statsSelectors = {
  totalWinCount: KEY_TOTAL_WIN_COUNT,
  canPlayRanked: hasWinsFor(GameModeCategory.RANKED),
  canPlayAdvanced: hasWinsFor(GameModeCategory.ADVANCED),
  canPlaySandbox: hasWinsFor(GameModeCategory.SANDBOX_2),
}
