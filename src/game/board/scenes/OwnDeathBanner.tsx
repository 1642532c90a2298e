/*
 * Shows a banner with the killer's icon and a short story after the own player has died in a game
 * that is still running. The outer component decides whether the death is news and queues for the
 * board with `useBoardTurn`; `Banner` is mounted only once the turn has come. It first waits for
 * the scene on the seat and then leaves the timing to `Passing`. When that is gone, `isNews` is
 * cleared, which gives the turn to the next in the queue.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownDeathStory, ownKillerRole} from '~/game/board/scenes/ownDeath'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {selfHasDied} from '~/game/screen/state'
import {Passing} from '~/game/board/overlays/Passing'
import {useBoardTurn} from '~/game/board/overlays/useBoardTurn'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameOver} from '~/game/state/queries/status'
import {Motion} from '~/ui/animation/Motion'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useIsLate} from '~/ui/useIsLate'

/** As long as the longest scene of a death on its seat. */
const SCENE = 2000
const VISIBLE_MS = 4500

/** Tells how the own player died, once that has been seen on the seat. It takes no taps: some roles choose with their last breath. */
export function OwnDeathBanner() {
  const isAlive = useQuery(selfIsAlive)
  // If the game ends while the banner waits or shows, this turns false and the turn is given up.
  const isDead = useQuery(state => selfHasDied(state) && !gameOver(state))
  // Whoever enters a game as a dead player has been told before.
  const [isNews, setIsNews] = useState(false)
  // Setting state while rendering makes React render again at once; without `!isNews` that would
  // never stop. A player who comes back to life is armed for another banner.
  if (isAlive && !isNews) setIsNews(true)
  const isShown = useBoardTurn(isDead && isNews)
  return isShown && <Banner onGone={() => setIsNews(false)} />
}

function Banner({onGone}: {readonly onGone: () => void}) {
  // The turn is already held during this wait, so no other queued picture slips in between the
  // scene and the banner.
  const hasSceneEnded = useIsLate(SCENE)
  const killer = useQuery(ownKillerRole)
  const story = useQuery(ownDeathStory)
  if (!hasSceneEnded) return null
  return (
    <Passing stays={VISIBLE_MS} takes={400} onGone={onGone} style={styles.board} testID="own-death">
      <View style={styles.banner} aria-hidden>
        <Motion name="fadeInDown" duration={500}>
          {killer ? (
            <GameRoleIconImage role={killer} style={styles.icon} />
          ) : (
            <Picture name="gravestone_sticker" size={76} />
          )}
        </Motion>
        <ThemedText variant="display" style={styles.text}>
          {strings.game_self_dead}
        </ThemedText>
        {story && (
          <ThemedText variant="title" style={styles.text}>
            {story}
          </ThemedText>
        )}
        <ThemedText style={styles.text}>{strings.game_self_dead_stay}</ThemedText>
      </View>
    </Passing>
  )
}

/**
 * `73` and `f2` are appended as the alpha of a hex colour, about 45% (115 / 255) and 95% (242 /
 * 255). That works only while `deepNight` is written with six hex digits.
 */
const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    inset: 0,
    zIndex: 1000,
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: `${colors.deepNight}73`,
    pointerEvents: 'none',
  },
  banner: {
    alignItems: 'center',
    gap: 4,
    paddingVertical: 18,
    paddingHorizontal: 28,
    borderTopWidth: 3,
    borderBottomWidth: 3,
    borderColor: colors.danger,
    backgroundColor: `${colors.deepNight}f2`,
  },
  icon: {width: 76, height: 76},
  text: {color: colors.textLight, textAlign: 'center'},
})
