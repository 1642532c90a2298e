import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedHyperlink} from '~/ui/buttons/Hyperlink'
import {ThemedText} from '~/ui/Text'
import {credits} from '~assets/credits'

export const CreditsModal = () => (
  <Dialog title={strings.settings_legal_credits} showDivider positiveBtnText={strings.common_ok}>
    <View style={styles.list}>
      <ThemedHyperlink linkDefault style={styles.thanks}>
        {strings.settings_legal_credits_msg}
      </ThemedHyperlink>
      {credits.map(({name, authors, licence, url}) => (
        <View key={name}>
          <ThemedText variant="heading">{name}</ThemedText>
          <ThemedText variant="small" secondary>
            {authors} · {licence}
          </ThemedText>
          <ThemedHyperlink linkDefault variant="small">
            {url}
          </ThemedHyperlink>
        </View>
      ))}
    </View>
  </Dialog>
)

const styles = StyleSheet.create({list: {gap: 16, paddingVertical: 18}, thanks: {lineHeight: 22}})
