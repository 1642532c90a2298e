/** Pictures that an event lays over the seats or around the chat. */
import {flag, list, number, oneOf, or, record} from '~/base/record'
import {picture} from '~/core/records/imageInfo'
import {gamePhases} from '~/game/protocol/ids'

const phases = or(list(oneOf(Object.values(gamePhases))), [])

export class EventGridOverlay extends record({
  image: picture('gridOverlays'),
  day: number,
  activePhases: phases,
  marginTopMobile: number,
  marginTopWeb: number,
  maxWidthMobile: number,
  maxWidthWeb: number,
  activeForDeadPlayers: flag,
}) {}

/** `imageBottom` is drawn upside down. */
export class ChatOverlay extends record({
  imageTop: picture('chatOverlays'),
  imageBottom: picture('chatOverlays'),
  day: number,
  phases,
  renderBelowChat: or(flag, false),
}) {}
