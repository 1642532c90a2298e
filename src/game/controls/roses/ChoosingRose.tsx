/*
 * Shows a card above the buttons in two cases: while a rose still needs its player, and for a
 * moment after the player's own gift turns up among the received roses. The pending pick is read
 * from the store and can be cancelled from the card. For the second case the newest own gift is
 * followed, the last one handled is remembered, and a timer takes the card away. Both cases end in
 * the same card, which takes up no height in the layout.
 */
import {useEffect, useRef, useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {
  cancelRosePick,
  KEY_RECEIVED_ROSES_PLAYER,
  KEY_ROSES_ARE_FROM_HISTORY,
  KEY_SELECT_PLAYER_FOR_ROSE_AMOUNT,
  KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID,
  type Rose,
} from '~/game/state/roses'
import {playerAndSpecsAsObject} from '~/game/state/queries/people'
import {MainButton} from '~/ui/buttons/MainButton'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const VISIBLE_MS = 2600
/**
 * Searches from the end, so the player's newest gift wins. While the roses are marked as history
 * the answer is undefined, and no old gift is announced as a new one.
 */
const ownGift: Query<Rose | undefined> = state =>
  KEY_ROSES_ARE_FROM_HISTORY(state)
    ? undefined
    : KEY_RECEIVED_ROSES_PLAYER(state).findLast(({fromPlayerId}) => fromPlayerId === ownPlayerId(state))

/** Above the buttons while a rose waits for its player, and when it has found them. */
export function ChoosingRose() {
  const dispatch = useDispatch()
  const isChoosing = useQuery(KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID) !== undefined
  const amount = useQuery(KEY_SELECT_PLAYER_FOR_ROSE_AMOUNT) ?? 1
  const gift = useQuery(ownGift)
  // Starts with the gift already there at mount, so that one is not announced again; only a change
  // after it counts.
  const seen = useRef(gift)
  const [flyingRose, setFlyingRose] = useState<Rose>()
  useEffect(() => {
    if (gift === seen.current) return
    seen.current = gift
    setFlyingRose(gift)
    // If another gift comes within these 2600 ms, the cleanup clears this timer first. Otherwise
    // the old timer would hide the new card too early.
    const timer = setTimeout(() => setFlyingRose(undefined), VISIBLE_MS)
    return () => clearTimeout(timer)
  }, [gift])
  // A pending pick goes before a gift that is still showing, whose timer runs on meanwhile.
  if (isChoosing) {
    return (
      <Note text={strings.formatString(strings.roses_pick_several, amount)}>
        <MainButton medium noBorder title={strings.common_cancel} onPress={() => dispatch(cancelRosePick())} />
      </Note>
    )
  }
  return flyingRose ? <GivenRose rose={flyingRose} /> : null
}

/**
 * Without a name for the target there is no card at all, rather than a sentence with a gap.
 */
function GivenRose({rose: {targetPlayerId = '', amount}}: {readonly rose: Rose}) {
  const name = useQuery(state => playerAndSpecsAsObject(state)[targetPlayerId])?.getUsernameWithGridIndex()
  return name === undefined ? null : <Note text={strings.formatString(strings.roses_given_several, name, amount)} />
}

function Note({text, children}: {readonly text: string; readonly children?: ReactNode}) {
  const themed = useStyles()
  const skin = useQuery(equippedRoseSkin)
  return (
    <View style={styles.place}>
      <Motion
        name="fadeInUp"
        duration={200}
        style={[styles.card, themed.card]}
        aria-live="polite"
        testID="choosing-rose"
      >
        <Motion name="swing" duration={1800} repeat={Infinity}>
          <Picture source={skin.imageSourceSingle} size={36} />
        </Motion>
        <ThemedText variant="heading" style={styles.text}>
          {text}
        </ThemedText>
        {children}
      </Motion>
    </View>
  )
}
/**
 * With no height and its content at the end, the place lets the card grow upwards over its
 * neighbours instead of pushing them away.
 */
const styles = StyleSheet.create({
  place: {height: 0, zIndex: 20, justifyContent: 'flex-end', alignItems: 'center', paddingHorizontal: 12},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    width: '100%',
    maxWidth: 420,
    minHeight: 54,
    borderRadius: 18,
    paddingLeft: 14,
    paddingRight: 6,
    paddingVertical: 6,
    marginBottom: 6,
  },
  text: {flex: 1},
})
const useStyles = themedStyles(({look}) => ({
  card: {
    backgroundColor: look.card,
    borderWidth: 2,
    borderColor: look.accent,
    boxShadow: '0px 6px 18px #00000040',
  },
}))
