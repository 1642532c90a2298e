/** A strip over the chat for what the own player must not overlook: that they are dead, or have yet to vote. */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {anAbilityIsArmed} from '~/game/roles/kit/ability'
import {useIsCramped} from '~/game/screen/layouts/shape'
import {selfHasDied} from '~/game/screen/state'
import {seats} from '~/game/board/seats'
import {gameIsRunning, gameOver, isVotingPhase} from '~/game/state/queries/status'
import {roleRules} from '~/game/state/roleRules'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * A voting phase is not enough: at least one seat must be open to selection, so nobody is asked to
 * vote when there is no one to tap.
 */
export const canVoteNow: Query<boolean> = state =>
  isVotingPhase(state) && !gameOver(state) && seats.some(seat => seat.isPlayerSelectable(state))
/**
 * A vote shows in one of two places, in what the role rules know of a dead player's vote or on the
 * seat that was voted for. Either one ends the hint.
 */
const hasVoted: Query<boolean> = state =>
  roleRules().hasCastDeadVote(state) || seats.some(seat => seat.selfVotedForThisPlayer(state))
/**
 * The hint also waits while an ability is armed, and returns if the vote is still open once it no
 * longer is.
 */
export const hasYetToVote: Query<boolean> = state => canVoteNow(state) && !anAbilityIsArmed(state) && !hasVoted(state)
const isDeadInGame: Query<boolean> = state => gameIsRunning(state) && !gameOver(state) && selfHasDied(state)

/** `hidesVote`: where the seats are out of sight, there is nobody to tap. */
export function OwnStatus({hidesVote = false}: {readonly hidesVote?: boolean}) {
  const isDead = useQuery(isDeadInGame)
  // The query comes first so that the hook runs whatever hidesVote says. Hiding the vote leaves
  // room for the strip about being dead.
  const asksForVote = useQuery(hasYetToVote) && !hidesVote
  const isCramped = useIsCramped()
  // When both hold, the vote wins in colour, picture and words. A dead player who may still vote
  // sees the hint first, and the gravestone once the vote is cast.
  if (!isDead && !asksForVote) return null
  return (
    <View style={[styles.strip, isCramped && styles.slim, asksForVote ? styles.vote : styles.dead]} testID="own-status">
      <Picture name={asksForVote ? 'vote_day' : 'gravestone_sticker'} size={isCramped ? 16 : 22} />
      <ThemedText
        variant="caption"
        style={[styles.text, isCramped && styles.small, {color: asksForVote ? colors.textDark : colors.textLight}]}
      >
        {asksForVote ? strings.game_vote_hint : sentences(strings.game_self_dead, strings.game_self_dead_hint)}
      </ThemedText>
    </View>
  )
}

/**
 * The cramped styles come later in the style arrays and override the base: the vertical padding
 * goes from 5 to 2 and the font size from 14 to 12.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingVertical: 5,
    paddingHorizontal: 8,
  },
  slim: {paddingVertical: 2},
  vote: {backgroundColor: colors.accent},
  dead: {backgroundColor: colors.offerGray},
  text: {flexShrink: 1, fontSize: 14},
  small: {fontSize: 12},
})
