/*
 * Lets the player choose a status and, where the feature flags show that section, change
 * permissions and unblock players. The dialog holds the choices as differences from the loaded
 * player, so untouched values keep following the store. Applying turns the differences into
 * operations, dispatches them together and tells the form whether it may close. The list of
 * blocked players marks ids in the dialog's own state, so the marks outlive folding the list away.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {toggled} from '~/base/lists'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import type {Permission} from '~/core/records/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {PlayerStatusIcon} from '~/friends/components/marks'
import {orAlert} from '~/friends/operations/listActions'
import {playerStatus} from '~/friends/records/playerStatus'
import {featureFlag} from '~/settings/featureFlags/state'
import {changeSettings} from '~/settings/operations'
import {updateFriendPrivacy} from '~/settings/privacy/operations'
import {setting} from '~/settings/state'
import {initBlockedPlayers, removeBlockedPlayer} from '~/support/operations/blockedPlayers'
import {blockedPlayers} from '~/support/state/blockedPlayers'
import {limitedWait} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {useSaveAndClose} from '~/ui/dialog/useSaveAndClose'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {LoadState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Rows of status, text key of its name and text key of its explanation, in the order they are
 * shown. `as const` keeps the keys as literal types, so the lookups in `strings` can be checked.
 */
const STATUSES = [
  [playerStatus.PLAY, 'player_status_play', 'player_status_info_play'],
  [playerStatus.DEFAULT, 'player_status_default', 'player_status_info_available'],
  [playerStatus.DND, 'player_status_dnd', 'player_status_info_dnd'],
  [playerStatus.OFFLINE, 'player_status_offline', 'player_status_info_offline'],
] as const
/**
 * The first entry of a row is both the permission that is asked for and the key under which a
 * change is stored.
 */
const PERMISSIONS = [
  ['allowFriendRequests', 'friends_privacy_settings_friend_requests'],
  ['allowFriendRequestMessages', 'friends_privacy_settings_friend_chat'],
  ['allowFriendRequestGifts', 'friends_privacy_settings_friend_gift'],
] as const
/**
 * A missing key means that the permission was not touched, which is different from false.
 */
type Permissions = Partial<Record<Permission, boolean>>

