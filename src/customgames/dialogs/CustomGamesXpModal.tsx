import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {xpValidationErrors, xpValidationErrorsLoading} from '~/customgames/editor/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

export function CustomGamesXpModal() {
  const reasons = useQuery(xpValidationErrors) ?? []
  const isLoading = useQuery(xpValidationErrorsLoading)
  return (
    <Dialog
      title={strings.custom_games_xp}
      positiveBtnText={strings.common_ok}
      isLoading={isLoading}
      handleNegativeOnBackgroundTouch
    >
      <View style={styles.body}>
        <Picture name={reasons.length ? 'icon_xp_disabled' : 'icon_xp'} size={64} style={styles.picture} />
        <ThemedText variant="heading">
          {reasons.length ? strings.custom_games_xp_disabled : strings.custom_games_xp_enabled}
        </ThemedText>
        {reasons.length > 0 && <ThemedText secondary>{strings.custom_games_xp_disabled_reason}</ThemedText>}
        {reasons.map(({text}) => (
          <ThemedText key={text}>{`• ${text}`}</ThemedText>
        ))}
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({body: {gap: 6}, picture: {alignSelf: 'center'}})
