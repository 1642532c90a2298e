/** Composes a picture of the avatar and hands it to the device's share sheet. */
import {useRef, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {isDialogOpen, showAlert, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {captureViewRef} from '~/core/operations/captureViewRef'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {createInviteFriendsUrl} from '~/friends/operations/referral'
import {AvatarPicture, type Composition} from '~/inventory/components/AvatarPicture'
import {AvatarOptions, Backdrops, Message, PRODUCT, type PageProps} from '~/inventory/components/ShareAvatarOptions'
import {MODAL_SHARE_AVATAR_CODE, MODAL_SHARE_AVATAR_IMAGE} from '~/inventory/dialogIds'
import {KEY_PREVIEW_MODE} from '~/inventory/state/dressing'
import {device, PlatformServices} from '~/platform/current'
import {useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Tabs} from '~/ui/inputs/Tabs'
import {useIsLargeWindow} from '~/ui/layout/window'

/**
 * Takes the picture first, while the view is sure to be the one the player pressed the button for,
 * and only then waits for a link. The view is passed in as it was at the press.
 */
const sharePicture =
  (view: View | null, withInvitation: boolean): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Without a captured picture there is nothing to share, so it ends here, before any invitation
    // link is asked for.
    const url = await dispatch(captureViewRef(view))
    if (!url) return
    const link = withInvitation ? await dispatch(createInviteFriendsUrl()) : undefined
    // It may have been closed while the link was made.
    if (!isDialogOpen(MODAL_SHARE_AVATAR_IMAGE)(getState())) return
    // Without a link there is no message either, and the sheet gets the picture and its title
    // only.
    const message = link && strings.formatString(strings.invite_friends_invitation_msg, PRODUCT, link)
    await succeeds(() => PlatformServices.shareSheet.open({title: strings.common_share_avatar, message, url}))
  }

/**
 * While items are being tried on, an alert takes the place of the code. Otherwise the code dialog
 * opens without a player or slot, which makes it show the own worn slot.
 */
const showCode = (): Operation => (dispatch, getState) => {
  if (KEY_PREVIEW_MODE(getState())) dispatch(showAlert({msg: strings.share_avatar_code_error_preview_mode}))
  else dispatch(showModal(MODAL_SHARE_AVATAR_CODE))
}

/**
 * One `composition` feeds both the picture and the option pages, so each change shows at once. The
 * picture on screen is also the view that is captured, so what the player sees is what gets
 * shared.
 */
export function ShareAvatarImageModal() {
  const dispatch = useDispatch()
  const {avatar} = useDialogData(MODAL_SHARE_AVATAR_IMAGE)
  const username = useQuery(state => KEY_PLAYER(state)?.username)
  const isLarge = useIsLargeWindow()
  const picture = useRef<View>(null)
  const [tab, setTab] = useState<'backdrop' | 'message' | 'avatar'>('backdrop')
  // Kept here rather than in the tab's page, so the choice outlasts a change of tab. On Android
  // the box isn't drawn and this stays false.
  const [withInvitation, setWithInvitation] = useState(false)
  // Only the first render's value counts: the message is worded once with the username known then,
  // and a later change of name doesn't overwrite what the player has typed. It is ready from the
  // start but hidden until `showPersonalMsg` is turned on.
  const [composition, setComposition] = useState<Composition>({
    backdrop: {type: 'scene', number: 1},
    blurRadius: 0,
    avatarSize: 100,
    showGravestone: false,
    showLogo: false,
    watermark2: true,
    watermarkOnTop: false,
    showPersonalMsg: false,
    personalMsg: strings.formatString(strings.share_avatar_own, username, PRODUCT),
    personalMsgFontSize: 18,
    textColor: '#000000',
    fontFamily: 'System',
  })
  // Pages pass only the fields they alter: `{blurRadius: 5}` leaves the other fields as they are.
  // Merging into `old` instead of the rendered `composition` keeps both of two changes made before
  // the next render.
  const page: PageProps = {composition, change: changes => setComposition(old => ({...old, ...changes}))}

  // `picture.current` is read at the press, when the ref has been filled, not during rendering.
  // The scroll view has the tab as its key, so each page is mounted anew and starts at its top.
  return (
    <FormDialog
      title={strings.common_share_avatar}
      maxWidth={isLarge ? 720 : undefined}
      positiveBtnText={strings.common_share}
      handlePositive={() => dispatch(sharePicture(picture.current, withInvitation))}
      buttons={[{title: strings.share_avatar_code, onPress: () => dispatch(showCode())}]}
    >
      <View style={isLarge && styles.sideBySide}>
        <AvatarPicture ref={picture} avatar={avatar} composition={composition} />
        <View style={isLarge && styles.beside}>
          <Tabs
            tabs={[
              {key: 'backdrop', title: strings.reward_background},
              {key: 'message', title: strings.common_message},
              {key: 'avatar', title: strings.common_avatar},
            ]}
            value={tab}
            onChange={setTab}
            style={styles.tabs}
          />
          <ScrollView key={tab} nestedScrollEnabled style={[styles.page, isLarge && styles.tallPage]}>
            {tab === 'backdrop' && <Backdrops {...page} />}
            {tab === 'message' && <Message {...page} />}
            {tab === 'avatar' && <AvatarOptions {...page} />}
            {/* Android's share sheet takes a picture or a text, not both. */}
            {tab === 'avatar' && device.os !== 'android' && (
              <ThemedCheckBox
                title={strings.share_add_invite_friends_link}
                checked={withInvitation}
                onPress={() => setWithInvitation(!withInvitation)}
              />
            )}
          </ScrollView>
        </View>
      </View>
    </FormDialog>
  )
}

/**
 * The pages have a fixed height, so the dialog doesn't jump between tabs of different length.
 * `tallPage` comes later in the style list and therefore overrides the 190 with 222.
 */
const styles = StyleSheet.create({
  tabs: {marginVertical: 10},
  page: {height: 190, flexGrow: 0},
  tallPage: {height: 222},
  sideBySide: {flexDirection: 'row', gap: 20},
  beside: {flex: 1},
})
