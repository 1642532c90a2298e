/*
 * Adds two clan buttons to the wide bar, both driven by store queries. The announcement button
 * exists while there is a new announcement, pulses without end and opens the announcements modal.
 * The chat button is there all the time and opens the friends drawer at the clan chat. Whether the
 * player is in a clan is not checked here: `NavbarLarge` does that before it renders this.
 */
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_CLAN_ANNOUNCEMENTS} from '~/clans/dialogIds'
import {KEY_CLAN_CHAT_HAS_NEW_MESSAGES, hasNewClanAnnouncement} from '~/clans/state/chat'
import {BarButton} from '~/dashboard/navbar/BarButton'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {CLAN_CHAT} from '~/friends/state/drawer'
import {Motion} from '~/ui/animation/Motion'
import {Badge} from '~/ui/indicators/Badge'
import {Picture} from '~/ui/pictures/Picture'
import {useTheme} from '~/ui/theme'

/** The wide bar's buttons for a member of a clan. */
export function ClanBarButtons() {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const hasAnnouncement = useQuery(hasNewClanAnnouncement)
  // Handed to `Badge` as its count, so it affects the badge and not whether the chat button is
  // shown.
  const hasMessages = useQuery(KEY_CLAN_CHAT_HAS_NEW_MESSAGES)
  return (
    <>
      {hasAnnouncement && (
        <BarButton
          label={strings.dashboard_clan_announcement}
          onPress={() => dispatch(showModal(MODAL_CLAN_ANNOUNCEMENTS))}
        >
          <Motion name="pulse" duration={2000} repeat={Infinity}>
            <Picture name="clan_announcements_icon_web_dashboard" size={26} tint={look.text} />
            <Badge />
          </Motion>
        </BarButton>
      )}
      <BarButton
        label={strings.dashboard_clan_chat}
        hover="swing"
        onPress={() => dispatch(openFriendsDrawer(CLAN_CHAT))}
      >
        <Picture name="clan_chat_icon_web_dashboard" size={26} tint={look.text} />
        <Badge count={hasMessages} />
      </BarButton>
    </>
  )
}
