import {NavigationService} from '~/base/navigation'
import {SCREEN_CLAN_CHAT} from '~/base/screenIds'
import {ClanChat} from '~/clans/chat/ClanChat'
import {Screen} from '~/ui/layout/Screen'
import {ThemeProvider} from '~/ui/theme'

export function ClanChatScreen() {
  return (
    <ThemeProvider isDark>
      <Screen id={SCREEN_CLAN_CHAT}>
        <ClanChat onClose={NavigationService.back} />
      </Screen>
    </ThemeProvider>
  )
}
