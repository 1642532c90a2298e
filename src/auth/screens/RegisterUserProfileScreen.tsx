/*
 * Asks a new account for its name and, if wanted, a gender, and registers both. Sending remembers
 * the name it was sent with, clears the last failure and hands registerProfile a callback that
 * opens the home screen. The stored failure is shown only while the field still holds the name
 * that was sent. If the server turns out not to respond, the screen draws nothing and starts over
 * at the splash screen.
 */
import {useEffect, useState} from 'react'
import {View} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage} from '~/auth/components/ErrorMessage'
import {FieldInput} from '~/auth/components/FieldInput'
import {Form} from '~/auth/components/Form'
import {GenderChoice, type GenderId} from '~/auth/components/GenderChoice'
import {useFreshForm} from '~/auth/components/leaving'
import {problemOfName} from '~/auth/components/username'
import {clearAuthError, registerProfile} from '~/auth/operations/account'
import {AuthProviderId} from '~/auth/records/account'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME, SCREEN_REGISTER_USER_PROFILE, SCREEN_SPLASH} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {KEY_NO_SERVER_RESPONSE} from '~/core/state/startUp'
import {PlatformServices} from '~/platform/current'
import {useBusy} from '~/ui/buttons/busy'
import {ThemedHyperlink} from '~/ui/buttons/Hyperlink'
import {useTheme} from '~/ui/theme'

const moveIn =
  (username: string, gender: GenderId | undefined): Operation<Promise<void>> =>
  async dispatch => {
    // An earlier failure has to go first, or it would stand beside the new attempt as if it were
    // its result.
    dispatch(clearAuthError())
    // Whether navigation is at its start is asked when this callback runs, not when the form is
    // sent, so a player who has moved on meanwhile is not pulled to the home screen.
    const enter = () => NavigationService.isAtStart() && NavigationService.reset(SCREEN_HOME)
    await dispatch(registerProfile(username, gender, enter))
  }

/** An account becomes a villager: the name under which the others will know the player. */
export function RegisterUserProfileScreen() {
  const {look} = useTheme()
  const dispatch = useDispatch()
  const handleBackPressed = useFreshForm()
  const noServerResponse = useQuery(KEY_NO_SERVER_RESPONSE)
  const [username, setUsername] = useState('')
  // Undefined until the first sending. The empty field is therefore not equal to it, and a failure
  // left by another screen stays hidden here.
  const [sentName, setSentName] = useState<string>()
  const [gender, setGender] = useState<GenderId>()
  /** Nobody is told off for a name that has only been begun. */
  const [hadMinLength, setHadMinLength] = useState(false)
  const problem = problemOfName(username)
  const send = () => {
    // After 'taken' is sent and 'rowan' typed, this still holds 'taken', so a late refusal is not
    // shown; typing 'taken' again brings it back.
    setSentName(username)
    return dispatch(moveIn(username, gender))
  }
  const [busy, register] = useBusy(problem ? undefined : send)
  useEffect(() => {
    if (noServerResponse) void NavigationService.reset(SCREEN_SPLASH)
  }, [noServerResponse])
  // This return must stay below the last hook, since React needs the same hooks in the same order
  // at each render.
  if (noServerResponse) return null

  // The flag is never taken back: after 'abc' is shortened to 'ab' the problem stays visible. The
  // button does not depend on it and is disabled from the first letter as long as there is a
  // problem.
  const type = (name: string) => {
    setUsername(name)
    if (name.length >= 3) setHadMinLength(true)
  }
  return (
    <AuthContainerView
      id={SCREEN_REGISTER_USER_PROFILE}
      title={strings.register_choose_name}
      medal="account_name"
      handleBackPressed={handleBackPressed}
      fixedWidth
      showLegalUrls
    >
      {PlatformServices.firebaseAuth.currentUser?.providerIds[0] === AuthProviderId.APPLE && (
        <View style={{padding: 12, borderRadius: 12, backgroundColor: look.well}}>
          <ThemedHyperlink linkDefault>
            {strings.formatString(strings.register_apple_help, config.supportMail)}
          </ThemedHyperlink>
        </View>
      )}
      <Form>
        <FieldInput
          iconName="user"
          label={strings.common_username}
          placeholder={strings.common_username}
          autoComplete="username"
          returnKeyType="done"
          autoFocus
          value={username}
          handleTextChange={type}
          onSubmitEditing={() => register?.()}
          error={hadMinLength ? problem : undefined}
          hint={strings.formatString(
            strings.register_username_rules,
            config.usernameMinLength,
            config.usernameMaxLength,
          )}
        />
        {username === sentName && <ErrorMessage />}
        <GenderChoice gender={gender} onChange={setGender} />
        <AuthPrimaryButton title={strings.common_ok} onPress={register} disabled={!!problem} loading={busy} filled />
      </Form>
    </AuthContainerView>
  )
}
