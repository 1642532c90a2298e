import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {ControlBarItemCommon, type ControlBarItemProps} from '~/game/controls/ControlBarItemCommon'
import {ask, type Question} from '~/game/roles/kit/ask'
import {introActionCreators} from '~/intros/operations'
import {PlatformServices} from '~/platform/current'
import type {PictureName} from '~assets/out/pictures'

interface SwitchItemProps extends Pick<ControlBarItemProps, 'label' | 'text' | 'introId'> {
  readonly imgSrc: PictureName
  /** It can be used now; otherwise the button is grey. */
  readonly can: Query<boolean>
  readonly isOn: Query<boolean>
  readonly set: (on: boolean) => Operation
  /** Explains before it is switched on, until the player has had enough of it. */
  readonly hint?: Omit<Question, 'can' | 'act'> & {readonly hintId: string}
}
/** The button that opens and closes the choice of a target: arm the gun, open the jail. */
export function SwitchItem({imgSrc, can, isOn, set, hint, introId, ...look}: SwitchItemProps) {
  const dispatch = useDispatch()
  const enabled = useQuery(can)
  const on = useQuery(isOn)
  const press = () => {
    if (introId) void dispatch(introActionCreators.setVisited(introId))
    if (on || !hint) dispatch(set(!on))
    else dispatch(ask({hintImage: PlatformServices.createImageSource(imgSrc, 'png'), ...hint, can, act: set(true)}))
  }
  return (
    <ControlBarItemCommon
      {...look}
      imageSrc={imgSrc}
      introId={introId}
      disabled={!enabled}
      highlight={on}
      onPress={press}
    />
  )
}
