/*
 * Draws the first card of a profile, or a notice in its place when the player must stay unknown.
 * MainInfo decides between the two from the flags in ShownProfile. The own profile gets the XP bar
 * and an editor for the message, another player's gets the message as text and their presence, and
 * both end with the row of figures. The season, the friends and the feature flags come from the
 * store.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {dateText, numberText, timeAgo} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {wasOnline} from '~/friends/records/playerStatus'
import {KEY_FRIENDS} from '~/friends/state/friends'
import {ProfileTextEditor} from '~/profile/components/ProfileTextEditor'
import {EntryVisibilityHint} from '~/profile/components/TextHideInfo'
import {MODAL_HONOR, MODAL_REPUTATION} from '~/profile/dialogIds'
import {updatePersonalMsg} from '~/profile/operations/edit'
import {HIDDEN} from '~/profile/records/entries'
import {honorInSeason} from '~/profile/records/honor'
import type {ShownProfile} from '~/profile/sections/shownProfile'
import {featureFlag} from '~/settings/featureFlags/state'
import {KEY_HONOR_SEASON} from '~/profile/state/honor'
import {Touchable} from '~/ui/buttons/Touchable'
import {XPBar} from '~/ui/indicators/Progress'
import {Card} from '~/ui/layout/Card'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

interface FigureProps {
  picture: PictureName
  value: number
  label: string
  /**
   * False is allowed so that a caller can write `isSelf && showModal(...)`.
   */
  opens?: Operation<unknown> | false
}
function Figure({picture, value, label, opens}: FigureProps) {
  const dispatch = useDispatch()
  const styles = useStyles()
  // Built once, because the plain and the touchable form show the same content.
  const content = (
    <>
      <View style={styles.line}>
        <Picture name={picture} size={24} />
        <ThemedText variant="heading">{numberText(value)}</ThemedText>
      </View>
      <ThemedText variant="small" secondary style={styles.centred}>
        {label}
      </ThemedText>
    </>
  )
  // A figure that opens nothing stays a plain view, so it neither looks raised nor reacts to a
  // tap.
  if (!opens) return <View style={styles.figure}>{content}</View>
  return (
    <Touchable onPress={() => dispatch(opens)} style={[styles.figure, styles.raised]}>
      {content}
    </Touchable>
  )
}

/**
 * Each figure has its own condition. Sent roses appear only on other players' profiles and
 * reputation only on the own one, while honor appears on both but opens its dialog only for
 * oneself.
 */
function Figures({player, isSelf}: ShownProfile) {
  const styles = useStyles()
  const showsHonor = useQuery(featureFlag('honorEnabled'))
  // Needed to work out the honor, so the figure is left out until a season is stored, even with
  // the flag on.
  const season = useQuery(KEY_HONOR_SEASON)
  // The defaults replace only a missing count, which is then shown as 0. HIDDEN passes through and
  // removes the figure below. Reputation has no default, so a missing one is not shown, whereas a
  // reputation of 0 is.
  const {receivedRoses = 0, sentRoses = 0, reputation} = player
  return (
    <View style={styles.figures}>
      {receivedRoses !== HIDDEN && (
        <Figure picture="rose_inventory_single" value={receivedRoses} label={strings.stats_received_roses} />
      )}
      {!isSelf && sentRoses !== HIDDEN && (
        <Figure picture="rose_large_sticker_single" value={sentRoses} label={strings.stats_sent_roses_count} />
      )}
      {showsHonor && season && (
        <Figure
          picture="honor_icon_dashboard"
          value={honorInSeason(player, season)}
          label={strings.honor_common}
          opens={isSelf && showModal(MODAL_HONOR)}
        />
      )}
      {isSelf && reputation !== undefined && (
        <Figure
          picture="podium_winner"
          value={reputation}
          label={strings.profile_reputation}
          opens={showModal(MODAL_REPUTATION)}
        />
      )}
    </View>
  )
}

/**
 * Tells when another player was last online and since when they have been a friend. Either line
 * can be missing, and with neither nothing is drawn.
 */
