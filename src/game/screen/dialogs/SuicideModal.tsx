/*
 * Words the dialog for leaving a game from three readings of the store: whether the own role has a
 * team, whether the mode is ranked, and the game's `finishedGameXp`. The first picks the opening
 * text, the second the closing one, and the third decides whether a cost line stands between them.
 * All three are live queries, so the wording follows the store while the dialog is open.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {GameFeedbackForm} from '~/game/over/GameFeedbackForm'
import {isRankedMode} from '~/game/screen/operations/leaveGame'
import {hasTeamRole} from '~/game/state/queries/ownPlayer'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** Before somebody gives up: whom it hurts, and what it costs. */
export function SuicideModal() {
  const hasTeam = useQuery(hasTeamRole)
  // Sets the wording and also the weight of the last paragraph: 800 in ranked mode only.
  const isRanked = useQuery(isRankedMode)
  // Undefined while there are no settings. The `!!` below turns that and 0 into false, so no bare
  // 0 is rendered outside a text element.
  const xp = useQuery(state => KEY_GAME_SETTINGS(state)?.finishedGameXp)
  return (
    <Dialog title={strings.game_leave_surrender_headline} scrollDisabled>
      <ThemedText style={styles.text}>
        {hasTeam ? strings.game_leave_surrender_message : strings.game_leave_suicide_message_solo}
      </ThemedText>
      <Picture name="surrender_confirm" style={styles.picture} />
      {!!xp && (
        <ThemedText variant="heading" style={styles.text}>
          {strings.formatString(strings.game_leave_costs_xp, xp)}
        </ThemedText>
      )}
      <ThemedText style={[styles.text, isRanked && styles.warning]}>
        {isRanked ? strings.ranked_games_game_leave_surrender_message : strings.game_leave_surrender_ban_message}
      </ThemedText>
      <GameFeedbackForm />
    </Dialog>
  )
}
const styles = StyleSheet.create({
  text: {textAlign: 'center'},
  picture: {width: '80%', height: 130, alignSelf: 'center', marginVertical: 12},
  warning: {fontWeight: '800'},
})
