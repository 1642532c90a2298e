/*
 * Shows the private chat with the friend whose id comes in the route's parameters, always in the
 * dark theme, and navigates back when the chat is closed.
 */
import {NavigationService} from '~/base/navigation'
import {SCREEN_PRIVATE_CHAT} from '~/base/screenIds'
import {PrivateChat} from '~/friends/chat/PrivateChat'
import {Screen} from '~/ui/layout/Screen'
import {ThemeProvider} from '~/ui/theme'

export function PrivateChatScreen({route}: {readonly route: {readonly params: {readonly friendId: string}}}) {
  return (
    <ThemeProvider isDark>
      <Screen id={SCREEN_PRIVATE_CHAT} panel>
        <PrivateChat friendId={route.params.friendId} onClose={NavigationService.back} />
      </Screen>
    </ThemeProvider>
  )
}
