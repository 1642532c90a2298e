import {useEffect} from 'react'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_PRIVATE_CHAT} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {PrivateChat} from '~/friends/chat/PrivateChat'
import {clearUserForCurrentPrivateChat} from '~/friends/operations/privateChat'
import type {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {KEY_PRIVATE_CHAT_FRIEND_ID} from '~/friends/state/privateChat'
import {Screen} from '~/ui/layout/Screen'
import {ThemeProvider} from '~/ui/theme'

interface Params {
  readonly friend?: Friend | FriendRequest
  readonly friendId?: string
}

/** While a partner is open their messages count as read. The next chat may have been opened already. */
const forgetPartner =
  (friendId: string): Operation =>
  (dispatch, getState) => {
    if (KEY_PRIVATE_CHAT_FRIEND_ID(getState()) === friendId) dispatch(clearUserForCurrentPrivateChat())
  }

export function PrivateChatScreen({route: {params}}: {readonly route: {readonly params: Params}}) {
  const dispatch = useDispatch()
  const own = useQuery(ownPlayerId)
  const partner = params.friend instanceof FriendRequest ? params.friend.otherSide(own) : params.friend
  const friendId = partner?.id ?? params.friendId ?? ''
  useEffect(() => () => dispatch(forgetPartner(friendId)), [dispatch, friendId])
  return (
    <ThemeProvider isDark>
      <Screen id={SCREEN_PRIVATE_CHAT} panel>
        <PrivateChat key={friendId} friendId={friendId} onClose={NavigationService.back} />
      </Screen>
    </ThemeProvider>
  )
}
