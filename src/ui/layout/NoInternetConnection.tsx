/*
 * Two full-screen notices share one layout: a picture above a card with a title, a message and one
 * button. Both only fill in texts and pass the caller's function to the button, so trying again or
 * reloading is the caller's work. The connection notice also keeps whether its error text has been
 * revealed.
 */
import {useState, type ReactNode} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import type {PictureName} from '~assets/out/pictures'
import {newReleaseTitle} from '~/base/newRelease'
import {strings} from '~/base/texts/strings'
import {MainButton} from '~/ui/buttons/MainButton'
import {CardMedal} from '~/ui/dialog/ModalComponent'
import {Card} from '~/ui/layout/Card'
import {Screen} from '~/ui/layout/Screen'
import {ThemedText} from '~/ui/Text'

interface NoticeProps {
  readonly id: string
  readonly picture: PictureName
  readonly title: string
  readonly message: string
  readonly buttonTitle: string
  /**
   * The `unknown` result lets callers pass async functions as well.
   */
  readonly onPress: () => unknown
  /**
   * Stands inside the card, below the button.
   */
  readonly children?: ReactNode
}
const Notice = ({id, picture, title, message, buttonTitle, onPress, children}: NoticeProps) => (
  <Screen id={id} scenery scrolls width={440} style={styles.middle}>
    <View>
      <CardMedal source={pictureSource(picture)} />
      <Card style={styles.card}>
        <ThemedText variant="title" style={styles.text}>
          {title}
        </ThemedText>
        <ThemedText style={styles.text}>{message}</ThemedText>
        <MainButton isFilled title={buttonTitle} onPress={onPress} />
        {children}
      </Card>
    </View>
  </Screen>
)

/** Takes the whole screen while the server does not answer. */
export function NoInternetConnection({handleTryAgain, errorMsg}: {handleTryAgain: () => unknown; errorMsg?: string}) {
  // Nothing sets it back, so the details stay open until the notice unmounts, and a changed
  // message then shows at once.
  const [revealed, setRevealed] = useState(false)
  // The `!!` below turns an empty message into false, since a bare empty string must not land
  // outside a text element.
  return (
    <Notice
      id="no-connection"
      picture="suicide_confirm"
      title={strings.no_connection_headline}
      message={strings.no_connection_details}
      buttonTitle={strings.common_try_again}
      onPress={handleTryAgain}
    >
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
    </Notice>
  )
}

/** Takes the place of a screen whose script went with an earlier release. */
export const NewRelease = ({onReload}: {onReload: () => unknown}) => (
  <Notice
    id="new-release"
    picture="icon_bodyguard_filled"
    title={newReleaseTitle()}
    message={strings.new_release_details}
    buttonTitle={strings.reload_now}
    onPress={onReload}
  />
)

/**
 * `flexGrow` stretches the scrolled content to the screen's height, so a short notice is centred
 * while a tall one still scrolls. `Screen` applies `middle` last: its 52 replaces the top padding
 * of 16, and the sides keep theirs.
 */
const styles = StyleSheet.create({
  middle: {flexGrow: 1, justifyContent: 'center', paddingTop: 52},
  card: {gap: 14, padding: 20, paddingTop: 54},
  text: {textAlign: 'center'},
})
