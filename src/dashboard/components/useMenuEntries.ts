import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {menuEntries} from '~/dashboard/menuEntries'
import {markVisited} from '~/intros/operations'

/** The menu entries that are open to the player, with what a tap on each does. */
export function useMenuEntries() {
  const dispatch = useDispatch()
  const open = useQuery(state => menuEntries.filter(({isShown}) => isShown?.(state) ?? true), sameItems)
  const ready = useQuery(state => menuEntries.filter(({isReady}) => isReady?.(state) ?? true), sameItems)
  return open.map(entry => ({
    ...entry,
    onPress: ready.includes(entry)
      ? () => {
          if (entry.introId) void dispatch(markVisited(entry.introId))
          return dispatch(entry.go())
        }
      : undefined,
  }))
}
