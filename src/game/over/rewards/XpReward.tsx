/*
 * Counts the gained experience up and moves the level and its bar along with it. One number drives
 * it all: `gained` rises to the total, and standing works back from the player's present state by
 * what is still missing. The level is shown just when useIsCounted says yes; until it has an
 * answer the count waits, and if it fails the number rises alone. The table of reasons below shows
 * all its lines from the start.
 */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {standing} from '~/game/over/levels'
import {AwardTable, useLevelHelp} from '~/game/over/rewards/AwardTable'
import {Stars} from '~/game/over/rewards/Stars'
import {useIsCounted} from '~/game/over/rewards/useIsCounted'
import {useRising} from '~/game/over/rewards/useRising'
import type {GameFinishedAward} from '~/game/records/results'
import {ThemedDivider} from '~/ui/layout/Divider'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {Motion} from '~/ui/animation/Motion'
import {LevelIcon, ProgressBar} from '~/ui/indicators/Progress'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {useAnnounced} from '~/ui/useAnnounced'
import {SOUNDS} from '~assets/out/sounds'

export interface PieceProps {
  readonly gameFinishedAward: GameFinishedAward
  /** Starts counting up when this turns true. */
  readonly animateCounter: boolean
  /** No other piece follows. */
  readonly hideDivider: boolean
}

/** Experience counts up and fills the level; what it was for stands below. */
export function XpReward({
  gameFinishedAward: award,
  player,
  animateCounter,
  hideDivider,
}: PieceProps & {readonly player: Player}) {
  const explainLevels = useLevelHelp()
  const isNarrow = useIsNarrowWindow()
  const total = award.awardedTotalXp ?? 0
  const spokenTotal = `+${total}${strings.xp_unit}`
  // The full total is spoken once the turn comes, and it also labels the running number, so a
  // screen reader need not follow the count.
  useAnnounced(animateCounter ? spokenTotal : undefined)
  const counted = useIsCounted(total)
  // Waits while the answer is still "no". Both "yes" and "failed" let it rise.
  const gained = useRising(total, animateCounter && counted !== 'no')
  // The player's state must already hold this award: nothing gained yet means going back by the
  // whole total, and all gained means where the player stands now.
  const current = standing(player, total - gained)
  const first = standing(player, total)
  const showsLevel = counted === 'yes'
  // Say the player has 100 of 500 in level 3 and the total is 101. The start is level 2 with 349
  // of 350; after one point it is level 3 with 0, and the level has risen. Without a known
  // standing, the award's own levels decide, and the text names no number.
  const hasRisen = showsLevel ? current.level > first.level : counted === 'failed' && !!award.awardedLevels
  // The icon is keyed by its level, so it mounts anew and pops in at each level passed on the way.
  return (
    <View style={styles.piece} testID="xp-reward">
      <View style={styles.head}>
        {showsLevel && (
          <Motion key={current.level} name={hasRisen ? 'popIn' : undefined}>
            <LevelIcon level={current.level} width={isNarrow ? 58 : 84} onPress={explainLevels} />
          </Motion>
        )}
        <View style={styles.count}>
          <ThemedText
            variant="display"
            accent
            aria-level={2}
            style={[styles.number, !isNarrow && styles.largeNumber]}
            accessibilityLabel={spokenTotal}
          >
            +{gained}
            {strings.xp_unit}
          </ThemedText>
          {showsLevel && (
            <ProgressBar
              value={current.value}
              end={current.end}
              label={strings.formatString(strings.level_label, current.level)}
              style={styles.bar}
            />
          )}
          {showsLevel && (
            <ThemedText variant="small" secondary>
              {strings.formatString(strings.level_xp_left, current.end - current.value, current.level + 1)}
            </ThemedText>
          )}
        </View>
      </View>
      {hasRisen && (
        <NewLevel
          text={
            showsLevel
              ? strings.formatString(strings.game_over_level_up, current.level)
              : strings.game_over_level_reached
          }
        />
      )}
      <AwardTable award={award} />
      {!hideDivider && <ThemedDivider style={styles.divider} />}
    </View>
  )
}

/**
 * Stays mounted while the count goes on. If several levels are passed, the new text is announced,
 * but the sound is not repeated.
 */
function NewLevel({text}: {readonly text: string}) {
  const {look} = useTheme()
  useAnnounced(text)
  // Keeps the sound to one play even if the effect runs twice for one mount, as in the strict mode
  // of React.
  const isTold = useRef(false)
  useEffect(() => {
    if (!isTold.current) void SoundEffectsManager.playEffect(SOUNDS.REWARD)
    isTold.current = true
  }, [])
  return (
    <Motion name="popIn" duration={450} style={[styles.newLevel, {backgroundColor: look.accent}]}>
      <ThemedText variant="title" style={styles.onAccent}>
        {text}
      </ThemedText>
      <Stars />
    </Motion>
  )
}
const styles = StyleSheet.create({
  piece: {gap: 8},
  head: {flexDirection: 'row', alignItems: 'center', gap: 14},
  count: {flex: 1, gap: 5},
  number: {fontVariant: ['tabular-nums']},
  largeNumber: {fontSize: 44, lineHeight: 50},
  bar: {height: 16},
  newLevel: {borderRadius: 12, paddingVertical: 8, alignItems: 'center'},
  onAccent: {color: '#3a2106'},
  divider: {marginTop: 8},
})
