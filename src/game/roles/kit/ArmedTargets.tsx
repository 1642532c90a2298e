import type {ComponentProps} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'

type ArmedTargetsProps = ComponentProps<typeof SeatTargets> & {readonly ability: {readonly isActive: Query<boolean>}}

/** `SeatTargets` while the ability is armed only: for a lasting choice, which a corner icon marks the rest of the time. */
export function ArmedTargets(props: ArmedTargetsProps) {
  return useQuery(props.ability.isActive) && <SeatTargets {...props} />
}
