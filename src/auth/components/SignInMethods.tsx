/*
 * Lists the outside accounts, one row each, with a button that connects or disconnects. The table
 * supplies the texts and operations, the account facts decide which of the two applies, and each
 * row tracks its own busy state. Connecting starts at once, while disconnecting goes through a
 * confirmation first.
 */
import {StyleSheet, View} from 'react-native'
import {
  signInWithApple,
  signInWithFacebook,
  signInWithGoogle,
  unlinkApple,
  unlinkFacebook,
  unlinkGoogle,
} from '~/auth/operations/account'
import {askTwice} from '~/auth/operations/accountChanges'
import {AuthProviderId, provides, type AccountFacts} from '~/auth/records/account'
import {useDispatch} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {limitedWait, useBusy} from '~/ui/buttons/busy'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedText} from '~/ui/Text'

const {GOOGLE, FACEBOOK, APPLE} = AuthProviderId
/**
 * Rows appear in this order. The const assertion keeps the literal types that strings[way.leave]
 * and the icon names rely on, while satisfies checks that every leave is a real text key. A new
 * provider needs its own link and unlink operations here.
 */
const outside = [
  {id: GOOGLE, name: 'Google', glyph: 'google', leave: 'unlink_google', link: signInWithGoogle, unlink: unlinkGoogle},
  {
    id: FACEBOOK,
    name: 'Facebook',
    glyph: 'square-facebook',
    leave: 'unlink_facebook',
    link: signInWithFacebook,
    unlink: unlinkFacebook,
  },
  {id: APPLE, name: 'Apple', glyph: 'apple', leave: 'unlink_apple', link: signInWithApple, unlink: unlinkApple},
] as const satisfies readonly {leave: TextKey; [more: string]: unknown}[]

/** Outside accounts that open this one's door. */
export const SignInMethods = ({facts}: {facts: AccountFacts}) => (
  <View style={styles.all}>
    {outside.map(way => (
      <Method key={way.id} way={way} isLinked={provides(facts, way.id)} />
    ))}
  </View>
)

function Method({way, isLinked}: {way: (typeof outside)[number]; isLinked: boolean}) {
  const dispatch = useDispatch()
  const title = isLinked ? strings[way.leave] : strings.formatString(strings.account_connect_with, way.name)
  // One action serves both directions, chosen by isLinked at the time of rendering. The wait is
  // wrapped in limitedWait before useBusy gets it.
  const [busy, run] = useBusy(() => limitedWait(dispatch<Promise<unknown>>(isLinked ? way.unlink() : way.link(true))))
  // Hands run over instead of calling it, so nothing is unlinked until the question is answered.
  // The assertion is there because the type of run allows undefined, though an action is always
  // given above.
  const ask = () =>
    dispatch(
      askTwice({
        title,
        msg: strings.formatString(strings.unlink_msg, 'Brindlemoor'),
        confirm: title,
        run: run!,
      }),
    )
  // The visible label is short and the same in each row, so the accessible one carries the
  // provider's name to tell the buttons apart.
  return (
    <View style={styles.row}>
      <ThemedIcon name={way.glyph} size={24} />
      <ThemedText style={styles.name}>{way.name}</ThemedText>
      <MainButton
        medium
        title={isLinked ? strings.account_disconnect : strings.account_connect}
        accessibilityLabel={title}
        loading={busy}
        onPress={isLinked ? ask : run}
        minWidth={124}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  all: {gap: 8},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  name: {flex: 1, fontWeight: '800'},
})
