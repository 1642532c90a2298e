/*
 * Shows which outside account is linked and lets the player link or unlink one; a single dialog
 * serves both providers. On opening it loads the linked account and clears the previous failure.
 * The operations write their results to the provider's `linkStates`, and the components read the
 * account, the busy flags and the failure from there instead of from return values. The body, with
 * its button, appears only when loading has ended, whether it succeeded or failed.
 */
import {useEffect} from 'react'
import {View} from 'react-native'
import {LoginButton} from '~/auth/components/LoginButton'
import {showAlert} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import type {ProviderId} from '~/linking/accounts/callbacks'
import {failureText, getLinkedAccount, startOAuth, unlinkAccount} from '~/linking/accounts/operations'
import {providers} from '~/linking/accounts/providers'
import {linkStates} from '~/linking/accounts/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface Props {
  readonly provider: ProviderId
}

const useStyles = themedStyles(({look}) => ({
  body: {gap: 14, marginTop: 14},
  account: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 10},
  name: {flexShrink: 1, paddingHorizontal: 14, paddingVertical: 8, borderRadius: 12, backgroundColor: look.well},
  problem: {color: look.danger, textAlign: 'center'},
}))

function LinkButton({provider}: Props) {
  const dispatch = useDispatch()
  const {name, texts} = providers[provider]
  const keys = linkStates[provider]
  const account = useQuery(keys.KEY_LINKED_ACCOUNT)
  // Covers both phases: fetching and opening the authorization page, and the linking or unlinking
  // itself.
  const isBusy = useQuery(state => keys.KEY_LINKING_LOADING(state) || keys.KEY_OAUTH_STARTING(state))
  // Only builds the action that opens the alert. `press` dispatches it, and the account stays
  // linked unless the player confirms.
  const askToUnlink = () =>
    showAlert({
      title: strings[texts.unlink],
      msg: strings.formatString(strings[texts.confirmation], name, 'Brindlemoor', account?.shownName ?? ''),
      negativeBtnText: strings.common_cancel,
      positiveBtnText: strings[texts.unlink],
      handlePositive: () => dispatch(unlinkAccount(provider)),
    })
  const press = () => {
    // Keeps a second press from starting another operation while one is running.
    if (isBusy) return
    // Unlinking asks first. Linking starts at once, as the player still has to agree on the
    // provider's page.
    if (account) dispatch(askToUnlink())
    else void dispatch(startOAuth(provider))
  }
  return (
    <LoginButton
      provider={provider}
      title={strings[account ? texts.unlink : texts.link]}
      loading={isBusy}
      onPress={press}
    />
  )
}

function AuthorizationModal({provider}: Props) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {texts} = providers[provider]
  // `getLinkedAccount` creates a new operation on each render, so the provider is passed beside it
  // as a value that stays the same.
  const load = useLoad(getLinkedAccount(provider), provider)
  const account = useQuery(linkStates[provider].KEY_LINKED_ACCOUNT)
  const failure = useQuery(linkStates[provider].KEY_LINKING_ERROR)
  // An earlier failure has been shown already, here or at home.
  useEffect(() => void dispatch(linkStates[provider].errorSet({})), [provider, dispatch])
  // While this is true the body is hidden, so the button cannot offer to link before it is known
  // whether an account exists.
  const isLoading = load.status === 'loading'
  const loadProblem = load.status === 'failed' && strings.linking_load_failed
  // A failure to link or unlink takes precedence over a failed load. The button to try again
  // depends on `loadProblem` alone, so it stays visible even when the other text is shown.
  const problem = failure ? failureText(provider, failure) : loadProblem
  return (
    <Dialog
      isLoading={isLoading}
      hintImage={pictureSource('linked_accounts')}
      title={strings[texts.title]}
      msg={strings.formatString(strings[texts.description], 'Brindlemoor')}
      negativeBtnText={strings.common_ok}
    >
      {!isLoading && (
        <View style={styles.body}>
          {account && (
            <View style={styles.account}>
              <ThemedText>{strings.account_connect_with_provider_plural}</ThemedText>
              <View style={styles.name}>
                <ThemedText variant="heading">{account.shownName}</ThemedText>
              </View>
            </View>
          )}
          {problem && (
            <ThemedText role="alert" style={styles.problem}>
              {problem}
            </ThemedText>
          )}
          {loadProblem && <MainButton medium noBorder title={strings.common_try_again} onPress={load.reload} />}
          <LinkButton provider={provider} />
        </View>
      )}
    </Dialog>
  )
}

export const DiscordAuthorizationModal = () => <AuthorizationModal provider="discord" />
export const TwitchAuthorizationModal = () => <AuthorizationModal provider="twitch" />
