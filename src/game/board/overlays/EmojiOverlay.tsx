/*
 * Draws the emoji that the store holds for this seat and clears it again after a while. The id
 * comes from KEY_SHOW_EMOJI by seat index, the record from the catalogue, and the timer's dispatch
 * goes back to the same state.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {lookUp} from '~/core/records/byId'
import {emojisById} from '~/core/state/catalogue'
import {KEY_SHOW_EMOJI, seatEmojiSet} from '~/game/state/chats'
import type {PlaceProps} from '~/game/board/seatLayers'
import {EmojiView} from '~/inventory/components/EmojiView'
import {setting} from '~/settings/state'
import {Motion} from '~/ui/animation/Motion'

const VISIBLE_MS = 4000
/** What a player feels, for a moment. */
export function EmojiOverlay({index: gridIdx}: PlaceProps) {
  const dispatch = useDispatch()
  const id = useQuery(state => KEY_SHOW_EMOJI(state)[gridIdx])
  const emoji = useQuery(state => lookUp(emojisById(state), id))
  const moves = useQuery(setting('showEmojisAnimations'))
  // The timer hangs on the id, so it runs even if the catalogue has no such emoji and nothing is
  // drawn. Another id restarts the 4 seconds; the same id sent again does not.
  useEffect(() => {
    if (!id) return
    const timer = setTimeout(() => dispatch(seatEmojiSet({gridIdx})), VISIBLE_MS)
    return () => clearTimeout(timer)
  }, [id, gridIdx, dispatch])
  return (
    emoji && (
      <View style={styles.seat}>
        <Motion name="popIn" style={styles.emoji}>
          <EmojiView emoji={emoji} autoPlay showStaticImagePreview={!moves} />
        </Motion>
      </View>
    )
  )
}
const styles = StyleSheet.create({
  seat: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: '18%',
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  emoji: {width: '100%', alignItems: 'center'},
})
