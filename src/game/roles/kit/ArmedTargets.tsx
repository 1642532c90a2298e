import type {ComponentProps} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'

type ArmedTargetsProps = ComponentProps<typeof SeatTargets> & {readonly ability: {readonly isActive: Query<boolean>}}

/** `SeatTargets` only while the ability is armed, for a role that marks its choice with an icon or a badge. */
export function ArmedTargets(props: ArmedTargetsProps) {
  const isArmed = useQuery(props.ability.isActive)
  return isArmed && <SeatTargets {...props} />
}
