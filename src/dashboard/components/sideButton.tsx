import {isAvailable} from '~/base/available'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {DashboardImageButton} from '~/dashboard/components/DashboardImageButton'
import type {ImageSource} from '~/platform/services'
import {PlatformServices} from '~/platform/current'
import type {PictureName} from '~assets/out/pictures'

interface SideButton {
  /** Something waits there for the player. */
  readonly isShown: Query<boolean>
  /** The screen or dialog behind it; nothing is drawn in a build that lacks it. */
  readonly opens?: string
  readonly picture: PictureName | Query<ImageSource | undefined>
  readonly label: () => string
  readonly press: () => Operation<unknown>
  readonly motion?: 'pulse' | 'swing' | 'none'
  readonly isFinished?: Query<boolean>
}
const never: Query<boolean> = () => false

/** Makes a button for home's side. It decides by itself whether it shows. */
export const sideButton = ({isShown, opens, picture, label, press, motion = 'pulse', isFinished = never}: SideButton) => function SideButton() {
  const dispatch = useDispatch(), finished = useQuery(isFinished)
  const shown = useQuery(isShown) && (!opens || isAvailable(opens))
  const source = useQuery(typeof picture === 'string' ? nothing : picture) ?? (typeof picture === 'string' ? PlatformServices.createImageSource(picture, 'png') : undefined)
  return shown && source && (
    <DashboardImageButton imageSource={source} label={label()} onPress={() => dispatch(press())} finished={finished} animationPulse={motion === 'pulse'} animationSwing={motion === 'swing'} />
  )
}
const nothing: Query<undefined> = () => undefined
