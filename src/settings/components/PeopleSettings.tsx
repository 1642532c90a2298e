/*
 * Draws the switches for friend requests, clan privacy and clan news. Most of these wishes live on
 * the player and not in the local settings, so each row carries a function that reads its state
 * from the player and one that makes the operation to change it. WishSwitch joins the two: it
 * shows the optimistic player, sends the change and reports a failure. The `allows` and `tells`
 * helpers build rows of the same kind, and `tells` turns the meaning round.
 */
import {showError, showOnFailure} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {not, type Operation, type Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {isInClan} from '~/clans/state/clan'
import type {Permission, Player} from '~/core/records/player'
import {optimisticPlayer} from '~/core/state/ownPlayer'
import {Section, SettingSwitches, spaced} from '~/settings/components/Switches'
import {featureFlag} from '~/settings/featureFlags/state'
import {updateClanNews, updateClanPrivacy, updateFriendPrivacy} from '~/settings/privacy/operations'
import {ThemedSwitch} from '~/ui/inputs/CheckBox'

/** A wish that the server keeps with the player. */
interface WishRow {
  /**
   * Also the React key of the row, so a title may occur only once within a section.
   */
  readonly title: TextKey
  /**
   * Gives the position of the switch, which need not be the raw field: the clan news rows return
   * its opposite.
   */
  readonly isOn: (player: Player) => boolean
  /**
   * Takes the position of the switch and returns an operation to dispatch; calling it alone
   * changes nothing. Its promise carries a boolean, and the operation is wrapped in showOnFailure
   * below.
   */
  readonly update: (value: boolean) => Operation<Promise<boolean>>
  readonly when?: Query<boolean>
}
/**
 * Stands in for a missing `when`, so that WishSwitch can call useQuery on each render instead of
 * under a condition.
 */
const always = () => true
const season31ClanChangesEnabled = featureFlag('season31ClanChangesEnabled')
const antiHarassmentEnabled = featureFlag('antiHarassmentEnabled')
const profileVisibilityEnabled = featureFlag('profileVisibilityEnabled')

/**
 * The permission name serves for reading and for writing, so the two cannot drift apart. Here on
 * means allowed, with no inversion.
 */
const allows = (name: Permission, title: TextKey): WishRow => ({
  title,
  isOn: player => player.permits(name),
  update: value => updateFriendPrivacy({[name]: value}),
})
const friends = [
  allows('allowFriendRequests', 'settings_allow_friend_requests'),
  allows('allowFriendRequestMessages', 'settings_allow_friend_request_messages'),
  allows('allowFriendRequestGifts', 'settings_allow_friend_request_gifts'),
]
const clan: readonly WishRow[] = [
  {
    title: 'hide_clan_tag',
    // The double negation turns a field that is not set into a plain false.
    isOn: player => !!player.hideClanTag,
    update: hideClanTag => updateClanPrivacy({hideClanTag}),
    when: not(profileVisibilityEnabled),
  },
  {
    title: 'no_clan_invitations',
    isOn: player => !!player.noClanInvite,
    update: noClanInvite => updateClanPrivacy({noClanInvite}),
  },
]
/**
 * The player holds what is disabled, but the switch says what is told, so both directions are
 * negated. If `notificationsDisabledClanChat` is true, the switch is off; turning it on sends
 * {notificationsDisabledClanChat: false}. Negating only one of them would make the switch jump
 * back or save the opposite.
 */
const tells = (
  name:
    | 'notificationsDisabledClanActions'
    | 'notificationsDisabledClanChat'
    | 'notificationsDisabledClanChatMentions'
    | 'notificationsDisabledClanAnnouncements',
  title: TextKey,
  when?: Query<boolean>,
): WishRow => ({
  title,
  isOn: player => !player[name],
  // When no `when` is passed, the spread below adds no key at all, and WishSwitch falls back to
  // `always`.
  update: value => updateClanNews({[name]: !value}),
  ...(when && {when}),
})
const clanNews = [
  tells('notificationsDisabledClanActions', 'clan_notifications_updates'),
  tells('notificationsDisabledClanChat', 'common_chat'),
  tells('notificationsDisabledClanChatMentions', 'chat_mentions', season31ClanChangesEnabled),
  tells('notificationsDisabledClanAnnouncements', 'common_announcements', season31ClanChangesEnabled),
]

/** Who may write, send and invite, and what the clan tells. */
export function PeopleSettings({onlyClan}: {onlyClan?: boolean | undefined}) {
  // Opened from the clan, the news is shown without regard to this query. Otherwise only members
  // see it, while the clan privacy rows are there for everybody.
  const inClan = useQuery(isInClan)
  const hasFriendPrivacy = useQuery(antiHarassmentEnabled)
  // Makes one component per row, so that each has its own hooks and can hide itself without
  // disturbing its neighbours.
  const draw = (rows: readonly WishRow[]) => rows.map(row => <WishSwitch key={row.title} {...row} />)
  return (
    <>
      {!onlyClan && hasFriendPrivacy && <Section title="settings_friends">{draw(friends)}</Section>}
      <Section title="common_clan">{draw(clan)}</Section>
      {(onlyClan || inClan) && (
        <Section title="settings_clan_news">
          {draw(clanNews)}
          <SettingSwitches
            rows={[{name: 'newClanQuestsAvailableNotifications', title: 'settings_clan_quests_available'}]}
          />
        </Section>
      )}
    </>
  )
}

/**
 * Keeps no state of its own: after a change the switch moves when the shown player does. Without a
 * player it is off, even for the clan news rows, whose negated field would otherwise read as on.
 */
function WishSwitch({title, isOn, update, when = always}: WishRow) {
  const dispatch = useDispatch()
  const player = useQuery(optimisticPlayer.shown)
  const isOffered = useQuery(when)
  const save = (value: boolean) => dispatch(showOnFailure(update(value), showError(strings.settings_not_saved)))
  return (
    isOffered && (
      <ThemedSwitch
        title={strings[title]}
        value={!!player && isOn(player)}
        style={spaced}
        onValueChange={next => void save(next)}
      />
    )
  )
}