function Presence({player: {id, lastOnline}}: {player: Player}) {
  const styles = useStyles()
  const {look} = useTheme()
  const showsFriendsSince = useQuery(featureFlag('friendsSinceEnabled'))
  // Undefined for a player who is not among the friends, which leaves the line out.
  const friendsSince = useQuery(KEY_FRIENDS).find(friend => friend.id === id)?.creationTime
  // Matters only when `lastOnline` is set, since the line that uses it is not drawn otherwise.
  const isOnline = wasOnline(lastOnline)
  return (
    <>
      {!!lastOnline && (
        <View style={styles.line}>
          <Icon name={isOnline ? 'circle' : 'clock'} size={13} color={isOnline ? look.success : look.muted} />
          <ThemedText variant="small" secondary>
            {isOnline ? strings.profile_online : strings.formatString(strings.profile_last_online, timeAgo(lastOnline))}
          </ThemedText>
        </View>
      )}
      {showsFriendsSince && friendsSince && (
        <View style={styles.line}>
          <Icon name="heart" size={13} color={look.danger} />
          <ThemedText variant="small" secondary>
            {strings.formatString(strings.profile_friends_since, dateText(friendsSince))}
          </ThemedText>
        </View>
      )}
    </>
  )
}

/**
 * Stands in for the whole card. Children go below the text: an anonymous player's notice passes on
 * the game's controls, while the notices for ranked games pass none.
 */
function Notice({text, children}: {text: string; children?: ReactNode}) {
  const styles = useStyles()
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <ThemedIcon accent name="user-secret" size={28} />
        <ThemedText secondary style={styles.notice}>
          {text}
        </ThemedText>
      </View>
      {children}
    </Card>
  )
}

/** What every profile says first. `children` are a game's controls for this player. */
export function MainInfo({profile, children}: {profile: ShownProfile; children?: ReactNode}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {player, isSelf, isRanked, isAnonymous} = profile
  // Checked before anonymity, so a ranked player who is also anonymous gets the ranked wording and
  // no controls. The own profile passes this check even in a ranked game.
  if (isRanked && !isSelf)
    return <Notice text={isAnonymous ? strings.profile_ranked_anonymous_notice : strings.profile_ranked_notice} />
  // There is no exception for oneself here: an own profile marked as anonymous shows this notice
  // too.
  if (isAnonymous) return <Notice text={strings.profile_censored_strict_info}>{children}</Notice>
  // From here on the player is not anonymous, and the profile is either the own one or not from a
  // ranked game.
  return (
    <Card style={styles.card}>
      {children}
      {isSelf && (
        <>
          <XPBar player={player} />
          <ProfileTextEditor
            label={strings.common_personal_msg}
            placeholder={strings.profile_personal_msg_placeholder}
            initialValue={player.personalMsg}
            handleSave={msg => dispatch(updatePersonalMsg(msg))}
          />
        </>
      )}
      {!isSelf && !!player.personalMsg && <ThemedText style={styles.message}>{player.personalMsg}</ThemedText>}
      {!isSelf && <Presence player={player} />}
      <Figures {...profile} />
      {isSelf && <EntryVisibilityHint entry="roses" />}
    </Card>
  )
}

/**
 * The colours come from the theme, so the card follows a change of it. Figures share the row in
 * equal parts through `flex: 1`. `raised` is listed after `figure` where both apply, so its
 * background replaces the sunken one.
 */
const useStyles = themedStyles(({look}) => ({
  card: {gap: 10, padding: 14},
  line: {flexDirection: 'row', alignItems: 'center', gap: 7},
  notice: {flex: 1, marginStart: 6, lineHeight: 21},
  message: {fontStyle: 'italic', lineHeight: 21, paddingStart: 10, borderStartWidth: 3, borderColor: look.accent},
  figures: {flexDirection: 'row', gap: 6},
  figure: {
    flex: 1,
    alignItems: 'center',
    gap: 2,
    paddingVertical: 8,
    paddingHorizontal: 2,
    borderRadius: 12,
    backgroundColor: look.well,
  },
  raised: {backgroundColor: look.raised, boxShadow: `0px 3px 0px ${look.raisedEdge}`},
  centred: {textAlign: 'center', fontSize: 12},
}))
