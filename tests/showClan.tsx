/** For tests: as `visitShop`, with the ready player placed in a clan. */
import {act} from '@testing-library/react'
import type {ReactNode} from 'react'
import {getOwnClan} from '~/clans/operations/ownClan'
import {placeInClan, type Placement} from '../server/clans/control.ts'
import {visitShop} from './visitShop'

export async function showClan(placement: Placement, page?: ReactNode) {
  const hub = await visitShop(page)
  const clan = placeInClan(hub.world, placement)
  await act(() => hub.dispatch(getOwnClan()))
  return {...hub, clan}
}
