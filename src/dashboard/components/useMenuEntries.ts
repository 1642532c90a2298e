import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {menuEntries} from '~/dashboard/menuEntries'
import {markVisited} from '~/intros/operations'
import {firstNotVisited} from '~/intros/state'

/** The menu's entries, with what a tap on each does. One that is not open yet says when it will be. */
export function useMenuEntries() {
  const dispatch = useDispatch()
  const open = useQuery(state => menuEntries.filter(({isOpen}) => isOpen?.(state) ?? true), sameItems)
  const ready = useQuery(state => open.filter(({isReady}) => isReady?.(state) ?? true), sameItems)
  const next = useQuery(firstNotVisited(open.map(({introId}) => introId)))
  return menuEntries.map(entry => {
    const {introId, opensWhen} = entry
    const press = () => {
      if (introId) void dispatch(markVisited(introId))
      return dispatch(entry.go())
    }
    return {
      ...entry,
      introId: introId === next ? introId : undefined,
      lockedUntil: open.includes(entry) ? undefined : opensWhen?.(),
      onPress: ready.includes(entry) ? press : undefined,
    }
  })
}
