import {isAvailable} from '~/base/available'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {ways} from '~/dashboard/menuEntries'
import {introActionCreators} from '~/intros/operations'

/** The ways that are open to the player, with what a tap on each does. */
export function useWays() {
  const dispatch = useDispatch()
  const open = useQuery(
    state => ways.filter(({opens, isShown}) => isAvailable(opens) && (isShown?.(state) ?? true)),
    sameItems,
  )
  const ready = useQuery(state => ways.filter(({isReady}) => isReady?.(state) ?? true), sameItems)
  return open.map(way => ({
    ...way,
    onPress: ready.includes(way)
      ? () => {
          if (way.introId) void dispatch(introActionCreators.setVisited(way.introId))
          return dispatch(way.go())
        }
      : undefined,
  }))
}
