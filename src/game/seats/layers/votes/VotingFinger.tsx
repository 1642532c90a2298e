/*
 * Draws the vote tag of one seat from store queries: a picture, and beside it the number of votes
 * unless that number is hidden. Each change of the queries renders it anew, and an effect then
 * compares the new count and own vote with those it saw last, to decide on a sound and a swing.
 * That memory lives in a ref, so updating it causes no further render.
 */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import {useIsNews} from '~/game/screen/layers'
import {seats} from '~/game/seats/layers/answers'
import {fingerOf, hidesCount} from '~/game/seats/layers/votes/shown'
import {useSeatScale} from '~/game/seats/layers/votes/useSeatScale'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {Mover} from '~/ui/sharedProps'
import {SOUNDS} from '~assets/out/sounds'

/** Hangs from a seat's top edge and tells how many want this player gone. It swings with every vote; the own one makes it golden. */
export function GamePlayerGridCellVotingFinger({index}: {readonly index: number}) {
  const seat = seats[index]!
  const isOwn = useQuery(seat.selfVotedForThisPlayer)
  const picture = useQuery(fingerOf(seat))
  const isNews = useIsNews()
  const scale = useSeatScale()
  // Undefined means the number is hidden, which is not the same as 0: the checks below compare
  // with undefined, so a 0 would still be drawn.
  const count = useQuery(state => (hidesCount(state) ? undefined : seat.votingCount(state)))
  const tag = useRef<Mover>(null)
  // Only the first render's value counts here. A tag that appears as news with the own vote on it
  // starts from false, so the effect plays the tap; one that was merely mounted again starts from
  // true and stays silent.
  const seen = useRef({count, isOwn: isOwn && !isNews})
  useEffect(() => {
    const before = seen.current
    seen.current = {count, isOwn}
    // Only the step from false to true sounds; taking the own vote back is silent.
    if (isOwn && !before.isOwn) void SoundEffectsManager.playEffect(SOUNDS.TAP)
    // On mount both counts are equal, so nothing swings then. Going from 2 to 3 or back does, and
    // so does a number becoming hidden or shown.
    if (count !== before.count) void tag.current?.play('swing', {duration: 600})
  }, [count, isOwn])
  return (
    <View style={[styles.edge, {transform: [{scale}]}]}>
      <Motion
        ref={tag}
        {...(isNews && {name: 'fadeInDown', duration: 300})}
        style={[styles.tag, isOwn && styles.own]}
        testID={`votes-${index}`}
        role="img"
        aria-label={count === undefined ? undefined : strings.formatString(strings.seat_votes, count)}
      >
        <Picture name={picture} style={count === undefined ? styles.alone : styles.finger} />
        {count !== undefined && <ThemedText style={[styles.count, isOwn && styles.ownCount]}>{count}</ThemedText>}
      </Motion>
    </View>
  )
}

/**
 * The edge scales from its top, so a larger tag grows downwards: at 1.3 the height of 21 becomes
 * 27.3 while the upper edge stays in place.
 */
const styles = StyleSheet.create({
  edge: {
    position: 'absolute',
    top: -3,
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'none',
    transformOrigin: 'top',
  },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: 21,
    paddingHorizontal: 5,
    borderRadius: 7,
    borderBottomLeftRadius: 11,
    borderBottomRightRadius: 11,
    backgroundColor: '#b3302b',
    boxShadow: '0px 2px 3px rgba(20,16,40,0.35)',
    transformOrigin: 'top',
  },
  own: {backgroundColor: '#f4b25b'},
  finger: {width: 17, height: 17},
  alone: {width: 18, height: 18},
  count: {color: 'white', fontSize: 14, lineHeight: 18, fontWeight: '900'},
  ownCount: {color: '#3a2a1c'},
})
