import {accountEpoch} from '~/base/account'
import {succeeds} from '~/base/answers'
import {select, update, type Key, type Operation, type Slice} from '~/base/store'

/** Must be harmless when applied to a value that has the change already: set or filter, never toggle or count up. */
type Change<T> = (value: NonNullable<T>) => T
interface Pending<T> {
  readonly apply: Change<T>
}

/**
 * Changes that show before the server has agreed. The key keeps what the server has said, and `shown` lays the
 * pending changes over it: a refused one disappears without taking other changes or newer answers with it.
 */
export function optimistic<T>(slice: Slice, key: Key<T>) {
  const name = `${key.slice}/${key.key}`
  const KEY_PENDING = slice.key<readonly Pending<T>[]>(`${key.key}-pending`, [])
  const applyTo = (value: T, {apply}: Pending<T>) => (value === undefined || value === null ? value : apply(value))

  const started = slice.on<Pending<T>>(`OPTIMISTIC_STARTED ${name}`, (state, change) =>
    update(state, KEY_PENDING, all => [...all, change]),
  )
  const settled = slice.on<{change: Pending<T>; commit: boolean}>(
    `OPTIMISTIC_SETTLED ${name}`,
    (state, {change, commit}) => {
      const next = update(state, KEY_PENDING, all => all.filter(other => other !== change))
      return commit ? update(next, key, value => applyTo(value, change)) : next
    },
  )

  return {
    /** What views read in place of the key. */
    shown: select([key, KEY_PENDING], (value, pending) => pending.reduce(applyTo, value)),
    /**
     * Shows the change, runs the request and tells whether it succeeded (neither rejected nor resolved to `false`).
     * The change then goes into the key, unless the request `storesAnswer` there itself.
     */
    change:
      (
        apply: Change<T>,
        request: Operation<Promise<unknown>>,
        {storesAnswer = false} = {},
      ): Operation<Promise<boolean>> =>
      async dispatch => {
        const change = {apply}
        const epoch = accountEpoch()
        dispatch(started(change))
        let isAccepted = false
        await succeeds(async () => {
          isAccepted = (await dispatch(request)) !== false
        })
        dispatch(settled({change, commit: isAccepted && !storesAnswer && epoch === accountEpoch()}))
        return isAccepted
      },
  }
}
