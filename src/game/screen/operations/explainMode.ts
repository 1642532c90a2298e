/*
 * Shows the rules of a row or grid game as an alert, as long as the hint for that mode is still
 * enabled. The alert carries the hint's id along.
 */
import {showAlert} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {rowNumber} from '~/game/screen/state'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {hintIds} from '~/intros/ids'
import {hintEnabled} from '~/intros/state'

export const hasOwnRules: Query<boolean> = state => {
  // Before the settings have arrived this gives false.
  const {isRowWars, isGridWars} = KEY_GAME_SETTINGS(state) ?? {}
  return !!(isRowWars || isGridWars)
}

/** Games of rows and columns have rules of their own: they are told until the player knows them. */
export const explainMode = (): Operation => (dispatch, getState) => {
  const state = getState()
  // Anything but grid wars falls to the row texts, even an ordinary game. The check of
  // `hasOwnRules` below stops that case before an alert is shown.
  const [title, msg, hintId] = KEY_GAME_SETTINGS(state)?.isGridWars
    ? [strings.crazy_game_mode_grid_wars, strings.crazy_game_mode_grid_wars_description, hintIds.GRID_WARS_HINT]
    : [strings.crazy_game_mode_row_wars, strings.crazy_game_mode_row_wars_description, hintIds.ROW_WARS_HINT]
  if (!hasOwnRules(state) || !hintEnabled(hintId)(state)) return
  dispatch(
    showAlert({
      title,
      msg: strings.formatString(msg, rowNumber(state)),
      hintId,
      positiveBtnText: strings.common_ok,
    }),
  )
}
