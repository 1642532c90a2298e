/*
 * Shows the clan's chat as a dark screen of its own, 1080 wide in large windows, where closing it
 * goes back in the navigation.
 */
import {NavigationService} from '~/base/navigation'
import {SCREEN_CLAN_CHAT} from '~/base/screenIds'
import {ClanChat} from '~/clans/chat/ClanChat'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemeProvider} from '~/ui/theme'

export function ClanChatScreen() {
  const isLarge = useIsLargeWindow()
  return (
    <ThemeProvider isDark>
      <Screen id={SCREEN_CLAN_CHAT} panel width={isLarge ? 1080 : undefined}>
        <ClanChat onClose={NavigationService.back} />
      </Screen>
    </ThemeProvider>
  )
}
