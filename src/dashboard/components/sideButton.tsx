/*
 * Turns a description made of store queries into a component without props. The component runs the
 * queries as it renders, so a change in the store shows, hides or marks the button without help
 * from its parent. The same isShown query is attached to the component, which lets a list ask
 * about a button without rendering it.
 */
import type {ComponentType} from 'react'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {DashboardImageButton} from '~/dashboard/components/DashboardImageButton'
import type {ImageSource} from '~/platform/services'
import type {PictureName} from '~assets/out/pictures'

interface SideButton {
  /** Something waits there for the player. */
  readonly isShown: Query<boolean>
  /**
   * A name is looked up with pictureSource. A query may yield undefined, and the button stays away
   * until it yields a source.
   */
  readonly picture: PictureName | Query<ImageSource | undefined>
  readonly label: () => string
  readonly press: () => Operation<unknown>
  readonly motion?: 'pulse' | 'swing' | 'none'
  readonly isFinished?: Query<boolean>
  readonly hasUnread?: Query<boolean>
}
const never: Query<boolean> = () => false

export type SideButtonComponent = ComponentType & {readonly isShown: Query<boolean>}

/** Makes a button for home's side. It decides by itself whether it shows, and tells others too. */
export function sideButton({
  isShown,
  picture,
  label,
  press,
  motion = 'pulse',
  isFinished = never,
  hasUnread = never,
}: SideButton): SideButtonComponent {
  // Fixed once per button. The component still calls useQuery for a named picture, with `nothing`
  // as the query, because the number of hooks must not vary.
  const isFixed = typeof picture === 'string'
  function SideButton() {
    const dispatch = useDispatch()
    const shown = useQuery(isShown)
    const finished = useQuery(isFinished)
    const unread = useQuery(hasUnread)
    const fetched = useQuery(isFixed ? nothing : picture)
    const source = isFixed ? pictureSource(picture) : fetched
    return (
      shown &&
      source && (
        <DashboardImageButton
          imageSource={source}
          label={label()}
          onPress={() => dispatch(press())}
          finished={finished}
          hasUnread={unread}
          animationPulse={motion === 'pulse'}
          animationSwing={motion === 'swing'}
        />
      )
    )
  }
  return Object.assign(SideButton, {isShown})
}
const nothing: Query<undefined> = () => undefined
