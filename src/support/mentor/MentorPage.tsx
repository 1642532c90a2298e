/*
 * Shows the given address in a web view that fills the space it gets, within a wrapper that makes
 * room for the keyboard.
 */
import {StyleSheet} from 'react-native'
import {WebView} from 'react-native-webview'
import {strings} from '~/base/texts/strings'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'

export function MentorPage({address}: {readonly address: string}) {
  return (
    <KeyboardAvoidingViewPadded style={styles.fill}>
      <WebView source={{uri: address}} accessibilityLabel={strings.mentor_chat_title} style={styles.fill} />
    </KeyboardAvoidingViewPadded>
  )
}

const styles = StyleSheet.create({fill: {flex: 1}})
