/*
 * Shows a player's profile: a summary with header and main information, the sections below or
 * beside it, and a bar of buttons. Opening it starts a load that fills the store, and the player
 * is read back from there, so the content follows later changes in the store. Until the stored
 * player matches the requested id there is no profile, and summary, sections and buttons all adapt
 * to that. The window size and the amount of content choose between one scrolling column and two.
 */
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useWhenBack} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {showInviteModal} from '~/clans/requests/operations'
import {canInviteToClan} from '~/clans/state/clan'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import {GradientDialog, type BarButton} from '~/profile/components/GradientDialog'
import {MainInfo} from '~/profile/components/MainInfo'
import {ProfileHeader} from '~/profile/components/ProfileHeader'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {blockButtonText, confirmToggleBlocked} from '~/profile/operations/blocking'
import {getStatsForPlayer} from '~/profile/operations/load'
import {Sections} from '~/profile/sections/Sections'
import type {GameRules, ShownProfile} from '~/profile/sections/shownProfile'
import {KEY_PROFILE_PLAYER} from '~/profile/state/profile'
import {featureFlag} from '~/settings/featureFlags/state'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {buttonsOf} from '~/ui/dialog/DialogButtons'
import {LoadFailedBar, LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'

interface ProfileModalProps extends GameRules {
  /** The name that an anonymous player goes by. */
  fakeUsername?: string
  /** Stands at the top of the main information. */
  headerComponent?: ReactNode
}

/** The opener's buttons, with blocking and inviting to the clan before the main one. Its actions wait for the player. */
function useButtons(profile: ShownProfile | undefined): BarButton[] {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const data = useDialogData(MODAL_PROFILE)
  const offersBlocking = useQuery(featureFlag('enhancedProfileBlockingEnabled'))
  const blockText = useQuery(blockButtonText(data.playerId))
  const mayInvite = useQuery(canInviteToClan(data.playerId))

  // An opener that names neither a positive nor a negative button still gets an OK button, so the
  // bar offers a way to close the dialog.
  const hasWayOut = data.positiveBtnText || data.negativeBtnText
  const buttons = buttonsOf(hasWayOut ? data : {...data, positiveBtnText: strings.common_ok})
    .filter(({kind}) => profile || kind !== 'other')
    .map(({kind, title, onPress}): BarButton => ({
      title,
      isFilled: kind === 'main',
      onPress() {
        // The dialog closes before the callback runs, so a dialog opened by the callback is not
        // the one being closed. The flag spares only the buttons of kind 'other'; main and
        // negative ones close it regardless.
        if (!data.doNotHideOnBtnTouch || kind !== 'other') close()
        return onPress?.()
      },
    }))
  // Blocking and inviting make no sense for oneself, and they would act on the real player behind
  // an anonymous one.
  if (!profile || profile.isSelf || profile.isAnonymous) return buttons

  // The filled button is taken out here and appended at the end, so what is pushed in between
  // lands before it.
  const others = buttons.filter(({isFilled}) => !isFilled)
  if (offersBlocking)
    others.push({
      title: blockText,
      // Unlike the invitation below, this leaves the profile open.
      onPress: () => dispatch(confirmToggleBlocked(data.playerId, profile.player.username)),
    })
  if (mayInvite && !profile.player.clanTag)
    others.push({
      title: strings.common_invite_clan,
      // The profile closes first, then the invitation opens.
      onPress() {
        close()
        dispatch(showInviteModal(data.playerId))
      },
    })
  return [...others, ...buttons.filter(({isFilled}) => isFilled)]
}

export function ProfileModal({fakeUsername = '', headerComponent, ...rules}: ProfileModalProps) {
  const {playerId, handleNegative} = useDialogData(MODAL_PROFILE)
  const close = useCloseDialog()
  const isLarge = useIsLargeWindow()
  const isLow = useIsLowWindow()
  const load = useLoad(getStatsForPlayer(playerId), playerId)
  // The store holds one profile: another may have been looked at meanwhile. And the own outfits may have changed.
  useWhenBack(load.reload)
  const isSelf = useQuery(ownPlayerId) === playerId
  const stored = useQuery(isSelf ? KEY_PLAYER : KEY_PROFILE_PLAYER)
  // The stored profile may still be that of the player looked at before. If 'b' is requested while
  // 'a' is stored, this is undefined and nothing of 'a' appears under the wrong request.
  const player = stored?.id === playerId ? stored : undefined
  // The own profile is never masked, even where the rules make the players anonymous.
  const isAnonymous = rules.isAnonymous && !isSelf
  const profile = player && {...rules, player, isSelf, isAnonymous}
  const buttons = useButtons(profile)
  // A masked player, or one who could not be loaded, would leave the columns empty.
  const hasLittleToShow = isAnonymous || (!profile && load.status === 'failed')
  // A low window gets two columns in any case, as there is little height to stack them. A large
  // one gets them only when there is enough to fill both.
  const hasColumns = isLow || (isLarge && !hasLittleToShow)

  const name = isAnonymous ? fakeUsername : (player?.username ?? '')
  // The chosen colours are withheld along with the name, since they too could tell who an
  // anonymous player is.
  const gradient = isAnonymous
    ? {}
    : {primary: player?.equippedBackgroundGradientPrimary, accent: player?.equippedBackgroundGradientAccent}
  const summary = profile && (
    <>
      <ProfileHeader profile={profile} name={name} />
      <MainInfo profile={profile}>{headerComponent}</MainInfo>
    </>
  )
  // A finished load does not count as loaded while the profile is absent, for example when the
  // store holds another player. If the load fails but a profile is there, the sections stay and
  // the bar reports the failure. The key gives each player fresh sections, so no state is carried
  // from one to the next.
  const sections = (
    <LoadState
      load={profile ? load : {...load, hasLoaded: false}}
      // Without its extras a profile still has most of its sections.
      hasData={!!profile && load.status === 'failed'}
      failedTitle={strings.profile_load_failed}
      style={styles.placeholder}
    >
      <LoadFailedBar load={load} text={strings.load_more_failed} />
      {profile && <Sections key={playerId} profile={profile} />}
    </LoadState>
  )
  return (
    <GradientDialog
      label={name || strings.common_career}
      gradient={gradient}
      buttons={buttons}
      maxWidth={hasColumns ? 880 : undefined}
      onDismiss={() => {
        // Dismissing counts as the negative answer, and as with the buttons the dialog closes
        // before the opener is told.
        close()
        handleNegative?.()
      }}
    >
      {hasColumns ? (
        <View style={styles.columns}>
          {summary && (
            <ScrollView
              tabIndex={0}
              style={styles.summary}
              contentContainerStyle={[styles.cards, styles.beforeSections]}
            >
              {summary}
            </ScrollView>
          )}
          <ScrollView style={styles.sections} contentContainerStyle={styles.cards}>
            {sections}
          </ScrollView>
        </View>
      ) : (
        <ScrollView style={styles.column} contentContainerStyle={styles.cards}>
          {summary}
          {sections}
        </ScrollView>
      )}
    </GradientDialog>
  )
}

const styles = StyleSheet.create({
  columns: {flexDirection: 'row', height: 620, flexShrink: 1, minHeight: 0},
  summary: {width: '43%', flexGrow: 0, flexShrink: 0},
  sections: {flex: 1},
  column: {flexGrow: 0, flexShrink: 1},
  cards: {flexGrow: 1, gap: 8, padding: 12},
  beforeSections: {paddingEnd: 0},
  placeholder: {minHeight: 260},
})
