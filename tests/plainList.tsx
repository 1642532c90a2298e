/** For tests without layout, where a real list draws nothing: `vi.mock('~/ui/layout/List', () => import('…/plainList'))`. */
import {Fragment} from 'react'
import type {ListProps} from '~/ui/sharedProps'

export const List = ({items, draw, keyOf, header, footer, empty}: ListProps<unknown>) => (
  <>
    {header}
    {items.length
      ? items.map((item, index) => <Fragment key={keyOf(item, index)}>{draw(item, index)}</Fragment>)
      : empty}
    {footer}
  </>
)
