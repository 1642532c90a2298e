/*
 * Draws the words of the night panel: a centred sentence in the secondary colour and, for a player
 * with nothing to do, a line about the night's mood above it. Both get smaller type in a narrow
 * window.
 */
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {strings, textOf} from '~/base/texts/strings'
import {inReadingDirection} from '~/ui/layout/direction'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

/** The one sentence of the panel. */
export const NightText = ({children}: {readonly children: ReactNode}) => (
  <ThemedText secondary style={[styles.text, useIsNarrowWindow() && styles.small, inReadingDirection]}>
    {children}
  </ThemedText>
)

/**
 * The mood texts run from `night_mood_1` to `night_mood_5` and then start over. Day 5 gives 4 % 5
 * + 1 = 5, day 6 gives 1.
 */
const MOODS = 5
/** For whoever has nothing to do tonight: the night itself. */
export function DefaultNightControlView({day, text}: {readonly day: number; readonly text?: string}) {
  const isNarrow = useIsNarrowWindow()
  return (
    <>
      {day > 0 && (
        <ThemedText style={[styles.text, isNarrow && styles.small, styles.mood]}>
          {textOf(`night_mood_${((day - 1) % MOODS) + 1}`)}
        </ThemedText>
      )}
      <NightText>{text || strings.role_night_no_action}</NightText>
    </>
  )
}

const styles = StyleSheet.create({
  text: {textAlign: 'center', lineHeight: 21, maxWidth: 420},
  small: {fontSize: 13.5, lineHeight: 17},
  mood: {fontStyle: 'italic', marginBottom: 2},
})
