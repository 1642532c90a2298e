import {useDispatch} from '~/base/react'
import {showHintModal} from '~/game/operations/hints'
import {TouchableIcon} from '~/game/seats/layers/icons/TouchableIcon'
import {PlatformServices} from '~/platform/current'
import type {PictureName} from '~assets/out/pictures'

interface GridIconCommonProps {
  readonly imgSrc: PictureName
  /** What a tap does, in place of the explanation. */
  readonly onPress?: () => unknown
  readonly hintTitle?: string
  readonly hintMsg?: string
  readonly hintImage?: PictureName
  /** Once the player has switched this hint off, a tap on the icon is a tap on the seat. */
  readonly gameGridHintId?: string
  readonly alwaysClickable?: boolean
}
/** A mark in a seat's column of icons. It explains itself for as long as the player wants that. */
export function GridIconCommon({
  imgSrc,
  onPress,
  hintTitle,
  hintMsg,
  hintImage = imgSrc,
  gameGridHintId,
  alwaysClickable = false,
}: GridIconCommonProps) {
  const dispatch = useDispatch()
  const explain =
    hintTitle && hintMsg
      ? () =>
          dispatch(
            showHintModal(hintTitle, hintMsg, PlatformServices.createImageSource(hintImage, 'png'), gameGridHintId),
          )
      : undefined
  return (
    <TouchableIcon
      name={imgSrc}
      label={hintTitle}
      onPress={onPress ?? explain}
      hint={alwaysClickable ? undefined : gameGridHintId}
    />
  )
}
