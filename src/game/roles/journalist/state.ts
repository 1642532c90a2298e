/** Investigates one victim each night, and learns the killer's row or column. */
import {not, set, type Query} from '~/base/store'
import {allOf} from '~/game/roles/kit/gates'
import {inquest} from '~/game/roles/kit/inquest'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {isToday} from '~/game/state/phase'
import {game} from '~/game/state/slice'

/** For a row, a column or a count that is not known. */
export const NONE = -1

/**
 * `NONE` marks these as unknown from the start, which keeps 0 free as a real value.
 */
const KEY_ROW = game.key('journalist-row', NONE)
const KEY_COLUMN = game.key('journalist-column', NONE)
const KEY_INVESTIGATIONS_LEFT = game.key('journalist-investigations-left', NONE)
const KEY_INVESTIGATION_DAY = game.key<number>('journalist-investigation-day')

const hasResult = isToday(KEY_INVESTIGATION_DAY)
/**
 * An old result stays stored but is hidden by its day: row 3 found on day 2 reads as -1 on day 3.
 */
export const row: Query<number> = state => (hasResult(state) ? KEY_ROW(state) : NONE)
export const column: Query<number> = state => (hasResult(state) ? KEY_COLUMN(state) : NONE)
/**
 * Only 0 means used up. The unknown count of -1 passes, so the journalist is not blocked before
 * the number arrives.
 */
export const hasInvestigationsLeft: Query<boolean> = state => KEY_INVESTIGATIONS_LEFT(state) !== 0

export const investigation = inquest('journalist', {
  when: allOf(hasInvestigationsLeft, not(hasResult)),
  send: playerId => send('journalist-investigate', {playerId}),
})

/**
 * Also writes keys owned by `investigation`, so it has to be declared after it.
 */
const setState = game.sets('JOURNALIST_SET_STATE', {
  day: KEY_INVESTIGATION_DAY,
  row: KEY_ROW,
  column: KEY_COLUMN,
  investigationsLeft: KEY_INVESTIGATIONS_LEFT,
  targetPlayerId: investigation.KEY_SELECTION_ID,
  victimIds: investigation.KEY_VICTIM_IDS,
  checkedPlayerIds: investigation.KEY_CHECKED_PLAYER_IDS,
})
/**
 * Row and column need no reset, because `hasResult` hides them once the day has changed. The count
 * goes back to unknown, not to 0, which would forbid investigating.
 */
export const newNightStarted = game.on('JOURNALIST_NEW_NIGHT_STARTED', state =>
  set(set(state, KEY_INVESTIGATIONS_LEFT, NONE), investigation.KEY_SELECTION_ID, undefined),
)

export const rules = {journalistRow: row, journalistColumn: column}

export const events = {
  'journalist-state': setState,
} satisfies RoleState['events']
