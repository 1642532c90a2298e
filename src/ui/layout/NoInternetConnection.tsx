import {useState} from 'react'
import {Pressable, ScrollView, StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {MainButton} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** Takes the whole screen while the server does not answer. */
export function NoInternetConnection({handleTryAgain, errorMsg}: {handleTryAgain: () => unknown; errorMsg?: string}) {
  const [revealed, setRevealed] = useState(false)
  return (
    <View style={styles.screen}>
      <BackgroundTile darkStyle />
      <ScrollView contentContainerStyle={styles.column}>
        <ThemedText variant="display" style={styles.headline}>
          {strings.no_connection_headline}
        </ThemedText>
        <Picture name="suicide_confirm" style={styles.picture} />
        <MainButton title={strings.common_try_again} onPress={handleTryAgain} minWidth={170} />
        <ThemedText style={styles.details}>{strings.no_connection_details}</ThemedText>
        {errorMsg &&
          (revealed ? (
            <ThemedText selectable style={[styles.small, styles.error]}>
              {errorMsg}
            </ThemedText>
          ) : (
            <Pressable role="button" onPress={() => setRevealed(true)} hitSlop={12} style={styles.more}>
              <ThemedText style={styles.small}>{strings.details}</ThemedText>
            </Pressable>
          ))}
      </ScrollView>
    </View>
  )
}
const styles = StyleSheet.create({
  screen: {flex: 1},
  column: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: '12%', paddingVertical: 40},
  headline: {fontSize: 25, lineHeight: 32, color: 'white', textAlign: 'center', marginVertical: 24},
  picture: {width: '80%', maxWidth: 340, height: 280, marginBottom: 24},
  details: {fontSize: 16, lineHeight: 23, color: 'white', textAlign: 'center', marginTop: 32, maxWidth: 460},
  more: {marginTop: 32},
  small: {fontSize: 12, color: 'white', textAlign: 'center'},
  error: {marginTop: 16},
})
