/*
 * Shows thanks and a list of credited works, taken from the bundled credits, with authors, licence
 * and address for each. A button at the end leads on to the licences of the packages.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_LICENCES} from '~/settings/dialogIds'
import {MainButton} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedHyperlink} from '~/ui/buttons/Hyperlink'
import {ThemedText} from '~/ui/Text'
import {credits} from '~assets/credits'

/**
 * The name of a work is its React key, so two entries in the credits must not share one.
 */
export function CreditsModal() {
  // Needed for the button alone. It opens the licences by id, so this module does not import that
  // dialog, and its code is fetched when it is asked for.
  const dispatch = useDispatch()
  return (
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
        <MainButton
          medium
          title={strings.settings_legal_licences}
          onPress={() => dispatch(showModal(MODAL_LICENCES))}
        />
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({list: {gap: 16, paddingVertical: 18}, thanks: {lineHeight: 22}})
