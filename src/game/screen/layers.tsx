/** Ordered lists of pieces that lie over each other: on a seat, on the board, on the screen. */
import type {ComponentType} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {selectList} from '~/game/state/lists'

/** A piece reads the store by itself and draws nothing while it has nothing to show. */
export interface Layer<P extends object = {}> {
  readonly Piece: ComponentType<P>
  /** Until this is true nobody has anything to show, and the piece is not even mounted: worth it for what stands on every seat. */
  readonly while?: Query<boolean>
}

/** Draws a list from the bottom up. */
export function stacked<P extends object>(layers: readonly Layer<P>[]) {
  const shown = selectList([state => state], state => layers.filter(layer => !layer.while || layer.while(state)))
  return function Stacked(props: P) { return useQuery(shown).map(layer => <layer.Piece key={layers.indexOf(layer)} {...props} />) }
}
