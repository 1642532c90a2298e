/** The own role: the wheel, the card that turns, and the time until the first night. A tap leaves out the wheel. */
import {useEffect, useState} from 'react'
import {Pressable, StyleSheet} from 'react-native'
import {hideAllModals} from '~/base/modals'
import {useDispatch, useStore} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {paceOf, useRevealStage} from '~/game/reveal/useRevealStage'
import {RevealGround} from '~/game/reveal/RevealPieces'
import {RoleRevealBasicComponentLarge} from '~/game/reveal/RoleRevealBasicComponentLarge'
import {RoleRevealBasicComponentSmall} from '~/game/reveal/RoleRevealBasicComponentSmall'
import {secondsTillStart, slotsOfWheel} from '~/game/reveal/state'
import {DIALOGS_TO_READ} from '~/game/dialogIds'
import {useCountdown} from '~/game/reveal/useCountdown'
import {isWideLayout} from '~/game/screen/layouts/shape'
import type {Role} from '~/roles/records/role'
import {Team} from '~/roles/records/team'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {useInsets} from '~/ui/layout/safeArea'
import {ThemedText} from '~/ui/Text'
import {useAnnounced} from '~/ui/useAnnounced'
import {SOUNDS} from '~assets/out/sounds'

/**
 * What either layout gets from the container. The layouts hold no clock of their own: the stage
 * flags, the pace and the seconds come down as props, so the wheel, the card and the countdown
 * cannot drift apart.
 */
export interface BasicLayoutProps {
  readonly role: Role
  readonly secondsTillZero: number
  readonly pace: number
  readonly animationFinished: boolean
  readonly isRevealed: boolean
}
export function RoleRevealBasicContainer({role}: {readonly role: Role}) {
  const dispatch = useDispatch()
  const store = useStore()
  const {bottom} = useInsets()
  // Read once through the store and not by a query, so a later change of the start delay neither
  // restarts the countdown nor alters the pace.
  const [delay] = useState(() => secondsTillStart(store.getState()))
  // A pace of 0 skips the wheel, here also when there are no slots to show. With 15 seconds the
  // pace is 1; with 6 it is 0.5, and the wheel stops after (200 + 1600) * 0.5 = 900 ms.
  const [pace] = useState(() => (slotsOfWheel(store.getState()).length ? paceOf(delay) : 0))
  // A window that is made wider does not start the wheel anew.
  const [Layout] = useState(() => (isWideLayout() ? RoleRevealBasicComponentLarge : RoleRevealBasicComponentSmall))
  // Counts from one second less than the delay, so it reads zero a second early. From 14, the
  // keyboard and the dialogs are cleared at 14, 11, 8, 5, 2 and -1.
  const secondsTillZero = useCountdown(delay - 1, () => {
    hideKeyboard()
    dispatch(hideAllModals({except: DIALOGS_TO_READ}))
  })
  const {revealRole, ...stage} = useRevealStage(pace)
  const {animationFinished, isRevealed} = stage

  // Leaving within the first second cancels the timer, and the music is then not stopped from
  // here.
  useEffect(() => {
    const timer = setTimeout(() => SoundEffectsManager.stopMusic(), 1000)
    return () => clearTimeout(timer)
  }, [])
  // The sound tells the side: it waits for the wheel.
  useAnnounced(animationFinished ? sentences(role.name, role.description) : undefined, {isUrgent: true})
  const isGood = role.team === Team.VILLAGER
  // A tap also sets `animationFinished`, so whoever skips the wheel still hears the sound.
  // Depending on the side and not on the role keeps a new role of the same side from playing it
  // twice.
  useEffect(() => {
    if (animationFinished)
      void SoundEffectsManager.playEffect(isGood ? SOUNDS.ROLE_REVEAL_GOOD : SOUNDS.ROLE_REVEAL_BAD)
  }, [animationFinished, isGood])
  return (
    <RevealGround role={isRevealed ? role : undefined}>
      <Layout role={role} secondsTillZero={secondsTillZero} pace={pace} {...stage} />
      {!isRevealed && (
        <Pressable
          style={[styles.all, {paddingBottom: 24 + bottom}]}
          onPress={revealRole}
          role="button"
          accessibilityLabel={strings.reveal_now}
          testID="reveal-now"
        >
          <ThemedText variant="small" style={styles.hint}>
            {strings.reveal_skip}
          </ThemedText>
        </Pressable>
      )}
    </RevealGround>
  )
}
const styles = StyleSheet.create({
  all: {position: 'absolute', inset: 0, justifyContent: 'flex-end', alignItems: 'center'},
  hint: {color: 'white'},
})
