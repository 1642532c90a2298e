/*
 * Draws the hangman scene from the number of misses. While the puzzle goes on, villagers, werewolf
 * and assassin each change with the misses by a rule of their own; once it is lost, a single
 * closing picture replaces them. No state is kept, so the same misses give the same scene.
 */
import {StyleSheet, View} from 'react-native'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {Scenery} from '~/ui/pictures/Scenery'

/**
 * The index is the number of misses. There are five pictures, so from 4 misses on the last one
 * stays.
 */
const WEREWOLVES = [
  'hangman_werewolf_default',
  'hangman_werewolf_2',
  'hangman_werewolf_3',
  'hangman_werewolf_4',
  'hangman_werewolf_5',
] as const
/** Where the villagers stand: they come closer to the werewolf with every second miss. */
const PLACES = ['hangman_villagers_default', 'hangman_villagers_default', 'hangman_villagers_2'] as const

interface HangmanProgressImagesProps {
  readonly misses: number
  readonly isLost: boolean
}

/**
 * The assassin appears with the first miss at 50% of the sky's height and grows by 10% with each
 * further one, up to 90% at 5 misses.
 */
export function HangmanProgressImages({misses, isLost}: HangmanProgressImagesProps) {
  // 0 and 1 misses give place 0, 2 and 3 give place 1, and from 4 on it stays at 2. The other
  // places are rendered empty, so that they keep their share of the width and the villagers move
  // towards the werewolf on the right.
  const place = Math.min(Math.floor(misses / 2), PLACES.length - 1)
  return (
    <View style={styles.scene}>
      <Scenery />
      <Motion name="fadeInUp" duration={3000} style={styles.sky}>
        {misses > 0 && !isLost && (
          <Motion name="fadeIn" style={[styles.assassin, {height: `${40 + 10 * misses}%`}]}>
            <Picture name="hangman_assassin" style={styles.fill} />
          </Motion>
        )}
      </Motion>
      {isLost ? (
        <Motion key="over" name="fadeInUp" delay={500} style={styles.ground}>
          <Picture name="hangman_over" style={styles.fill} />
        </Motion>
      ) : (
        <View style={styles.ground}>
          {PLACES.map((picture, index) => (
            <View key={index} style={styles.place}>
              {index === place && (
                <Motion name="fadeInLeft" delay={500} style={styles.fill}>
                  <Picture name={picture} style={styles.fill} />
                </Motion>
              )}
            </View>
          ))}
          <Motion name="fadeInRight" style={styles.place}>
            <Picture name={WEREWOLVES[Math.min(misses, WEREWOLVES.length - 1)]} style={styles.fill} />
          </Motion>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  scene: {
    flex: 1,
    minHeight: 0,
    alignSelf: 'stretch',
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: '#171a41',
  },
  sky: {position: 'absolute', top: '14%', left: '28%', width: '44%', height: '44%'},
  assassin: {position: 'absolute', bottom: 0, width: '100%'},
  ground: {position: 'absolute', left: '4%', right: '4%', bottom: '3%', height: '34%', flexDirection: 'row'},
  place: {flex: 1},
  fill: {width: '100%', height: '100%'},
})
