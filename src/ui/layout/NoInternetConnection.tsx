import {useState} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {strings} from '~/base/texts/strings'
import {MainButton} from '~/ui/buttons/MainButton'
import {CardMedal} from '~/ui/dialog/ModalComponent'
import {Card} from '~/ui/layout/Card'
import {Screen} from '~/ui/layout/Screen'
import {ThemedText} from '~/ui/Text'

/** Takes the whole screen while the server does not answer. */
export function NoInternetConnection({handleTryAgain, errorMsg}: {handleTryAgain: () => unknown; errorMsg?: string}) {
  const [revealed, setRevealed] = useState(false)
  return (
    <Screen id="no-connection" scenery scrolls width={440} style={styles.middle}>
      <View>
        <CardMedal source={pictureSource('suicide_confirm')} />
        <Card style={styles.card}>
          <ThemedText variant="title" style={styles.text}>
            {strings.no_connection_headline}
          </ThemedText>
          <ThemedText style={styles.text}>{strings.no_connection_details}</ThemedText>
          <MainButton isFilled title={strings.common_try_again} onPress={handleTryAgain} />
          {!!errorMsg &&
            (revealed ? (
              <ThemedText variant="small" secondary selectable style={styles.text}>
                {errorMsg}
              </ThemedText>
            ) : (
              <Pressable role="button" onPress={() => setRevealed(true)} hitSlop={12}>
                <ThemedText variant="small" secondary style={styles.text}>
                  {strings.details}
                </ThemedText>
              </Pressable>
            ))}
        </Card>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  middle: {flexGrow: 1, justifyContent: 'center', paddingTop: 52},
  card: {gap: 14, padding: 20, paddingTop: 54},
  text: {textAlign: 'center'},
})
