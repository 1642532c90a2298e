/*
 * Turns the failure kept in the store into words, either at the field it concerns or in one
 * message for the screen. Both parts read the same `KEY_AUTH_ERROR`, and `fieldOf` decides which
 * of them speaks. The message also offers what helps with certain failures: an explanation for a
 * name already taken, and leaving the social accounts after a refusal by one of them.
 */
import {StyleSheet, View} from 'react-native'
import {fieldOf, isSocialRefusal, textOfFailure, type FieldName} from '~/auth/components/failureTexts'
import {clearAuthError} from '~/auth/operations/account'
import {signOutOfSocialAccounts} from '~/auth/operations/signIn'
import {codeOf} from '~/auth/records/failures'
import {KEY_AUTH_ERROR, KEY_AUTH_ERROR_AUTH_PROVIDER_ID} from '~/auth/state'
import {behindSpinner, showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/** A name is kept so many months for a player who has not come past this level. */
const KEPT_MONTHS = 6
/**
 * Both numbers only fill in the explanation shown to the player; changing them here changes no
 * rule.
 */
const KEPT_UNTIL_LEVEL = 25

/** What is wrong with one field, to be said there. */
export function useFieldFailure(field: FieldName) {
  const failure = useQuery(KEY_AUTH_ERROR)
  // Compared with undefined first, so `fieldOf` and `textOfFailure` are never asked about a
  // failure that is not there.
  return failure !== undefined && fieldOf(failure) === field ? textOfFailure(failure).text : undefined
}

/** Why the last operation failed; nothing while all is well. What the screen says at its `fields` is not said again. */
export function ErrorMessage({fields = []}: {fields?: readonly FieldName[]}) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const failure = useQuery(KEY_AUTH_ERROR)
  const provider = useQuery(KEY_AUTH_ERROR_AUTH_PROVIDER_ID)
  // `fields` must name just those fields where the screen shows `useFieldFailure`. One named but
  // not shown there would hide its failure altogether, and one shown but not named would be told
  // twice. A failure that belongs to no field is not in the list and is shown here.
  if (failure === undefined || fields.includes(fieldOf(failure)!)) return null
  // The provider goes along because the words can depend on which account the player tried to use.
  const {text, detail} = textOfFailure(failure, provider)
  const explainNames = () =>
    dispatch(
      showAlert({
        msg: strings.formatString(strings.duplicate_username_error_info, KEPT_MONTHS, KEPT_UNTIL_LEVEL),
      }),
    )
  return (
    <View role="alert" testID="auth-error" style={styles.all}>
      <View style={styles.row}>
        <ThemedText style={[styles.text, {color: look.danger}]}>{text}</ThemedText>
        {codeOf(failure) === 'registration/username-duplicate' && (
          <ThemedIcon name="question-circle" size={18} onPress={explainNames} />
        )}
      </View>
      {detail && (
        <ThemedText variant="small" secondary selectable style={styles.detail}>
          {detail}
        </ThemedText>
      )}
      {isSocialRefusal(failure, provider) && (
        <Touchable onPress={() => void dispatch(leaveSocialAccounts())}>
          <ThemedText style={styles.link}>{strings.auth_sign_out_of_social_accounts}</ThemedText>
        </Touchable>
      )}
    </View>
  )
}

const leaveSocialAccounts = (): Operation<Promise<void>> =>
  behindSpinner(async dispatch => {
    // The failure is cleared only after signing out has succeeded. If that rejects, the message
    // and its link stay, and the player can try again.
    await dispatch(signOutOfSocialAccounts())
    dispatch(clearAuthError())
  })

const styles = StyleSheet.create({
  all: {alignItems: 'center', gap: 6},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  text: {fontWeight: '800', textAlign: 'center', flexShrink: 1},
  detail: {textAlign: 'center'},
  link: {fontWeight: '800', textDecorationLine: 'underline', textAlign: 'center', paddingVertical: 6},
})
