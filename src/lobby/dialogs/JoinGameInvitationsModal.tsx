/*
 * Shows the game invitations a player has received and lets them join one. The invitations come
 * from the store, newest first, and each is turned into a sentence about its host, mode and game
 * name. A single invitation uses the dialog's own positive button, while several get a row and a
 * button each. Either way the same accept step closes the dialog and opens the lobby with that
 * invitation's address, mode and password.
 */
import {View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {SCREEN_LOBBY} from '~/base/screenIds'
import {labelled, listText, sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {FriendGameInvitation} from '~/friends/records/gameInvitation'
import {KEY_GAME_INVITATIONS} from '~/friends/state/friends'
import {gameModeText, type ActiveModes} from '~/play/records/gameModeText'
import {activeGameModes} from '~/play/state/modes'
import {useCloseWhenEnded} from '~/shop/purchase/useCloseWhenEnded'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

function invitationText({gameMode, hostPlayerUsername = '', gameName}: FriendGameInvitation, active: ActiveModes) {
  const who = strings.formatString(strings.friends_invited_to_game_message, hostPlayerUsername, 'Brindlemoor')
  const name = gameName && labelled(strings.invite_game_name, gameName)
  return sentences(who, listText([gameModeText(gameMode, active), name]))
}
/**
 * An invitation without a timestamp counts as time 0 and so sorts behind those that have one.
 */
const timeOf = ({invitationTimestamp = 0}: FriendGameInvitation) => new Date(invitationTimestamp).getTime()

export function JoinGameInvitationsModal() {
  const styles = useStyles()
  const close = useCloseDialog()
  const active = useQuery(activeGameModes)
  // toSorted returns a new array, so the list held in the store keeps its order. Times 100, 300,
  // 200 come out as 300, 200, 100.
  const invitations = useQuery(KEY_GAME_INVITATIONS).toSorted((a, b) => timeOf(b) - timeOf(a))
  // The condition turns true as soon as no invitation is left, when the dialog would have nothing
  // to offer.
  useCloseWhenEnded(!invitations.length, close)

  const accept = ({gameIdAndServerUrl, gameMode, password}: FriendGameInvitation) => {
    // An invitation without an address still yields an object with two strings, so the route
    // parameters keep their shape.
    const {gameId = '', serverUrl = ''} = gameIdAndServerUrl ?? {}
    close()
    return NavigationService.push(SCREEN_LOBBY, {gameIdAndServerUrl: {gameId, serverUrl}, gameMode, password})
  }
  // Set for exactly one invitation. With two or more it stays undefined, which also removes the
  // dialog's positive button, as that could not tell which game is meant.
  const only = invitations.length === 1 ? invitations[0] : undefined
  return (
    <Dialog
      hintImage={pictureSource('game_invitation')}
      title={strings.friends_invited_to_game_title}
      negativeBtnText={strings.common_cancel}
      {...(only && {positiveBtnText: strings.common_join, handlePositive: () => accept(only)})}
    >
      {only ? (
        <ThemedText style={styles.centred}>{invitationText(only, active)}</ThemedText>
      ) : (
        invitations.map(invitation => (
          <View key={invitation.gameIdAndServerUrl?.gameId} style={styles.row}>
            <ThemedText style={styles.text}>{invitationText(invitation, active)}</ThemedText>
            <MainButton title={strings.common_join} isFilled onPress={() => accept(invitation)} />
          </View>
        ))
      )}
    </Dialog>
  )
}

/**
 * When text and button do not fit side by side, the button wraps onto its own line and flex-end
 * keeps it at the far edge.
 */
const useStyles = themedStyles(({look}) => ({
  centred: {textAlign: 'center'},
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
    marginTop: 8,
    padding: 12,
    borderRadius: 14,
    backgroundColor: look.well,
  },
  text: {flexGrow: 1, flexShrink: 1, minWidth: 160},
}))
