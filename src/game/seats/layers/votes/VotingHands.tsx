/*
 * Draws the sign of one voting seat from store queries, in one of two looks. If there is a sign
 * picture, it stands beside the number on the dark board; otherwise an arrow does, on the wooden
 * board, with the voter's hands at both sides. Being offline greys either look without changing
 * its parts.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {useIsNews} from '~/game/screen/layers'
import {seats} from '~/game/seats/layers/answers'
import {signOf, targetOf} from '~/game/seats/layers/votes/shown'
import {useSeatScale} from '~/game/seats/layers/votes/useSeatScale'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * Shared by the tint of the pictures and the border of the board, so that both fade to the same
 * grey.
 */
const OFFLINE = '#353535'

/** At a voter's feet: a sign with the number of the seat they vote for. Painted hands hold it. */
export function GamePlayerGridCellVotingHands({index}: {readonly index: number}) {
  const seat = seats[index]!
  const target = useQuery(targetOf(seat))
  const sign = useQuery(signOf(seat))
  const isOffline = useQuery(seat.isPlayerOffline)
  const isNews = useIsNews()
  const scale = useSeatScale()
  // Without a body paint or a hand image this is undefined, and the sign is drawn without hands.
  const hand = useQuery(seat.playerAvatarBodyPaint)?.handImage?.imageSrc
  // Spread into the sign picture and both hands; when online, the empty object passes no tint at
  // all. The arrow does not get it and keeps its colour.
  const tint = isOffline ? {tint: OFFLINE} : {}
  // Order matters in the style list: the offline style comes last, so its background and border
  // win over those of day or night.
  return (
    <View style={[styles.foot, {transform: [{scale}]}]}>
      <Motion
        {...(isNews && {name: 'popIn', duration: 300})}
        style={[styles.sign, sign ? styles.night : styles.day, isOffline && styles.offline]}
        testID={`votes-for-${index}`}
        role="img"
        aria-label={strings.formatString(strings.seat_votes_for, target ?? '')}
      >
        {sign ? (
          <Picture name={sign} style={styles.picture} {...tint} />
        ) : (
          <Icon name="arrow-right" size={9} color="#ffe9c4" />
        )}
        <ThemedText style={[styles.target, isOffline && styles.gone]}>{target}</ThemedText>
        {!sign && hand && <Picture source={hand} style={[styles.hand, styles.left]} {...tint} />}
        {!sign && hand && <Picture source={hand} style={[styles.hand, styles.right]} {...tint} />}
      </Motion>
    </View>
  )
}

/**
 * The foot scales from its bottom, so a larger sign grows upwards and away from the name: at 1.3
 * the height of 18 becomes 23.4. Both hands use the same image, and the right one is mirrored by
 * the negative scaleX. They are placed absolutely, so they stick out at the sides without widening
 * the sign or moving the number.
 */
const styles = StyleSheet.create({
  foot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: ABOVE_NAME,
    alignItems: 'center',
    pointerEvents: 'none',
    transformOrigin: 'bottom',
  },
  sign: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    minWidth: 32,
    height: 18,
    paddingHorizontal: 5,
    borderRadius: 5,
    borderWidth: 1,
    marginBottom: -2,
  },
  day: {backgroundColor: '#8f5c33', borderColor: '#5d3819'},
  night: {backgroundColor: '#4b1f3c', borderColor: '#d9483f'},
  offline: {backgroundColor: '#55525e', borderColor: OFFLINE},
  picture: {width: 16, height: 16},
  target: {color: '#fff6e2', fontSize: 13.5, lineHeight: 17, fontWeight: '900'},
  gone: {color: '#a9a5b5'},
  hand: {position: 'absolute', top: 2, width: 15, height: 15},
  left: {left: -9},
  right: {right: -9, transform: [{scaleX: -1}]},
})
