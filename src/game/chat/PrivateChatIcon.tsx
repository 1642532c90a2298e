/*
 * Draws a picture on a seat that opens the private chat with its player. The id of that player
 * selects the name for the label and the unread state, while the whole chat description is handed
 * to the action on a press. The unread state shows twice, as a dot and as words in the label, so
 * it does not depend on sight.
 */
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {hasUnreadFrom, openPrivateChat, type PrivateChat} from '~/game/chat/privateChat'
import {playerById} from '~/game/state/queries/people'
import {HintDot} from '~/ui/indicators/HintDot'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

interface PrivateChatIconProps extends PrivateChat {
  readonly image: PictureName
  /**
   * Takes away only the press; picture, label and dot stay.
   */
  readonly isBlocked?: boolean
}
/** On the seat of somebody to whom the own player may write. A dot tells of what has not been read. */
export function PrivateChatIcon({image, isBlocked = false, ...chat}: PrivateChatIconProps) {
  const dispatch = useDispatch()
  // Undefined while no player has this id; the title is then built with an empty name.
  const name = useQuery(state => playerById(chat.targetPlayerId)(state)?.getUsernameWithGridIndex())
  const hasUnread = useQuery(hasUnreadFrom(chat.targetPlayerId))
  const title = strings.formatString(strings.assassins_conference_private_chat_title, name ?? '')
  return (
    <TouchableIcon
      label={hasUnread ? labelled(title, strings.friends_unread) : title}
      onPress={isBlocked ? undefined : () => dispatch(openPrivateChat(chat))}
    >
      <View style={{width: '100%', height: '100%'}}>
        <Picture name={image} alt={title} style={{width: '100%', height: '100%'}} />
        {hasUnread && <HintDot containerStyle={{top: -2, right: -2}} />}
      </View>
    </TouchableIcon>
  )
}
