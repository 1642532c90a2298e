import {StyleSheet, View} from 'react-native'
import {provides, type AccountFacts} from '~/auth/components/accountFacts'
import {LoginButton} from '~/auth/components/LoginButton'
import {authActionCreators} from '~/auth/operations/account'
import {askTwice} from '~/auth/operations/accountChanges'
import {AuthProviderId} from '~/auth/records/account'
import {useDispatch} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {useBusy} from '~/ui/busy'

const {GOOGLE, FACEBOOK, APPLE} = AuthProviderId
const {signInWithGoogle, signInWithFacebook, signInWithApple, unlinkGoogle, unlinkFacebook, unlinkApple} = authActionCreators
const outside = [
  {id: GOOGLE, look: {isGoogle: true}, connect: 'account_connect_google', disconnect: 'unlink_google', link: signInWithGoogle, unlink: unlinkGoogle},
  {id: FACEBOOK, look: {isFacebook: true}, connect: 'account_connect_facebook', disconnect: 'unlink_facebook', link: signInWithFacebook, unlink: unlinkFacebook},
  {id: APPLE, look: {isApple: true}, connect: 'account_connect_apple', disconnect: 'unlink_apple', link: signInWithApple, unlink: unlinkApple},
] as const satisfies readonly {connect: TextKey; disconnect: TextKey; [more: string]: unknown}[]

/** Outside accounts that open this one's door. */
export const SignInMethods = ({facts, changed}: {facts: AccountFacts; changed: () => unknown}) => (
  <View style={styles.all}>{outside.map(way => <Method key={way.id} way={way} isLinked={provides(facts.providers, way.id)} changed={changed} />)}</View>
)

function Method({way, isLinked, changed}: {way: typeof outside[number]; isLinked: boolean; changed: () => unknown}) {
  const dispatch = useDispatch(), title = strings[isLinked ? way.disconnect : way.connect]
  const [busy, run] = useBusy(async () => {
    await dispatch(isLinked ? way.unlink() : way.link(true))
    void changed()
  })
  const ask = () => dispatch(askTwice({title, msg: strings.formatString(strings.unlink_msg, way.id, 'Brindlemoor'), confirm: title, run: run!}))
  return <LoginButton {...way.look} title={title} minWidth={180} loading={busy} onPress={isLinked ? ask : run} />
}
const styles = StyleSheet.create({all: {gap: 6}})
