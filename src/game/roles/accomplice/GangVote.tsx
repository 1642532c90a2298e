/*
 * Draws a pulsing picture over the left part of a seat for as long as the given query holds, and
 * nothing otherwise. The caller supplies both the query and the picture, so the mark keeps no
 * state of its own.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

/** The partner's choice. It stands on the left, so that the own mark fits beside it. */
export function GangVote({when, image}: {readonly when: Query<boolean>; readonly image: PictureName}) {
  if (!useQuery(when)) return null
  return (
    <Motion name="pulse" duration={3000} repeat={Infinity} style={styles.mark}>
      <Picture name={image} alt={strings.role_bandit_partner_vote} style={styles.picture} />
    </Motion>
  )
}

/**
 * Without pointer events, a tap on the mark reaches whatever lies beneath it.
 */
const styles = StyleSheet.create({
  mark: {position: 'absolute', left: '5%', bottom: ABOVE_NAME, width: '42%', height: '42%', pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
