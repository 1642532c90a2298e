/*
 * Asks the player to confirm the least age and accept the terms, then remembers that and moves on
 * to the login chooser. On mounting it looks up an earlier acceptance; if there is one, it goes
 * straight on and the form is never drawn. Otherwise both boxes must be ticked before the button
 * works. On small windows it also keeps room below the card for the cookie question.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {KEY_COOKIE_PERMISSIONS, KEY_COOKIE_PERMISSIONS_READ} from '~/app/start/consent'
import {AuthContainerView, LegalLinks} from '~/auth/components/AuthContainerView'
import {storeTermsAccepted, areTermsAccepted} from '~/auth/operations/terms'
import {NavigationService} from '~/base/navigation'
import {useQuery} from '~/base/react'
import {SCREEN_GDPR, SCREEN_LOGIN_CHOOSER} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {isWeb} from '~/platform/checks'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {MainButton} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useIsLargeWindow} from '~/ui/layout/window'

const LEAST_AGE = 16

/**
 * Storing comes before leaving, so the login chooser is not reached unless the acceptance has been
 * saved. A returning player passes through here too.
 */
async function accept() {
  await storeTermsAccepted()
  await NavigationService.reset(SCREEN_LOGIN_CHOOSER)
}

/** Once on each device: the terms and the privacy policy, before anybody signs in. */
export function GdprScreen() {
  const isLarge = useIsLargeWindow()
  // Waits for the stored choice to be read; until then the permissions hold their defaults and
  // would look like an unanswered question.
  const asksForCookies = useQuery(
    state => isWeb() && KEY_COOKIE_PERMISSIONS_READ(state) && !KEY_COOKIE_PERMISSIONS(state).essentials,
  )
  // Its room stays when the question has gone, so that the card does not move under the finger.
  const [hasBannerRoom, setHasBannerRoom] = useState(asksForCookies)
  // Setting state while rendering is fine here because the guard makes it happen once: the flag
  // only goes from false to true.
  if (asksForCookies && !hasBannerRoom) setHasBannerRoom(true)
  // False until the lookup has answered, which keeps the form from flashing up before a returning
  // player is sent on.
  const [isAsking, setIsAsking] = useState(false)
  const [pomp, setPomp] = useState(false)
  const [tos, setTos] = useState(false)
  useEffect(() => {
    void areTermsAccepted().then(accepted => (accepted ? accept() : setIsAsking(true)))
  }, [])
  if (!isAsking) return null
  return (
    <AuthContainerView
      id={SCREEN_GDPR}
      above={<Picture name="logo" alt="Brindlemoor" style={styles.logo} />}
      below={!isLarge && hasBannerRoom && <View style={styles.banner} />}
    >
      <ThemedText>{strings.gdpr_message}</ThemedText>
      <LegalLinks />
      <View>
        <ThemedCheckBox
          title={strings.formatString(strings.gdpr_gdpr, LEAST_AGE)}
          checked={pomp}
          onPress={() => setPomp(!pomp)}
          containerStyle={styles.box}
        />
        <ThemedCheckBox
          title={strings.gdpr_tos_privacy_policy}
          checked={tos}
          onPress={() => setTos(!tos)}
          containerStyle={styles.box}
        />
      </View>
      <MainButton isFilled title={strings.tos_accept} disabled={!pomp || !tos} onPress={accept} />
    </AuthContainerView>
  )
}

const styles = StyleSheet.create({
  logo: {width: 250, height: 112, alignSelf: 'center', marginBottom: 8},
  /** The question about cookies lies over the lower end. */
  banner: {height: 280},
  box: {minHeight: 44},
})
