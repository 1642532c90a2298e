/*
 * Shows one large rose over the board for each arrival in the list of roses given to everybody.
 * The arrivals wait in `useArrivals`, and only the first is drawn. When its `Passing` reports that
 * it is gone, `done` is called with that arrival's id, which makes room for the next.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {lookUp} from '~/core/records/byId'
import {DEFAULT_ROSE_SKIN} from '~/core/records/roses'
import {roseSkinsById} from '~/core/state/catalogue'
import {useArrivals, type Arrival} from '~/game/board/scenes/useArrivals'
import {Passing} from '~/game/board/overlays/Passing'
import {playerAndSpecsAsObject} from '~/game/state/queries/people'
import {KEY_RECEIVED_ROSES_ALL} from '~/game/state/roses'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** Somebody gives a rose to everybody: it opens over the whole board. */
export function AllReceivedARose() {
  const [waiting, done] = useArrivals(KEY_RECEIVED_ROSES_ALL)
  const next = waiting[0]
  // The key is the arrival's id, so the next rose mounts afresh and its `Passing` starts from the
  // beginning instead of carrying on with the state of the last one.
  return next && <BigRose key={next.id} {...next} onEnd={() => done(next.id)} />
}

function BigRose({rose, onEnd}: Arrival & {readonly onEnd: () => void}) {
  // Undefined when the giver is not among the players; the rose then opens without words.
  const giver = useQuery(state => playerAndSpecsAsObject(state)[rose.fromPlayerId])?.getUsernameWithGridIndex()
  const skin = useQuery(state => lookUp(roseSkinsById(state), rose.roseSkinId)) ?? DEFAULT_ROSE_SKIN
  return (
    <Passing stays={2200} takes={500} comes="bloom" style={styles.board} onGone={onEnd} testID="rose-for-all">
      <Picture source={skin.imageSourceServer} style={styles.rose} />
      {giver && (
        <ThemedText variant="heading" style={styles.words}>
          {strings.formatString(strings.seat_roses_for_all, giver)}
        </ThemedText>
      )}
    </Passing>
  )
}
/**
 * 6.25% + 87.5% + 6.25% = 100%, so the margin is the same on all sides. Taps go through to what
 * lies below.
 */
const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    top: '6.25%',
    left: '6.25%',
    width: '87.5%',
    height: '87.5%',
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  rose: {width: '100%', flex: 1, minHeight: 0},
  words: {
    paddingHorizontal: 14,
    paddingVertical: 5,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: '#c8354a',
    color: 'white',
    textAlign: 'center',
  },
})
