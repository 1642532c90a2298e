/*
 * Draws the small tab on a voter's seat: an arrow and the answer of voteTargetOf, which is a seat
 * number or a question mark. A sign picture stands before the arrow, or, where there is none, the
 * hand image of the voter's avatar hangs over the edge. It keeps no state and does not decide
 * whether a tab belongs here: with no target it would still draw the arrow.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {useIsNews} from '~/game/screen/layers'
import {seats} from '~/game/board/seats'
import {voteTargetOf, voteTargetPicture} from '~/game/board/votes/visibleVotes'
import {useSeatScale} from '~/game/board/useSeatScale'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {START_SIDE} from '~/ui/layout/direction'

const OFFLINE = '#353535'

/** In a voter's corner: a quiet sign with the number of the seat they vote for. A painted hand holds it. */
export function VoteTarget({index}: {readonly index: number}) {
  const seat = seats[index]!
  const {look} = useTheme()
  // Already text and counted from one: a target at grid index 6 arrives as "7".
  const target = useQuery(voteTargetOf(seat))
  // Undefined by day, unless the voter is a ghost whose vote is unknown; only then can the painted
  // hand appear.
  const sign = useQuery(voteTargetPicture(seat))
  const isOffline = useQuery(seat.isPlayerOffline)
  const isNews = useIsNews()
  const scale = useSeatScale()
  const voter = useQuery(seat.player)?.getUsernameWithGridIndex() ?? ''
  const hand = useQuery(state => seat.playerAvatar(state)?.bodyPaint)?.handImage?.imageSrc
  // Spread into both pictures. The empty object leaves the tint property out altogether for a
  // player who is online.
  const tint = isOffline ? {tint: OFFLINE} : {}
  return (
    <View style={[styles.foot, {transform: [{scale}]}]}>
      <Motion
        {...(isNews && {name: 'popIn', duration: 300})}
        style={[styles.sign, {backgroundColor: look.card}]}
        testID={`votes-for-${index}`}
        role="img"
        aria-label={strings.formatString(strings.seat_votes_for, voter, target ?? '')}
      >
        {sign && <Picture name={sign} size={12} {...tint} />}
        <Icon name="arrow-right" size={8} color={look.muted} />
        <ThemedText style={[styles.target, {color: isOffline ? look.muted : look.text}]}>{target}</ThemedText>
        {!sign && hand && <Picture source={hand} style={styles.hand} {...tint} />}
      </Motion>
    </View>
  )
}

/**
 * The foot scales from its bottom corner, so a larger sign grows away from the seat's edge and
 * stays on the name. The hand is mirrored and reaches 8 beyond the tab on the right.
 */
const styles = StyleSheet.create({
  foot: {
    position: 'absolute',
    left: 0,
    bottom: ABOVE_NAME,
    pointerEvents: 'none',
    transformOrigin: `${START_SIDE} bottom`,
  },
  /** Grows out of the name's strip, like a tab. */
  sign: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 1.5,
    height: 16,
    paddingLeft: 4,
    paddingRight: 5,
    borderTopRightRadius: 8,
  },
  target: {fontSize: 12, lineHeight: 16, fontWeight: '800'},
  hand: {position: 'absolute', top: 3, right: -8, width: 12, height: 12, transform: [{scaleX: -1}]},
})
