/*
 * Reads, changes and stores the record of visits and hints. The store holds the working copy: the
 * first change loads it if need be, and later ones replace it there and then write it out whole.
 * Showing a hint builds on the same record, which decides between an alert and acting at once.
 */
import {shareInFlight} from '~/base/loads'
import {type FrameData, type ModalId, showAlert} from '~/base/modals'
import {flag, number, table} from '~/base/record'
import {stored} from '~/base/storage'
import type {Dispatch, Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {appHintIds, hintIds, introIds, introIdsWithoutReset, roleHintIds} from '~/intros/ids'
import {hintEnabled, introsSet, introWasVisited, KEY_INTROS, roleHintEnabled, type Intros} from '~/intros/state'

const storage = stored<Intros>('intros', table({read: value => number.read(value) ?? flag.read(value)}).read)

const visits = Object.values({...introIds, ...introIdsWithoutReset})
/**
 * An id that is both a visit and a hint is treated as a visit and starts at 0. Starting at true
 * would make it look visited, as Number(true) is 1.
 */
const hints = Object.values({...hintIds, ...appHintIds}).filter(id => !visits.includes(id))
const roleHints: readonly string[] = Object.values(roleHintIds)
const all = <T>(ids: readonly string[], value: T) => Object.fromEntries(ids.map(id => [id, value]))
/**
 * The known values come last and so win over the defaults; undefined spreads to nothing.
 */
const withDefaults = (known: Intros | undefined): Intros => ({
  ...all(visits, 0),
  ...all([...hints, ...roleHints], true),
  ...known,
})

/**
 * Callers that arrive during a read share it. A second read could otherwise end after a change and
 * put the older record back.
 */
const load = shareInFlight(async (dispatch: Dispatch) => {
  dispatch(introsSet({intros: withDefaults(await storage.get())}))
})
export const initIntros = (): Operation<Promise<void>> => dispatch => load(dispatch)

/** What happens before the stored record has been read waits for it, so that nothing stored is lost. */
const change =
  (make: (intros: Intros) => Intros, save = true): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (!KEY_INTROS(getState())) await dispatch(initIntros())
    // The state is read again here, since the wait may have filled it.
    const intros = make(KEY_INTROS(getState()) || {})
    dispatch(introsSet({intros}))
    if (save) await storage.update(() => intros)
  }

export const countVisit = (id: string, save?: boolean) =>
  change(intros => ({...intros, [id]: Number(intros[id] ?? 0) + 1}), save)

/** Counts the first visit only. */
export const markVisited =
  (id: string, save?: boolean): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Before the record is there each id looks unvisited, and an old visit would be counted again.
    if (!KEY_INTROS(getState())) await dispatch(initIntros())
    if (!introWasVisited(id)(getState())) await dispatch(countVisit(id, save))
  }
export const setShowHint = (id: string, on: boolean) => change(intros => ({...intros, [id]: on}))

/** Explains before it acts, until the player has had enough of it; from then on it acts at once. */
export const showHintAlert =
  (fields: FrameData & {modalId?: ModalId}, hintId: string, action: () => unknown): Operation =>
  (dispatch, getState) => {
    const isOn = roleHints.includes(hintId) ? roleHintEnabled : hintEnabled
    if (!isOn(hintId)(getState())) {
      action()
      return
    }
    // The caller's fields may replace the button text, but not the hint id or the action, which
    // are set after them.
    dispatch(
      showAlert({
        positiveBtnText: strings.common_ok,
        ...fields,
        hintId,
        handlePositive: action,
      }),
    )
  }
