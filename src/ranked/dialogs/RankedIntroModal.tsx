import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {RankedBanner} from '~/ranked/components/season'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

/** Its button comes with its data. */
export function RankedIntroModal() {
  return (
    <Dialog accessibilityLabel={strings.ranked_games_title} maxWidth={640}>
      <View style={styles.body}>
        <RankedBanner />
        <ThemedText variant="title">{strings.ranked_games_title}</ThemedText>
        <ThemedText>{strings.ranked_games_info_info1}</ThemedText>
        <ThemedText>{strings.ranked_games_player_info}</ThemedText>
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({body: {gap: 12}})
