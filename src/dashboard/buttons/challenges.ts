/*
 * Describes the side button for challenges as data that a dashboard can draw. Visibility, tick and
 * news mark are queries on the store, so they follow it without any state kept here. Only the
 * press acts: it requests the progress and then opens the dialog.
 */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_CHALLENGES} from '~/challenges/dialogIds'
import {getChallengesProgress} from '~/challenges/operations/load'
import {hasChallenges, hasClaimableChallenge, KEY_CHALLENGES} from '~/challenges/state'
import type {SideButton} from '~/dashboard/sideButton'
import type {GlyphName} from '~assets/out/glyphs'

/** One tick for the daily or the weekly list, two for both. An empty list counts as done. */
const tick: Query<GlyphName | undefined> = state => {
  // Without stored challenges both lists become empty arrays, so the query does not fail.
  const {dailyChallengeProgresses = [], weeklyChallengeProgresses = []} = KEY_CHALLENGES(state) ?? {}
  const lists = [dailyChallengeProgresses, weeklyChallengeProgresses]
  const doneCount = lists.filter(list => list.every(each => each.isCompleted)).length
  if (doneCount === 2) return 'check-double'
  // A count of 0 gives no tick; 1 gives the single one, whichever list it came from.
  return doneCount ? 'check' : undefined
}

export const challengesButton: SideButton = {
  name: () => strings.common_challenges,
  rank: 'feature',
  isShown: hasChallenges,
  opensAtLevel: config.minLevelForChallenges,
  picture: 'daily_challenges_icon_dashboard',
  press: () => dispatch => {
    // Not awaited: the dialog opens even if the request is slow.
    void dispatch(getChallengesProgress())
    dispatch(showModal(MODAL_CHALLENGES))
  },
  tick,
  hasNews: hasClaimableChallenge,
}
