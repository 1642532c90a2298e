import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {showHintModal} from '~/game/operations/hints'
import type {PlayerTest} from '~/game/roles/kit/targets'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import type {PictureName} from '~assets/out/pictures'

interface ExplainedIconProps {
  readonly imgSrc: PictureName
  /** Replaces the hint. */
  readonly onPress?: () => unknown
  readonly hintTitle?: string
  readonly hintMsg?: string
  readonly hintImage?: PictureName
  /** Once the player has switched this hint off, a tap on the icon is a tap on the seat. */
  readonly gameGridHintId?: string
  readonly alwaysClickable?: boolean
}

/** An icon in a seat's icon column. A tap shows its hint. */
export function ExplainedIcon({
  imgSrc,
  onPress,
  hintTitle,
  hintMsg,
  hintImage = imgSrc,
  gameGridHintId,
  alwaysClickable = false,
}: ExplainedIconProps) {
  const dispatch = useDispatch()
  const explain =
    hintTitle && hintMsg
      ? () => dispatch(showHintModal(hintTitle, hintMsg, pictureSource(hintImage), gameGridHintId))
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

interface SeatIconProps extends ExplainedIconProps {
  readonly playerId: string
  /** Whose seat gets the icon: `listedIn(KEY_IDS)`, `hasId(KEY_ID)`, `choice.playerIsSelected`. */
  readonly on: PlayerTest
}

export function SeatIcon({playerId, on, ...icon}: SeatIconProps) {
  const isShown = useQuery(on(playerId))
  return isShown && <ExplainedIcon {...icon} />
}
