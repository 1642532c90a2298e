import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {tapOnce} from '~/game/board/doubleTap'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import type {BarAbility} from '~/game/roles/kit/ability'
import {waitsFor} from '~/game/roles/kit/gates'
import {markVisited} from '~/intros/operations'
import type {PictureName} from '~assets/out/pictures'

interface AbilityButtonProps {
  readonly ability: BarAbility
  readonly image: PictureName
  /** The accessible name. */
  readonly label: string
  /** The word under the picture, where the label has more than about ten letters. */
  readonly caption?: string
  /** The button is marked as new until its first press. */
  readonly introId?: string
  readonly hideUses?: boolean
}

/** An ability's button in the control bar, which says when it can be used. Without `press` it only shows the uses left. */
export function AbilityButton({ability, image, label, caption, introId, hideUses = false}: AbilityButtonProps) {
  const dispatch = useDispatch()
  const isEnabled = useQuery(ability.isEnabled)
  const isActive = useQuery(state => ability.isActive?.(state) ?? false)
  const uses = useQuery(state => ability.uses?.(state))
  const isSpent = useQuery(state => ability.isSpent?.(state) ?? ability.uses?.(state) === 0)
  const waits = useQuery(waitsFor(ability.isEnabled))
  const isWaiting = !isEnabled && !isSpent && waits
  const {press} = ability
  const onPress =
    press &&
    (() =>
      tapOnce(image, () => {
        if (introId) void dispatch(markVisited(introId))
        dispatch(press())
      }))
  return (
    <ControlBarItemCommon
      label={label}
      caption={isWaiting ? strings[`control_by_${waits}`] : caption}
      imageSrc={image}
      text={hideUses ? undefined : uses}
      introId={introId}
      disabled={!isEnabled}
      highlight={isActive}
      onPress={onPress}
    />
  )
}
