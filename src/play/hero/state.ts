import {select, type Query} from '~/base/store'
import {GameModeCategory, gameModeToGameModeCategory, sortedCategories} from '~/play/records/gameModes'
import {activeGameModes, KEY_HERO_MODES_TO_QUERY, KEY_HERO_SELECTED_MODES} from '~/play/state/modes'
import {KEY_TOTAL_WIN_COUNT} from '~/profile/state/stats'

/** The categories in which the player may take over a seat. */
export const heroCategories = select([activeGameModes, KEY_TOTAL_WIN_COUNT], (active, wins) =>
  sortedCategories(
    Object.entries(active)
      .filter(([id, mode]) => id !== GameModeCategory.SANDBOX && mode.canHeroJoin(wins))
      .map(([id]) => id),
  ),
)

/** The chosen languages of a category, as game modes. A category with a single one needs no choice. */
export const heroGameModesIn =
  (category: string): Query<readonly string[]> =>
  state => {
    const offered = activeGameModes(state)[category]?.languageGameModes ?? []
    if (offered.length === 1) return offered
    return (KEY_HERO_SELECTED_MODES(state) ?? []).filter(mode => gameModeToGameModeCategory(mode) === category)
  }

/** What the running search asks the servers for. */
export const searchedHeroGameModes: Query<readonly string[]> = state =>
  KEY_HERO_MODES_TO_QUERY(state).flatMap(category => heroGameModesIn(category)(state))
