/*
 * Draws the dashboard picture button that leads to the challenges dialog. The store decides what
 * it looks like: whether there are challenges at all, whether one can be claimed, and how many of
 * the two lists are done. A claimable challenge makes the button swing and adds a dot; otherwise
 * it pulses. A press asks for fresh progress and opens the dialog.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_CHALLENGES} from '~/challenges/dialogIds'
import {getChallengesProgress} from '~/challenges/operations/load'
import {hasChallenges, hasClaimableChallenge, KEY_CHALLENGES} from '~/challenges/state'
import {DashboardImageButton} from '~/dashboard/components/DashboardImageButton'
import {HintDot} from '~/ui/indicators/HintDot'

/** Of the daily and the weekly list. An empty one counts as done. */
const doneListCount: Query<number> = state => {
  // The defaults cover both a store without challenges and a record that lacks one of the lists.
  const {dailyChallengeProgresses = [], weeklyChallengeProgresses = []} = KEY_CHALLENGES(state) ?? {}
  // With the daily list complete and one weekly challenge open the result is 1, which marks the
  // button as finished; 2 brings the double tick.
  return [dailyChallengeProgresses, weeklyChallengeProgresses].filter(list => list.every(each => each.isCompleted))
    .length
}

function Button() {
  const dispatch = useDispatch()
  const isShown = useQuery(hasChallenges)
  const hasClaimable = useQuery(hasClaimableChallenge)
  const doneLists = useQuery(doneListCount)
  // Stands after the hooks, because React needs the same hooks in the same order on each render.
  if (!isShown) return null
  const open = () => {
    // Not awaited, so the dialog opens without waiting for the answer.
    void dispatch(getChallengesProgress())
    dispatch(showModal(MODAL_CHALLENGES))
  }
  return (
    <View>
      <DashboardImageButton
        imageSource={pictureSource('daily_challenges_icon_dashboard')}
        label={strings.common_challenges}
        onPress={open}
        finished={doneLists > 0}
        checkIcon={doneLists === 2 ? 'check-double' : undefined}
        animationSwing={hasClaimable}
        animationPulse={!hasClaimable}
      />
      {hasClaimable && <HintDot containerStyle={styles.dot} />}
    </View>
  )
}

/**
 * The query is attached to the component, so that a caller can ask whether it would show without
 * rendering it.
 */
export const ChallengesButton = Object.assign(Button, {isShown: hasChallenges})

const styles = StyleSheet.create({dot: {top: 6, left: 6}})
