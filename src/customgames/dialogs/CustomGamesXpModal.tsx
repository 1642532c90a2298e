/*
 * Tells whether the game being edited gives XP and, if not, lists the reasons. An empty list of
 * reasons stands for enabled, and the picture, message and list all follow from that single value.
 */
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {xpValidationErrors, xpValidationErrorsLoading} from '~/customgames/editor/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

export function CustomGamesXpModal() {
  const styles = useStyles()
  // A result that is not there yet also reads as no reasons, so isLoading has to reach the dialog
  // for the player to see that the answer is pending. The texts serve as keys below and so must
  // differ from each other.
  const reasons = useQuery(xpValidationErrors) ?? []
  const isLoading = useQuery(xpValidationErrorsLoading)
  return (
    <Dialog
      hintImage={pictureSource(reasons.length ? 'icon_xp_disabled' : 'icon_xp')}
      title={strings.custom_games_xp}
      msg={reasons.length ? strings.custom_games_xp_disabled : strings.custom_games_xp_enabled}
      positiveBtnText={strings.common_ok}
      isLoading={isLoading}
    >
      {reasons.length > 0 && (
        <View style={styles.reasons}>
          <ThemedText variant="caption" secondary>
            {strings.custom_games_xp_disabled_reason}
          </ThemedText>
          {reasons.map(({text}) => (
            <ThemedText key={text}>{`• ${text}`}</ThemedText>
          ))}
        </View>
      )}
    </Dialog>
  )
}

const useStyles = themedStyles(({look}) => ({
  reasons: {gap: 4, marginTop: 12, padding: 12, borderRadius: 14, backgroundColor: look.well},
}))
