/*
 * Draws how many of an event's rewards the player has, as a bar with the count written on it. The
 * count also serves as the label of the bar.
 */
import {StyleSheet} from 'react-native'
import type {EventProgress} from '~/playerevents/records'
import {ProgressBar} from '~/ui/indicators/Progress'
import {colors} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'

/** It lies on the event's picture, so its colours are the same in both themes. */
export function EventProgressBar({progress: {acquiredRewards, totalRewards}}: {progress: EventProgress}) {
  // The first check keeps an event without rewards from counting as complete, since 0 of 0 would
  // pass the second. 3 of 4 is incomplete, 4 of 4 is complete.
  const isComplete = totalRewards > 0 && acquiredRewards >= totalRewards
  const label = `${acquiredRewards}/${totalRewards}`
  return (
    <ProgressBar
      value={acquiredRewards}
      end={totalRewards}
      color={isComplete ? colors.itemRarityLegendary : '#4CAF50'}
      background={colors.divider}
      label={label}
    >
      <ThemedText style={styles.label}>{label}</ThemedText>
    </ProgressBar>
  )
}

const styles = StyleSheet.create({
  label: {fontSize: 13, lineHeight: 16, fontWeight: '800', textAlign: 'center', color: colors.textDark},
})
