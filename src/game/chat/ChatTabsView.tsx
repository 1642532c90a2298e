import type {StyleProp, ViewStyle} from 'react-native'
import {useDispatch, useQuery, useStore} from '~/base/react'
import {strings, textOf} from '~/base/texts/strings'
import {fullScreenChatInfo, otherChats, teamChat} from '~/game/chat/state'
import {dockedChatTypeSet} from '~/game/state/chatView'
import {chatTypes, type ChatType} from '~/ui/chat/ids'
import {Tabs} from '~/ui/inputs/Tabs'

/** The chats that the player can read; nothing while there is only the public one. One that is over for today opens for reading. */
export function ChatTabsView({style}: {readonly style?: StyleProp<ViewStyle>}) {
  const dispatch = useDispatch()
  const {getState} = useStore()
  const others = useQuery(otherChats)
  const {chatType} = useQuery(fullScreenChatInfo)
  if (!others.length) return null
  const tabs = [chatTypes.PUBLIC, ...others].map((type: ChatType) => ({
    key: type,
    title: textOf(`chat_tab_${type.toLowerCase()}`) ?? type,
  }))
  const open = (type: ChatType) =>
    dispatch(dockedChatTypeSet({type, disabled: type !== chatTypes.PUBLIC && !teamChat(type)?.isShown(getState())}))
  return <Tabs tabs={tabs} value={chatType} onChange={open} style={style} accessibilityLabel={strings.chat_label} />
}
