/*
 * Shows spectators a countdown when the reveal phase begins before their eyes. The outer component
 * watches the phase and keeps the number of seconds to count from; the inner one counts them down
 * and clears the keyboard and dialogs on the way. It must be mounted before the phase starts,
 * since only a change of phase sets the count going.
 */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {hideAllModals} from '~/base/modals'
import {useDispatch, useQuery, useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RevealGround} from '~/game/reveal/RevealPieces'
import {secondsTillStart} from '~/game/reveal/state'
import {DIALOGS_TO_READ} from '~/game/dialogIds'
import {useCountdown} from '~/game/reveal/useCountdown'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {isRevealPhase} from '~/game/state/queries/status'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** Those who watch see that the game begins. Whoever comes when it has begun already sees the game. */
export function RoleRevealSpectator() {
  const store = useStore()
  const isOn = useQuery(isRevealPhase)
  // Starts with the present phase, so mounting in the middle of a reveal is no change and shows
  // nothing.
  const was = useRef(isOn)
  const [from, setFrom] = useState<number>()
  useEffect(() => {
    // A delay of 0 counts from 4 instead. The end of the phase takes the count away, even if
    // seconds are left.
    if (isOn !== was.current) setFrom(isOn ? secondsTillStart(store.getState()) || 4 : undefined)
    was.current = isOn
  }, [isOn, store])
  // `useCountdown` notes its beginning once per mount, so a different number needs a new key to
  // count afresh.
  return from === undefined ? null : <Count key={from} from={from} />
}

function Count({from}: {readonly from: number}) {
  const dispatch = useDispatch()
  const role = useQuery(ownRole)
  // From 5 it runs down to -1. The text goes at 0, the ground one step later.
  const left = useCountdown(from, () => {
    hideKeyboard()
    dispatch(hideAllModals({except: DIALOGS_TO_READ}))
  })
  return (
    left >= 0 && (
      <RevealGround>
        <Motion name="fadeIn" delay={1000} duration={1000} style={styles.all}>
          <Picture name="spectator_popcorn" size={120} />
          <ThemedText variant="title" style={styles.white}>
            {role?.name ?? strings.you_are_a_spectator}
          </ThemedText>
          {left > 0 && (
            <View style={styles.below}>
              <ThemedText style={styles.white}>{strings.formatString(strings.reveal_role_starting, left)}</ThemedText>
            </View>
          )}
        </Motion>
      </RevealGround>
    )
  )
}
const styles = StyleSheet.create({
  all: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16},
  white: {color: 'white', textAlign: 'center'},
  below: {position: 'absolute', bottom: 25},
})
