/*
 * Draws the badge on a seat that has votes, and exports the id and the spoken label that belong to
 * it. What it shows comes from queries on the seat and from the rules for visible votes. Those may
 * withhold the count, and then a picture stands alone. A ref keeps the values of the previous
 * effect run, and comparing against it decides whether a vote is heard or makes the badge swing.
 */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {useIsNews} from '~/game/screen/layers'
import {seats} from '~/game/board/seats'
import {hidesCount, leadsVote, voteCountPicture, votesNeeded} from '~/game/board/votes/visibleVotes'
import {useSeatScale} from '~/game/board/useSeatScale'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {Mover} from '~/ui/sharedProps'
import {gradient} from '~/ui/webStyle'
import {SOUNDS} from '~assets/out/sounds'
import {END_SIDE} from '~/ui/layout/direction'

/** What a seat's button is described by. */
export const voteCountId = (index: number) => `votes-${index}`

/**
 * Tells how many want this player gone, in the corner that no icon uses. It swings with every vote; the own one makes it golden.
 * On whoever leads it is large, and says how many votes it takes.
 */
export function VoteCount({index}: {readonly index: number}) {
  const seat = seats[index]!
  const isOwn = useQuery(seat.selfVotedForThisPlayer)
  const picture = useQuery(voteCountPicture(seat))
  const isNews = useIsNews()
  const scale = useSeatScale()
  // A secret count becomes undefined, not 0. It stays undefined while votes come in, so a hidden
  // vote neither swings the badge nor reaches the label.
  const count = useQuery(state => (hidesCount(state) ? undefined : seat.votingCount(state)))
  const leads = useQuery(leadsVote(seat))
  // Undefined for a seat that does not lead, and also while no required number is known; the part
  // after the slash is then left out.
  const needed = useQuery(state => (leads ? votesNeeded(state) : undefined))
  const tag = useRef<Mover>(null)
  // Starts with the count of the first render, so mounting alone never swings. An own vote that
  // arrives as news starts as false here and is therefore heard; one that was already there stays
  // silent.
  const seen = useRef({count, isOwn: isOwn && !isNews})
  useEffect(() => {
    const before = seen.current
    // Stored at once, so that the next run compares with these values. If the own vote raises 2 to
    // 3, the tap sounds and the badge swings; taking it back only swings.
    seen.current = {count, isOwn}
    if (isOwn && !before.isOwn) void SoundEffectsManager.playEffect(SOUNDS.TAP)
    if (count !== before.count) void tag.current?.play('swing', {duration: 600})
  }, [count, isOwn])
  // By day the number says it all; the pack, the zombies and a ghost have their sign beside it.
  const showsPicture = count === undefined || !picture.startsWith('vote_day')
  // Stands last in the style lists below, because the dark ink has to override the white of the
  // count.
  const ink = isOwn && styles.ownInk
  return (
    <>
      {leads && <View style={styles.glow} />}
      <View style={[styles.corner, {transform: [{scale}]}]}>
        <Motion
          ref={tag}
          {...(isNews && {name: 'popIn', duration: 300})}
          style={[styles.tag, leads && styles.leadingTag, isOwn && styles.own]}
          testID={`votes-${index}`}
          id={voteCountId(index)}
          role="img"
          aria-label={voteCountLabel(count, needed)}
        >
          {showsPicture && <Picture name={picture} size={16} />}
          {count !== undefined && (
            <ThemedText style={[styles.count, leads && styles.leadingCount, ink]}>
              {count}
              {needed !== undefined && <ThemedText style={[styles.count, styles.needed, ink]}>/{needed}</ThemedText>}
            </ThemedText>
          )}
        </Motion>
      </View>
    </>
  )
}

/**
 * A hidden count wins over everything else. With 3 and 5 the longer text gets both numbers; with 3
 * and undefined the shorter one gets 3 and an empty second argument.
 */
export function voteCountLabel(count: number | undefined, needed: number | undefined) {
  if (count === undefined) return strings.seat_votes_hidden
  return strings.formatString(needed === undefined ? strings.seat_votes : strings.seat_votes_of, count, needed ?? '')
}

/**
 * Must stay a six-digit hex colour: the glow appends two digits of opacity to it, from 00, fully
 * clear, to aa, about two thirds.
 */
const RED = '#b3302b'
const styles = StyleSheet.create({
  glow: {
    position: 'absolute',
    top: '35%',
    right: 0,
    bottom: ABOVE_NAME,
    left: 0,
    pointerEvents: 'none',
    ...gradient(`${RED}00`, `${RED}aa`),
  },
  corner: {
    position: 'absolute',
    right: 1,
    bottom: ABOVE_NAME,
    pointerEvents: 'none',
    transformOrigin: `${END_SIDE} bottom`,
  },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    minWidth: 23,
    height: 23,
    marginBottom: 1,
    paddingHorizontal: 4,
    borderRadius: 16,
    borderWidth: 1.5,
    borderColor: 'white',
    backgroundColor: RED,
    boxShadow: '0px 2px 3px rgba(20,16,40,0.35)',
  },
  leadingTag: {minWidth: 32, height: 32, paddingHorizontal: 6, borderWidth: 2},
  own: {backgroundColor: '#f4b25b'},
  count: {color: 'white', fontSize: 14, lineHeight: 18, fontWeight: '900'},
  leadingCount: {fontSize: 22, lineHeight: 27, letterSpacing: -0.5},
  needed: {fontSize: 13},
  ownInk: {color: '#3a2a1c'},
})
