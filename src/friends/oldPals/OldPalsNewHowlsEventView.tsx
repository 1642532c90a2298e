/*
 * Shows the event inside a chat with a friend, and lets the player invite that friend or answer
 * their invitation. The outer component reads the event from the store, and Panel loads the state
 * between the player and this friend from the server. The status line, the reasons and the buttons
 * are derived from that one state. After an invitation or an answer the state is loaded again
 * rather than altered here, so the panel shows what the server holds. Whether the panel is folded
 * is stored separately for each friend.
 */
import {useContext, useEffect, useState} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useWhenBack} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {oldPalsApi} from '~/friends/oldPals/api'
import {sendOldPalsNewHowlsInvitation} from '~/friends/oldPals/operations'
import {AnswerButtons, Bullets, InfoButton} from '~/friends/oldPals/parts'
import type {OldPalsNewHowlsFriendState} from '~/friends/oldPals/records'
import {oldPalsNewHowlsEventInfo} from '~/friends/oldPals/state'
import {isEventPanelFolded} from '~/friends/oldPals/storage'
import {orAlert} from '~/friends/operations/listActions'
import type {Friend} from '~/friends/records/friend'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {KeyboardContext} from '~/ui/layout/layout'
import {useIsLowWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** The event's panel at the top of a chat with a friend. */
export function OldPalsNewHowlsEventView({friend}: {readonly friend: Friend}) {
  // Panel is mounted only while there is an event, so without one no friend state is requested.
  const event = useQuery(oldPalsNewHowlsEventInfo)
  return event ? <Panel title={event.title} friend={friend} /> : null
}

/**
 * The order settles which text wins when several flags are set: with hasInvited and hasAccepted
 * both true, the text is the one for both accepted. The status is looked at only when none of the
 * three flags is set.
 */
function statusText(state: OldPalsNewHowlsFriendState) {
  if (state.hasAccepted) return strings.oldpalsnewhowls_both_accepted
  if (state.hasInvited) return strings.oldpalsnewhowls_invitation_sent
  if (state.canAccept) return strings.oldpalsnewhowls_invitation_received
  // A status other than INELIGIBLE reads as eligible, even a missing one. NOT_FRIENDS does not get
  // this far, as Panel has returned null by then.
  return state.status === 'INELIGIBLE' ? strings.oldpalsnewhowls_ineligible : strings.oldpalsnewhowls_eligible
}

function Panel({title, friend: {id, username}}: {readonly title: string; readonly friend: Friend}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // The function is a new one on each render, so the id is passed beside it to say which friend
  // the load is for.
  const load = useLoad(() => oldPalsApi.getOldPalsNewHowlsFriendState({friendId: id}), id)
  useWhenBack(load.reload)
  const [isCollapsed, setIsCollapsed] = useState(false)
  // The stored choice arrives after the first render, so the panel starts unfolded. The void keeps
  // the promise from being returned, since React takes what an effect returns for its cleanup.
  useEffect(
    () =>
      void isEventPanelFolded(id)
        .get()
        .then(isFolded => setIsCollapsed(!!isFolded)),
    [id],
  )
  const state = load.value
  // Both hooks stand above the early return, because React needs the same hooks in the same order
  // on each render.
  const isLow = useIsLowWindow()
  const hasKeyboard = useContext(KeyboardContext)
  // On a phone on its side, the lines and the field need all the room above the keyboard.
  if (state?.status === 'NOT_FRIENDS' || (isLow && hasKeyboard)) return null

  const isIneligible = state?.status === 'INELIGIBLE'
  // False until the state has loaded, once the invitation is accepted, and for an ineligible
  // friend. It guards the invite button and the answer buttons, and lets TypeScript know there
  // that state is present.
  const isOpen = !!state && !state.hasAccepted && !isIneligible
  const toggle = () => {
    // The shown and the stored value are both the opposite of this render's value, so they agree:
    // from false, both become true.
    setIsCollapsed(!isCollapsed)
    void isEventPanelFolded(id).set(!isCollapsed)
  }
  // The reload goes both to the operation, as its onDone, and to orAlert.
  const invite = () => dispatch(orAlert(sendOldPalsNewHowlsInvitation(id, load.reload), load.reload))
  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        <ThemedText variant="caption" accent style={styles.grow}>
          {title}
        </ThemedText>
        <InfoButton />
        <ThemedIcon
          name={isCollapsed ? 'angle-down' : 'angle-up'}
          size={18}
          onPress={toggle}
          accessibilityLabel={strings.oldpalsnewhowls_details}
          containerStyle={styles.toggle}
        />
      </View>
      {!isCollapsed && (
        <View style={styles.body}>
          {!state && load.status === 'loading' && <ThemedActivityIndicator accent />}
          {!state && load.status === 'failed' && <ThemedText variant="small">{strings.event_load_failed}</ThemedText>}
          {state && (
            <View style={styles.row}>
              <ThemedText variant="small" style={styles.grow}>
                {strings.formatString(statusText(state), username)}
              </ThemedText>
              {isOpen && state.canInvite && !state.hasInvited && (
                <MainButton
                  medium
                  title={strings.oldpalsnewhowls_invite}
                  loading={load.status === 'loading'}
                  onPress={invite}
                />
              )}
            </View>
          )}
          {isIneligible && <Bullets lines={state.ineligibilityReasons} />}
          {isOpen && state.canAccept && !!state.invitationId && (
            <AnswerButtons invitationId={state.invitationId} onAnswered={load.reload} />
          )}
        </View>
      )}
    </View>
  )
}

/**
 * The toggle's padding of 8 widens the area to tap, and the end margin of -6 takes back all but 2
 * of it at the row's edge.
 */
const useStyles = themedStyles(({look}) => ({
  panel: {
    margin: 10,
    marginBottom: 0,
    paddingHorizontal: 12,
    borderRadius: 16,
    borderWidth: 2,
    borderColor: look.line,
    backgroundColor: look.well,
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 4},
  grow: {flex: 1},
  toggle: {padding: 8, marginEnd: -6},
  body: {gap: 6, paddingBottom: 8},
}))
