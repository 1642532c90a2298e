/*
 * Shows the newest chat line of one seat in a Passing, which takes it away by its own timers. The
 * line comes from the seat's queries, its colours from the message itself and the theme. What was
 * there at mounting is remembered once and compared by identity, so a later line object gets
 * through. The component does not ask showsBubbles; whoever mounts it has to.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {useIsNews} from '~/game/screen/layers'
import {seats} from '~/game/board/seats'
import {Passing} from '~/game/board/overlays/Passing'
import {ownGridIdx} from '~/game/state/queries/ownPlayer'
import {gameIsInDrafting, gameStatusIsIntro} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {featureFlag} from '~/settings/featureFlags/state'
import {setting} from '~/settings/state'
import {blockedPlayerIds} from '~/support/state/blockedPlayers'
import {laidOver} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/** The game, the server and the player all have to want them. */
export const showsBubbles: Query<boolean> = state =>
  !!KEY_GAME_SETTINGS(state)?.chatBubblesEnabled &&
  featureFlag('chatBubblesEnabled')(state) &&
  !!setting('chatBubbleEnabled')(state) &&
  !(gameIsInDrafting(state) && featureFlag('reworkedDraftingEnabled')(state))
/**
 * The intro switches the ping colours off whatever the setting says.
 */
const highlightsPing: Query<boolean> = state => !!setting('highlightOnPing')(state) && !gameStatusIsIntro(state)

/** The list repeats its newest line at the end. */
const FIRST = 2

/** What a player has just said, over their head. Every line restarts its time; what was said before the seat was seen stays in the chat. */
export function ChatBubbleOverlay({index, playerId}: {readonly index: number; readonly playerId: string}) {
  const seat = seats[index]!
  const line = useQuery(state => seat.chatMessagesByPlayer(state).at(-1))
  // Because of the repeat, one spoken line makes a list of 2 and a second line makes 3, so <=
  // FIRST means that there is at most one line.
  const isFirst = useQuery(state => seat.chatMessagesByPlayer(state).length <= FIRST)
  const isNews = useIsNews()
  // useState keeps the value from the first render. News with a first line leaves this undefined,
  // so that line is shown; in the other cases the line already there counts as known and stays
  // hidden.
  const [known] = useState(isNews && isFirst ? undefined : line)
  const {look} = useTheme()
  const lives = useQuery(seat.isPlayerAlive)
  const own = useQuery(ownGridIdx)
  const pings = useQuery(highlightsPing)
  const isBlocked = useQuery(state => blockedPlayerIds(state).has(playerId))
  if (!line?.msg || line === known) return null
  const {backgroundColor, borderColor} = line.getMessageStyle(pings, own)
  const colors = {
    backgroundColor: laidOver(backgroundColor, look.page),
    borderColor: laidOver(borderColor, look.line),
  }
  // The key restarts Passing for a new line, and a preliminaryId goes before the id so that a
  // change of id alone restarts nothing. Up to 30 characters stay 4500 ms, 40 stay 6000; a blocked
  // player's masked line still counts by its real length.
  return (
    <Passing
      key={line.preliminaryId ?? line.id}
      stays={Math.max(4500, 150 * line.msg.length)}
      comes="zoomIn"
      goes="zoomOut"
      style={styles.air}
      testID={`bubble-${index}`}
    >
      <View style={[styles.bubble, colors, !lives && styles.dead]}>
        <ThemedText numberOfLines={4} style={[styles.words, !lives && styles.ghostly]}>
          {isBlocked ? '*****' : line.msg}
        </ThemedText>
        <View style={[styles.tail, colors]} />
      </View>
    </Passing>
  )
}

const styles = StyleSheet.create({
  // It grows upwards from the forehead, so that the speaker's face stays in view.
  air: {
    position: 'absolute',
    right: -2,
    bottom: '62%',
    left: -2,
    alignItems: 'center',
    pointerEvents: 'none',
    transformOrigin: 'bottom',
    zIndex: 5,
  },
  bubble: {
    minWidth: '35%',
    maxWidth: '100%',
    borderRadius: 12,
    borderWidth: 2,
    paddingVertical: 4,
    paddingHorizontal: 7,
  },
  dead: {opacity: 0.7},
  words: {fontSize: 12, lineHeight: 15, textAlign: 'center'},
  ghostly: {fontStyle: 'italic'},
  tail: {
    position: 'absolute',
    right: 12,
    bottom: -6,
    width: 10,
    height: 10,
    borderRightWidth: 2,
    borderBottomWidth: 2,
    transform: [{rotate: '45deg'}],
  },
})
