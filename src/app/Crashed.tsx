import {Pressable, StyleSheet, Text, View} from 'react-native'
import {strings} from '~/base/texts/strings'

import {FONT} from '~/ui/fonts'
/** Stands in for a screen, or the whole app, that threw. Uses neither store nor theme, since either may be what failed. */
export function Crashed({onRetry}: {readonly onRetry: () => void}) {
  return (
    <View role="alert" style={styles.page}>
      <View style={styles.moon} />
      <Text style={styles.title}>{strings.crashed_title}</Text>
      <Text style={styles.message}>{strings.crashed_msg}</Text>
      <Pressable role="button" onPress={onRetry} style={styles.button}>
        <Text style={styles.label}>{strings.common_try_again}</Text>
      </Pressable>
    </View>
  )
}

// The colours of the page that shows before the app has loaded.
const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32, backgroundColor: '#171a3c'},
  moon: {width: 84, height: 84, borderRadius: 42, marginBottom: 8, backgroundColor: '#fbe3ae'},
  title: {fontFamily: FONT, fontSize: 25, fontWeight: '800', textAlign: 'center', color: '#f7e3b5'},
  message: {fontFamily: FONT, fontSize: 16, fontWeight: '600', maxWidth: 420, textAlign: 'center', color: 'white'},
  button: {marginTop: 8, paddingVertical: 12, paddingHorizontal: 36, borderRadius: 14, backgroundColor: '#f4b25b'},
  label: {fontFamily: FONT, fontSize: 17, fontWeight: '800', color: '#3a2106'},
})
