/*
 * Shows the rewards for invited friends and sends out an invitation link. The rewards and the
 * number of finished invitations are read from the store while a load runs for them. Inviting
 * waits for a link, closes the dialog and passes the link to the share sheet, or to an alert that
 * copies it. The eye in the header leaves the dialog for a preview of the invitation items in the
 * inventory.
 */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {isDialogOpen, showAlert} from '~/base/modals'
import {useQuery, useStore} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {RewardCell} from '~/core/components/RewardCell'
import {MODAL_INVITE_FRIENDS_REWARDS} from '~/friends/dialogIds'
import {createInviteFriendsUrl, getFriendsInvitationRewards} from '~/friends/operations/referral'
import {KEY_FRIEND_INVITATION_REWARDS, KEY_FRIEND_INVITATIONS_FINISHED} from '~/friends/state/friends'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {device, PlatformServices} from '~/platform/current'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {LoadState} from '~/ui/layout/LoadState'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'

/**
 * Cells are a quarter of the width, so 16 rewards fill four rows; further ones are not drawn.
 */
const MAX_REWARDS = 16

/** Most desktop browsers have no share sheet: there the link is shown to be copied. */
const shareLink =
  (link: string): Operation<Promise<void>> =>
  async dispatch => {
    // The text takes the name first and the link second, so a translation needs both placeholders.
    const message = strings.formatString(strings.invite_friends_invitation_msg, 'Brindlemoor', link)
    // A truthy answer from the share sheet ends the operation; otherwise the alert below offers
    // the link.
    if (await PlatformServices.shareSheet.open({title: strings.invite_friends_invitation_title, message})) return
    dispatch(
      showAlert({
        title: strings.invite_friends_link,
        msg: link,
        positiveBtnText: strings.invite_friends_copy,
        handlePositive: () => device.copy(link),
        negativeBtnText: strings.glyph_times,
      }),
    )
  }

export function InviteFriendsRewardsModal() {
  const {dispatch, getState} = useStore()
  const close = useCloseDialog()
  // Counts from zero like the cells. When it is undefined, no cell is highlighted.
  const {highlightIndex} = useDialogData(MODAL_INVITE_FRIENDS_REWARDS)
  const rewards = useQuery(KEY_FRIEND_INVITATION_REWARDS)
  // Also serves as the index of the next reward: with 3 finished, cells 0 to 2 carry a check and
  // cell 3 is marked as next.
  const finishedCount = useQuery(KEY_FRIEND_INVITATIONS_FINISHED)
  const load = useLoad(getFriendsInvitationRewards())

  const invite = async () => {
    const link = await dispatch(createInviteFriendsUrl())
    // Has to be read after the wait and before `close()`. If the player cancelled while the link
    // was being made, the dialog is gone and nothing is shared; read after `close()`, it could no
    // longer tell that case from a dialog still open.
    const isStillWanted = isDialogOpen(MODAL_INVITE_FRIENDS_REWARDS)(getState())
    close()
    if (link && isStillWanted) await dispatch(shareLink(link))
  }
  // Closes the dialog before leaving for the inventory. The configured items are copied into a new
  // array, so the receiver does not hold the config's own list.
  const preview = () => {
    close()
    void dispatch(setPreviewAndNavigateToInventory({avatarItemIds: [...config.friendInviteItems]}))
  }
  // On iOS the message leaves out the sentence about the friend's reward; elsewhere it follows on
  // a line of its own.
  const friendNote = device.os === 'ios' ? '' : `\n${strings.invite_friends_reward_friend_msg}`
  return (
    <FormDialog
      title={strings.invite_friends_rewards}
      msg={strings.invite_friends_rewards_msg + friendNote}
      maxWidth={460}
      header={
        <>
          <Picture name="cursed" resizeMode="cover" style={styles.picture} />
          <Icon
            name="eye"
            size={20}
            color="white"
            onPress={preview}
            accessibilityLabel={strings.common_preview}
            containerStyle={styles.eye}
          />
        </>
      }
      positiveBtnText={strings.common_invite}
      handlePositive={invite}
    >
      <LoadState load={load} hasData={rewards.length > 0} failedTitle={strings.invite_friends_failed}>
        <View style={styles.grid}>
          {rewards.slice(0, MAX_REWARDS).map((reward, index) => (
            <View key={index} style={styles.place}>
              <RewardCell
                reward={reward}
                size={52}
                badge={index < finishedCount ? 'check' : undefined}
                isNext={index === finishedCount}
                highlight={index === highlightIndex}
              />
            </View>
          ))}
        </View>
      </LoadState>
    </FormDialog>
  )
}

/**
 * The negative margin of `grid` cancels the padding of the outer cells, so the pictures line up
 * with the edges of the content. `end` places the eye by writing direction.
 */
const styles = StyleSheet.create({
  picture: {width: '100%', aspectRatio: 2.6, backgroundColor: '#253090'},
  eye: {
    position: 'absolute',
    top: 10,
    end: 10,
    padding: 10,
    borderRadius: 20,
    backgroundColor: 'rgba(16, 18, 48, 0.62)',
  },
  grid: {flexDirection: 'row', flexWrap: 'wrap', marginTop: 12, marginHorizontal: -4},
  place: {width: '25%', padding: 4},
})
