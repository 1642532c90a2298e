import {useState} from 'react'
import {showError, showOnFailure} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {not, type Operation, type Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {isInClan} from '~/clans/state/clan'
import type {Permission} from '~/core/records/player'
import {KEY_PLAYER, playerFlag} from '~/core/state/ownPlayer'
import {Section, SettingSwitches, spaced} from '~/settings/components/Switches'
import {featureFlag} from '~/settings/featureFlags/state'
import {updateClanNews, updateClanPrivacy, updateFriendPrivacy} from '~/settings/privacy/operations'
import {ThemedSwitch} from '~/ui/inputs/CheckBox'

/** A wish that the server keeps with the player. */
interface WishRow {
  readonly title: TextKey
  readonly value: Query<boolean>
  readonly update: (value: boolean) => Operation<Promise<boolean>>
  readonly when?: Query<boolean>
}
const always = () => true
const season31ClanChangesEnabled = featureFlag('season31ClanChangesEnabled')
const antiHarassmentEnabled = featureFlag('antiHarassmentEnabled')
const profileVisibilityEnabled = featureFlag('profileVisibilityEnabled')

const allows = (name: Permission, title: TextKey): WishRow => ({
  title,
  value: state => !!KEY_PLAYER(state)?.permits(name),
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
    value: playerFlag('hideClanTag'),
    update: hideClanTag => updateClanPrivacy({hideClanTag}),
    when: not(profileVisibilityEnabled),
  },
  {
    title: 'no_clan_invitations',
    value: playerFlag('noClanInvite'),
    update: noClanInvite => updateClanPrivacy({noClanInvite}),
  },
]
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
  value: not(playerFlag(name)),
  update: value => updateClanNews({[name]: !value}),
  ...(when && {when}),
})
const clanNews = [
  tells('notificationsDisabledClanActions', 'clan_notifications_updates'),
  tells('notificationsDisabledClanChat', 'common_chat'),
  tells('notificationsDisabledClanChatMentions', 'chat_mentions', season31ClanChangesEnabled),
  tells('notificationsDisabledClanAnnouncements', 'common_announcements', season31ClanChangesEnabled),
]

/** Who may write, send and invite, and what the clan tells. One change at a time: each is sent together with the others. */
export function PeopleSettings({onlyClan}: {onlyClan?: boolean | undefined}) {
  const dispatch = useDispatch()
  const [busy, setBusy] = useState(false)
  const inClan = useQuery(isInClan)
  const hasFriendPrivacy = useQuery(antiHarassmentEnabled)
  const run = async (operation: Operation<Promise<boolean>>) => {
    setBusy(true)
    await dispatch(showOnFailure(operation, showError(strings.settings_not_saved)))
    setBusy(false)
  }
  const draw = (rows: readonly WishRow[]) =>
    rows.map(row => <WishSwitch key={row.title} {...row} busy={busy} run={run} />)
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

function WishSwitch({
  title,
  value,
  update,
  when = always,
  busy,
  run,
}: WishRow & {busy: boolean; run: (operation: Operation<Promise<boolean>>) => void}) {
  const isOn = useQuery(value)
  return (
    useQuery(when) && (
      <ThemedSwitch
        title={strings[title]}
        value={isOn}
        disabled={busy}
        style={spaced}
        onValueChange={next => run(update(next))}
      />
    )
  )
}
