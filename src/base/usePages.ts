import {useState} from 'react'
import type {Operation} from '~/base/store'
import {useLoad, type Load} from '~/base/useLoad'

/** Also a `Load`: hand it to `<LoadState>` for the first page and to `<PagesFooter>` for the others. */
export interface Pages<T> extends Load<readonly T[]> {
  readonly items: readonly T[]
  readonly isComplete: boolean
  /** Does nothing while a page is under way or has failed; `reload` asks for a failed page again. */
  loadMore(): void
}

interface Options {
  /** A shorter page is the last. Without it the list ends with an empty page. */
  readonly pageSize?: number
  /** Another key starts again from the first page: a filter, a clan's id. */
  readonly key?: string | number
}

const NONE: readonly never[] = []

/** A list that comes page by page: `usePages<Entry>(loaded => () => ApiClient.getLedger({offset: loaded.length}))`. */
export function usePages<T>(
  nextPage: (loaded: readonly T[]) => Operation<Promise<readonly T[]>>,
  {pageSize = 1, key}: Options = {},
): Pages<T> {
  const [earlier, setEarlier] = useState<{key: Options['key']; items: readonly T[]}>({key, items: NONE})
  if (earlier.key !== key) setEarlier({key, items: NONE})
  const before = earlier.key === key ? earlier.items : NONE
  const page = useLoad(nextPage(before), `${key} ${before.length}`)

  const items = page.value ? [...before, ...page.value] : before
  const isComplete = !!page.value && page.value.length < pageSize
  return {
    status: page.status,
    hasLoaded: page.hasLoaded || before.length > 0,
    value: items,
    items,
    isComplete,
    reload: page.reload,
    loadMore: () => {
      if (page.hasLoaded && !isComplete) setEarlier({key, items})
    },
  }
}