/** Nothing but the matchmaking setting is changed before "Apply". After a failure the dialog stays open with its choices. */
export function FriendsPrivacySettingsModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const player = useQuery(KEY_PLAYER)
  const hasPrivacy = useQuery(featureFlag('antiHarassmentEnabled'))
  const isPrivacyInProfile = useQuery(featureFlag('profileCustomizationEnabled'))
  const canDodge = useQuery(featureFlag('season41QOLEnabled'))
  const dodges = !!useQuery(setting('dodgeBlockedPlayers'))
  const [chosenStatus, setChosenStatus] = useState<string>()
  const [changes, setChanges] = useState<Permissions>({})
  const [showsBlocked, setShowsBlocked] = useState(false)
  const [unblockedIds, setUnblockedIds] = useState<readonly string[]>([])
  // What has not been touched follows the player, who may be loaded while the dialog is open.
  const status = chosenStatus ?? player?.playerStatus
  // `??` lets a chosen false win over a permission the player has. With `changes` at
  // {allowFriendRequests: false} and the player permitting it, the result is false; `||` would
  // give true.
  const allows = (name: Permission) => changes[name] ?? !!player?.permits(name)
  // Undefined while no status is known, or for one that is not in the table; the explanation is
  // then left blank.
  const info = STATUSES.find(([id]) => id === status)?.[2]
  const showsPrivacy = hasPrivacy && !isPrivacyInProfile

  // The choices go in as one string, which compares by value where new arrays and objects would
  // not. If a status is picked while an earlier one is being saved, the dialog stays open, and the
  // new one can be applied in turn.
  const apply = useSaveAndClose(JSON.stringify([chosenStatus, changes, unblockedIds]), async () => {
    // Compares the values in effect, not whether something was pressed. Unticking a permission and
    // ticking it again leaves {allowFriendRequests: true} in `changes`, which equals what the
    // player had and counts as no change. The `!!` makes a player who is not loaded yet count as
    // permitting nothing on both sides.
    const hasChanged =
      status !== player?.playerStatus || PERMISSIONS.some(([name]) => allows(name) !== !!player?.permits(name))
    // Unblocking does not depend on `hasChanged`: marked players are unblocked even when status
    // and permissions stay as they were.
    const operations = unblockedIds.map(removeBlockedPlayer)
    // Hands over the raw choices and not the merged values. An untouched status goes in as
    // undefined, so it is not mistaken for a choice of the value that is shown.
    if (hasChanged) operations.push(updateFriendPrivacy(changes, chosenStatus))
    // Dispatches the operations without waiting in between, so one that fails does not keep the
    // others from starting.
    const results = operations.map(operation => dispatch(orAlert(operation)))
    // One false among the results is enough to keep the dialog open. Without operations the list
    // is empty, `includes` gives false and the dialog closes at once.
    const hasFailed = Promise.all(results).then(all => all.includes(false))
    // Without an answer the dialog closes as well: the status shows already, and goes on being sent.
    return (await limitedWait(hasFailed)) !== true
  })
  // Works on the ids React passes in, so two presses before the next render both count.
  const toggleUnblocked = (id: string) => setUnblockedIds(ids => toggled(ids, id))

  return (
    <FormDialog
      title={strings.your_status}
      maxWidth={420}
      positiveBtnText={strings.common_apply}
      handlePositive={apply}
    >
      <View role="radiogroup" aria-label={strings.your_status} style={styles.statuses}>
        {STATUSES.map(([id, name]) => {
          // A player without a known status is shown as DEFAULT. This affects the display alone:
          // `chosenStatus` stays undefined, so the fallback is not saved.
          const isChosen = id === (status ?? playerStatus.DEFAULT)
          return (
            <Touchable
              key={id}
              role="radio"
              aria-checked={isChosen}
              onPress={() => setChosenStatus(id)}
              style={[styles.status, isChosen && styles.chosen]}
            >
              <PlayerStatusIcon status={id} showStatusType />
              <ThemedText variant={isChosen ? 'heading' : 'body'}>{strings[name]}</ThemedText>
            </Touchable>
          )
        })}
      </View>
      <ThemedText variant="small" secondary style={styles.info}>
        {info && strings[info]}
      </ThemedText>
      {showsPrivacy && (
        <>
          <ThemedText variant="heading" style={styles.section}>
            {strings.common_settings}
          </ThemedText>
          {PERMISSIONS.map(([name, title]) => (
            <ThemedCheckBox
              key={name}
              title={strings[title]}
              checked={allows(name)}
              onPress={() => setChanges({...changes, [name]: !allows(name)})}
            />
          ))}
          {canDodge && (
            <ThemedCheckBox
              title={strings.doge_games_w_blocked_players}
              checked={dodges}
              onPress={() => void dispatch(changeSettings({dodgeBlockedPlayers: !dodges}))}
            />
          )}
          <Touchable
            aria-expanded={showsBlocked}
            onPress={() => setShowsBlocked(!showsBlocked)}
            style={[styles.section, styles.fold]}
          >
            <ThemedText variant="heading">{strings.blocked_players}</ThemedText>
            <ThemedIcon name={showsBlocked ? 'angle-up' : 'angle-down'} size={18} />
          </Touchable>
          {showsBlocked && <BlockedPlayers unblockedIds={unblockedIds} onToggle={toggleUnblocked} />}
        </>
      )}
    </FormDialog>
  )
}

/**
 * Mounted when the section is unfolded, so the blocked players are not asked for by opening the
 * dialog alone.
 */
function BlockedPlayers({unblockedIds, onToggle}: {unblockedIds: readonly string[]; onToggle: (id: string) => void}) {
  const players = useQuery(blockedPlayers)
  const load = useLoad(initBlockedPlayers())
  return (
    <LoadState
      load={load}
      hasData={!!players}
      failedTitle={strings.blocked_players_load_failed}
      isEmpty={!players?.length}
      empty={strings.blocked_players_none}
    >
      {players?.map(player => {
        // A marked player stays in the list, and the button turns into one that takes the mark
        // back. Nothing is unblocked until the dialog is applied.
        const isMarked = unblockedIds.includes(player.id)
        const title = isMarked ? strings.friends_privacy_keep_blocked : strings.friends_unblock
        return (
          <PlayerRow
            key={player.id}
            player={player}
            right={
              <MainButton
                medium
                isAccent={!isMarked}
                icon={{name: isMarked ? 'undo' : 'times'}}
                title={title}
                accessibilityLabel={labelled(title, player.username)}
                onPress={() => onToggle(player.id)}
              />
            }
          />
        )
      })}
    </LoadState>
  )
}

/**
 * `status` has a transparent border as wide as the one `chosen` colours, so choosing a row does
 * not move its content. The minimum height of `info` keeps the place of a blank explanation.
 */
const useStyles = themedStyles(({look}) => ({
  statuses: {gap: 6},
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 46,
    paddingHorizontal: 14,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: look.well,
  },
  chosen: {borderColor: look.accent},
  info: {textAlign: 'center', marginTop: 10, minHeight: 18},
  section: {marginTop: 14},
  fold: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 40},
}))
